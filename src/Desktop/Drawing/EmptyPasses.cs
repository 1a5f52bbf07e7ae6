using Microsoft.Xna.Framework.Graphics;

namespace Rosette.Desktop;

/// <summary>
/// A software renderer works on a few passes at a time, and holds the textures of each until as many are under way again. One pass a frame
/// leaves it with those of the last race, which the game has long freed: 50 MB. Empty passes behind a frame make it let go.
/// </summary>
internal sealed class EmptyPasses(GraphicsDevice device) : IDisposable
{
    private const int Passes = 4;

    // A frame that is done at once, like a black one, leaves the renderer nothing to do beside them. Among ten there is a longer one.
    private const int Frames = 10;

    // A renderer that never frees a texture needs none.
    private RenderTarget2D[]? targets;
    private int framesLeft;

    /// <summary>Textures have been freed.</summary>
    public void Ask() => framesLeft = Frames;

    /// <summary>Call it each frame, right after drawing.</summary>
    public void Draw()
    {
        if (framesLeft == 0)
            return;

        framesLeft--;
        targets ??= [new(device, 16, 16), new(device, 16, 16)];
        for (int i = 0; i < Passes; i++)
        {
            device.SetRenderTarget(targets[i % targets.Length]);
            device.Clear(Microsoft.Xna.Framework.Color.Transparent);
        }

        device.SetRenderTarget(null);
    }

    public void Dispose()
    {
        foreach (RenderTarget2D target in targets ?? [])
            target.Dispose();
    }
}
