using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>
/// The member list on the way into a race. It opens with the horses that suit the race, and saves the teams whenever it leaves.
/// If that fails it comes back or the choice is discarded, so that no race starts with a team which the server doesn't know.
/// </summary>
public sealed class TeamSelectInConfirm() : TeamSelect(HorseSortCategory.SetTeamInRaceConfirm)
{
    private readonly TeamSave save = new();

    public override void ShowList(int place, Action? chosen = null)
    {
        Sort.SetInitializeForAptitude();
        save.Begin();
        base.ShowList(place, save.NoteChange + chosen);
    }

    public override void Out()
    {
        base.Out();
        Run(SaveTeamDatas());
    }

    private async Routine SaveTeamDatas()
    {
        if (await SaveBeforeLeaving(save.Send, save.Discard))
            return;

        MainMenuLogic.Instance?.LockFooterHeader();
        Refresh();
    }
}
