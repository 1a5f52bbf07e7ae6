namespace Rosette.Client.Multiplayer;

/// <summary>The host closes the lobby to newcomers and calls the guests to the start.</summary>
public sealed class NwCmdMultiMatchReadyAnnounce() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_race_ready_announce")
{
    public Routine<NetworkError> ExecCmd() => Exec(
        new ReadyAnnounceRequest(MultiLobbyStatus.LobbyId, SaveData.UserId, MultiLobbyStatus.NatInfoType, MultiLobbyStatus.SubCaptainId),
        CallKind.Polling);
}

/// <summary>A guest asks whether the host has called.</summary>
public sealed class NwCmdMultiMatchReadyCheck() : LobbyCheck("multiplay_race_ready_check", CallKind.Polling);

/// <summary>A guest answers the call.</summary>
public sealed class NwCmdMultiMatchReadyExec() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_race_ready_exec")
{
    public Routine<NetworkError> ExecCmd() =>
        Exec(new ReadyExecRequest(MultiLobbyStatus.LobbyId, SaveData.UserId, MultiLobbyStatus.NatInfoType), CallKind.Polling);
}

/// <summary>The host asks whether all guests have answered.</summary>
public sealed class NwCmdMultiMatchReadyCompleteCheck() : LobbyCheck("multiplay_race_ready_complete_check", CallKind.Polling)
{
    public override void MakeData(NwDataMultiStatus reply)
    {
        base.MakeData(reply);
        SaveData.BanOnRanking = false;
    }
}

/// <summary>The host has the race made, and pays its entry.</summary>
public sealed class NwCmdMultiHostMatchStart() : MatchStartCommand("multiplay_host_race_start")
{
    public override Routine<NetworkError> ExecCmd()
    {
        SaveData.ResetJustBeforeMultiRaceData();
        return base.ExecCmd();
    }
}

/// <summary>A guest asks whether the race has been made.</summary>
public sealed class NwCmdMultiGuestMatchStartCheck() : LobbyCheck("multiplay_guest_race_start_check", CallKind.Polling);

/// <summary>A guest fetches the race.</summary>
public sealed class NwCmdMultiGuestMatchStart() : MatchStartCommand("multiplay_guest_race_start");

/// <summary>The host asks whether all guests have the race.</summary>
public sealed class NwCmdMultiMatchStartCompleteCheck() : LobbyCheck("multiplay_race_start_complete_check", CallKind.Polling);

/// <summary>Fetches the lobby's race and hands it to <see cref="NwCmdRaceAction"/>, where the race scene looks for it.</summary>
public abstract class MatchStartCommand(string apiName) : NwCmd<NwDataRaceAction, LobbyError>(apiName)
{
    public virtual Routine<NetworkError> ExecCmd() => Exec(new MemberRequest(MultiLobbyStatus.LobbyId, SaveData.UserId), CallKind.Polling);

    protected override void ReadReply(string body)
    {
        MakeData(NwCmdRaceAction.MakeNwDataRaceAction(body));
        NetworkManager.GetCmd<NwCmdRaceAction>().MakeData(GetData());
        SaveData.RaceActionCmd = body;
    }
}
