namespace Rosette.Client.Rewards;

/// <summary>
/// A row that offers something: an icon, a name with up to two lines under it, and a button, a price or a mark at its end.
/// With <see cref="Button.Tapped"/> the whole row is the button.
/// <code>new OfferBoard(new PresentIcons(reward), title, detail) { Note = date, End = OfferBoard.Action("Take", Take) }</code>
/// </summary>
public sealed class OfferBoard : Button
{
    public static readonly Vector2 BoardSize = new(296, 66);

    private const float TextLeft = -84;
    private const float TextRight = 138;

    private readonly Label name;
    private readonly Label detail;
    private readonly Label note = new(Styles.Fine.In(Colors.Quiet));
    private readonly Column lines;

    /// <param name="icon">As large as a card, or smaller.</param>
    public OfferBoard(Node icon, string name, string detail = "")
    {
        Size = BoardSize;
        Look = "row";
        icon.X = -115;
        this.name = new(name, Styles.Value);
        this.detail = new(detail, Styles.Small) { MaxLines = 2, LineHeight = 0.85f, Align = Align.Left };
        Add(icon, lines = new Column(this.name, this.detail, note) { X = TextLeft, Anchor = Anchor.Left, Align = Align.Left, Gap = 0 });
        Arrange();
    }

    /// <summary>The last and smallest line, such as a date.</summary>
    public string Note
    {
        init
        {
            note.Text = value;
            Arrange();
        }
    }

    /// <summary>What stands at the right end. The lines make room for it.</summary>
    public Node? End
    {
        get;
        init
        {
            field = value;
            if (value != null)
                Add(value);

            Arrange();
        }
    }

    /// <summary>The offer is taken or out of reach: the row is pale and takes no tap.</summary>
    public bool IsClosed { get; init; }

    /// <summary>A button for <see cref="End"/>.</summary>
    /// <param name="caption">A text or the key of one.</param>
    public static Button Action(string caption, Action tapped, string look = "button-claret")
    {
        var button = new Button(caption, look) { Size = new(66, 34), Tapped = tapped };
        button.Caption!.TextSize = Styles.Value.Size;
        button.Caption.MaxWidth = button.Width - 12;
        return button;
    }

    /// <summary>A price or a progress for <see cref="End"/>.</summary>
    /// <param name="symbol">The picture of the currency.</param>
    public static Row Price(string text, string? symbol = null)
    {
        var price = new Row { Gap = 2 };
        if (symbol != null)
            price.Add(new Sprite(symbol) { Size = new(18) });
        price.Add(new Label(text, Styles.Value.In(Colors.Claret)) { MaxWidth = 70 });
        return price;
    }

    public override bool Covers(Vector2 point) => !IsClosed && Tapped != null && base.Covers(point);

    protected override void Start()
    {
        base.Start();
        if (IsClosed)
            Add(new Sprite("row") { Size = Size, Color = Colors.CreamDeep.WithAlpha(0.6f) });
    }

    // At once, because a row that a routine makes is drawn before it starts.
    private void Arrange()
    {
        float right = TextRight;
        if (End != null)
        {
            float width = LayoutGroup.Bounds(End).Width;
            LayoutGroup.Center(End, new(right - width / 2, 0));
            right -= width + 8;
        }

        name.MaxWidth = detail.WrapWidth = note.MaxWidth = right - TextLeft;
        detail.Active = detail.Text.Length > 0;
        note.Active = note.Text.Length > 0;
        lines.Arrange();
    }
}
