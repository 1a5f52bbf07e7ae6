namespace Rosette.Shared;

public sealed record RaceListRequest(bool IsMultiplay);

public sealed record HelperListRequest(int RaceId);

/// <summary>The start of a race.</summary>
public sealed record RaceActionRequest(
    int RaceId,
    int StageId,
    int HelperId,
    int UseTeamId,
    int HelperTeamId,
    bool IsFixedRace,
    int? HorseMasterVersion = null,
    int? LeiMasterVersion = null,
    int? SkillMasterVersion = null,
    int? LskillMasterVersion = null) : ITableVersions;

public sealed record RaceRunRequest(int RaceExecId, int HelperTeamId, bool IsResume, bool IsFixedRace);

/// <summary>How a race has ended. Order 1 is a victory.</summary>
public sealed record RaceResultRequest(
    int Order,
    int GetExp,
    int RaceExecId,
    int ComboNum,
    int ClearTurnNum,
    string AveComboNum,
    int ActiveSkillCount,
    int AllClearCount,
    long LeaderHorseId,
    string Check,
    bool IsInterrupted,
    bool IsFixedRace,
    int? GetTitleNo = null)
{
    /// <summary>Combos a turn, which can't be more than in the best one.</summary>
    public double AverageCombo => double.TryParse(AveComboNum, out double average)
        ? Math.Clamp(average, 0, Math.Max(1, ComboNum))
        : 0;
}

public sealed record RaceRetryRequest(int RaceExecId);

public sealed record ItemPointRecoveryRequest(NwDataRecoveryItems.ItemId ItemId);

/// <summary>All teams of the player, each with the ids of its horses in their places.</summary>
public sealed record TeamEditRequest(int UseTeamId, Dictionary<int, long[]> TeamList);

public sealed record CoopRaceActionRequest(
    int RaceId,
    int CoopplayRaceExecId,
    int StageId,
    int HelperId,
    int UseTeamId,
    int? HorseMasterVersion = null,
    int? LeiMasterVersion = null,
    int? SkillMasterVersion = null,
    int? LskillMasterVersion = null);

public sealed record CoopRaceRunRequest(int CoopplayRaceExecId);

public sealed record CoopRaceResultRequest(int Order, int GetExp, int CoopplayRaceExecId, int ComboNum);
