namespace Rosette.Client.RaceEntry;

/// <summary>The stage that the last race leads on to: the next one on its road after a win, and until then the same again.</summary>
public sealed record NextStage(int Id, bool IsAgain)
{
    /// <summary>Null before the first race of the day, at the end of a road, and after a race with others.</summary>
    public static NextStage? Known { get => Current.Stage; private set => Current.Stage = value; }

    private static State Current => App.Current.Service<State>();

    /// <summary>Notes where the race in the record leads on to.</summary>
    public static void Follow(bool isWin)
    {
        Known = null;
        bool knowsRaces = NetworkManager.GetCmd<NwCmdRaceList>().HasData && NetworkManager.GetCmd<NwCmdRaceFriendList>().HasData;
        if (RaceData.IsMultiplay || !knowsRaces)
            return;

        // The newest stands first. The road of the season goes on from race to race, also to stages that are still closed.
        IEnumerable<ListedRace> road = RaceData.RaceType == RaceType.Normal
            ? ListedRace.Season
            : ListedRace.Others.Where(static race => race.Data.Id == RaceData.RaceId);
        int[] stages = [.. road.SelectMany(static race => race.AllStages).Select(static stage => stage.Id)];
        int next = Array.IndexOf(stages, RaceData.StageId) - (isWin ? 1 : 0);
        if (next >= 0)
            Known = new(stages[next], IsAgain: !isWin);
    }

    private sealed class State
    {
        public NextStage? Stage { get; set; }
    }
}
