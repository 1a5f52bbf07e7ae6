using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Renders a canvas: one upload of all vertices, one draw call a batch.</summary>
public sealed class CanvasRenderer : IDisposable
{
    private static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    private static readonly RasterizerState Scissor = new() { ScissorTestEnable = true, CullMode = CullMode.None };

    private static readonly SamplerState Smooth = new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MipMapLevelOfDetailBias = -0.4f,
    };

    private readonly GraphicsDevice device;
    private readonly Effect sprites;
    private readonly Effect mixed;
    private readonly SpaceRenderer spaces;
    private DynamicVertexBuffer? vertexBuffer;
    private IndexBuffer? indexBuffer;

    public CanvasRenderer(GraphicsDevice device)
    {
        this.device = device;
        Textures = new(device);
        spaces = new(device, Textures);
        sprites = PackedShader.Build(device, "sprites", CanvasShaders.Vertex, CanvasShaders.Sprite);
        mixed = PackedShader.Build(device, "mixed", CanvasShaders.Vertex, CanvasShaders.Mixed);
    }

    public Textures Textures { get; }

    /// <summary>Draws into the current viewport, which shows all of the canvas.</summary>
    public void Draw(Canvas canvas)
    {
        if (canvas.Quads == 0)
            return;

        Viewport screen = device.Viewport;
        Prepare(canvas, screen.Width / canvas.Bounds.Width);

        // Creating or disposing a texture unbinds the current one without the device noticing.
        device.Textures[0] = device.Textures[1] = null;
        Reserve(canvas.Quads);
        vertexBuffer!.SetData(canvas.VertexArray, 0, canvas.Quads * 4, SetDataOptions.Discard);
        Begin(canvas.Bounds);

        foreach (Batch batch in canvas.Batches)
        {
            // Clipped away entirely.
            if (batch.Clip.Width <= 0 || batch.Clip.Height <= 0)
                continue;

            device.ScissorRectangle = ToPixels(batch.Clip, canvas.Bounds, screen);
            if (batch.View is Space space)
            {
                device.Viewport = new(ToPixels(batch.ViewBox, canvas.Bounds, screen));
                spaces.Draw(space, batch.ViewBox.Width / batch.ViewBox.Height);
                device.Viewport = screen;
                Begin(canvas.Bounds);
                continue;
            }

            Effect effect = batch.Glyphs == null ? sprites : mixed;
            effect.Parameters["Picture"].SetValue(Textures.Ready(batch.Picture));
            effect.Parameters["Glyphs"]?.SetValue(Textures.Ready(batch.Glyphs));
            effect.CurrentTechnique.Passes[0].Apply();
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, batch.FirstQuad * 6, batch.Quads * 2);
        }
    }

    public void Dispose()
    {
        spaces.Dispose();
        Dispose(Textures, sprites, mixed, vertexBuffer, indexBuffer);
    }

    /// <summary>Starts decoding all textures of a canvas.</summary>
    public static void Decode(Canvas canvas)
    {
        foreach (Batch batch in canvas.Batches)
        {
            batch.Picture?.Prepare();
            batch.Glyphs?.Prepare();
        }
    }

    // Uploads and render targets come first: both would disturb the device's state while drawing.
    private void Prepare(Canvas canvas, float scale)
    {
        Decode(canvas);
        foreach (Batch batch in canvas.Batches)
        {
            Textures.Ready(batch.Glyphs);
            if (batch.Picture is PaintedTexture painted)
                Paint(painted, scale);
            else
                Textures.Ready(batch.Picture);
        }
    }

    private void Paint(PaintedTexture painted, float scale)
    {
        var slot = (PaintedSlot)Textures.SlotOf(painted);
        Box bounds = painted.Canvas.Bounds;
        slot.Resize(device, (int)MathF.Round(bounds.Width * scale), (int)MathF.Round(bounds.Height * scale));
        if (Textures.Ready(painted) is not RenderTarget2D target || slot.Version == painted.Version)
            return;

        long misses = Textures.Misses;
        RenderTargetBinding[] outer = device.GetRenderTargets();
        Viewport screen = device.Viewport;

        // A target counts its rows from the other end, but the device passes a scissor on only when its numbers change.
        device.ScissorRectangle = default;
        device.SetRenderTarget(target);
        device.Clear(Microsoft.Xna.Framework.Color.Transparent);
        Draw(painted.Canvas);
        device.SetRenderTargets(outer);
        device.Viewport = screen;

        // What lacks a texture is painted again.
        if (Textures.Misses == misses)
            slot.Version = painted.Version;
    }

    private void Begin(in Box bounds)
    {
        var scale = new System.Numerics.Vector2(2 / bounds.Width, 2 / bounds.Height);
        var screen = new System.Numerics.Vector4(scale, -1 - bounds.Left * scale.X, 1 - bounds.Top * scale.Y);
        sprites.Parameters["Screen"].SetValue(screen);
        mixed.Parameters["Screen"].SetValue(screen);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = Scissor;
        device.SamplerStates[0] = device.SamplerStates[1] = Smooth;
        device.SetVertexBuffer(vertexBuffer);
        device.Indices = indexBuffer;
    }

    // Edges are rounded, not sizes: neighbours meet without a gap.
    private static Microsoft.Xna.Framework.Rectangle ToPixels(in Box box, in Box bounds, in Viewport screen)
    {
        (float across, float down) = (screen.Width / bounds.Width, screen.Height / bounds.Height);
        int left = (int)MathF.Round((box.Left - bounds.Left) * across);
        int top = (int)MathF.Round((bounds.Top - box.Top) * down);
        int right = (int)MathF.Round((box.Right - bounds.Left) * across);
        int bottom = (int)MathF.Round((bounds.Top - box.Bottom) * down);
        return new(screen.X + left, screen.Y + top, right - left, bottom - top);
    }

    private void Reserve(int quads)
    {
        if (vertexBuffer != null && vertexBuffer.VertexCount >= quads * 4)
            return;

        Dispose(vertexBuffer, indexBuffer);
        int capacity = (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)Math.Max(1024, quads));
        vertexBuffer = new(device, Layout, capacity * 4, BufferUsage.WriteOnly);
        indexBuffer = new(device, IndexElementSize.ThirtyTwoBits, capacity * 6, BufferUsage.WriteOnly);
        int[] indices = new int[capacity * 6];
        ReadOnlySpan<int> quad = [0, 1, 2, 1, 3, 2];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = i / 6 * 4 + quad[i % 6];
        indexBuffer.SetData(indices);
    }

    private static void Dispose(params ReadOnlySpan<IDisposable?> all)
    {
        foreach (IDisposable? one in all)
            one?.Dispose();
    }
}
