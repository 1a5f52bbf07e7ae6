namespace Rosette.Client.Multiplayer;

/// <summary>The host says that the race is over, and who has ridden it to its end.</summary>
public sealed class NwCmdMultiLobbyExitAnnounce() : NwCmd<NwDataMultiStatus, LobbyError>("multiplay_lobby_exit_announce")
{
    public Routine<NetworkError> ExecCmd(CallKind kind = CallKind.Usual) =>
        Exec(new LobbyExitRequest(MultiLobbyStatus.LobbyId, SaveData.UserId, string.Join(',', RaceData.Finishers)), kind);
}

/// <summary>A guest asks whether the host has ended the race.</summary>
public sealed class NwCmdMultiLobbyExitCheck() : LobbyCheck("multiplay_lobby_exit_check");

/// <summary>A guest leaves the race.</summary>
public sealed class NwCmdMultiLobbyExit() : LobbyStep("multiplay_lobby_exit");

/// <summary>The host asks whether all guests have left the race.</summary>
public sealed class NwCmdMultiLobbyExitCompleteCheck() : LobbyCheck("multiplay_lobby_exit_complete_check");

/// <summary>The host reports the result, and is paid.</summary>
public sealed class NwCmdMultiMatchResultAnnounce() : MultiResultCommand("multiplay_race_result_announce");

/// <summary>A guest asks whether the host has reported the result.</summary>
public sealed class NwCmdMultiMatchResultCheck() : LobbyCheck("multiplay_race_result_check");

/// <summary>A guest reports the result, and is paid.</summary>
public sealed class NwCmdMultiMatchResult() : MultiResultCommand("multiplay_race_result");

/// <summary>The host asks whether all guests have their results.</summary>
public sealed class NwCmdMultiMatchResultCompleteCheck() : LobbyCheck("multiplay_race_result_complete_check");

/// <summary>The host closes the lobby.</summary>
public sealed class NwCmdMultiMatchDispose() : LobbyStep("multiplay_race_dispose");

/// <summary>Tells of the race that <see cref="RaceData"/> remembers. <see cref="NwCmdRaceResult"/> keeps the reply, too.</summary>
public abstract class MultiResultCommand(string apiName) : NwCmd<NwDataRaceResult, LobbyError>(apiName)
{
    public Routine<NetworkError> ExecCmd()
    {
        RaceSaveData race = RaceData.LoadGameStatus();
        return Exec(new MultiResultRequest(
            MultiLobbyStatus.LobbyId,
            SaveData.UserId,
            race.GetExp,
            NwCmdRaceResult.BestCombo(race),
            race.MyOrder + 1,
            RaceData.LastLeaderHorseID,
            RaceData.GetTitleNo == 0 ? null : RaceData.GetTitleNo,
            race.TurnCount,
            NwCmdRaceResult.AverageCombo(race).ToString("G15"),
            race.SumActiveSkillCount,
            race.SumAllClearCount));
    }

    public override void MakeData(NwDataRaceResult reply)
    {
        base.MakeData(reply);
        NetworkManager.GetCmd<NwCmdRaceResult>().MakeData(reply);
    }
}
