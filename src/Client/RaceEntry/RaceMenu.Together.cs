/*
 * Leads players into a lobby, whichever way they come. A host picks a stage, confirms the team and
 * chooses a comment before CreateLobby; a guest confirms the team first and then searches, and
 * Join checks it against the stage of the chosen lobby. Links and invitations enter these paths
 * midway, so they lay the way back themselves. All successful ways end in InLobby. The position
 * service is started before the host or guest pages and stopped again in InMultiSelect and Out.
 */
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;

namespace Rosette.Client.RaceEntry;

/// <summary>The ways into a lobby: as its host, as a guest, and by an invitation.</summary>
public sealed partial class RaceMenu
{
    /// <summary>
    /// Stands for no particular lobby in the search, and so also marks a guest who comes without an
    /// invitation.
    /// </summary>
    private const int AllLobbies = 0;

    /// <summary>The host's own link, opened while they sit in that lobby, leads nowhere else.</summary>
    private bool IsInInvitedLobby => !HasLeft && Shown is MultiLobby && Destination is { IsInvited: true, Phase: RaceMenuPhase.MultiLobby }
        && MultiLobbyStatus.LobbyId == SchemeEvent.Instance.InviteLobbyId;

    private async Routine RideTogether()
    {
        // If the lists for riding together fail to load, the player stays on the page where the
        // choice was made.
        if (!await LoadRaceList(isMulti: true))
            return;

        await MultiLobbyStatus.LatlonStart();
        await InHostSelect();
    }

    private async Routine InHostSelect()
    {
        TitleBoardManager.Instance.SetCallback(InMultiSelect);
        await Switch<RaceHostSelect>(choice => choice.Chosen = role =>
        {
            if (role == MultiType.Host)
                EnterHostLists();
            else
                InGuestConfirm(AllLobbies);
        });
    }

    /// <summary>
    /// Laid from the far end: the first step back leads to the choice of host or guest, the next to
    /// the choice of how to ride.
    /// </summary>
    private void SetBackToHostSelect()
    {
        TitleBoardManager.Instance.SetCallback(InMultiSelect);
        TitleBoardManager.Instance.AddCallback(() => Run(InHostSelect()));
    }

    private void EnterHostLists(int? raceId = null)
    {
        SetBackToHostSelect();
        InList(NetworkManager.GetCmd<NwCmdRaceList>().GetData().EventRaceList.Length > 0 ? RaceType.Special : RaceType.Normal, raceId);
    }

    // The comment and the lobby take the place of the team's screen: their back button leads to the stages.
    private async Routine InHostConfirm(StageEntry entry) =>
        await Enter<MultiConfirm>(confirm => confirm.Open(entry, () => Run(DecideAsHost(entry, confirm.LobbyKey))));

    private async Routine DecideAsHost(StageEntry entry, string key)
    {
        // The comment is asked last, once the team may run and the player has accepted horses that
        // don't suit the course. The key waits in the closure until the lobby is created.
        if (await LobbyTeam.MayRun(entry.Stage) && await AcceptsNoFit(LobbyTeam.Horses))
            await Switch<MultiComment>(comments => comments.Decided = comment => Run(CreateLobby(entry, comment, key)));
    }

    private async Routine CreateLobby(StageEntry entry, int comment, string key) =>
        await InLobby(await LobbyEntry.Create(entry, comment, key));

    /// <param name="invitedLobby">The lobby of an invitation, or <see cref="AllLobbies"/>.</param>
    private void InGuestConfirm(int invitedLobby)
    {
        // No stage is known yet, hence the null entry below.
        SetBackToHostSelect();
        SaveData.RacePage = RaceType.Special;
        Run(Switch<MultiConfirm>(confirm =>
            confirm.Open(entry: null, () => Run(InLobbySelect(invitedLobby, confirm.LobbyKey)), isInvited: invitedLobby != AllLobbies)));
    }

