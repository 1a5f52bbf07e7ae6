using System.Numerics;

namespace Rosette.Engine;

/// <summary>An axis-aligned rectangle. Y grows upwards, so the top is the larger value.</summary>
public readonly record struct Box(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;

    public float Height => Top - Bottom;

    public Vector2 Size => new(Width, Height);

    public Vector2 Middle => new((Left + Right) / 2, (Top + Bottom) / 2);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y <= Top && point.Y >= Bottom;

    /// <summary>The intersection; a box of size 0 if there is none.</summary>
    public Box And(Box other)
    {
        float left = MathF.Max(Left, other.Left);
        float top = MathF.Min(Top, other.Top);
        return new(left, top, MathF.Max(left, MathF.Min(Right, other.Right)), MathF.Min(top, MathF.Max(Bottom, other.Bottom)));
    }

    /// <summary>The smallest box around both.</summary>
    public Box Union(Box other) =>
        new(MathF.Min(Left, other.Left), MathF.Max(Top, other.Top), MathF.Max(Right, other.Right), MathF.Min(Bottom, other.Bottom));

    /// <summary>The bounding box of this one after a transform.</summary>
    public Box Through(Matrix3x2 transform)
    {
        Vector2 a = Vector2.Transform(new(Left, Top), transform);
        Vector2 b = Vector2.Transform(new(Right, Top), transform);
        Vector2 c = Vector2.Transform(new(Left, Bottom), transform);
        Vector2 d = Vector2.Transform(new(Right, Bottom), transform);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        Vector2 high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, high.Y, high.X, low.Y);
    }
}
