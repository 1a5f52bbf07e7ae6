using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// Draws all below it as one picture, so that it fades as a whole, or stays as it was while the original goes on.
/// </summary>
public class Composite : Node
{
    private readonly PaintedTexture painted = new();

    /// <summary>Keeps the picture of the last frame.</summary>
    public bool Frozen { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Paints four pixels for each one of the window, so that bodies get smooth edges.</summary>
    public bool Fine { get => painted.Fine; set => painted.Fine = value; }

    protected override void Draw(Canvas canvas) =>
        canvas.Quad(painted, Extent, new(0, 0, 1, 1), Color.Pack(canvas.Alpha));

    internal override void DrawChildren(Canvas canvas)
    {
        if (Frozen && painted.Canvas.Batches.Length > 0)
            return;

        Matrix3x2.Invert(canvas.Place, out Matrix3x2 inside);
        painted.Canvas.Begin(Extent, canvas.FromScreen * inside);
        base.DrawChildren(painted.Canvas);
        painted.Canvas.End();
        painted.Changed();
    }
}

/// <summary>A texture that the host paints from a canvas, as sharp as the window needs it.</summary>
public sealed class PaintedTexture() : Texture(1, 1)
{
    public Canvas Canvas { get; } = new();

    /// <summary>Counts changes, so that the host paints no more often than needed.</summary>
    public int Version { get; private set; }

    /// <summary>Twice as wide and as high as the window needs it.</summary>
    public bool Fine { get; internal set; }

    internal void Changed() => Version++;
}
