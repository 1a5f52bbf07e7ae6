using Microsoft.Xna.Framework.Graphics;
using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>A texture of the engine on the GPU, or on its way there.</summary>
internal abstract class TextureSlot(Texture source) : IDisposable
{
    private Task<WarmMemory>? warming;

    public Texture Source => source;

    public Texture2D? Target { get; protected set; }

    public abstract bool IsReady { get; }

    public virtual int Bytes => source.Bytes;

    /// <summary>The last frame that drew it.</summary>
    public long Drawn { get; set; } = -1;

    /// <summary>The last frame that drew it or had it among its preloads.</summary>
    public long Needed { get; set; }

    /// <summary>Whether the next portion can be uploaded without waiting. If not, other threads work on that.</summary>
    public abstract bool Prepare();

    /// <summary>Takes the next step towards <see cref="IsReady"/>, and waits for the other threads if it must.</summary>
    public abstract void UploadPortion(GraphicsDevice device, byte[] buffer);

    public virtual void Dispose()
    {
        warming?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        Target?.Dispose();
        source.Release();
    }

    /// <summary>Whether the memory for the target has been touched.</summary>
    protected bool Warm(int bytes) => (warming ??= WarmMemory.For(bytes))?.IsCompleted ?? true;

    /// <summary>Call it right before the target is created.</summary>
    protected void FreeWarmMemory() => warming?.Result.Dispose();
}
