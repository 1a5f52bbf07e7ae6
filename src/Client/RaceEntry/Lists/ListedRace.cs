namespace Rosette.Client.RaceEntry;

/// <summary>A race as a list offers it.</summary>
/// <param name="Type">The kind of race that is entered from this row.</param>
/// <param name="Progress">The same race on the road of the season, which also knows the stages that are still closed.</param>
public sealed record ListedRace(NwDataRaceData Data, RaceType Type, NwDataRaceData? Progress = null)
{
    public bool IsTicketRace => Data.RaceTicketId > 0;

    /// <summary>A race that takes a ticket is only shown to players who have one.</summary>
    public bool IsShown => !IsTicketRace || Data.OwnTicketNum != 0;

    /// <summary>A race is new until a stage of it has been won.</summary>
    public StageClearStatus Status =>
        Data.Status == StageClearStatus.New && Data.StageList.Any(IsWon) ? StageClearStatus.Normal : Data.Status;

    /// <summary>Its stages, open or closed.</summary>
    public NwDataStageData[] AllStages => (Progress ?? Data).StageList;

    /// <summary>The race that comes before it on the road of the season.</summary>
    public ListedRace? Before => Season.SkipWhile(race => race.Data.Id != Data.Id).ElementAtOrDefault(1);

    /// <summary>The road of the season, the newest race first. What the player can't enter yet is listed too.</summary>
    public static IEnumerable<ListedRace> Season =>
        from progress in NetworkManager.GetCmd<NwCmdRaceFriendList>().GetData().NormalRaceList
        let open = Open.NormalRaceList.FirstOrDefault(race => race.Id == progress.Id)
        select new ListedRace(open ?? progress, RaceType.Normal, progress);

    /// <summary>The special races and the ranking races that are on.</summary>
    public static IEnumerable<ListedRace> Others =>
    [
        .. Open.EventRaceList.Select(static race => new ListedRace(race, RaceType.Special)),
        .. Open.SpecialRaceList.Select(static race => new ListedRace(race, RaceType.Ranking)),
    ];

    private static NwDataRaceList Open => NetworkManager.GetCmd<NwCmdRaceList>().GetData();

    /// <summary>The race that now offers a stage to a player who rides alone.</summary>
    public static ListedRace? With(int stageId) =>
        Season.Concat(Others).FirstOrDefault(race => race.IsShown && race.AllStages.Any(stage => stage.Id == stageId));

    public static bool IsWon(NwDataStageData stage) => stage.Status == StageClearStatus.Clear;
}