    private async Routine InLobbySelect(int invitedLobby, string key)
    {
        // Only the leader can be checked here, as the rules depend on the stage of a lobby still
        // to be chosen. Without a search result the team's page stays open.
        if (await LobbyTeam.HasLeader() && await MultiLobbySelect.Search(invitedLobby, key) is { } found)
            await Enter<MultiLobbySelect>(list => list.Open(found, invitedLobby, lobby => Run(Join(list, lobby, invitedLobby))));
    }

    // An invitation is as good as the key. The lobby takes the place of the list: its back button leads to the teams.
    private async Routine Join(MultiLobbySelect list, NwDataMultiLobbyData lobby, int invitedLobby)
    {
        StageEntry entry = StageEntry.Choose(lobby.Race, lobby.Stage, RaceType.Special);
        // The rules of the stage hold for invited guests too.
        if (!await LobbyTeam.MayRun(entry.Stage))
            return;
        // The invited lobby skips both the warning and the key: with an invitation to 42, lobby 42
        // goes straight on, while lobby 7 asks for both.
        if (lobby.LobbyId != invitedLobby && !(await AcceptsNoFit(LobbyTeam.Horses) && await LobbyEntry.KnowsKey(lobby)))
            return;

        // Without a room the list is searched again, so that the guest can choose from its present
        // state.
        if (await LobbyEntry.Join(entry, lobby) is { } room)
            await InLobby(room);
        else
            await list.Research();
    }

    private async Routine InLobby(LobbyRoom? room)
    {
        // Null means that no room came about. The current page then stays.
        if (room != null)
            await Switch<MultiLobby>(lobby => lobby.Open(room));
    }

    private async Routine FollowHostLink(int? raceId)
    {
        await MultiLobbyStatus.LatlonStart();
        EnterHostLists(raceId);
    }

    private async Routine FollowInvitation(bool asHost)
    {
        // Taken and cleared before the first await, so that an invitation is followed only once.
        // The local copy serves the rest of the method.
        int lobbyId = SchemeEvent.Instance.InviteLobbyId;
        SchemeEvent.Instance.InviteLobbyId = 0;
        await MultiLobbyStatus.LatlonStart();
        // A guest whose invitation holds 0 gets the ordinary search, because 0 is also AllLobbies.
        if (!asHost)
            InGuestConfirm(lobbyId);
        else if (lobbyId == 0)
            InMultiSelect();
        else
            await DirectEnterMultiLobby(lobbyId);
    }

    private async Routine DirectEnterMultiLobby(int lobbyId)
    {
        // The host can return only to the lobby saved last, and only while its stage is listed,
        // since the entry is rebuilt from the lists.
        if (lobbyId != SaveData.LobbyIdJustBefore || StageJustBefore() is not { } entry)
        {
            InMultiSelect();
            // The message waits until the page behind it has finished coming in.
            await Until(static () => IsFinished);
            await CommonWindow.Ask("AlreadyBreakUpRoom");
            MainMenuLogic.TouchHome();
        }
        else if (await LobbyEntry.Reopen(entry, lobbyId) is { } room)
        {
            SetBackToHostSelect();
            await InLobby(room);
        }
        else
        {
            InMultiSelect();
        }
    }

    /// <summary>The stage of the lobby that this player has opened last, if it is still listed.</summary>
    private static StageEntry? StageJustBefore()
    {
        NwDataRaceList lists = NetworkManager.GetCmd<NwCmdRaceList>().GetData();
        (NwDataRaceData[] Races, RaceType Type)[] pages =
            [(lists.NormalRaceList, RaceType.Normal), (lists.EventRaceList, RaceType.Special), (lists.SpecialRaceList, RaceType.Ranking)];
        // Race and stage must both match. The query stops at the first hit in the order of the
        // pages, and gives null if there is none.
        return (
            from page in pages
            from race in page.Races
            from stage in race.StageList
            where race.Id == SaveData.RaceIdJustBefore && stage.Id == SaveData.StageIdJustBefore
            select StageEntry.Choose(race, stage, page.Type)).FirstOrDefault();
    }
}
