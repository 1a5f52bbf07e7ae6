using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Shop;

/// <summary>The shop tab: what gold horse shoes buy.</summary>
[TopMenu(MenuType.ShopList)]
public sealed class ShopMenu : TabMenu<ShopPhase>
{
    protected override Route? RouteOf(ShopPhase phase) => phase switch
    {
        ShopPhase.Top => To<ShopTop>(),
        ShopPhase.Recovery => Does(Recover),
        ShopPhase.TicketRaceShop => To<TicketRaceShopMain>(static () => Request(NetworkManager.GetCmd<NwCmdTicketRaceShop>().ExecCmd)),
        ShopPhase.HorseExtension => To<HorseExtensionMain>(),
        ShopPhase.LeiExtension => To<LeiExtensionMain>(),
        ShopPhase.FriendExtension => To<FriendExtensionMain>(),
        _ => null,
    };

    private static async Routine Recover() => await RaceEntryPoint.Check(RaceEntryPoint.Purpose.RecoveryEntryPoint);
}
