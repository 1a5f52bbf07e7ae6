/*
 * Carries the score sheet of a ranking race and computes nothing: no total is derived from its
 * parts, so code that changes one figure must set the others that depend on it. It hangs on
 * NwDataRaceResult.RankingResult, which is null until set, and holds its prizes in Present.
 */
namespace Rosette.Shared;

/// <summary>The points of a ranking race, each with the name under which it is shown.</summary>
public sealed class NwDataRankingResult
{
    public int EventTypeId { get; set; }
    public int RankingOrder { get; set; }
    public string RankName { get; set; } = "";
    public int Rank { get; set; }

    public string GetPointName { get; set; } = "";
    public int GetPoint { get; set; }
    public string RevisionValueName { get; set; } = "";
    /// <summary>
    /// Text, unlike the points around it, so it can't be added up without parsing;
    /// RevisionComboValue is the same.
    /// </summary>
    public string RevisionValue { get; set; } = "";
    public string RevisionComboValueName { get; set; } = "";
    public string RevisionComboValue { get; set; } = "";
    public string ResultPointName { get; set; } = "";
    public int ResultPoint { get; set; }
    public string TotalPointName { get; set; } = "";
    /// <summary>
    /// A long beside int points: a total of 3,000,000,000 fits here but would overflow an int.
    /// </summary>
    public long TotalPoint { get; set; }

    public string ComboNumName { get; set; } = "";
    public int ComboNum { get; set; }
    public string MaxComboNumName { get; set; } = "";
    public int MaxComboNum { get; set; }

    public string TurnBonusName { get; set; } = "";
    public int TurnBonus { get; set; }
    public string AveComboBonusName { get; set; } = "";
    public int AveComboBonus { get; set; }
    public string MaxComboBonusName { get; set; } = "";
    public int MaxComboBonus { get; set; }
    public string ActiveSkillBonusName { get; set; } = "";
    public int ActiveSkillBonus { get; set; }
    public string AllClearBonusName { get; set; } = "";
    public int AllClearBonus { get; set; }
    public string ScoreName { get; set; } = "";
    public int Score { get; set; }
    public string MaxScoreName { get; set; } = "";
    public int MaxScore { get; set; }

    /// <summary>
    /// Starts as an empty array, so a result without prizes can be looped over.
    /// </summary>
    public NwDataRankingPresent[] Present { get; set; } = [];

    /// <summary>What the next prize is and how many points it still takes. Empty once the player has them all.</summary>
    [Since(5)]
    public string NextPrize { get; set; } = "";
}

/// <summary>A prize for so many points.</summary>
public sealed class NwDataRankingPresent
{
    public int TargetPoint { get; set; }
    public PresentItemType ItemType { get; set; }
    /// <summary>
    /// Means something only together with ItemType, as in Reward, where the same number is looked
    /// up among horses, leis or harnesses.
    /// </summary>
    public int ItemId { get; set; }
    public int ItemValue { get; set; }
    public string ItemName { get; set; } = "";
    /// <summary>
    /// NwDataRaceResult has pairs of the same names, where "all" is what was won and "get" what
    /// found room.
    /// </summary>
    public NwDataUserHorse[] GetHorses { get; set; } = [];
    public NwDataUserHorse[] AllHorses { get; set; } = [];
    public NwDataUserLei[] GetLeis { get; set; } = [];
    public NwDataUserLei[] AllLeis { get; set; } = [];
    public NwDataRankingHarnessPresent[] GetHarnesses { get; set; } = [];
    public NwDataRankingHarnessPresent[] AllHarnesses { get; set; } = [];
}

public sealed record NwDataRankingHarnessPresent(int HarnessId);
