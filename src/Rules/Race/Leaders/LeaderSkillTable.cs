/*
 * Translates the trigger and effect of a pattern into a skill object. LeaderSkillParameter.Create
 * calls it and sets Race and Owner only afterwards, so a constructor used here can't rely on
 * either. Answers that stay the same become init properties on the plain base class, while those
 * that depend on the state of the race or on the question get a kind of their own. Patterns
 * without an arm here go on to CreateParamUp, which throws when it has none for them.
 */
using static Rosette.Shared.LSkillEffectType;
using static Rosette.Shared.LSkillTriggerType;

namespace Rosette.Rules;

/// <summary>What each pattern of a leader skill means, and which of the skill's values it reads.</summary>
internal static partial class LeaderSkillTable
{
    /// <summary>
    /// Arms are tried from the top, and those with a trigger and no effect, such as StaminaRate,
    /// take every effect. The number of a value means something different in each arm: TurnParamUp
    /// reads its element from value 2, TurnParamDown from value 1. Example for TurnParamDown with
    /// values 3 to 6 of 100, 2, 10 and 30: after five turns two steps are complete, so the factor
    /// is Factor(100) times Factor(-20), and from six turns on the limit holds it at Factor(-30).
    /// MoneyUp and its neighbours need their neutral skill, because CreateParamUp would throw for
    /// them.
    /// </summary>
    public static LeaderSkillParameter Create(MasterLSkillParamData pattern, LeaderSkillValues v, PuzzleTeamManager team) =>
        (pattern.TriggerType, pattern.EffectType) switch
        {
            // Values that change in the course of a race.
            (StaminaUpperLower, _) => new LeaderSkillParameterForUpperLowerParamUp(
                v.AllOrOf(elements: [2], types: [3]), upper: new(v[1], v[4], v[5]), lower: new(v[6], v[7], v[8])),
            (StaminaRate, _) => new LeaderSkillParameterForSpeedUpByStaminaRate(staminaUnit: v[1], speedUnit: v[2]),
            (OnReducedStamina, _) => new LeaderSkillParameterForSpeedUpOnReducedStamina(staminaUnit: v[1], speedUnit: v[2], limit: v[3]),
            (_, TurnParamUp) => new LeaderSkillParameterForTurnParam(
                v.AllOrOf(elements: [2], types: [3]), startPercent: 0, perTurn: v[1], step: v[4], limit: v[5], rises: true),
            (_, TurnParamDown) => new LeaderSkillParameterForTurnParam(
                v.AllOrOf(elements: [1], types: [2]), startPercent: v[3], perTurn: v[4], step: v[5], limit: v[6], rises: false),

            // The horses' skills.
            (_, DecreaseSkillTurnOnStart) => new() { DecreaseSkillTurnOnStart = v[1] },
            (_, DecreaseSkillTurnByElementAndType) =>
                new LeaderSkillParameterForComboClear(leastCombos: v[1], v.AllOrOf(elements: [4, 5], types: [2, 3]), turns: v[6]),

            // The board.
            (_, AddBlockDraggableSeconds) => new() { AddedDragSeconds = v[1] },
            (_, ShowNavigatePuzzle) => new() { ShowNavigatePuzzlePercent = v[1] },
            (_, AddBlockRate) => new LeaderSkillParameterForAddBlockRate(block: v[1], rate: v[2]),
            (_, AddBlockRateAsTurnAdvancesWithReset or AddBlockRateAsTurnAdvancesWithoutReset) =>
                new LeaderSkillParameterForAddBlockRateAsTurnAdvances(
                    perTurn: v[1], block: v[2], step: v[3], limit: v[4], resets: pattern.EffectType == AddBlockRateAsTurnAdvancesWithReset),
            (_, ChangeBlockAtRandom) => new LeaderSkillParameterForChangeBlock(before: v.Color(1), count: v[2], after: v.Color(3)),
            (_, ChangeBlockColor) => new LeaderSkillParameterForChangeBlockOnRoundStart(chance: v[1], v.Color(2), after: v.Color(3)),
            (_, ChangeBlockColorSomeOfAll) =>
                new LeaderSkillParameterForChangeBlockSomeOfAllOnRoundStart(chance: v[1], after: v.Color(2), count: v[3]),

            // The cascade.
            (_, ChangeBlockEffectOnly) => new LeaderSkillParameterForChangeBlockEffect(before: v.Color(1), after: v.Color(2)),
            (_, PoisonBlockForceRecovery) => new LeaderSkillParameterForChangeBlockEffect(PieceColor.Poison, PieceColor.Pink),
            (_, ReducePoisonDamage) => new() { ReducePoisonPercent = v[1] },
            (_, CreateSpecialBlock) => new LeaderSkillParameterForRequestSpecialBlock(leastCombos: v[1]),
            (_, AddRateForAllClearEnhance) => new() { AllClearPercent = v[1] },
            (Always, ComboAddition) => new LeaderSkillParameterForComboAddition(added: v[1]),
            (OneComboBlockCountAttack, ComboAddition) =>
                new LeaderSkillParameterForLargeComboAddition(v.Color(1), blocks: v[2], added: v[3]),

            // Factors on the points of a turn.
            (ElementAttack, _) => new LeaderSkillParameterForElementAttack(leastElements: v[1], percent: v[2], countsHearts: false),
            (ElementAttackWithRecovery, _) =>
                new LeaderSkillParameterForElementAttack(leastElements: v[1], percent: v[2], countsHearts: true),
            (ElementAttackSpecific, _) => new LeaderSkillParameterForElementAttackSpecific(v.Elements(1, 5), least: v[6], percent: v[7]),
            (ComboAttack, SpeedUp) => new LeaderSkillParameterForComboAttack(leastCombos: v[1], percent: v[2]),
            (ComboAttack, ComboStepUpSpeed) => new LeaderSkillParameterForComboStepUp(perCombos: v[1], percent: v[2], mostCombos: v[3]),
            (OneComboBlockCountAttack, SpeedUp) => new LeaderSkillParameterForLargeCombo(v.Color(1), blocks: v[2], percent: v[3]),

            // The attack.
            (_, AdditionalAttack) => new LeaderSkillParameterForAdditionalAttack(percent: v[1]),
            (_, IgnoreEnemyDefense) => new() { IgnoresDefense = true },
            (_, ElementDamageReverse) => new() { IsElementReverse = true },
            (_, ElementDamageIncreaseEffect) => new LeaderSkillParameterForElementEffect(
                buff: new((HorseElement)v[1], v[2], v[3]), debuff: new((HorseElement)v[4], v[5], v[6])),
            (_, InvalidateAttackAbsorbByCombo) => new() { IsInvalidateAttackAbsorbByCombo = true },
            (_, InvalidateAttackAbsorbByAllElements) => new LeaderSkillParameterForInvalidateAbsorb(),
            (_, InvalidateAttackAbsorbByIndicatedElement) => new LeaderSkillParameterForInvalidateAbsorbOf(v.Elements(1, 4)),

            // The team's stamina.
            (_, UnitRecovery) => new LeaderSkillParameterForRecovery(percent: v[1], points: 0),
            (_, ConstantRecovery) => new LeaderSkillParameterForRecovery(percent: 0, points: v[1]),
            (_, Regeneration) => new() { RegenerationPercent = v[1] },
            (_, Guts) => new LeaderSkillParameterForGuts(leastStaminaPercent: v[1]),
            (_, ReduceEnemySpeed) => new LeaderSkillParameterForReduceDamageWhileFull(percent: v[1]),
            (_, ElementDamageDown) => new LeaderSkillParameterForElementDamageDown(v.Elements(1, 5), percent: v[6]),
            (_, AvoidAttack) => new LeaderSkillParameterForAvoidAttack(chance: v[1]),
            (_, ReduceDamage) => new LeaderSkillParameterForComboShield(leastCombos: v[1], percent: v[2]),

            // The server raises the prizes when it makes the race (PrizeRates). A counter is only for show.
            (_, MoneyUp or ExpUp or DropUp or Counter) => new(),

            _ => CreateParamUp(pattern, v, team),
        };
}
