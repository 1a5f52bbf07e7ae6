namespace Rosette.Client.RaceEntry;

/// <summary>The player's own limit on the cost of the active team. An evolution may lift a team over it.</summary>
public static class TeamCost
{
    /// <summary>Says what the team costs and what it may cost; null while it keeps within the limit, and for a guided race.</summary>
    public static string? Excess => TutorialManager.IsInTutorial || UserDataManager.GetRestCost() >= 0 ? null
        : TextManager.Format("race/teamTooCostly", UserDataManager.GetUseTeamCost(), UserDataManager.GetMaxCost());

    /// <summary>
    /// The stage that was chosen last allows less than the player's own limit, and the active team keeps to that, while dearer horses
    /// stay in the stable.
    /// </summary>
    public static bool IsCutDown =>
        RaceData.LoadGameStatus() is { ConditionCategory: (int)NwDataStageData.Category.Cost, ConditionValue: [int most, ..] }
        && most < UserDataManager.GetMaxCost()
        && UserDataManager.GetUseTeamCost() <= most
        && UserDataManager.GetHorseList().Any(IsDearerThanTeam);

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

    private static bool IsDearerThanTeam(NwDataUserHorse horse) =>
        horse.Master.CanRace
        && horse.Master.Cost <= UserDataManager.GetMaxCost()
        && UserDataManager.GetUseTeamHorses().All(member => member == null || member.Master.Cost < horse.Master.Cost);
}
