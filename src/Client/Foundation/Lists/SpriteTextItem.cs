namespace Rosette.Client;

/// <summary>A text item of a scrolling list, as high as its text.</summary>
public sealed class SpriteTextItem : KZScrollItem
{
    private readonly Label label;

    public SpriteTextItem(string text, float maxWidth, float fontSize = 12)
    {
        Align = Anchor.TopLeft;
        Add(label = new Label { Anchor = Anchor.TopLeft, WrapWidth = maxWidth, TextSize = fontSize });
        UpdateText(text);
    }

    public void UpdateText(string text)
    {
        label.Text = text;
        Size = new(label.WrapWidth, label.TextExtent.Y);
    }
}
