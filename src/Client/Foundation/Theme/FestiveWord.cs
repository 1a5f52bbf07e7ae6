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
}
