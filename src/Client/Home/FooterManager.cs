namespace Rosette.Client.Home;

/// <summary>The bar at the foot of the menus, with a line about the screen above it.</summary>
public sealed class FooterManager : Node
{
    private readonly InfoBar info;

    public FooterManager()
    {
        (Z, Active) = (Depths.TitleBoard, false);
        Add(
            new LayoutAdjuster(() => Y = 66 - GlobalConfig.DefaultWindowHeight),
            new Sprite("footer") { Anchor = Anchor.TopLeft },
            info = new InfoBar { Y = -7.2f });
    }

    public static FooterManager Instance => App.Current.Overlay<FooterManager>();

    public void Show() => Active = true;

    public void Hide() => Active = false;

    /// <summary>Shows the line of a screen, by its class; nothing when it has none.</summary>
    public void SetInfoText(string format) => info.Text = TextManager.GetText(format, TextType.InfoBar);
}
