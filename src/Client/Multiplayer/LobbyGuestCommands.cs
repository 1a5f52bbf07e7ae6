namespace Rosette.Client.Multiplayer;

/// <summary>Finds the open lobbies, or the one of an invitation.</summary>
public sealed class NwCmdMultiLobbySearch() : NwCmd<NwDataMultiLobbyList, LobbyError>("multiplay_lobby_search")
{
    /// <param name="lobbyIdForInviteMulti">0 finds all.</param>
    public Routine<NetworkError> ExecCmd(int lobbyIdForInviteMulti) => Exec(new LobbySearchRequest(
        MultiLobbyStatus.Latlon, MultiLobbyStatus.SentLobbyKey, MultiLobbyStatus.NatInfoType, lobbyIdForInviteMulti));
}

/// <summary>Takes a seat in a lobby, and learns where its relay room is.</summary>
public sealed class NwCmdMultiGuestEntry() : NwCmd<NwDataMultiGuestEntry, LobbyError>("multiplay_guest_entry")
{
    public Routine<NetworkError> ExecCmd()
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.OfTables;
        return Exec(new GuestEntryRequest(
            MultiLobbyStatus.Latlon,
            MultiLobbyStatus.LobbyId,
            SaveData.UserId,
            MultiLobbyStatus.NatInfoType,
            UserDataManager.GetUseTeamId(),
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.SkillMasterVersion,
            info?.LskillMasterVersion,
            Protocol.RaceEdition));
    }

    /// <summary>A status other than "OK" gives no seat, and is read as an error kind.</summary>
    public override void MakeData(NwDataMultiGuestEntry reply)
    {
        base.MakeData(reply);
        ClearError();
        if (reply.Status != NwDataMultiStatus.Ok && !ReadError(reply.Status))
            ReadError("noMatchStatus");
    }
}

/// <summary>Gives the seat up.</summary>
public sealed class NwCmdMultiGuestEntryCancel() : LobbyStep("multiplay_guest_entry_cancel");

/// <summary>Asks who sits in the lobby, and tells <see cref="MultiLobbyStatus"/>. The host asks as well.</summary>
public sealed class NwCmdMultiPlayerSearch() : NwCmd<NwDataMultiUserList, LobbyError>("multiplay_player_search")
{
    public Routine<NetworkError> ExecCmd() => Exec(new LobbyRequest(MultiLobbyStatus.LobbyId), CallKind.Polling);

    public override void MakeData(NwDataMultiUserList reply)
    {
        MultiLobbyStatus.HostId = reply.PlayerList[0].UserId;
        MultiLobbyStatus.Members = reply.PlayerList;
        base.MakeData(reply);
    }
}

/// <summary>A guest says that the team is ready. A status other than "OK" is read as an error kind.</summary>
public sealed class NwCmdMultiplayGuestRaceReadyAnnounce() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_guest_race_ready_announce")
{
    public Routine<NetworkError> ExecCmd(int lobbyId, bool isSilent)
    {
        ClearError();
        return Exec(new LobbyRequest(lobbyId), isSilent ? CallKind.Silent : CallKind.Usual);
    }

    public override void MakeData(NwDataMultiStatus reply)
    {
        base.MakeData(reply);
        ReadError(reply.Status);
    }
}
