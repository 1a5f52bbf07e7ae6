namespace Rosette.Client.RaceEntry;

/// <summary>The player's own limit on the cost of the active team. An evolution may lift a team over it.</summary>
public static class TeamCost
{
    /// <summary>Says what the team costs and what it may cost; null while it keeps within the limit, and for a guided race.</summary>
    public static string? Excess => TutorialManager.IsInTutorial || UserDataManager.GetRestCost() >= 0 ? null
        : TextManager.Format("race/teamTooCostly", UserDataManager.GetUseTeamCost(), UserDataManager.GetMaxCost());

    /// <summary>Where another horse saves most. The leader stays, unless it costs too much alone.</summary>
    public static int PlaceToSave
    {
        get
        {
            int[] costs = [.. UserDataManager.GetUseTeamHorses().Select(static horse => horse?.Master.Cost ?? 0)];
            return costs[Deck.LeaderSlot] > UserDataManager.GetMaxCost() ? Deck.LeaderSlot
                : Enumerable.Range(Deck.LeaderSlot + 1, costs.Length - 1).MaxBy(place => costs[place]);
        }
    }
}
