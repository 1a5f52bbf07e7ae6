using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Shop;

/// <summary>Sells more room in one of the player's boxes, in three sizes.</summary>
/// <param name="box">Names the texts and dialogs: "Horse", "Lei" or "Friend".</param>
public abstract class ExtensionMainBase(string box, string icon) : ShopCounter
{
    protected abstract int Capacity { get; }

    public override void In()
    {
        Redraw();
        base.In();
    }

    protected override void Redraw() => List.Fill(NwCmdBasicInfo.Known!.GoldPrices.Places, Board);

    protected abstract Payment Extend(PlacesPrice offer);

    private OfferBoard Board(PlacesPrice offer) => new(
        new Sprite(icon) { Size = new(46) },
        TextManager.Format($"shop/{box.ToLowerInvariant()}Extension/title", offer.Places),
        TextManager.Format("shop/extension/growth", Capacity, Capacity + offer.Places))
    {
        End = OfferBoard.Price($"{offer.GoldHorseShoes}", "shoe-gold"),
        Tapped = () => Run(SelectProduct(offer)),
    };

    private async Routine SelectProduct(PlacesPrice offer)
    {
        NetworkError? error = await Purchase.PayGold(
            Extend(offer), $"{box}ExtensionConfirm", icon, () => [offer.Places, Capacity]);
        if (error == NetworkError.NoError)
            await HandOver($"{box}ExtensionResult", icon, Capacity);
        if (error != null)
            MainMenuLogic.TouchShop();
    }
}

/// <summary>Sells places in the stable.</summary>
public sealed class HorseExtensionMain() : ExtensionMainBase("Horse", "box/0")
{
    protected override int Capacity => UserDataManager.GetMaxHorseNum();

    protected override Payment Extend(PlacesPrice offer) => NetworkManager.GetCmd<NwCmdFarmExtension>().ExecCmd(offer);
}

/// <summary>Sells places in the Lei box.</summary>
public sealed class LeiExtensionMain() : ExtensionMainBase("Lei", "box/1")
{
    protected override int Capacity => UserDataManager.GetMaxLeiNum();

    protected override Payment Extend(PlacesPrice offer) => NetworkManager.GetCmd<NwCmdEvolutionExtension>().ExecCmd(offer);
}

/// <summary>Sells places in the list of friends.</summary>
public sealed class FriendExtensionMain() : ExtensionMainBase("Friend", "box/2")
{
    protected override int Capacity => UserDataManager.GetMaxFriendNum();

    protected override Payment Extend(PlacesPrice offer) => NetworkManager.GetCmd<NwCmdFriendExtension>().ExecCmd(offer);
}
