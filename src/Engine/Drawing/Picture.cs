using System.Numerics;

namespace Rosette.Engine;

/// <summary>Widths along the four sides of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public static Edges Of(float[]? sides) =>
        sides is [float left, float top, float right, float bottom] ? new(left, top, right, bottom) : default;
}

/// <summary>A region of a texture, as a sprite shows it.</summary>
/// <param name="Part">The part in pixels, y downwards, margin included.</param>
/// <param name="Size">In units, without the margin.</param>
/// <param name="Margin">What lies outside the size, in units: outline and shadow.</param>
/// <param name="Borders">The nine-slice borders, in units.</param>
public sealed record Picture(Texture Texture, Vector4 Part, Vector2 Size, Edges Margin = default, Edges Borders = default)
{
    /// <summary>Art is made at this many pixels a unit.</summary>
    public const float PixelsPerUnit = 4;

    public bool Stretches => Borders != default;

    /// <summary>The single point in its middle, for plain surfaces.</summary>
    public Picture Middle => this with { Part = (Part + new Vector4(Part.Z, Part.W, Part.X, Part.Y)) / 2 };

    /// <summary>A whole texture as a picture.</summary>
    public static Picture Whole(Texture texture) =>
        new(texture, new(0, 0, texture.Width, texture.Height), new Vector2(texture.Width, texture.Height) / PixelsPerUnit);
}
