namespace Rosette.Server;

/// <summary>The lists of races that a player can enter today.</summary>
public static class RaceLists
{
    private const int LongestMonth = 31;

    [Api("race_list", ReadOnly = true)]
    public static Answer<NwDataRaceList> List(RaceListRequest request, Account player, World world)
    {
        ILookup<RaceKind, NwDataRaceData> open = world.Season.Races.Races
            .Where(race => race.IsOpen(player, world))
            .Select(race => (race.Kind, Shown: WithoutClosedStages(Show(race, request, player, world))))
            .Where(race => race.Shown.StageList.Length > 0)
            .ToLookup(race => race.Kind, race => race.Shown);
        return new NwDataRaceList
        {
            NormalRaceList = [.. open[RaceKind.Season]],
            EventRaceList = [.. open[RaceKind.Event], .. open[RaceKind.Ticket]],
            SpecialRaceList = [.. open[RaceKind.Ranking]],
            CoopplayEventMyRaceList = [.. open[RaceKind.Coop]],
            ComingSpecial = Coming(RaceKind.Event),
            ComingEvent = Coming(RaceKind.Ranking, RaceKind.Coop),
            JockeyEventVersion = RaceHelpers.Plates(world.Season.Archives),
        };

        NwDataComingRace? Coming(params RaceKind[] kinds) =>
            world.Season.Races.Races.Any(race => kinds.Contains(race.Kind) && race.IsOpen(player, world))
                ? null
                : NextOf(kinds, request, world);
    }

    /// <summary>The road of the season up to one race further than the player may enter, and the friends who stand on it.</summary>
    [Api("friend_race_progress", ReadOnly = true)]
    public static Answer<NwDataRaceFriendList> Progress(RaceListRequest request, Account player, World world)
    {
        SeasonRace[] road = [.. world.Season.Races.Races.Where(race => race.Kind == RaceKind.Season && Suits(race, request))];
        ILookup<bool, SeasonRace> byIsOpen = road.ToLookup(race => race.IsOpen(player, world));
        IEnumerable<SeasonRace> inSight = byIsOpen[true].Concat(byIsOpen[false].Take(1));
        NwDataRaceData[] shown = [.. inSight.Select(race => Show(race, request, player, world))];

        ILookup<int, NwDataFacebookId> friends = SocialIds.FriendsByStage(player, road, world);
        foreach (NwDataStageData stage in shown.SelectMany(race => race.StageList))
            stage.Friends = [.. friends[stage.Id]];
        return new NwDataRaceFriendList { NormalRaceList = [.. shown] };
    }

    /// <summary>The next race of these kinds. Of several on one day it is the one that asks for the fewest wins.</summary>
    private static NwDataComingRace? NextOf(RaceKind[] kinds, RaceListRequest request, World world) =>
        (from days in Enumerable.Range(0, LongestMonth)
         let day = world.Now.AddDays(days)
         from race in world.Season.Races.Races
         where kinds.Contains(race.Kind) && Suits(race, request) && OpenDays.Include(race.Opens, day)
         orderby days, race.After
         let before = world.Season.Races.Races.Where(before => before.Id == race.After).Select(world.Season.Races.Locate)
         select new NwDataComingRace(race.Name, before.FirstOrDefault(""), days == 0 ? "" : $"{day:d MMMM}")).FirstOrDefault();

    private static bool Suits(SeasonRace race, RaceListRequest request) => !request.IsMultiplay || race.Stages.Any(race.CanBeShared);

    private static NwDataRaceData Show(SeasonRace race, RaceListRequest request, Account player, World world)
    {
        NwDataRaceData shown = world.Season.Show(race, request.IsMultiplay);
        shown.OwnTicketNum = player.RaceTickets.CountOf(race.TicketId);
        if (!request.IsMultiplay && player.Ranking is { Points: > 0 } record && record.IsOf(race, world.Now))
            shown.SubTitle = $"You have {record.Points:N0} points.\n{RankingNews.NextPrize(record.Points, world.Season)}".TrimEnd();
        if (race.Opens != "")
        {
            DateTimeOffset end = OpenDays.End(race.Opens, world.Now);
            shown.EndTime = (int)(end - world.Now).TotalSeconds;
            shown.EndDate = end.ToWireText();
        }

        foreach ((NwDataStageData board, SeasonStage stage) in shown.StageList.Zip(race.Stages))
        {
            board.Status = race.IsOpen(stage, player, world) ? player.StatusOf(stage) : StageClearStatus.DontPlay;
            board.UseEntryPoint = RaceCalendar.EntryPoints(race, stage, world);
            board.RaceExecId = race.Kind == RaceKind.Coop ? player.CoopRaceExecId : 0;
        }

        if (request.IsMultiplay)
            shown.StageList = [.. shown.StageList.Where((_, i) => race.CanBeShared(race.Stages[i]))];
        return shown;
    }

    private static NwDataRaceData WithoutClosedStages(NwDataRaceData race)
    {
        race.StageList = [.. race.StageList.Where(stage => stage.Status != StageClearStatus.DontPlay)];
        return race;
    }
}
