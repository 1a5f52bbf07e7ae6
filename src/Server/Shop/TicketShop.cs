namespace Rosette.Server;

/// <summary>Sells the ticket of the ticket race, one at a time, to players who have reached that race and may hold another.</summary>
public static class TicketShop
{
    /// <summary>With nothing on sale the reply holds no list, and the game says so.</summary>
    [Api("race_ticket_list", ReadOnly = true)]
    public static Answer List(Account player, World world)
    {
        if (RaceOnSale(player, world) is not { } race)
            return Answer.Done;

        int owned = player.RaceTickets.CountOf(race.TicketId);
        NwDataTicketRaceShop[] list = [new(race.TicketId, owned, race.Name, race.Element, SecondsToWait(race, player, world))];
        return (Answer<NwDataTicketRaceShop[]>)list;
    }

    [Api("shop_race_ticket_buy")]
    public static Answer<NwDataTicketRaceShopAction> Buy(RaceTicketRequest request, Account player, World world)
    {
        TicketOffer offer = world.Season.Economy.Shop.TicketRace;
        if (RaceOnSale(player, world) is not { } race || race.TicketId != request.RaceTicketId)
            return Refusal.OutOfTerm;
        if (SecondsToWait(race, player, world) > 0)
            return new Refusal("purchaseTimeLimit");

        int price = world.Quote(offer.GoldHorseShoes);
        if (player.GoldHorseShoes < price)
            return Refusal.ShortHorseShoe;

        player.GoldHorseShoes -= price;
        player.Receive(new(PresentItemType.RaceTicket, race.TicketId, 1), race.Name, world);
        player.NextRaceTickets[race.TicketId] = world.Now.AddHours(offer.HoursUntilAgain);
        return new NwDataTicketRaceShopAction(player.GoldHorseShoes, player.RaceTickets.CountOf(race.TicketId));
    }

    private static SeasonRace? RaceOnSale(Account player, World world)
    {
        TicketOffer offer = world.Season.Economy.Shop.TicketRace;
        SeasonRace race = world.Season.Races.Races.First(race => race.TicketId == offer.Ticket);
        return race.IsOpen(player, world) && player.RaceTickets.CountOf(offer.Ticket) < offer.AtMost ? race : null;
    }

    private static int SecondsToWait(SeasonRace race, Account player, World world) =>
        (int)Math.Ceiling(Math.Max(0, (player.NextRaceTickets.GetValueOrDefault(race.TicketId) - world.Now).TotalSeconds));
}

public sealed record ShopRules(TicketOffer TicketRace);

/// <param name="AtMost">A player who holds so many is sold no more.</param>
public sealed record TicketOffer(int Ticket, int GoldHorseShoes, int AtMost, int HoursUntilAgain);
