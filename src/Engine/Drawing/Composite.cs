using System.Numerics;

namespace Rosette.Engine;

/// <summary>Renders its children into one texture, so that they fade as a whole.</summary>
public class Composite : Node
{
    private readonly PaintedTexture painted = new();

    /// <summary>Takes four samples a pixel, which smooths the edges of meshes.</summary>
    public bool Fine { get => painted.Fine; set => painted.Fine = value; }

    protected override void Draw(Canvas canvas) => canvas.Quad(painted, Extent, new(0, 0, 1, 1), Color.White.Pack(canvas.Alpha));

    internal override void DrawChildren(Canvas canvas)
    {
        Matrix3x2.Invert(canvas.Place, out Matrix3x2 inside);
        painted.Canvas.Begin(Extent, canvas.FromScreen * inside);
        base.DrawChildren(painted.Canvas);
        painted.Canvas.End();
        painted.Changed();
    }
}

/// <summary>A render target that the host fills from a canvas, at the window's resolution.</summary>
public sealed class PaintedTexture() : Texture(1, 1)
{
    public Canvas Canvas { get; } = new();

    /// <summary>Counts changes, so that the host renders no more often than needed.</summary>
    public int Version { get; private set; }

    /// <summary>Four samples a pixel.</summary>
    public bool Fine { get; internal set; }

    internal void Changed() => Version++;
}
