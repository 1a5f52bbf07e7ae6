using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Renders a 3D view: backdrops, solid bodies, then transparent ones from back to front.</summary>
public sealed class SpaceRenderer : IDisposable
{
    private const int MostBones = 60;

    // Lighting is per vertex, because a software renderer pays most for the pixel shader.
    private const string VertexShader = """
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
    private const string BackdropVertexShader = """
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

    private const string SharpShader = """
        #version 120
        uniform sampler2D Picture;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        void main() {
          vec4 picture = texture2D(Picture, at);
          gl_FragColor = picture * tone + vec4(mist * picture.a, 0.0);
        }
        """;

    private const string SmearedShader = """
        #version 120
        uniform sampler2D Picture; uniform vec4 Smear;
        varying vec2 at; varying vec4 tone; varying vec3 mist;
        void main() {
          vec4 picture = (texture2D(Picture, at - Smear.xy) + texture2D(Picture, at) + texture2D(Picture, at + Smear.xy)) / 3.0;
          gl_FragColor = picture * tone + vec4(mist * picture.a, 0.0);
        }
        """;

    private static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.Normal, 0),
        new VertexElement(24, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(32, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 1),
        new VertexElement(40, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(44, VertexElementFormat.Byte4, VertexElementUsage.BlendIndices, 0),
        new VertexElement(48, VertexElementFormat.Single, VertexElementUsage.BlendWeight, 0));

    // Front faces are counter-clockwise. The scissor is the clip rectangle of the surrounding nodes.
    private static readonly RasterizerState Front = new() { CullMode = CullMode.CullClockwiseFace, ScissorTestEnable = true };
    private static readonly RasterizerState BothFaces = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    // No blending between mipmap levels: it takes a software renderer twice as long.
    private static readonly SamplerState Repeating = new() { Filter = TextureFilter.LinearMipPoint, MipMapLevelOfDetailBias = -0.4f };

    private readonly GraphicsDevice device;
    private readonly Textures textures;
    private readonly Effect effect;
    private readonly Effect sharp;
    private readonly Effect smeared;
    private readonly Matrix4x4[] pose = new Matrix4x4[MostBones];
    private readonly Microsoft.Xna.Framework.Vector4[] bones = new Microsoft.Xna.Framework.Vector4[MostBones * 3];

    public SpaceRenderer(GraphicsDevice device, Textures textures)
    {
        (this.device, this.textures) = (device, textures);
        effect = PackedShader.Build(device, "space", VertexShader, SharpShader);
        sharp = PackedShader.Build(device, "sharp", BackdropVertexShader, SharpShader);
        smeared = PackedShader.Build(device, "smeared", BackdropVertexShader, SmearedShader);
    }

    /// <summary>Uses each shader once. Drivers compile a shader at its first use, which would hold up the first race.</summary>
    public void WarmUp()
    {
        Body shadow = Body.Shadow(1, 1);
        Space space = new();
        Prepare([shadow]);
        device.SamplerStates[0] = Repeating;
        device.BlendState = BlendState.AlphaBlend;
        foreach (DepthStencilState depth in new[] { DepthStencilState.Default, DepthStencilState.DepthRead })
        {
            device.DepthStencilState = depth;
            Draw(shadow, space);
        }

        device.DepthStencilState = DepthStencilState.None;
        foreach (float smear in new[] { 0, 0.01f })
            DrawBackdrop(new() { Mesh = shadow.Mesh, Picture = shadow.Picture, Smear = smear }, space);
    }

    /// <summary>Draws into the current viewport.</summary>
    public void Draw(Space space)
    {
        Prepare(space.Backdrops);
        Prepare(space.Solid);
        Prepare(space.Transparent);
        device.SamplerStates[0] = Repeating;
        device.BlendState = BlendState.AlphaBlend;

        device.DepthStencilState = DepthStencilState.None;
        foreach (Body body in space.Backdrops)
            DrawBackdrop((Backdrop)body, space);

        if (space.Solid.IsEmpty && space.Transparent.IsEmpty)
            return;

        device.Clear(ClearOptions.DepthBuffer, Microsoft.Xna.Framework.Color.Transparent, 1, 0);
        SetView(effect, space);
        effect.Parameters["Shade"].SetValue(ToVector(space.Shade));
        effect.Parameters["Sunlight"].SetValue(ToVector(space.Sunlight));

        device.DepthStencilState = DepthStencilState.Default;
        foreach (Body body in space.Solid)
            Draw(body, space);

        device.DepthStencilState = DepthStencilState.DepthRead;
        foreach (Body body in space.Transparent)
            Draw(body, space);
    }

    public void Dispose()
    {
        effect.Dispose();
        sharp.Dispose();
        smeared.Dispose();
    }

    private static Vector4 ToVector(Color color)
    {
        float alpha = color.A / 255f;
        return new(color.R / 255f * alpha, color.G / 255f * alpha, color.B / 255f * alpha, alpha);
    }

    // Creating textures and buffers while drawing would unbind what is in use. The textures are decoded in parallel.
    private void Prepare(ReadOnlySpan<Body> bodies)
    {
        foreach (Body body in bodies)
            body.Picture?.Prepare();

        foreach (Body body in bodies)
        {
            textures.Ready(body.Picture);
            if (body.Mesh!.Host is not Buffers buffers || buffers.Version != body.Mesh.Version)
                Upload(body.Mesh);
        }
    }

    private void Upload(Mesh mesh)
    {
        (mesh.Host as Buffers)?.Dispose();
        Buffers buffers = new(
            new(device, Layout, mesh.Vertices.Count, BufferUsage.WriteOnly),
            new(device, IndexElementSize.SixteenBits, mesh.Triangles.Count, BufferUsage.WriteOnly),
            mesh.Version);
        buffers.Vertices.SetData(mesh.Vertices.ToArray());
        buffers.Indices.SetData(mesh.Triangles.ToArray());
        mesh.Host = buffers;
    }

    private void SetView(Effect program, Space space)
    {
        (float from, float to) = space.FogRange;
        program.Parameters["View"].SetValue(space.Camera.Through(device.Viewport.AspectRatio));
        program.Parameters["Eye"].SetValue(new Vector4(space.Camera.Place, 1));
        program.Parameters["Haze"].SetValue(new Vector4(from, 1 / (to - from), space.Crest.From, space.Crest.Slope));
        program.Parameters["Fog"].SetValue(ToVector(space.Fog));
    }

    private void DrawBackdrop(Backdrop backdrop, Space space)
    {
        Effect program = backdrop.Smear > 0 ? smeared : sharp;
        SetView(program, space);
        program.Parameters["World"].SetValue(backdrop.World);
        program.Parameters["Right"].SetValue(new Vector4(space.Camera.Right, 0));
        program.Parameters["Smear"]?.SetValue(new Vector4(backdrop.Smear / 3, 0, 0, 0));
        DrawMesh(program, backdrop);
    }

    private void Draw(Body body, Space space)
    {
        SetBones(body);
        effect.Parameters["Sun"].SetValue(new Vector4(space.Sun, body.Bright ? 1 : 0));
        effect.Parameters["Rim"].SetValue(ToVector(space.Rim) with { W = body.Gloss });
        effect.Parameters["Tint"].SetValue(ToVector(body.Tint));
        DrawMesh(effect, body);
    }

    private void DrawMesh(Effect program, Body body)
    {
        var buffers = (Buffers)body.Mesh!.Host!;
        program.Parameters["Color"].SetValue(ToVector(body.Color));
        program.Parameters["Picture"].SetValue(body.Picture == null ? textures.White : textures.Ready(body.Picture));
        program.CurrentTechnique.Passes[0].Apply();

        device.RasterizerState = body.BothFaces ? BothFaces : Front;
        device.SetVertexBuffer(buffers.Vertices);
        device.Indices = buffers.Indices;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, buffers.Indices.IndexCount / 3);
    }

    private void SetBones(Body body)
    {
        int count = body.Mesh!.BoneCount;
        Span<Matrix4x4> posed = pose.AsSpan(0, count);
        body.Pose(posed);
        Matrix4x4 world = body.World;
        for (int i = 0; i < count; i++)
        {
            Matrix4x4 m = posed[i] * world;
            bones[i * 3] = new(m.M11, m.M21, m.M31, m.M41);
            bones[i * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
            bones[i * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
        }

        effect.Parameters["Bones"].SetValue(bones);
    }

    private sealed record Buffers(VertexBuffer Vertices, IndexBuffer Indices, int Version) : IDisposable
    {
        public void Dispose()
        {
            Vertices.Dispose();
            Indices.Dispose();
        }
    }
}
