namespace Rosette.Client.Multiplayer;

/// <summary>Finds the open lobbies, or the one of an invitation.</summary>
public sealed class NwCmdMultiLobbySearch() : NwCmd<NwDataMultiLobbyList, NwCmdMultiLobbySearch.ErrorType>("multiplay_lobby_search")
{
    public enum ErrorType
    {
        None,
        [ErrorName("latlon parameter error")]
        ParamError_Latlon,
        [ErrorName("lobby_key parameter error")]
        ParamError_LobbyKey,
    }

    /// <param name="lobbyIdForInviteMulti">0 finds all.</param>
    public Routine<NetworkError> ExecCmd(int lobbyIdForInviteMulti) => Exec(new LobbySearchRequest(
        MultiLobbyStatus.Latlon, MultiLobbyStatus.SentLobbyKey, MultiLobbyStatus.NatInfoType, lobbyIdForInviteMulti));
}

/// <summary>Takes a seat in a lobby, and learns where its relay room is.</summary>
public sealed class NwCmdMultiGuestEntry() : NwCmd<NwDataMultiGuestEntry, NwCmdMultiGuestEntry.ErrorType>("multiplay_guest_entry")
{
    public enum ErrorType
    {
        None,
        PlayerNumOver,
        [ErrorName("user_id parameter error")]
        ParamError_UserId,
        [ErrorName("lobby_id parameter error")]
        ParamError_LobbyId,
        [ErrorName("natinfo parameter error")]
        ParamError_Natinfo,
        [ErrorName("notFound")]
        LobbyIsNotFound,
        LobbyCanceled,
        LobbyTimeout,
        NoMatchStatus,
        AlreadyEntry,
        [ErrorName("kvs error")]
        KvsError,
        [ErrorName("database error")]
        DatabaseError,
        MaxPlayerNumOver,
        MaxLeiNumOver,
    }

    public Routine<NetworkError> ExecCmd()
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.Known;
        return Exec(new GuestEntryRequest(
            MultiLobbyStatus.Latlon,
            MultiLobbyStatus.LobbyId,
            SaveData.UserId,
            MultiLobbyStatus.NatInfoType,
            UserDataManager.GetUseTeamId(),
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.SkillMasterVersion,
            info?.LskillMasterVersion));
    }
}

/// <summary>Gives the seat up.</summary>
public sealed class NwCmdMultiGuestEntryCancel()
    : NwCmd<NwDataMultiStatus, NwCmdMultiGuestEntryCancel.ErrorType>("multiplay_guest_entry_cancel")
{
    public enum ErrorType
    {
        None,
        [ErrorName("user_id parameter error")]
        ParamError_UserId,
        [ErrorName("lobby_id parameter error")]
        ParamError_LobbyId,
        [ErrorName("notFound")]
        LobbyIsNotFound,
        LobbyCanceled,
        LobbyTimeout,
        NoMatchStatus,
        LobbyClosed,
    }

    public Routine<NetworkError> ExecCmd() => Exec(new MemberRequest(MultiLobbyStatus.LobbyId, SaveData.UserId));
}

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

/// <summary>A guest says that the team is ready. The status of the reply is read as an error kind, too.</summary>
public sealed class NwCmdMultiplayGuestRaceReadyAnnounce()
    : NwCmd<NwDataMultiStatus, NwCmdMultiplayGuestRaceReadyAnnounce.ErrorType>("multiplay_guest_race_ready_announce")
{
    public enum ErrorType
    {
        None,
        [ErrorName("OK")]
        OK,
        [ErrorName("database error")]
        DatabaseError,
        [ErrorName("kvs error")]
        KvsError,
        [ErrorName("lobby_id parameter error")]
        ParamError_LobbyId,
        [ErrorName("user_id parameter error")]
        ParamError_UserId,
        LobbyCanceled,
        LobbyTimeout,
        NoMatchStatus,
    }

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
