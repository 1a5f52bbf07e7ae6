using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Draws worlds with depth: solid bodies first, then those that shine through, the far ones first.</summary>
public sealed class SpacePainter : IDisposable
{
    private const int MostBones = 60;

    private const string VertexShader = """
        #version 120
        uniform vec4 View[4]; uniform vec4 posFixup; uniform vec4 Bones[180];
        uniform vec4 Eye; uniform vec4 Sun; uniform vec4 Shade; uniform vec4 Haze;
        attribute vec3 inPlace; attribute vec3 inNormal; attribute vec2 inPicture; attribute vec2 inSpread; attribute vec4 inTone; attribute vec4 inBones; attribute float inWeights;
        varying vec4 at; varying vec4 tone; varying vec3 light; varying float haze;
        vec4 row(int r) { return mix(Bones[int(inBones.y) * 3 + r], Bones[int(inBones.x) * 3 + r], inWeights); }
        void main() {
          vec4 x = row(0), y = row(1), z = row(2), place = vec4(inPlace, 1.0);
          vec4 p = vec4(dot(place, x), dot(place, y), dot(place, z), 1.0);
          vec3 normal = normalize(vec3(dot(inNormal, x.xyz), dot(inNormal, y.xyz), dot(inNormal, z.xyz)));
          gl_Position = vec4(dot(p, View[0]), dot(p, View[1]), dot(p, View[2]), dot(p, View[3]));
          gl_Position.y *= posFixup.y; gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
          at = vec4(inPicture, inSpread); tone = inTone;
          light = mix(Shade.rgb + (1.0 - Shade.rgb) * max(dot(normal, Sun.xyz), 0.0), vec3(1.0), Sun.w);
          haze = clamp((length(p.xyz - Eye.xyz) - Haze.x) * Haze.y, 0.0, 1.0);
        }
        """;

    private const string PixelShader = """
        #version 120
        uniform sampler2D Picture; uniform sampler2D Second;
        uniform vec4 Color; uniform vec4 Tint; uniform vec4 Fog;
        varying vec4 at; varying vec4 tone; varying vec3 light; varying float haze;
        void main() {
          vec4 color = texture2D(Picture, at.xy) * texture2D(Second, at.zw) * tone * Color;
          color.rgb = color.rgb * light + Tint.rgb * color.a;
          gl_FragColor = vec4(mix(color.rgb, Fog.rgb * color.a, haze), color.a);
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

    // Triangles face the viewer counter-clockwise. What lies outside the clip of the flat pictures around is cut off.
    private static readonly RasterizerState Front = new() { CullMode = CullMode.CullClockwiseFace, ScissorTestEnable = true };
    private static readonly RasterizerState BothFaces = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private readonly GraphicsDevice device;
    private readonly Textures textures;
    private readonly Effect effect;
    private readonly Matrix4x4[] pose = new Matrix4x4[MostBones];
    private readonly Microsoft.Xna.Framework.Vector4[] bones = new Microsoft.Xna.Framework.Vector4[MostBones * 3];

    public SpacePainter(GraphicsDevice device, Textures textures)
    {
        (this.device, this.textures) = (device, textures);
        effect = PackedShader.Build(device, "space", VertexShader, PixelShader);
    }

    /// <summary>
    /// Draws something that the next picture covers. Drivers finish a program when it is first used, and that would hold up
    /// the first race.
    /// </summary>
    public void Rehearse()
    {
        Body shadow = Body.Shadow(1, 1);
        Prepare([shadow]);
        device.SamplerStates[0] = device.SamplerStates[1] = SamplerState.LinearWrap;
        device.BlendState = BlendState.AlphaBlend;
        foreach (DepthStencilState depth in new[] { DepthStencilState.Default, DepthStencilState.DepthRead })
        {
            device.DepthStencilState = depth;
            Draw(shadow, Vector3.UnitY);
        }
    }

    /// <summary>Draws into the current viewport.</summary>
    public void Draw(Space space)
    {
        Prepare(space.Solid);
        Prepare(space.Transparent);
        device.Clear(ClearOptions.DepthBuffer, Microsoft.Xna.Framework.Color.Transparent, 1, 0);
        device.SamplerStates[0] = device.SamplerStates[1] = SamplerState.LinearWrap;
        device.BlendState = BlendState.AlphaBlend;

        Matrix4x4 through = space.Camera.Through(device.Viewport.AspectRatio);
        (float from, float to) = space.FogRange;
        effect.Parameters["View"].SetValue(through);
        effect.Parameters["Eye"].SetValue(new Vector4(space.Camera.Place, 1));
        effect.Parameters["Shade"].SetValue(ToVector(space.Shade));
        effect.Parameters["Haze"].SetValue(new Vector4(from, 1 / (to - from), 0, 0));
        effect.Parameters["Fog"].SetValue(ToVector(space.Fog));

        device.DepthStencilState = DepthStencilState.Default;
        foreach (Body body in space.Solid)
            Draw(body, space.Sun);

        device.DepthStencilState = DepthStencilState.DepthRead;
        foreach (Body body in space.Transparent)
            Draw(body, space.Sun);
    }

    public void Dispose() => effect.Dispose();

    private static Vector4 ToVector(Color color)
    {
        float alpha = color.A / 255f;
        return new(color.R / 255f * alpha, color.G / 255f * alpha, color.B / 255f * alpha, alpha);
    }

    // Creating textures and buffers while drawing would unbind what is in use. Pictures are decoded beside each other.
    private void Prepare(ReadOnlySpan<Body> bodies)
    {
        foreach (Body body in bodies)
        {
            body.Picture?.Prepare();
            body.Second?.Prepare();
        }

        foreach (Body body in bodies)
        {
            textures.Ready(body.Picture);
            textures.Ready(body.Second);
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
        buffers.Corners.SetData(mesh.Vertices.ToArray());
        buffers.Triangles.SetData(mesh.Triangles.ToArray());
        mesh.Host = buffers;
    }

    private void Draw(Body body, Vector3 sun)
    {
        var buffers = (Buffers)body.Mesh!.Host!;
        SetBones(body);
        effect.Parameters["Sun"].SetValue(new Vector4(sun, body.Bright ? 1 : 0));
        effect.Parameters["Color"].SetValue(ToVector(body.Color));
        effect.Parameters["Tint"].SetValue(ToVector(body.Tint));
        effect.Parameters["Picture"].SetValue(body.Picture == null ? textures.White : textures.Ready(body.Picture));
        effect.Parameters["Second"].SetValue(body.Second == null ? textures.White : textures.Ready(body.Second));
        effect.CurrentTechnique.Passes[0].Apply();

        device.RasterizerState = body.BothFaces ? BothFaces : Front;
        device.SetVertexBuffer(buffers.Corners);
        device.Indices = buffers.Triangles;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, buffers.Triangles.IndexCount / 3);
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

    private sealed record Buffers(VertexBuffer Corners, IndexBuffer Triangles, int Version) : IDisposable
    {
        public void Dispose()
        {
            Corners.Dispose();
            Triangles.Dispose();
        }
    }
}
