namespace Rosette.Client.Menus;

/// <summary>What the player has picked, as a name and a value, with a button that clears it and one that goes on.</summary>
public sealed class SelectPanel : FooterPanel
{
    private const float TextLeft = 13 - BodyWidth / 2;
    private const float TextWidth = 112;

    private readonly Label name;
    private readonly Label value;
    private readonly Label note = new(Styles.Fine.In(Colors.Quiet)) { At = new(TextLeft, -14), Anchor = Anchor.Left };

    /// <param name="paramName">Words, or their path in the texts; so is <paramref name="caption"/>, that of the golden button.</param>
    public SelectPanel(string paramName, Action clear, Action select, string caption = "common/footer/select") : base(height: 48)
    {
        Body.Add(
            new Sprite("panel") { Size = Body.Size, Touchable = true },
            name = new Label(Styles.Small.In(Colors.Quiet)) { At = new(TextLeft, 9), Anchor = Anchor.Left, MaxWidth = TextWidth },
            value = new Label(Styles.Name) { At = new(TextLeft, -7), Anchor = Anchor.Left, MaxWidth = TextWidth },
            note,
            ClearBtn = new Button("common/footer/clear", "button-cream") { X = 13, Size = new(64, 36), Tapped = clear },
            SelectBtn = new Button(caption) { X = 100, Size = new(98, 36), Tapped = select });
        SelectBtn.Caption!.MaxWidth = 86;
        Name = paramName;
    }

    public Button ClearBtn { get; }

    public Button SelectBtn { get; }

    public string Name { set => name.Text = App.Current.Word(value); }

    public string Value { get => value.Text; set => this.value.Text = value; }

    /// <summary>A third line, for which the other two move up.</summary>
    public string Note
    {
        set
        {
            note.Text = value;
            (name.Y, this.value.Y) = (12.5f, -0.5f);
        }
    }

    /// <summary>Enables or disables both buttons.</summary>
    public bool Enabled { get => SelectBtn.Enabled; set => ClearBtn.Enabled = SelectBtn.Enabled = value; }
}
