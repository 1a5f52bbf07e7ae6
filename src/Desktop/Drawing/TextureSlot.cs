using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>A texture of the engine on the GPU, or on its way there.</summary>
internal sealed class TextureSlot(Texture source) : IDisposable
{
    private Mipmaps? pixels;
    private Task<WarmMemory>? warming;
    private int level;
    private int row;

    public Texture Source => source;

    public Texture2D? Target { get; private set; }

    public bool IsReady => Target != null && pixels == null;

    public int Bytes => Target is RenderTarget2D painted ? painted.Width * painted.Height * 8 : source.Bytes;

    /// <summary>The last frame that drew it.</summary>
    public long Drawn { get; set; } = -1;

    /// <summary>The last frame that drew it or had it among its preloads.</summary>
    public long Needed { get; set; }

    /// <summary>Which version of a <see cref="PaintedTexture"/> the target shows.</summary>
    public int PaintedVersion { get; set; } = -1;

    /// <summary>Whether the next portion can be uploaded without waiting. If not, other threads work on that.</summary>
    public bool Prepare()
    {
        if (Target != null)
            return true;
        if (!source.Prepare().IsCompleted)
            return false;

        pixels ??= source.Take();
        warming ??= WarmMemory.For(pixels.Bytes);
        return warming?.IsCompleted ?? true;
    }

    /// <summary>Uploads as many of the next rows as fit into the buffer. Waits for the decoder if it hasn't finished.</summary>
    public void UploadPortion(GraphicsDevice device, byte[] buffer)
    {
        pixels ??= source.Take();
        (int width, int height) = (pixels.Width(level), pixels.Height(level));
        if (Target == null)
        {
            warming?.Result.Dispose();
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

    /// <summary>
    /// The render target of a <see cref="PaintedTexture"/>. One of another size is replaced, and has to be painted again.
    /// </summary>
    public RenderTarget2D RenderTarget(GraphicsDevice device, int width, int height)
    {
        if (Target is not RenderTarget2D target || target.Width != width || target.Height != height)
        {
            Target?.Dispose();
            Target = target =
                new(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, 0, RenderTargetUsage.PreserveContents);
            PaintedVersion = -1;
        }

        return target;
    }

    public void Dispose()
    {
        warming?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        pixels?.Dispose();
        Target?.Dispose();
        source.Release();
    }
}
