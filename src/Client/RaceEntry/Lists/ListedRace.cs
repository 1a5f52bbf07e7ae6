namespace Rosette.Client.RaceEntry;

/// <summary>A race as a list offers it.</summary>
/// <param name="Type">The kind of race that is entered from this row.</param>
/// <param name="Progress">The same race on the road of the season, which also knows the stages that are still closed.</param>
public sealed record ListedRace(NwDataRaceData Data, RaceType Type, NwDataRaceData? Progress = null)
{
    public bool IsTicketRace => Data.RaceTicketId > 0;

    /// <summary>Its stages, open or closed.</summary>
    public NwDataStageData[] AllStages => (Progress ?? Data).StageList;
}
