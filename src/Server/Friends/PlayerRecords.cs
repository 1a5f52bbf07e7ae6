/*
 * Builds a player's record in layers, each a changed copy of the one before: Heading gives rank
 * and titles, WithPlace the standing, WithDeeds the tallies. Show decides how many layers the
 * asker gets, and takes the deeds either from an invented player's computed profile or from the
 * stored account. CountShoes stands apart and only reports the asker's own shoes.
 */
namespace Rosette.Server;

/// <summary>What a player has achieved, and where that stands among all players of the server.</summary>
public static class PlayerRecords
{
    /// <summary>Of a private record, others get only what every list shows: rank and title.</summary>
    [Api("user_rank_detail", ReadOnly = true)]
    public static Answer<NwDataUserRank> Show(UserRankRequest request, Account player, World world)
    {
        // Without a target, players see their own record, which the privacy check below never cuts
        // short.
        int id = request.TargetUserId ?? player.Id;
        if (Players.ProfileOf(id, player, world) is not { } profile)
            return Refusal.NotFound;

        NwDataUserRank record = Heading(profile, world);
        if (id != player.Id && !profile.IsPlayDataPublic)
            return record;

        record = WithPlace(record, world) with { OwnHorseNum = $"{profile.HorseCount}" };
        if (InventedPlayer.Find(id, player, world) is { } invented)
        {
            // Capped by the horse count, so that nobody shows more kinds than horses.
            int kinds = Math.Min(profile.HorseCount, profile.Rank + Top10UseHorses.Most);
            // The uses follow from the races in the same profile: with 100 races the leader's card
            // gets 100 * 2 / 2 = 100, the next 66, then 50.
            return WithDeeds(record, profile.Total, invented.CardUses(profile)) with
            {
                OwnHorseTypes = $"{kinds}",
                MaxSkillHorseCount = profile.Leader!.IsMaxSkillLevel() ? 1 : 0,
            };
        }

        // A profile can still be found when the account itself can no longer be read.
        if (world.Read(id) is not { } owner)
            return Refusal.NotFound;

        // Two horses of the same kind count once as a type, but each counts among those with full
        // skills, where both skill checks must hold.
        return WithDeeds(record, owner.Deeds.Total, owner.Deeds.CardUses) with
        {
            OwnHorseTypes = $"{owner.Horses.DistinctBy(horse => horse.Master).Count()}",
            MaxSkillHorseCount = owner.Horses.Count(horse => horse.Master.CanRace && horse.IsMaxSkillLevel() && horse.IsMaxSkillLevel(1)),
        };
    }

    /// <summary>Nothing is sold for money, so all shoes are free ones.</summary>
    [Api("sum_gold_horse_shoe", ReadOnly = true)]
    public static Answer<NwDataSumGoldHorseShoe> CountShoes(Account player) =>
        new NwDataSumGoldHorseShoe("ok", new(player.GoldHorseShoes, Free: player.GoldHorseShoes, Pay: 0));

    private static NwDataUserRank Heading(Profile profile, World world)
    {
        // The first title is handed over after the first race, but it is everybody's from the start.
        int plate = Math.Max(1, profile.PlateNo);
        // Must be in ascending order of plate, starting no higher than 1, or the search for the
        // present title picks a wrong one or throws. After the last title the next condition is
        // empty.
        PlayerTitle[] titles = world.Season.Economy.Titles;
        return new()
        {
            Rank = profile.Rank,
            PlateNo = plate,
            PresentTitle = titles.Last(title => title.Plate <= plate).Title,
            NextTitleCondition = titles.FirstOrDefault(title => title.Plate > plate)?.Describe(world.Season.Races) ?? "",
        };
    }

    /// <summary>Players are ordered by title and then by rank.</summary>
    private static NwDataUserRank WithPlace(NwDataUserRank record, World world)
    {
        (int Plate, int Rank)[] invented = [.. InventedPlayer.Field(world)];
        // Counts only those strictly above, so equals share a place. Tuples compare the plate
        // first and the rank only on a tie, and the plate is the one Heading has already raised to
        // at least 1.
        int place = 1 + world.Store.CountAbove(record.PlateNo, record.Rank)
            + invented.Count(other => other.CompareTo((record.PlateNo, record.Rank)) > 0);
        int all = world.Store.CountPlayers() + invented.Length;
        // Rounds up to a tenth of a percent: place 1 of 300 is 3.33 thousandths, which becomes 4
        // and then 0.4, so the best never shows 0.
        return record with { DistributionRank = place, DistributionPercentage = MathF.Ceiling(1000f * place / all) / 10 };
    }

    private static NwDataUserRank WithDeeds(NwDataUserRank record, Tally total, IEnumerable<KeyValuePair<int, int>> cardUses) => record with
    {
        TotalLoginNum = (int)total[Deed.Login],
        TotalGoldHorseShoe = (int)total[Deed.GoldHorseShoes],
        TotalSilverHorseShoe = total[Deed.FriendPoints],
        TotalGold = total[Deed.Money],
        TotalExp = total[Deed.Exp],
        TotalRunCount = (int)total[Deed.Race],
        TotalClearCount = (int)total[Deed.Win],
        TotalNoContCount = (int)total[Deed.WinWithoutContinue],
        TotalUltraRunCount = (int)total[Deed.UltraRace],
        TotalUltraClearCount = (int)total[Deed.UltraWin],
        TotalUltraNoContCount = (int)total[Deed.UltraWinWithoutContinue],
        MaxCombo = (int)total[Deed.BestCombo],
        HelpCount = (int)total[Deed.Helped],
        MultiPlayCount = (int)(total[Deed.RaceAsHost] + total[Deed.RaceAsGuest]),
        HostPlayCount = (int)total[Deed.RaceAsHost],
        GuestPlayCount = (int)total[Deed.RaceAsGuest],
        EvoCount = (int)total[Deed.Evolution],
        UltimateEvoCount = (int)total[Deed.UltimateEvolution],
        ReincEvoCount = (int)total[Deed.Reincarnation],
        Top10UseHorses = [.. cardUses
            .OrderByDescending(use => use.Value)
            .Take(Top10UseHorses.Most)
            .Select(use => new Top10UseHorses(use.Key, use.Value))],
    };
}
