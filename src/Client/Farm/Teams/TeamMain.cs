using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>The team editor. Changes go into the account copy at once, and to the server when the player leaves.</summary>
public class TeamMain : MenuBase
{
    private const float ArrowsBelowTop = 34;

    private readonly TeamSave save = new();
    private TeamPages? pages;

    protected override TitleBar Bar => new(TitleBoardType.Reset, Extra: () => Run(PushReset()));

    protected override HelpMessageType? Help => HelpMessageType.Team;

    public override void In()
    {
        save.Begin();
        MakePages();
        base.In();
    }

    public override void Out()
    {
        base.Out();
        if (save.IsChanged)
            Run(SaveBeforeLeaving(save.Send, save.Discard));
    }

    public override Routine<bool>? SaveChanges() => save.IsChanged ? save.Send() : null;

    // Made anew at each visit: the pages are as high as the screen, which the player may have changed.
    private void MakePages()
    {
        Vector2 size = Area.Size;
        pages?.Destroy();
        Add(pages = new TeamPages(size, teamId => new TeamDetail(teamId, size, TouchItem, () => Run(TouchAuto())))
        {
            At = Area.Middle,
            ArrowsY = size.Y / 2 - ArrowsBelowTop,
            LampsY = (TeamDetail.LampRoom - size.Y) / 2,
            Turned = save.NoteChange,
        });
        pages.ShowTeams();
    }

    private void TouchItem(int place) => Run(Enter<TeamSelect>(list => list.ShowList(place, save.NoteChange)));

    private async Routine PushReset()
    {
        if (await CommonWindow.Ask(GetType().Name) == 0)
            SetFollowers([]);
    }

    private async Routine TouchAuto()
    {
        if (await CommonWindow.Ask("TeamAutoEdit") != 0 || UserDataManager.GetUseLeaderHorse() is not { } leader)
            return;

        SetFollowers([.. HorseAutoEdit.GetAutoList(leader, UserDataManager.GetHorseList(), UserDataManager.GetMaxCost()).Skip(1)]);
        await CommonWindow.Ask("TeamAutoEditFinished");
    }

    /// <summary>Puts these horses behind the leader of the active team, and empties the other places.</summary>
    private void SetFollowers(IReadOnlyList<NwDataUserHorse> horses)
    {
        for (int place = 1; place < UserDataManager.TeamMemberMax; place++)
        {
            long horseId = horses.ElementAtOrDefault(place - 1)?.HorseId ?? NwDataTeamDetail.EmptyPlace;
            UserDataManager.SetTeamMember(UserDataManager.GetUseTeamId(), place, horseId);
        }

        save.NoteChange();
        pages!.Redraw();
    }
}
