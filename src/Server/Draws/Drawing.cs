namespace Rosette.Server;

/// <summary>The commands of the draws.</summary>
public static class Drawing
{
    /// <summary>
    /// Takes the price and draws. What finds no room goes to the present box, so a full stable refuses nothing. A button that the
    /// player doesn't have is "out of term", upon which the game reloads its list.
    /// </summary>
    [Api("shop_gacha_exec")]
    public static Answer<NwDataGachaAction> Draw(GachaRequest request, Account player, World world)
    {
        if (!world.Season.HasTables(request))
            return Refusal.OldTables;
        if (Find(request.Type, player, world) is not { } mine || mine.ButtonFor(request) is not { } button)
            return Refusal.OutOfTerm;

        int price = world.Quote(button.Price);
        if (Pay(request.GachaTicketId > 0 ? GachaType.Ticket : mine.Draw.Currency, price, mine, player) is { } shortage)
            return shortage;

        var haul = new Haul();
        foreach (Reward thing in mine.Take(button, world.Luck))
            player.Receive(thing, mine.Draw.Title, world, haul);

        return new NwDataGachaAction
        {
            FriendPoint = player.FriendPoints,
            GoldHorseShoe = player.GoldHorseShoes,
            PlatinumHorseShoe = player.PlatinumHorseShoes,
            GachaTicket = mine.OwnTickets,
            Horses = [.. haul.Horses],
            AllHorses = [.. haul.AllHorses],
            Leis = [.. haul.Leis],
            AllLeis = [.. haul.AllLeis],
            BoxGacha = mine.Box,
        };
    }

    /// <summary>Fills an empty box again.</summary>
    [Api("box_gacha_reset")]
    public static Answer<NwDataBoxGachaReset> Reset(BoxGachaResetRequest request, Account player, World world)
    {
        if (Find(request.BoxGachaId, player, world) is not { CanReset: true } mine)
            return Refusal.InvalidRequest;

        mine.Progress.Resets++;
        mine.Progress.Taken.Clear();

        DrawButton none = new(0, 0, "");
        (DrawButton plural, DrawButton tickets) = (mine.Plural ?? none, mine.TicketPlural ?? none);
        return new NwDataBoxGachaReset(
            mine.Progress.Resets, plural.Price, plural.Count, plural.Button, tickets.Price, tickets.Count, tickets.Button);
    }

    private static PlayerDraw? Find(int id, Account player, World world) =>
        Array.Find(world.Season.Draws, draw => draw.Id == id) is { } found ? new(found, player) : null;

    /// <summary>Takes the price, or tells what is short.</summary>
    private static Refusal? Pay(GachaType currency, int price, PlayerDraw mine, Account player)
    {
        switch (currency)
        {
            case GachaType.Rare when player.GoldHorseShoes < price: return Refusal.ShortHorseShoe;
            case GachaType.Normal when player.FriendPoints < price: return new("shortFriendPoint");
            case GachaType.Platinum when player.PlatinumHorseShoes < price: return new("shortPlatinumHorseShoe");

            // Missing tickets have no error name of their own.
            case GachaType.Ticket when mine.OwnTickets < price: return Refusal.OutOfTerm;

            case GachaType.Rare: player.GoldHorseShoes -= price; break;
            case GachaType.Normal: player.FriendPoints -= price; break;
            case GachaType.Platinum: player.PlatinumHorseShoes -= price; break;
            case GachaType.Ticket: player.GachaTickets.Take(mine.Draw.Ticket!.Id, price); break;
        }

        return null;
    }
}
