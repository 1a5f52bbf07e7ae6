using Rosette.Client.Home;

namespace Rosette.Gallery;

/// <summary>Shows a single menu screen with the header and the footer around it.</summary>
public sealed class MenuPreview : Scene
{
    public MenuPreview(MenuBase screen)
    {
        BackGroundManager.Change(BackGroundType.Menu);
        FooterManager.Instance.Show();
        Add(new Sprite("header") { Anchor = Anchor.TopLeft, Z = Depths.TitleBoard - 1 }, screen);
        screen.In();
    }
}
