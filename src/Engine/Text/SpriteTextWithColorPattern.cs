namespace Rosette.Engine;

/// <summary>A label that repeats a pattern of colours in each of its glyphs, from top to bottom.</summary>
public sealed class SpriteTextWithColorPattern(string text, TextStyle style, params Color[] pattern) : Label(text, style)
{
    private protected override ReadOnlySpan<Color> Stripes => pattern;
}
