using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Shop;

/// <summary>Sells more room in one of the player's boxes, in three sizes.</summary>
/// <param name="box">Names the texts and dialogs: "Horse", "Lei" or "Friend".</param>
public abstract class ExtensionMainBase(string box, string icon) : ShopCounter
{
    private static readonly ExtensionItem[] Offers = [new(1, 5), new(10, 50), new(20, 100)];

    protected abstract int Capacity { get; }

    public override void In()
    {
        List.Fill(Offers, Board);
        base.In();
    }

    protected abstract Routine<NetworkError> Extend(int places);

    private OfferBoard Board(ExtensionItem offer) => new(
        new Sprite(icon) { Size = new(46) },
        TextManager.Format($"shop/{box.ToLowerInvariant()}Extension/title", offer.ExtensionNum),
        TextManager.Format("shop/extension/growth", Capacity, Capacity + offer.ExtensionNum))
    {
        End = OfferBoard.Price($"{offer.ConsumeGoldNum}", "shoe-gold"),
        Tapped = () => Run(SelectProduct(offer)),
    };

    private async Routine SelectProduct(ExtensionItem offer)
    {
        if (!await Offer($"{box}ExtensionConfirm", icon, offer.ConsumeGoldNum, offer.ExtensionNum, Capacity))
            return;

        if (await Purchase.Pay(offer.ConsumeGoldNum, () => Extend(offer.ExtensionNum)))
            await HandOver($"{box}ExtensionResult", icon, Capacity);

        MainMenuLogic.TouchShop();
    }

    /// <summary>So many gold horse shoes buy so many places.</summary>
    private sealed record ExtensionItem(int ConsumeGoldNum, int ExtensionNum);
}

/// <summary>Sells places in the stable.</summary>
public sealed class HorseExtensionMain() : ExtensionMainBase("Horse", "box/0")
{
    protected override int Capacity => UserDataManager.GetMaxHorseNum();

    protected override Routine<NetworkError> Extend(int places) => NetworkManager.GetCmd<NwCmdFarmExtension>().ExecCmd(places);
}

/// <summary>Sells places in the Lei box.</summary>
public sealed class LeiExtensionMain() : ExtensionMainBase("Lei", "box/1")
{
    protected override int Capacity => UserDataManager.GetMaxLeiNum();

    protected override Routine<NetworkError> Extend(int places) => NetworkManager.GetCmd<NwCmdEvolutionExtension>().ExecCmd(places);
}

/// <summary>Sells places in the list of friends.</summary>
public sealed class FriendExtensionMain() : ExtensionMainBase("Friend", "box/2")
{
    protected override int Capacity => UserDataManager.GetMaxFriendNum();

    protected override Routine<NetworkError> Extend(int places) => NetworkManager.GetCmd<NwCmdFriendExtension>().ExecCmd(places);
}
