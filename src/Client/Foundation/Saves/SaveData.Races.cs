namespace Rosette.Client;

/// <summary>The race in progress, and what is needed to recover from a crash while entering one.</summary>
public static partial class SaveData
{
    /// <summary>The race in progress as <see cref="RaceData"/> serialises it, or an empty string.</summary>
    public static string GameStatus { get => Text("GameStatus") ?? ""; set => Set("GameStatus", value); }

    /// <summary>The server's raw reply to the start of that race.</summary>
    public static string RaceActionCmd { get => Text("NwCmdRaceAction") ?? ""; set => Set("NwCmdRaceAction", value); }

    /// <summary>A checksum over <see cref="GameStatus"/> and <see cref="RaceActionCmd"/>.</summary>
    public static string? RaceCode { get => Text("RaceCode"); set => Set("RaceCode", value); }

    /// <summary>The kind of races that the race menu showed last.</summary>
    public static RaceType RacePage { get => (RaceType)Number("RacePage", 0); set => Set("RacePage", (int)value); }

    /// <summary>The lists that have asked for a win, by their names in links, until the player hears that they are open.</summary>
    public static string[] ClosedRaces { get => Texts("ClosedRaces"); set => Set("ClosedRaces", string.Join(',', value)); }

    /// <summary>The race was interrupted although its rules forbid it, so it doesn't count for the ranking.</summary>
    public static bool BanOnRanking { get => Flag("BanOnRanking", false); set => Set("BanOnRanking", value); }

    // The lobby that this player opened last.
    public static int LobbyIdJustBefore { get => Number("LobbyIdJustBefore", -1); set => Set("LobbyIdJustBefore", value); }

    public static int RaceIdJustBefore { get => Number("RaceIdJustBefore", -1); set => Set("RaceIdJustBefore", value); }

    public static int StageIdJustBefore { get => Number("StageIdJustBefore", -1); set => Set("StageIdJustBefore", value); }

    /// <summary>The invitation that was being followed.</summary>
    public static string InviteCodeForCrush { get => Text("InviteCodeForCrush") ?? ""; set => Set("InviteCodeForCrush", value); }

    /// <summary>The comeback reward has been requested successfully and isn't requested again.</summary>
    public static bool GetPointBack { get => Flag("PointBack", true); set => Set("PointBack", value); }

    public static int LastLocalNotifyId { get => Number("LastLocalNotifyId", -1); set => Set("LastLocalNotifyId", value); }

    public static void ResetActionCmd() => RaceActionCmd = "";

    public static void ResetGameStatus() => GameStatus = "";

    public static void SetjustBeforeMultiRaceData(int lobbyId, int matchId, int stageId)
    {
        LobbyIdJustBefore = lobbyId;
        RaceIdJustBefore = matchId;
        StageIdJustBefore = stageId;
    }

    public static void ResetJustBeforeMultiRaceData()
    {
        SetjustBeforeMultiRaceData(-1, -1, -1);
        if (SchemeEvent.Instance.Pending?.Type != SchemeType.FriendInvite)
            SchemeEvent.Instance.RefleshLocalData();
    }
}
