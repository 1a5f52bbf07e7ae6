/*
 * Answers with the figures and places of the player and of those friends whose profiles can be
 * found. Rank gathers the profiles, has Places turn one figure after another into a ranked list,
 * and then reads the leaders back out of the answer it is still building. Show separately makes
 * each person's own entry and leaves the figures out where the record is private.
 */
namespace Rosette.Server;

/// <summary>
/// Ranks the player among the friends. Equal figures share a place, and who has nothing to show has none. A place would betray a
/// figure, so a friend whose record is private is placed only by rank, which every list shows.
/// </summary>
public static class FriendRanking
{
    [Api("friend_ranking", ReadOnly = true)]
    public static Answer<NwDataFriendRanking> Rank(Account player, World world)
    {
        // The player stands first, and grouping keeps that order, so on a shared first place the
        // player is the one named as leader.
        Profile[] field = [.. player.Friends.Prepend(player.Id).Select(id => Players.ProfileOf(id, player, world)).OfType<Profile>()];
        Profile[] open = [.. field.Where(one => one.IsPlayDataPublic || one.Id == player.Id)];
        var ranking = new NwDataFriendRanking
        {
            FriendList = [.. field.Select(one => Show(one, player, world)).OfType<NwDataFriendRankingUser>()],
            WeeklyClearCountRanking = Weekly(Deed.Win),
            WeeklyUltraClearCountRanking = Weekly(Deed.UltraWin),
            WeeklyUltraNoContCountRanking = Weekly(Deed.UltraWinWithoutContinue),
            WeeklyMaxComboRanking = Weekly(Deed.BestCombo),
            WeeklyExpRanking = Weekly(Deed.Exp),
            TotalClearCountRanking = Total(Deed.Win),
            TotalUltraClearCountRanking = Total(Deed.UltraWin),
            TotalUltraNoContCountRanking = Total(Deed.UltraWinWithoutContinue),
            TotalMaxComboRanking = Total(Deed.BestCombo),
            TotalExpRanking = Total(Deed.Exp),
            UserRankRanking = Places(field, one => one.Rank),
            OwnHorseNumRanking = Places(open, one => one.HorseCount),
        };

        // Works only once the lists above are filled, since the leaders are read from them.
        int[] week = Firsts(FriendRankingTermType.Weekly);
        int[] total = Firsts(FriendRankingTermType.Total);
        ranking.WeeklyTopRankUsers = new(week[0], week[1], week[2], week[3], week[4]);
        ranking.TotalTopRankUsers = new(total[0], total[1], total[2], total[3], total[4], total[5], total[6]);
        return ranking;

        NwDataUserIDRank[] Weekly(Deed deed) => Places(open, one => one.ThisWeek(world.Now)[deed]);

        NwDataUserIDRank[] Total(Deed deed) => Places(open, one => one.Total[deed]);

        // The leaders come in the order of the enum's values, which must match the positional
        // arguments above. A list in which nobody has a place gives 0.
        int[] Firsts(FriendRankingTermType term) => [.. Enum.GetValues<FriendRankingKind>()
            .Select(kind => ranking.GetRankingIDList(term, kind).ElementAtOrDefault(0)?.UserId ?? 0)];
    }

    private static NwDataUserIDRank[] Places(Profile[] field, Func<Profile, long> figure)
    {
        List<NwDataUserIDRank> places = [];
        foreach (IGrouping<long, Profile> equals in field.GroupBy(figure).Where(group => group.Key > 0).OrderBy(group => -group.Key))
        {
            // Fixed before the group is added, because the list grows while the lambda runs.
            // Figures of 50, 50, 30 and 0 give places 1, 1 and 3, and none for the last: the group
            // of 30 finds two entries before it.
            int place = places.Count + 1;
            places.AddRange(equals.Select(one => new NwDataUserIDRank(one.Id, place)));
        }

        return [.. places];
    }

    private static NwDataFriendRankingUser? Show(Profile one, Account viewer, World world)
    {
        NwDataFriendRankingUser? shown = Players.Show<NwDataFriendRankingUser>(one, viewer, world);

        // Players may always open their own record.
        if (one.Id == viewer.Id)
            shown?.OpenPlayDataFlg = 1;
        // A private friend stays in the list, but without the figures below.
        if (shown is not { IsPlayDataPublic: true })
            return shown;

        Tally week = one.ThisWeek(world.Now);
        shown.TotalClearCount = (int)one.Total[Deed.Win];
        shown.TotalUltraClearCount = (int)one.Total[Deed.UltraWin];
        shown.TotalUltraNoContCount = (int)one.Total[Deed.UltraWinWithoutContinue];
        shown.TotalMaxCombo = (int)one.Total[Deed.BestCombo];
        shown.TotalExp = one.Total[Deed.Exp];
        shown.UserRank = one.Rank;
        shown.OwnHorseNum = one.HorseCount;
        shown.WeeklyClearCount = (int)week[Deed.Win];
        shown.WeeklyUltraClearCount = (int)week[Deed.UltraWin];
        shown.WeeklyUltraNoContCount = (int)week[Deed.UltraWinWithoutContinue];
        shown.WeeklyMaxCombo = (int)week[Deed.BestCombo];
        shown.WeeklyExp = (int)week[Deed.Exp];
        return shown;
    }
}
