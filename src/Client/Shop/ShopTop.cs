using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>The rows of the shop tab, below the one that tells where gold horse shoes come from, and how many the player has.</summary>
public sealed class ShopTop : MenuPage
{
    private readonly NumPanel shoes = new();
    private int? shownShoes;

    public ShopTop() => Panel = shoes;

    protected override HelpMessageType? Help => HelpMessageType.Shop;

    protected override IEnumerable<MenuRow> Rows =>
    [
        new("shop/offerWall", "shoe-gold", () => Run(ShopCounter.ExplainGold())) { Note = TextManager.GetText("shop/goldSources") },
        Row(0, "energy", ShopPhase.Recovery),
        Row(1, "race-ticket", ShopPhase.TicketRaceShop),
        Row(2, "box/0", ShopPhase.HorseExtension),
        Row(3, "box/1", ShopPhase.LeiExtension),
        Row(4, "box/2", ShopPhase.FriendExtension),
    ];

    // The refill is paid while this screen stays.
    protected override void LateUpdate()
    {
        if (shownShoes == UserDataManager.GetGoldHorseShoe())
            return;

        shownShoes = UserDataManager.GetGoldHorseShoe();
        shoes.Text = TextManager.Format("shop/horseShoe/shoeCount", shownShoes);
    }

    private MenuRow Row(int number, string icon, ShopPhase phase) =>
        new(TextManager.GetTexts("shop/menu")[number], icon, Opens(phase)) { Note = TextManager.GetTexts("shop/notes")[number] };
}
