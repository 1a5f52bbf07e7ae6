using System.Text.RegularExpressions;
using Rosette.Gallery;
using Rosette.Server;
using Thing = (Rosette.Shared.PresentItemType Type, int Id);

namespace Rosette.Tests;

/// <summary>The season holds nothing out of reach, also for a player who never spends a gold horse shoe.</summary>
public sealed class ObtainableTests
{
    private static readonly Season Season = Samples.Season;
    private static readonly MasterTables Tables = Season.Tables;

    /// <summary>A leap year has every weekday on every day of a month.</summary>
    private static readonly DateTimeOffset[] Year =
        [.. Enumerable.Range(0, 366).Select(day => new DateTimeOffset(2028, 1, 1, 12, 0, 0, TimeSpan.Zero).AddDays(day))];

    /// <summary>Then every route can be walked and every limit lifted, since their materials and copies never run out.</summary>
    [Fact]
    public void Every_horse_Lei_and_harness_can_be_had_again_and_again()
    {
        HashSet<Thing> had = [.. Dropped(), .. Offered().Select(reward => (reward.Type, reward.Id))];
        while (Grown(had).Except(had).ToArray() is { Length: > 0 } grown)
            had.UnionWith(grown);

        Thing[] all =
        [
            .. Tables.Horses.Select(horse => (PresentItemType.HorseCard, horse.HorseCardId)),
            .. Tables.Leis.Select(lei => (PresentItemType.Lei, lei.Id)),
            .. Tables.Harnesses.Select(harness => (PresentItemType.Harness, harness.Id)),
            .. Season.Races.Races.Where(race => race.TicketId > 0).Select(race => (PresentItemType.RaceTicket, race.TicketId)),
        ];
        Assert.All(all, thing => Assert.True(had.Contains(thing), new Reward(thing.Type, thing.Id, 1).NameIn(Tables)));
    }

    /// <summary>A race that isn't named is at least counted.</summary>
    [Fact]
    public void A_Lei_tells_of_each_race_that_pays_it() =>
        Assert.All(Tables.Leis, lei =>
        {
            // The race that a lesson waits for need not pay anything.
            string told = Regex.Replace(lei.GetDescription, @" \(after .*?\)", "");
            ILookup<bool, string> races = SampleRaces.Stages.ToLookup(
                place => Season.Races.Drops[place.Stage.Drops].Any(prize => prize.Type == TreasureType.Lei && prize.Id == lei.Id),
                place => place.Race.Name);
            string[] named = [.. races[true].Distinct().Where(told.Contains)];
            int others = races[true].Distinct().Count() - named.Length;

            Assert.NotEmpty(named);
            Assert.DoesNotContain(races[false].Except(races[true]), told.Contains);
            Assert.Equal(others > 0, told.EndsWith($" and {others} more."));
        });

    [Fact]
    public void A_Lei_names_the_lesson_that_pays_it_best_and_what_that_waits_for() => Assert.StartsWith(
        "Forge School (Mondays),@Noon Lesson II (after Duckpond Dash): with every win.",
        Tables.Leis.Single(lei => lei.Name == "Tiger Lily Lei").GetDescription);

    [Fact]
    public void Every_race_opens_in_every_month_and_a_beginner_has_the_entry_points() =>
        Assert.All(Season.Races.Races, race =>
        {
            Assert.Equal(12, Year.Where(day => OpenDays.Include(race.Opens, day)).DistinctBy(day => day.Month).Count());
            Assert.All(race.Stages, stage => Assert.True(stage.EntryPoints <= Season.Economy.Ranks.Limits(1).EntryPoints));
        });

    [Fact]
    public void No_mission_asks_for_more_than_the_season_holds() =>
        Assert.All(Season.Missions, mission => Assert.InRange(mission.Need, 1, Most(mission)));

    private static IEnumerable<Thing> Dropped() =>
        from place in SampleRaces.Stages
        where place.Race.Kind != RaceKind.Tutorial
        from prize in Season.Races.Drops[place.Stage.Drops]
        let rivals = prize.IsFromBoss ? [place.Stage.Boss] : place.Stage.Field.Append(place.Stage.Boss)
        from id in prize.IsRival ? rivals.Where(card => Season.Races.Rival(card).FollowsWinner) : [prize.Id]
        select ((PresentItemType)prize.Type, id);

    /// <summary>Gifts that come only once are left out, and so are the draws for gold.</summary>
    private static IEnumerable<Reward> Offered() =>
    [
        .. Season.Draws.Where(draw => draw.Currency != GachaType.Rare).SelectMany(draw => draw.Pools).SelectMany(pool => pool.Things),
        .. Season.Economy.HorsePointGoods.Select(good => good.Gives),
        .. Season.Economy.Ranking.Rewards.Select(prize => prize.Gives),
    ];

    private static IEnumerable<Thing> Grown(HashSet<Thing> had)
    {
        return
            from horse in Tables.Horses
            where had.Contains((PresentItemType.HorseCard, horse.HorseCardId))
            from route in Open(horse.Evolutions, PresentItemType.Lei).Concat(Open(horse.Reincarnations, PresentItemType.HorseCard))
            select (PresentItemType.HorseCard, route.TargetId);

        IEnumerable<HorseRoute> Open(IEnumerable<HorseRoute> routes, PresentItemType material) =>
            routes.Where(route => route.Exists && route.MaterialIds.All(id => had.Contains((material, id))));
    }

    private static int Most(Mission mission)
    {
        SeasonRace[] races = Array.FindAll(Season.Races.Races, race => Counts(race.Name));
        return mission.Goal switch
        {
            MissionGoal.Login => 1,
            MissionGoal.RaceWon => Year.All(day => races.Any(race => OpenDays.Include(race.Opens, day))) ? int.MaxValue : 0,
            MissionGoal.RaceCleared => races.Length,
            MissionGoal.ComboInOneTurn => Board.Cells.Count() / PuzzleConfig.DefaultMatchCount,
            MissionGoal.HarnessKinds => Tables.Harnesses.Count(),
            MissionGoal.HorsesKnown => Tables.Horses.Count(horse => Counts(horse.Name)),
            MissionGoal.PlayerRank => PlayerRank.Last,
            MissionGoal.Friends => Math.Min(Season.Economy.InventedPlayers.Length, Season.Economy.Ranks.Limits(1).Friends),
            MissionGoal.DailyMissions => Year.Min(day => Season.Missions.Count(other => IsForAll(other, DateOnly.FromDateTime(day.Date)))),
            _ => int.MaxValue,
        };

        bool Counts(string name) => mission.Of.Length == 0 || mission.Of.Contains(name);

        // Newcomers too must find enough to do, before any race of the weekday is open to them.
        bool IsForAll(Mission other, DateOnly day) => other is { Kind: MissionKind.Daily, Of: [] } && other != mission && other.IsSet(day);
    }
}
