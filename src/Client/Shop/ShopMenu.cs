using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>The shop tab: what gold horse shoes buy.</summary>
[TopMenu(MenuType.ShopList)]
public sealed class ShopMenu : TabMenu<ShopPhase>
{
    protected override Route? RouteOf(ShopPhase phase) => phase switch
    {
        ShopPhase.Top => To<ShopTop>(),
        ShopPhase.Recovery => null,
        ShopPhase.TicketRaceShop => null,
        ShopPhase.HorseExtension => null,
        ShopPhase.LeiExtension => null,
        ShopPhase.FriendExtension => null,
        _ => null,
    };
}
