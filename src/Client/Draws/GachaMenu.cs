using Rosette.Client.Menus;

namespace Rosette.Client.Draws;

/// <summary>The draw tab. The basic info, which lists the draws, has just been reloaded when it comes in.</summary>
[TopMenu(MenuType.GachaList)]
public sealed class GachaMenu : TopMenu<GachaDestination>
{
    public override void In()
    {
        FooterManager.Instance?.SetFooterAction(MenuType.GachaList);
        base.In();
    }
}
