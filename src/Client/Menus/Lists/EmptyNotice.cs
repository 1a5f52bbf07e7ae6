namespace Rosette.Client.Menus;

/// <summary>What the old mare says on an otherwise empty page: a friendly line, and perhaps a button that leads on.</summary>
public sealed class EmptyNotice : Node
{
    private const float PanelWidth = 250;
    private const float Margin = 16;
    private const float MareSide = 170;
    private const float MareAbove = 74;

    /// <param name="way">Leads to where such things come from.</param>
    public EmptyNotice(string text, Button? way)
    {
        var words = new Label(text, Styles.Name) { WrapWidth = PanelWidth - 2 * Margin, Align = Align.Center, LineHeight = 1.1f };
        var lines = new Column(way == null ? [words] : [words, way]) { Gap = 12 };
        lines.Arrange();

        // The mare looks over the panel: a low one would show her hoofs below.
        float height = Math.Max(lines.Height + 2 * Margin, MareSide - MareAbove);

        var mare = new AssetSprite { At = new(-30, height / 2 + MareAbove), Size = new(MareSide), Anchor = Anchor.Top };
        mare.ShowHorse(AssetType.HorseDetail, TutorialSpeaker.Card.HorseCardId);
        Add(mare, new Sprite("panel") { Size = new(PanelWidth, height), Nodes = [lines] });
    }
}
