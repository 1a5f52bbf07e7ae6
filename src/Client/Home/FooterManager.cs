/*
 * Builds the footer out of sight until Show is called, and hands its info bar to FooterTicker,
 * through which SetInfoText then passes every text.
 */
namespace Rosette.Client.Home;

/// <summary>The footer of the menus, with the current screen's info line.</summary>
public sealed class FooterManager : Node
{
    public FooterManager()
    {
        Z = Depths.TitleBoard;
        Active = false;
        // Building the footer sets the ticker's Bar as a side effect, so building another one
        // would replace it.
        Add(
            new LayoutAdjuster(() => Y = 66 - GlobalConfig.DefaultWindowHeight),
            new Sprite("footer") { Anchor = Anchor.TopLeft },
            FooterTicker.Instance.Bar = new InfoBar { Y = -7.2f });
    }

    public static FooterManager Instance => App.Current.Overlay<FooterManager>();

    public void Show() => Active = true;

    public void Hide() => Active = false;

    /// <inheritdoc cref="FooterTicker.SetInfoText"/>
    public void SetInfoText(string format) => FooterTicker.Instance.SetInfoText(format);
}
