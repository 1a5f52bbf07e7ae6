using Rosette.Client.Menus;
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Client.RaceEntry;

/// <summary>Tests horses against what a stage asks, and tells the player which rule they break.</summary>
/// <param name="horses">By place; null for an empty one.</param>
public sealed class CheckCondition(RaceCondition condition, IReadOnlyList<NwDataUserHorse?> horses)
{
    public bool[] IsRunnableHorse { get; } = condition.FindRunnable(horses);

    /// <summary>The key of the words that tell of a breach.</summary>
    public string ErrorReason => condition.Category switch
    {
        Category.Same => "InvalidHorsesSame",
        Category.Sex => $"Invalid{Who}Female",
        >= Category.HorseRankMoreEquals => condition.IsWordedForLeader ? "InvalidLeaderHorseRank" : "InvalidTeamHorseRank",
        _ => $"Invalid{Who}{condition.Category}",
    };

    private string Who => condition.IsWordedForLeader ? "Leader" : "Horses";

    /// <summary>Whether the horses may run. A rank that the player lacks is no matter of the team, and opens no dialog.</summary>
    public async Routine<bool> CheckAndCreateError()
    {
        if (condition.Admits(horses))
            return condition.IsRunnableByUserRank(UserDataManager.GetRank());

        string breach = TextManager.GetText($"{ErrorReason}/detail", TextType.CommonWindow);
        await CommonWindow.Ask(
            "BrokenRule", TextManager.Format("race/brokenRuleFormat", breach, GameContent.StageWords.DemandOf(condition, horses)));
        return false;
    }
}
