using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The short way from one race to the next.</summary>
public sealed partial class RaceMenu
{
    /// <summary>Opens the stages of a race and chooses one for the player, who finds the usual way back behind it.</summary>
    private async Routine RideOn(int stageId)
    {
        if (ListedRace.With(stageId) is not { } race)
        {
            EnterLastList();
            return;
        }

        TitleBoardManager.Instance.SetCallback(InMultiSelect);
        TitleBoardManager.Instance.AddCallback(() => InList(race.Type, race.Data.Id));
        if (await InStages(race, stageId) is { } stages)
            stages.Choose(stageId);
    }
}
