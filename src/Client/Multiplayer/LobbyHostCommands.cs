namespace Rosette.Client.Multiplayer;

/// <summary>Opens a lobby. It is remembered until its race starts, so that a restarted game finds it again.</summary>
public sealed class NwCmdMultiLobbyCreate() : NwCmd<NwDataMultiLobbyId, NwCmdRaceAction.ErrorType>("multiplay_lobby_create")
{
    /// <param name="price">The entry points that the host has seen. The lobby keeps to them.</param>
    public async Routine<NetworkError> ExecCmd(int matchId, int stageId, int commentId, int? price = null)
    {
        NwDataBasicInfo? info = NwCmdBasicInfo.OfTables;
        NetworkError error = await Exec(new LobbyCreateRequest(
            SaveData.UserId,
            MultiLobbyStatus.Latlon,
            MultiLobbyStatus.SentLobbyKey,
            matchId,
            stageId,
            MultiLobbyStatus.NatInfoType,
            UserDataManager.GetUseTeamId(),
            commentId,
            info?.HorseMasterVersion,
            info?.LeiMasterVersion,
            info?.SkillMasterVersion,
            info?.LskillMasterVersion,
            Protocol.RaceEdition), price: price);
        if (error == NetworkError.NoError)
            SaveData.SetjustBeforeMultiRaceData(GetData().LobbyId, matchId, stageId);
        return error;
    }
}

/// <summary>The host cancels the lobby.</summary>
public sealed class NwCmdMultiLobbyDelete() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_lobby_cancel")
{
    public Routine<NetworkError> ExecCmd()
    {
        SaveData.ResetJustBeforeMultiRaceData();
        return Exec(new MemberRequest(MultiLobbyStatus.LobbyId, SaveData.UserId));
    }
}

/// <summary>Fetches the invitation to the host's lobby. The server that is asked takes over the lobby's relay room.</summary>
public sealed class NwCmdMultiInviteMessage() : NwCmd<NwDataMultiInviteMessage, LobbyError>("multiplay_invite_message")
{
    public Routine<NetworkError> ExecCmd() => Exec(new LobbyInvitationRequest(MultiLobbyStatus.LobbyId, Protocol.RaceEdition));
}

/// <summary>The host chooses the sub-captain.</summary>
public sealed class NwCmdMultiPostSubcaptain() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_post_subleader")
{
    public Routine<NetworkError> ExecCmd(long subcaptainId) =>
        Exec(new SubCaptainRequest(MultiLobbyStatus.LobbyId, subcaptainId), CallKind.Polling);
}

/// <summary>The host buys the beaten team another try.</summary>
public sealed class NwCmdMultiRetry() : NwCmd<NwDataRaceRetry, LobbyError>("multiplay_race_retry")
{
    /// <summary>The code of the stored race names the call, so every attempt from the same defeat is paid once.</summary>
    public Payment ExecCmd(int lobbyId) => new(
        NwCmdBasicInfo.Known!.GoldPrices.Continue,
        price => Exec(new LobbyRequest(lobbyId), id: SaveData.RaceCode, price: price));
}
