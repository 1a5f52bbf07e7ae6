/*
 * Describes when a rival may act: a rule pairs its actions with a condition, whose type says how
 * the bare numbers in Parameters are to be read. LacksParameter compares their count with what the
 * type needs, so an evaluator can index them without running past the end once it returns false.
 * It doesn't look at the values.
 */
namespace Rosette.Shared;

/// <summary>A rule of a rival: while the condition holds, it may take these actions, one after the other.</summary>
public sealed record ActionElement(ActionCondition Condition, int[] Actions);

/// <summary>When a rule holds, and how heavily it weighs among those that do. The type gives the parameters their meaning.</summary>
public sealed record ActionCondition(float Rate, ConditionType Type, float[] Parameters)
{
    /// <summary>
    /// BetweenTurnInRound with one parameter gives 1 &lt; 2, so true. Surplus parameters pass, and
    /// an undefined type needs 0, so it passes too.
    /// </summary>
    public bool LacksParameter() => Parameters.Length < Type switch
    {
        ConditionType.None or ConditionType.UsedPlayerSkill or ConditionType.NoUsePlayerSkill or ConditionType.AliveEnemyHorseOnly
            or ConditionType.UsedNavi => 0,
        ConditionType.BetweenTurnInRound or ConditionType.ExistsElementHorse or ConditionType.ExistsTypeHorse
            or ConditionType.ExistsRankHorse or ConditionType.ExistsStarHorse or ConditionType.ExistsElementBlock => 2,
        _ => Enum.IsDefined(Type) ? 1 : 0,
    };
}

/// <summary>
/// Numbers follow from the order, so an insertion shifts all later ones. LacksParameter expects one
/// parameter of a new member until it is listed there.
/// </summary>
public enum ConditionType
{
    None,
    EnemyRestHPOverRate,
    EnemyRestHPUnderRate,
    ActivatingBySkillIDOnEnemy,
    ActivatingBySkillIDOnPlayer,
    ActivatingByPatternIDOnEnemy,
    ActivatingByPatternIDOnPlayer,
    OverTurnInRound,
    UnderTurnInRound,
    IntervalTurnInRound,
    BetweenTurnInRound,
    OverTurnInRace,
    UnderTurnInRace,
    NextTurnAfterUseSkill,
    ExistsHorseIDInPlayer,
    NoExistsHorseIDInPlayer,
    ExistsElementHorse,
    /// <summary>
    /// Needs one parameter, where ExistsElementHorse needs two.
    /// </summary>
    NoExistsElementHorse,
    ExistsTypeHorse,
    NoExistsTypeHorse,
    ExistsRankHorse,
    NoExistsRankHorse,
    ExistsStarHorse,
    NoExistsStarHorse,
    TeamCostOver,
    TeamCostUnder,
    UsedPlayerSkill,
    NoUsePlayerSkill,
    PlayerMaxSpeedOver,
    PlayerMaxStaminaOver,
    PlayerMaxRecoverOver,
    PlayerRestHPOverRate,
    PlayerRestHPUnderRate,
    UsableSkill,
    AliveEnemyHorseOnly,
    AliveEnemyHorseOver,
    ExistsElementBlock,
    NothingBlock,
    UsedNavi,
    DamagedMaxRateOver,
    DamagedRestRateOver,
    DamagedMaxRateUnder,
    DamagedRestRateUnder,
    DamagedByElement,
    NoDamagedByElement,
    DamagedUnderElementsOnOneAttack,
    DamagedOverElementsOnOneAttack,
    DamagedUnderCombo,
    DamagedOverCombo,
}
