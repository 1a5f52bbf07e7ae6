namespace Rosette.Engine;

/// <summary>The look of a <see cref="Label"/>.</summary>
/// <param name="Size">The font size, in units an em.</param>
public readonly record struct TextStyle(Font Font, float Size, Color Color)
{
    /// <summary>The outline's width as a share of the size; 0 for none.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = Color;

    /// <summary>The same style in another colour.</summary>
    public TextStyle In(Color color) => this with { Color = color };
}
