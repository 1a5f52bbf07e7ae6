namespace Rosette.Server;

/// <summary>Which races are on for a player, and what is special about them today.</summary>
public static class RaceCalendar
{
    public static bool IsOpen(this SeasonRace race, Account player, World world) =>
        race.Kind != RaceKind.Tutorial && OpenDays.Include(race.Opens, world.Now) && HasWon(race.After, player, world);

    /// <summary>
    /// The stages of the season open one by one, each with a win in the one before. Those of other races are a choice, but some wait
    /// until the player has come further along the road. A stage that was entered once stays open.
    /// </summary>
    public static bool IsOpen(this SeasonRace race, SeasonStage stage, Account player, World world)
    {
        SeasonStage? before = race.Kind == RaceKind.Season ? race.Stages.TakeWhile(other => other.Id != stage.Id).LastOrDefault() : null;
        bool isReached = HasWon(stage.After, player, world) && (before == null || player.StatusOf(before) == StageClearStatus.Clear);
        return race.IsOpen(player, world) && (isReached || player.Stages.ContainsKey(stage.Id));
    }

    /// <summary>The next stage of the season for a player who has begun it. Null at its end, or below the rank it asks for.</summary>
    public static SeasonStage? NextStageOf(Account player, World world)
    {
        SeasonStage[] road = [.. world.Season.Races.Races.Where(race => race.Kind == RaceKind.Season).SelectMany(race => race.Stages)];
        int next = Array.FindIndex(road, stage => player.StatusOf(stage) != StageClearStatus.Clear);
        return next > 0 && RaceStart.ConditionOf(road[next]).IsRunnableByUserRank(player.Rank) ? road[next] : null;
    }

    /// <summary>
    /// Whether a lobby can be opened for the stage. Its members always bring their own horses, and events count only what one rider does.
    /// </summary>
    public static bool CanBeShared(this SeasonRace race, SeasonStage stage) =>
        race.Kind is not (RaceKind.Ranking or RaceKind.Coop) && stage.LentTeam.Length == 0;

    /// <summary>The events that count for a race: its own, and those of all races.</summary>
    public static NwDataLimitedEvent[] EventsOf(SeasonRace race, World world) =>
        [.. Events(world).Where(limited => limited.RaceIds.Length == 0 || limited.RaceIds.Contains(race.Id))];

    public static int EntryPoints(SeasonRace race, SeasonStage stage, World world) => EventsOf(race, world)
        .Where(limited => limited.EventType == LimitedEventType.ReduceEntryPoint)
        .Aggregate(stage.EntryPoints, (points, limited) => limited.GetCalcValue(points));

    /// <summary>Everything that is on now in the whole game.</summary>
    public static IEnumerable<NwDataLimitedEvent> Events(World world)
    {
        LimitedEvent[] events = world.Season.Economy.LimitedEvents;
        for (int i = 0; i < events.Length; i++)
        {
            LimitedEvent limited = events[i];
            if (!OpenDays.Include(limited.Opens, world.Now))
                continue;

            DateTimeOffset end = OpenDays.End(limited.Opens, world.Now);
            yield return new()
            {
                EventId = i + 1,
                EventType = limited.Type,
                CalcType = limited.Calc,
                Value = limited.Value,
                RaceIds = IdsOf(limited.Races, world),
                Title = limited.Title,
                Detail = limited.Detail,
                CloseTime = (int)(end - world.Now).TotalSeconds,
                CloseDatetime = end.ToWireText(),
            };
        }
    }

    public static int[] IdsOf(string[] races, World world) =>
        [.. world.Season.Races.Races.Where(race => races.Contains(race.Name)).Select(race => race.Id)];

    internal static bool HasWon(int raceId, Account player, World world) =>
        raceId == 0 || player.HasCleared(world.Season.Races.Races.First(race => race.Id == raceId));
}
