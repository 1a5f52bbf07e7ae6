namespace Rosette.Client.Menus;

/// <summary>A banner on the footer that suggests something to read.</summary>
public sealed class SuggestPanel : FooterPanel
{
    private readonly Label words;

    /// <param name="caption">Words, or their path in the texts.</param>
    public SuggestPanel(string caption, Action tapped, string icon = "icon-news") : base(height: 36)
    {
        Body.Add(new Button
        {
            Size = new(BodyWidth - 12, Body.Height),
            Look = "button-turf",
            Tapped = tapped,
            Nodes =
            [
                new Sprite(icon) { At = new(-126, 3), Size = new(30, 30) },
                words = new Label(Styles.Value.OnCloth()) { At = new(8, 1.5f), MaxWidth = 220 },
                new Sprite("button-arrow") { At = new(134, 2), Size = new(11, 14) },
            ],
        });
        Caption = caption;
    }

    public string Caption { set => words.Text = App.Current.Word(value); }
}
