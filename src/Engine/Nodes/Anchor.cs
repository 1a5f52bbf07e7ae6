using System.Numerics;

namespace Rosette.Engine;

/// <summary>The point of a node's extent that lies at its position.</summary>
public enum Anchor
{
    Center,
    TopLeft,
    Top,
    TopRight,
    Left,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Anchors
{
    // The fraction of the size that lies left of and above the position.
    private static readonly Vector2[] Shares =
    [
        new(0.5f, 0.5f),
        new(0, 0), new(0.5f, 0), new(1, 0),
        new(0, 0.5f), new(1, 0.5f),
        new(0, 1), new(0.5f, 1), new(1, 1),
    ];

    /// <summary>The box of this size with the anchor at the origin.</summary>
    public static Box Place(this Anchor anchor, Vector2 size)
    {
        Vector2 share = Shares[(int)anchor];
        float left = -size.X * share.X;
        float top = size.Y * share.Y;
        return new(left, top, left + size.X, top - size.Y);
    }
}
