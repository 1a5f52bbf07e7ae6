using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>The slot of a texture whose pixels are decoded, and then uploaded some rows at a time.</summary>
internal sealed class PictureSlot(Texture source) : TextureSlot(source)
{
    private Mipmaps? pixels;
    private int level;
    private int row;

    public override bool IsReady => Target != null && pixels == null;

    public override bool Prepare() => Target != null || (Source.Prepare().IsCompleted && Warm((pixels ??= Source.Take()).Bytes));

    public override void UploadPortion(GraphicsDevice device, byte[] buffer)
    {
        pixels ??= Source.Take();
        (int width, int height) = (pixels.Width(level), pixels.Height(level));
        if (Target == null)
        {
            FreeWarmMemory();
            Target = new(device, width, height, pixels.Levels > 1, pixels.Channels == 4 ? SurfaceFormat.Color : SurfaceFormat.Alpha8);
        }

        int stride = width * pixels.Channels;
        int rows = Math.Min(buffer.Length / stride, height - row);
        pixels.Level(level).Slice(row * stride, rows * stride).CopyTo(buffer);
        Target.SetData(level, new(0, row, width, rows), buffer, 0, rows * stride);
        row += rows;
        if (row < height)
            return;

        row = 0;
        if (++level < pixels.Levels)
            return;

        // Returning a page's memory to the system takes milliseconds.
        Task.Run(pixels.Dispose);
        pixels = null;
    }

    public override void Dispose()
    {
        pixels?.Dispose();
        base.Dispose();
    }
}
