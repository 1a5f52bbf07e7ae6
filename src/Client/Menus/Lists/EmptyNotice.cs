namespace Rosette.Client.Menus;

/// <summary>The paper on which an empty list says why it is empty.</summary>
public sealed class EmptyNotice : Sprite
{
    private const float Margin = 18;

    private readonly Label words;

    public EmptyNotice() : base("panel")
    {
        Width = 250;
        Add(words = new Label(Styles.Text) { WrapWidth = Width - 2 * Margin, Align = Align.Center, LineHeight = 1.1f });
    }

    public string Text
    {
        set
        {
            words.Text = value;
            Height = words.TextExtent.Y + 2 * Margin;
        }
    }
}
