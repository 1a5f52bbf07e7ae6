namespace Rosette.Desktop;

/// <summary>The GLSL sources with which <see cref="SpaceRenderer"/> draws 3D views.</summary>
internal static class SpaceShaders
{
    // Lighting is per vertex, because a software renderer pays most for the pixel shader.
    public const string Vertex = """
        #version 120
        uniform vec4 View[4]; uniform vec4 posFixup; uniform vec4 Bones[180];
        uniform vec4 Eye; uniform vec4 Sun; uniform vec4 Shade; uniform vec4 Sunlight; uniform vec4 Rim; uniform vec4 Haze;
        uniform vec4 Color; uniform vec4 Tint; uniform vec4 Fog;
        attribute vec3 inPlace; attribute vec3 inNormal; attribute vec2 inPicture;
        attribute vec4 inTone; attribute vec4 inBones; attribute float inWeights;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        vec4 row(int r) { return mix(Bones[int(inBones.y) * 3 + r], Bones[int(inBones.x) * 3 + r], inWeights); }
        void main() {
          vec4 x = row(0), y = row(1), z = row(2), place = vec4(inPlace, 1.0);
          vec4 p = vec4(dot(place, x), dot(place, y), dot(place, z), 1.0);
          vec3 normal = normalize(vec3(dot(inNormal, x.xyz), dot(inNormal, y.xyz), dot(inNormal, z.xyz)));
          gl_Position = vec4(dot(p, View[0]), dot(p, View[1]), dot(p, View[2]), dot(p, View[3]));
          gl_Position.y *= posFixup.y; gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
          vec3 light = mix(Shade.rgb + Sunlight.rgb * max(dot(normal, Sun.xyz), 0.0), vec3(1.0), Sun.w);
          vec3 toEye = normalize(Eye.xyz - p.xyz);
          float edge = 1.0 - abs(dot(normal, toEye)), shine = max(dot(normal, normalize(Sun.xyz + toEye)), 0.0);
          shine *= shine; shine *= shine; shine *= shine; shine *= shine;
          light *= 1.0 - Rim.a * (0.34 * edge * edge + 0.1 - 0.1 * normal.y);
          vec3 added = Tint.rgb + (Rim.rgb * edge * edge * 0.36 * max(normal.y, 0.0) + Sunlight.rgb * shine * 0.3) * Rim.a;
          float haze = clamp((length(p.xyz - Eye.xyz) - Haze.x) * Haze.y, 0.0, 1.0);
          at = inPicture; tone = inTone * Color; tone.rgb *= light * (1.0 - haze); mist = mix(added, Fog.rgb, haze) * tone.a;
        }
        """;

    // The crest is the same curve as in Space.Sunk.
    public const string BackdropVertex = """
        #version 120
        uniform vec4 View[4]; uniform vec4 posFixup; uniform vec4 World[4];
        uniform vec4 Eye; uniform vec4 Right; uniform vec4 Haze; uniform vec4 Fog; uniform vec4 Color;
        attribute vec3 inPlace; attribute vec2 inPicture; attribute vec2 inSpread; attribute vec4 inTone;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        void main() {
          vec4 p = vec4(inPlace, 1.0);
          p = vec4(dot(p, World[0]), dot(p, World[1]), dot(p, World[2]), 1.0);
          float away = dot(p.xz - Eye.xz, vec2(Right.z, -Right.x)), beyond = max(away - Haze.z, 0.0);
          p.y += inSpread.y - Haze.w * (sqrt(beyond * beyond + 9.0) - 3.0);
          p.xz += Right.xz * inSpread.x;
          gl_Position = vec4(dot(p, View[0]), dot(p, View[1]), dot(p, View[2]), dot(p, View[3]));
          gl_Position.y *= posFixup.y; gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
          float haze = clamp((away - Haze.x) * Haze.y, 0.0, 1.0);
          at = inPicture; tone = inTone * Color; tone.rgb *= 1.0 - haze; mist = Fog.rgb * Color.rgb * haze * inTone.a;
        }
        """;

    public const string Sharp = """
        #version 120
        uniform sampler2D Picture;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        void main() {
          vec4 picture = texture2D(Picture, at);
          gl_FragColor = picture * tone + vec4(mist * picture.a, 0.0);
        }
        """;

    public const string Smeared = """
        #version 120
        uniform sampler2D Picture; uniform vec4 Smear;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        void main() {
          vec4 picture = (texture2D(Picture, at - Smear.xy) + texture2D(Picture, at) + texture2D(Picture, at + Smear.xy)) / 3.0;
          gl_FragColor = picture * tone + vec4(mist * picture.a, 0.0);
        }
        """;
}
