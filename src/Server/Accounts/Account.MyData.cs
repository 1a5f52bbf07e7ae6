/*
 * Turns the stored account into the reply object, working out at the world's clock what depends on
 * time or rank. Entry points and unexpired presents are computed on reading, so nothing here is
 * written back to the account.
 */
namespace Rosette.Server;

/// <summary>The account as the client gets it.</summary>
public sealed partial class Account
{
    /// <summary>
    /// Looked up by the current rank on each call, so a change of rank moves the entry point and
    /// friend maximums at once.
    /// </summary>
    public RankLimits Limits(World world) => world.Season.Economy.Ranks.Limits(Rank);

    public NwDataMyData ToMyData(World world)
    {
        RankLimits limits = Limits(world);
        // Kept in one variable so that the seconds and the date agree. With 4 of 10 points, 300
        // seconds per point and 700 passed, it is 6 * 300 - 700 = 1100; when full it is 0 and the
        // date is now.
        int recoveryTime = RecoveryTime(world);

        // Experience is sent relative to the rank: with totals of 100 and 250 around it, 180 gives
        // Exp 80 and NextExp 70.
        return new()
        {
            Nickname = Nickname,
            Rank = Rank,
            GrandPrixStatus = Crown(),
            EntryPoint = EntryPointsNow(world),
            MaxEntryPoint = limits.EntryPoints,
            RecoveryTime = recoveryTime,
            RecoveryDate = world.Now.AddSeconds(recoveryTime).ToWireText(),
            GoldHorseShoe = GoldHorseShoes,
            PlatinumHorseShoe = PlatinumHorseShoes,
            Exp = TotalExp - PlayerRank.TotalExp(Rank - 1),
            NextExp = PlayerRank.TotalExp(Rank) - TotalExp,
            Money = Money,
            FriendPoint = FriendPoints,
            HorsePoint = HorsePoints,
            BreakthroughPoint = BreakthroughPoints,
            MaxHorseNum = HorseBox,
            MaxLeiNum = LeiBox,
            MaxFriendNum = MaxFriends(world),
            FriendRequestNum = FriendRequests.Count,
            MaxCost = limits.Cost,
            UseTeamId = UseTeamId,
            PresentNum = PresentsNow(world).Count(),
            IsPush = WantsPush,
            TutorialEndFlg = Tutorials.Races,
            TutorialEndFlg2 = Tutorials.Enhance,
            TutorialEndFlg3 = Tutorials.Evolution,
            TutorialEndFlg4 = Tutorials.Reincarnation,
            HorseList = Horses,
            TeamList = Teams,
            LeiList = Leis,
            HarnessList = [.. Harnesses.Select(stack => new NwDataUserHarness(stack.Key, stack.Value))],
        };
    }
}
