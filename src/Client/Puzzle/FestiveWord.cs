namespace Rosette.Client.Puzzle;

/// <summary>A large word for great moments: white letters in claret, gold and ink.</summary>
public sealed class FestiveWord : Node
{
    private readonly Label[] layers;

    public FestiveWord(string text, float size)
    {
        Add(layers =
        [
            Layer(0.18f, new(0x3A, 0x10, 0x26)),
            Layer(0.13f, new(0xFF, 0xC6, 0x37)),
            Layer(0.06f, new(0x86, 0x0A, 0x35)),
        ]);

        // The ink stands out below: the word has a thickness.
        layers[0].Y -= size * 0.07f;

        Label Layer(float edge, Color color) =>
            new(text) { Font = Font.Black, TextSize = size, Color = Color.White, Edge = size * edge, EdgeColor = color };
    }

    public string Text { set => Array.ForEach(layers, layer => layer.Text = value); }
}
