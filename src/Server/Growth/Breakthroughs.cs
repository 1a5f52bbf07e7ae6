/*
 * Serves two separate things: a package chosen for one horse, and rewards that the player's total
 * of breakthrough points unlocks. Listing and receiving share the season's rewards and the
 * player's set of paid ids, which receiving fills and the list shows as received.
 */
namespace Rosette.Server;

/// <summary>The packages of horses that have broken through their last limit, and the rewards for breakthrough points.</summary>
public static class Breakthroughs
{
    [Api("breakthrough_bonus_exec")]
    public static Answer<NwDataBreakthroughBonusExec> TakePackage(BreakthroughBonusRequest request, Account player, World world)
    {
        MasterTables tables = world.Season.Tables;
        if (player.Horses.Find(one => one.HorseId == request.HorseId) is not { } horse || !horse.CanTakeBreakthrough(tables))
            return Refusal.InvalidRequest;
        // Only an offer made to this very horse counts, so an id that belongs to another horse's
        // offers is refused before anything changes.
        if (horse.BreakthroughOffers(tables).Find(offer => offer.Id == request.BreakthroughBonusId) is not { } package)
            return Refusal.InvalidRequest;

        horse.Breakthrough = package;
        return new NwDataBreakthroughBonusExec(package.Id);
    }

    [Api("breakthrough_pointbonus_list", ReadOnly = true)]
    public static Answer<NwDataBreakthroughPointBonusList> Rewards(Account player, World world) =>
        new NwDataBreakthroughPointBonusList(
            player.BreakthroughPoints, [.. world.Season.Economy.BreakthroughRewards.Select(reward => Show(reward, player, world))]);

    /// <summary>Hands out a reward once. The points are a total and stay.</summary>
    [Api("breakthrough_pointbonus_receive")]
    public static Answer<NwDataBreakthroughPointBonusReceive> Receive(BreakthroughPointBonusRequest request, Account player, World world)
    {
        BreakthroughReward? reward = world.Season.Economy.BreakthroughRewards
            .FirstOrDefault(one => one.Id == request.BreakthroughPointBonusId);
        // The order matters: Add both tests and marks, so it must come last. With 99 points, a
        // reward for 100 is refused unmarked and can still be taken later; a second request finds
        // the id there and is refused.
        if (reward == null || reward.Points > player.BreakthroughPoints || !player.PaidBreakthroughRewards.Add(reward.Id))
            return Refusal.InvalidRequest;

        Reward gift = reward.Gives;
        // Counted before the gift is handed out, since only a growth of the box tells that
        // something went there.
        int presents = player.Presents.Count;
        var haul = new Haul();
        player.Receive(gift, $"For {reward.Points:N0} breakthrough points", world, haul);

        // Read after the gift, so that the balances include it.
        var balances = new NwDataBreakthroughPointBonusReceive
        {
            AddPresentBox = player.Presents.Count > presents,
            GoldHorseShoe = player.GoldHorseShoes,
            SilverHorseShoe = player.FriendPoints,
            PlatinumHorseShoe = player.PlatinumHorseShoes,
            Money = player.Money,
        };
        return haul.ListIn(balances, [gift]);
    }

    /// <summary>
    /// Rewards out of reach are listed as open too; only the paid ones differ, by IsReceived.
    /// </summary>
    private static NwDataBreakthroughPointBonusListElement Show(BreakthroughReward reward, Account player, World world) => new(
        reward.Id,
        reward.Points,
        reward.Gives.Type,
        reward.Gives.Id,
        reward.Gives.NameIn(world.Season.Tables),
        ImageId: reward.Gives.Id,
        reward.Gives.Count,
        OpenFlag: 1,
        IsReceived: player.PaidBreakthroughRewards.Contains(reward.Id) ? 1 : 0);
}
