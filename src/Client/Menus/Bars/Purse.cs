namespace Rosette.Client.Menus;

/// <summary>An amount in a dark slot, with the picture of its currency on the left end.</summary>
public sealed class Purse : Sprite
{
    private readonly Label amount;

    public Purse(string currency, float width) : base("purse")
    {
        Size = new(width, 14);
        Add(
            new Sprite(currency) { X = 2 - width / 2, Size = new(17, 17) },
            amount = new Label(Styles.SmallValue.In(Color.White)) { X = width / 2 - 6, Anchor = Anchor.Right, MaxWidth = width - 19 });
    }

    public string Text { get => amount.Text; set => amount.Text = value; }
}
