using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>The slot of a <see cref="PaintedTexture"/>: a render target with a depth buffer.</summary>
internal sealed class PaintedSlot(PaintedTexture source) : TextureSlot(source)
{
    private const int BytesPerPixel = 8;

    // Three quarters of the rows it should have still look smooth in a fine target, and a new one would hold up a frame.
    private const float FewestFineRows = 0.75f;

    private int width;
    private int height;
    private bool isReady;

    public override bool IsReady => isReady;

    public override int Bytes => width * height * BytesPerPixel * Math.Max(1, Samples);

    /// <summary>Which version of the texture the target shows.</summary>
    public int Version { get; set; } = -1;

    private int Samples => source.Fine ? 4 : 0;

    /// <summary>Sets the size in the window's pixels. A target that doesn't suit it is replaced at once, and is blank then.</summary>
    public void Resize(GraphicsDevice device, int shownWidth, int shownHeight)
    {
        (int columns, int rows) = (Math.Max(1, shownWidth), Math.Max(1, shownHeight));
        if (width == columns && height <= rows && height >= rows * (source.Fine ? FewestFineRows : 1))
            return;

        (width, height) = (columns, rows);
        if (Target != null)
            CreateTarget(device);
    }

    public override bool Prepare() => Warm(Bytes);

    // Two steps, so that a frame which was slow to create the target doesn't paint it as well.
    public override void UploadPortion(GraphicsDevice device, byte[] buffer)
    {
        isReady = Target != null;
        if (!isReady)
            CreateTarget(device);
    }

    private void CreateTarget(GraphicsDevice device)
    {
        FreeWarmMemory();
        Target?.Dispose();
        Target = new RenderTarget2D(
            device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, Samples, RenderTargetUsage.PreserveContents);
        Version = -1;
    }
}
