/*
 * Spends gold horseshoes on places in the stable, the Lei box or the friend list and on race
 * tickets, and lists the tickets on sale. Each purchase returns a Payment whose callback sends the
 * request with the price it is given. MakeData then copies the balance, and any new limit, from
 * the reply into UserDataManager, so callers needn't do it. The ticket list works differently: it
 * reads the raw body itself and keeps the result in its own field.
 */
namespace Rosette.Client;

/// <summary>Why the server doesn't make a box larger.</summary>
public enum ExtensionError
{
    None,
    InvalidRequest,
    OverLimit,
    ShortHorseShoe,
}

/// <summary>Buys places in the stable.</summary>
public sealed class NwCmdFarmExtension() : NwCmd<NwDataFarmExtension, ExtensionError>("shop_farm_extend")
{
    /// <summary>
    /// The request names only the places; the price travels beside it as an argument of Exec.
    /// </summary>
    public Payment ExecCmd(PlacesPrice offer) =>
        new(offer.GoldHorseShoes, price => Exec(new FarmExtensionRequest(offer.Places), price: price));

    public override void MakeData(NwDataFarmExtension reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateMaxHorseNum(reply.MaxHorseNum);
        UserDataManager.UpdateGoldHorseShoe(reply.GoldHorseShoe);
    }
}

/// <summary>Buys places in the Lei box.</summary>
public sealed class NwCmdEvolutionExtension() : NwCmd<NwDataEvolutionExtension, ExtensionError>("shop_lei_extend")
{
    public Payment ExecCmd(PlacesPrice offer) =>
        new(offer.GoldHorseShoes, price => Exec(new EvolutionExtensionRequest(offer.Places), price: price));

    public override void MakeData(NwDataEvolutionExtension reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateMaxLeiNum(reply.MaxLeiNum);
        UserDataManager.UpdateGoldHorseShoe(reply.GoldHorseShoe);
    }
}

/// <summary>Buys places in the list of friends.</summary>
public sealed class NwCmdFriendExtension() : NwCmd<NwDataFriendExtension, ExtensionError>("shop_friend_extend")
{
    public Payment ExecCmd(PlacesPrice offer) =>
        new(offer.GoldHorseShoes, price => Exec(new FriendExtensionRequest(offer.Places), price: price));

    /// <summary>
    /// The new limit is taken from the reply, not reckoned as the old one plus the places bought.
    /// </summary>
    public override void MakeData(NwDataFriendExtension reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateMaxFriendNum(reply.MaxFriendNum);
        UserDataManager.UpdateGoldHorseShoe(reply.GoldHorseShoe);
    }
}

/// <summary>Asks which race tickets are on sale.</summary>
public sealed class NwCmdTicketRaceShop() : NwCmdBase("race_ticket_list")
{
    /// <summary>
    /// Also null before the first reply, so null alone doesn't show that the shop has been asked.
    /// </summary>
    private NwDataTicketRaceShop[]? tickets;

    public Routine<NetworkError> ExecCmd() => Exec();

    /// <summary>Null if the last reply held no list: the shop has nothing for this player.</summary>
    public NwDataTicketRaceShop[]? GetData() => tickets;

    protected override void ReadReply(string body)
    {
        // Only a body that begins with a bracket, after any white space, is parsed as a list. So
        // "{}" gives null, while "[]" still goes to Wire.Read.
        tickets = body.TrimStart().StartsWith('[') ? Wire.Read<NwDataTicketRaceShop[]>(body, MasterDataManager.Instance) : null;
        // Reached for a null list too, but not if Wire.Read throws.
        TimeManager.SaveNowTime(SaveTimeType.TicketsRepurchTime);
    }
}

/// <summary>Buys a race ticket.</summary>
public sealed class NwCmdTicketRaceShopAction()
    : NwCmd<NwDataTicketRaceShopAction, NwCmdTicketRaceShopAction.ErrorType>("shop_race_ticket_buy")
{
    public enum ErrorType
    {
        None,
        ShortHorseShoe,
        OutOfTerm,
        PurchaseTimeLimit,
    }

    /// <summary>
    /// NwCmdBasicInfo must have been answered before this call: until then Known is null, and
    /// reading the price throws before there is a Payment.
    /// </summary>
    public Payment ExecCmd(int ticketId) =>
        new(NwCmdBasicInfo.Known!.GoldPrices.RaceTicket, price => Exec(new RaceTicketRequest(ticketId), price: price));

    public override void MakeData(NwDataTicketRaceShopAction reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateGoldHorseShoe(reply.GoldHorseShoe);
    }
}
