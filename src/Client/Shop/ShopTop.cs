using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>The rows of the shop tab, below the one that tells where gold horse shoes come from, and how many the player has.</summary>
public sealed class ShopTop : MenuPage
{
    private readonly NumPanel shoes = new();
    private int? shownShoes;
    private bool wasRested;

    public ShopTop() => Panel = shoes;

    protected override HelpMessageType? Help => HelpMessageType.Shop;

    protected override string Words => "shop/menu";

    protected override IEnumerable<MenuRow> Rows =>
    [
        new("shoe-gold", () => Run(ShopCounter.ExplainGold())),
        new("energy", Opens(ShopPhase.Recovery)) { WhyClosed = IsRested ? TextManager.GetText("shop/rested") : null },
        new("race-ticket", Opens(ShopPhase.TicketRaceShop)),
        new("box/0", Opens(ShopPhase.HorseExtension)),
        new("box/1", Opens(ShopPhase.LeiExtension)),
        new("box/2", Opens(ShopPhase.FriendExtension)),
    ];

    private static bool IsRested => UserDataManager.GetEntryPoint() >= UserDataManager.GetMaxEntryPoint();

    // The refill is paid while this screen stays.
    protected override void LateUpdate()
    {
        if (wasRested != IsRested)
        {
            wasRested = IsRested;
            Redraw();
        }

        if (shownShoes == UserDataManager.GetGoldHorseShoe())
            return;

        shownShoes = UserDataManager.GetGoldHorseShoe();
        shoes.Text = TextManager.Format("shop/horseShoe/shoeCount", shownShoes);
    }
}
