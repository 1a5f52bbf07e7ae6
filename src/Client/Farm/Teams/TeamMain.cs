/*
 * Shows the teams as pages to turn and edits the one in use. A visit starts with TeamSave.Begin
 * and new pages; a tapped card leads to the member list, while auto and reset replace the whole
 * team through SetTeam. Leaving starts the saving dialogue if the account copy is marked as
 * unsaved.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>The team editor. Changes go into the account copy at once, and to the server when the player leaves.</summary>
public class TeamMain : MenuBase
{
    private const float ArrowsBelowTop = 34;

    private TeamPages? pages;

    protected override TitleBar Bar => new(TitleBoardType.Reset, Extra: () => Run(PushReset()));

    protected override HelpMessageType? Help => HelpMessageType.Team;

    public override void In()
    {
        TeamSave.Begin();
        // Redraw relies on the pages being there, so they are made before the base class comes in.
        MakePages();
        base.In();
    }

    public override void Out()
    {
        base.Out();
        if (UserDataManager.HasUnsavedTeams)
            Run(SaveBeforeLeaving(TeamSave.Send, TeamSave.Discard));
    }

    protected override void Redraw() => pages!.Redraw();

    // Made anew at each visit: the pages are as high as the screen, which the player may have changed.
    private void MakePages()
    {
        Vector2 size = Area.Size;
        pages?.Destroy();
        Add(pages = new TeamPages(size, teamId => new TeamDetail(teamId, size, TouchItem, () => Run(TouchAuto())))
        {
            // The lamps stand in the middle of the strip that TeamDetail leaves free: at a height
            // of 400 that is (16 - 400) / 2 = -192, 8 above the lower edge. Turning a page is
            // enough to mark the teams as unsaved.
            At = Area.Middle,
            ArrowsY = size.Y / 2 - ArrowsBelowTop,
            LampsY = (TeamDetail.LampRoom - size.Y) / 2,
            Turned = static () => UserDataManager.HasUnsavedTeams = true,
        });
        pages.ShowTeams();
    }

    private void TouchItem(int place) => Run(Enter<TeamSelect>(list => list.ShowList(place)));

    private async Routine PushReset()
    {
        // The window goes by the runtime type, so a derived editor asks under its own name. Any
        // answer but 0 leaves the team alone.
        if (await CommonWindow.Ask(GetType().Name) == 0)
            SetTeam([.. UserDataManager.GetUseTeamHorses(1)]);
    }

    private async Routine TouchAuto()
    {
        if (await CommonWindow.Ask("TeamAutoEdit") != 0 || UserDataManager.GetUseLeaderHorse() is not { } leader)
            return;

        NwDataUserHorse?[] before = UserDataManager.GetSelectTeamHorses(UserDataManager.GetUseTeamId());
        IReadOnlyCollection<NwDataUserHorse> stable = UserDataManager.GetHorseList();
        int cost = UserDataManager.GetMaxCost();
        List<NwDataUserHorse> team = HorseAutoEdit.GetAutoList(leader, stable, cost, before.OfType<NwDataUserHorse>().Except([leader]));
        // The list may be made twice: if it holds a better leader and the player agrees, it is
        // built again around that horse, with the rest of the first list in the role of the old
        // members.
        if (HorseAutoEdit.GetBetterLeader(leader, team) is { } better && await LeaderQuestion.Ask(better, leader))
            team = HorseAutoEdit.GetAutoList(better, stable, cost, team.Except([better]));

        SetTeam(team);

        // A team that is not full although a horse fit to race is left over is put down to the
        // cost, and that message comes before the others. Otherwise the names of the newcomers
        // decide: none means that the team stayed the same.
        bool isCostly = team.Count < NwDataTeamDetail.Places && stable.Except(team).Any(static horse => horse.Master.CanRace);
        string joined = string.Join(", ", team.Except(before).Select(static horse => horse!.Master.Name));
        string end = isCostly ? "TeamAutoEditCost" : joined.Length > 0 ? "TeamAutoEditFinished" : "TeamAutoEditSame";
        await CommonWindow.Ask(end, TextManager.Format($"{end}/detail", TextType.CommonWindow, joined));
    }

    private void SetTeam(IReadOnlyList<NwDataUserHorse?> horses)
    {
        UserDataManager.SetUseTeam(horses);
        pages!.Redraw();
    }
}
