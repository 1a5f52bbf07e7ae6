namespace Rosette.Client;

/// <summary>A large word for great moments: white letters in claret, gold and ink.</summary>
public sealed class FestiveWord : Node
{
    public FestiveWord(string text, float size)
    {
        Label ink = Layer(0.18f, Colors.Ink);
        Add(ink, Layer(0.13f, Colors.Gold), Layer(0.06f, Colors.ClaretDeep));

        // The ink stands out below: the word has a thickness.
        ink.Y -= size * 0.07f;

        Label Layer(float edge, Color color) =>
            new(text) { Font = Font.Black, TextSize = size, Color = Color.White, Edge = size * edge, EdgeColor = color };
    }

    /// <summary>Words in one line, as large as its width allows.</summary>
    public static FestiveWord Across(string text, float largest, float width)
    {
        float extent = new Label(text) { Font = Font.Black, TextSize = largest }.TextExtent.X;
        return new(text, largest * MathF.Min(1, width / extent));
    }

    /// <summary>Several words below each other, beginning at the left. They break at a width, but none is cut.</summary>
    public static FestiveWord Wrapped(string text, float size, float width)
    {
        var words = new FestiveWord(text, size);
        float longest = text.Split(' ').Max(word => new Label(word) { Font = Font.Black, TextSize = size }.TextExtent.X);
        foreach (Label layer in words.Children.Cast<Label>())
            (layer.WrapWidth, layer.Align, layer.LineHeight) = (MathF.Max(width, longest + 1), Align.Left, 0.8f);
        return words;
    }
}
