using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>The requests that seat the player in a lobby and its relay room. A failure is told, and returns null.</summary>
public static class LobbyEntry
{
    private const int MostEntries = 3;

    /// <summary>Opens a lobby for a stage. The comment decides whether it has a key.</summary>
    /// <param name="earlierKey">What the window for the key offers.</param>
    public static async Routine<LobbyRoom?> Create(StageEntry entry, int commentId, string earlierKey)
    {
        string? key = commentId switch
        {
            LobbyComments.Keyed => await LobbyPasswordWindow.Ask(MultiType.Host, earlierKey),
            LobbyComments.Invitation => $"{App.Current.Random.Next(1000, 9999)}",
            _ => LobbyPasswordWindow.NoKey,
        };
        if (key == null || !await RaceVersionCheck())
            return null;

        MultiLobbyStatus.LobbyKey = key;
        var create = NetworkManager.GetCmd<NwCmdMultiLobbyCreate>();
        int comment = LobbyComments.ToRoomComment(commentId);
        NetworkError error = await Requests.Try(
            () => create.ExecCmd(entry.Race.Id, entry.Stage.Id, comment, entry.Stage.UseEntryPoint));
        if (error == NetworkError.PriceChanged)
            await RaceMenu.ShowNewPrice(create.ErrorCodeId);
        if (error != NetworkError.NoError)
            return null;

        MultiLobbyStatus.LobbyId = create.GetData().LobbyId;

        // The server has now given back the entry of an earlier race that never began because the game was killed.
        NetworkManager.RenewAccount();
        return await OpenRoom(entry, key, isInviting: commentId == LobbyComments.Invitation);
    }

    /// <summary>Brings the host of an invitation lobby back into it, after the game was restarted.</summary>
    public static async Routine<LobbyRoom?> Reopen(StageEntry entry, int lobbyId)
    {
        if (!await RaceVersionCheck() || !await LobbyTeam.MayRun(entry.Stage))
            return null;

        MultiLobbyStatus.LobbyId = lobbyId;
        return await OpenRoom(entry, LobbyPasswordWindow.NoKey, isInviting: true);
    }

    /// <summary>Whether the player knows the key of a lobby, if it has one.</summary>
    public static async Routine<bool> KnowsKey(NwDataMultiLobbyData lobby)
    {
        if (lobby.LobbyKey == 0)
            return true;
        if (await LobbyPasswordWindow.Ask(MultiType.Guest) is not { } key)
            return false;
        if (int.Parse(key) == lobby.LobbyKey)
            return true;

        await CommonWindow.Ask("InvalidPassword");
        return false;
    }

    /// <summary>Enters a lobby as a guest.</summary>
    public static async Routine<LobbyRoom?> Join(StageEntry entry, NwDataMultiLobbyData lobby)
    {
        MultiLobbyStatus.LobbyId = lobby.LobbyId;
        if (!await RaceVersionCheck() || !await Succeeds(Enter))
            return null;

        var seat = NetworkManager.GetCmd<NwCmdMultiGuestEntry>();
        if (seat.GetError() != LobbyError.None)
        {
            await AssertManager.SetInconsistentError(seat);
            return null;
        }

        MultiLobbyStatus.HostFormation = lobby.HostFormation;
        if (await RelayRoom.JoinRoom(seat.GetData().RelayAddress))
            return LobbyRoom.Enter(MultiType.Guest, entry);

        await LobbyRoom.Withdraw(isHost: false);
        return null;
    }

    // The server may still hold the seat of a game that was killed: that one is given up first.
    private static async Routine<NetworkError> Enter()
    {
        var entry = NetworkManager.GetCmd<NwCmdMultiGuestEntry>();
        for (int tries = 1; ; tries++)
        {
            NetworkError error = await entry.ExecCmd();
            bool isSeated = error == NetworkError.Inconsistent && entry.GetError() == LobbyError.AlreadyEntry;
            if (!isSeated || tries == MostEntries)
                return error;

            error = await NetworkManager.GetCmd<NwCmdMultiGuestEntryCancel>().ExecCmd();
            if (error != NetworkError.NoError)
                return error;
        }
    }

    private static async Routine<LobbyRoom?> OpenRoom(StageEntry entry, string key, bool isInviting)
    {
        var invitation = NetworkManager.GetCmd<NwCmdMultiInviteMessage>();
        bool hasInvitation = !isInviting || await Succeeds(invitation.ExecCmd);
        if (hasInvitation && await RelayRoom.CreateRoom())
            return LobbyRoom.Enter(MultiType.Host, entry, key, isInviting ? invitation.GetData() : null);

        await LobbyRoom.Withdraw(isHost: true);
        if (hasInvitation)
            TitleBoardManager.Instance.TouchBack();
        else
            MainMenuLogic.TouchRace();
        return null;
    }

    /// <summary>All riders must have the same tables. The title loads newer ones.</summary>
    private static async Routine<bool> RaceVersionCheck()
    {
        NetworkError error = await Requests.Try(NetworkManager.GetCmd<NwCmdVersion>().ExecCmd);
        if (error == NetworkError.Inconsistent)
            await App.Current.ReturnTitle();
        return error == NetworkError.NoError;
    }

    private static async Routine<bool> Succeeds(Func<Routine<NetworkError>> send) => await Requests.Try(send) == NetworkError.NoError;
}
