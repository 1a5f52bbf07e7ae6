namespace Rosette.Client;

/// <summary>A large word for great moments: white letters in claret, gold and ink.</summary>
public sealed class FestiveWord : Node
{
    private readonly Label[] layers;

    public FestiveWord(string text, float size)
    {
        Add(layers =
        [
            Layer(0.18f, Colors.Ink),
            Layer(0.13f, Colors.Gold),
            Layer(0.06f, Colors.ClaretDeep),
        ]);

        // The ink stands out below: the word has a thickness.
        layers[0].Y -= size * 0.07f;

        Label Layer(float edge, Color color) =>
            new(text) { Font = Font.Black, TextSize = size, Color = Color.White, Edge = size * edge, EdgeColor = color };
    }

    public string Text { set => Array.ForEach(layers, layer => layer.Text = value); }
}
