using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Renders a 3D view: backdrops, solid bodies, then transparent ones from back to front.</summary>
public sealed class SpaceRenderer : IDisposable
{
    private const int MostBones = 60;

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
    private float aspectRatio = 1;

    public SpaceRenderer(GraphicsDevice device, Textures textures)
    {
        (this.device, this.textures) = (device, textures);
        effect = PackedShader.Build(device, "space", SpaceShaders.Vertex, SpaceShaders.Sharp);
        sharp = PackedShader.Build(device, "sharp", SpaceShaders.BackdropVertex, SpaceShaders.Sharp);
        smeared = PackedShader.Build(device, "smeared", SpaceShaders.BackdropVertex, SpaceShaders.Smeared);
    }

    /// <summary>Draws into the current viewport.</summary>
    /// <param name="shape">The view's width by its height. The pixels of a render target need not be square.</param>
    public void Draw(Space space, float shape)
    {
        aspectRatio = shape;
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
        program.Parameters["View"].SetValue(space.Camera.Through(aspectRatio));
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
