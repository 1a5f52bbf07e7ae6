namespace Rosette.Desktop;

/// <summary>The GLSL sources with which <see cref="CanvasRenderer"/> draws sprites and glyphs.</summary>
internal static class CanvasShaders
{
    public const string Vertex = """
        #version 120
        uniform vec4 Screen; uniform vec4 posFixup;
        attribute vec2 inPlace; attribute vec4 inTone; attribute vec3 inPicture; attribute vec4 inEdge;
        varying vec4 tone; varying vec4 edge; varying vec3 at;
        void main() {
          gl_Position = vec4(inPlace * Screen.xy + Screen.zw, 0.0, 1.0);
          gl_Position.y *= posFixup.y;
          tone = inTone; edge = inEdge; at = inPicture;
        }
        """;

    // Most of the screen shows no glyphs, and a software renderer is twice as fast without their shader.
    public const string Sprite = """
        #version 120
        uniform sampler2D Picture;
        varying vec4 tone; varying vec4 edge; varying vec3 at;
        void main() {
          vec4 picture = texture2D(Picture, at.xy);
          gl_FragColor = picture * tone + vec4(edge.rgb * picture.a * tone.a, 0.0);
        }
        """;

    // A glyph is a distance field, 0.5 on its contour. The edge colour's alpha is the width of the outline around it, which fades out
    // within the field, or the glyph would stand in a pale box.
    public const string Mixed = """
        #version 120
        uniform sampler2D Picture; uniform sampler2D Glyphs;
        varying vec4 tone; varying vec4 edge; varying vec3 at;
        void main() {
          if (at.z == 0.0) {
            vec4 picture = texture2D(Picture, at.xy);
            gl_FragColor = picture * tone + vec4(edge.rgb * picture.a * tone.a, 0.0);
            return;
          }
          float d = texture2D(Glyphs, at.xy).r;
          float soft = fwidth(at.x) * at.z * 0.7;
          float fill = smoothstep(0.5 - soft, 0.5 + soft, d);
          float rim = max(0.5 - edge.a * 0.5, soft);
          vec4 line = vec4(edge.rgb, 1.0) * smoothstep(rim - soft, rim + soft, d) * tone.a;
          gl_FragColor = edge.a > 0.0 ? mix(line, tone, fill) : tone * fill;
        }
        """;
}
