/*
 * Maps a pattern from the master data to a new effect object for the player's side.
 * PuzzleSkillParam.Create calls it when no rival is the user, and only afterwards fills in race,
 * skill, pattern, horse and turns, so a constructor here can't read any of them. Loading a saved
 * race takes the same path, so an effect that loses its entry makes the load throw.
 */
using static Rosette.Shared.SkillEffectType;

namespace Rosette.Rules;

/// <summary>Which effect a pattern means when the player's side uses it.</summary>
internal static class PlayerSkills
{
    /// <summary>
    /// The effect type alone decides where the skill type is a discard; attacks, recoveries and
    /// ElementAbsorb need both to match. ConstantRecovery under SkillType.Recovery gives a
    /// ConstantRecoverySkill, but under another type it falls through to SharedSkills, whose null
    /// means that the pattern has no effect here. Each call builds a new object, because an effect
    /// keeps its own turns and waiting state while it runs.
    /// </summary>
    public static PuzzleSkillParam? Create(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        (SkillType.Attack, UnitAttack) => new UnitAttackSkill(),
        (SkillType.Attack, UnitRandomAttack) => new UnitRandomAttackSkill(),
        (SkillType.Attack, ConstantAttack) => new ConstantAttackSkill(DamageCalculator.Plain),
        (SkillType.Attack, EnemyMaxStaminaPercentAttack) => new ConstantAttackSkill(DamageCalculator.MaxHpRate),
        (SkillType.Attack, EnemyStaminaPercentAttack) => new RestStaminaPercentAttackSkill(),
        (SkillType.Attack, StaminaAttack) => new StaminaAttackSkill(),

        (SkillType.Recovery, ConstantRecovery) => new ConstantRecoverySkill(),
        (SkillType.Recovery, AppnavRecovery) => new OwnRecoverySkill(),
        (SkillType.Recovery, RateRecovery) => new RateRecoverySkill(),
        (SkillType.Recovery, AllRecovery) => new AllRecoverySkill(),
        (SkillType.Recovery, ActionRecovery) => new ActionRecoverySkill(),

        (_, PlayerSpeedUp) => new SpeedUpSkill(),
        (_, SpeedUpAndReduceBlockDraggableSeconds) => new HastySpeedUpSkill(),
        (_, PlayerSpeedUpForAllClearEnhance) => new AllClearEnhanceSkill(),
        (_, MultiAttack) => new MultiAttackSkill(),
        (_, ConvertAll) => new ConvertAllSkill(),
        (_, ChangePlayerNormalAttackElementToNone) => new IgnoreElementSkill(),

        (_, EnemySpeedDown) => new EnemySpeedDownSkill(),
        (_, EnemyAttackInvalid) => new EnemyAttackInvalidSkill(),
        (SkillType.Absorb, ElementAbsorb) => new TeamAbsorbSkill(),
        (_, BarrierByConstant) => new BarrierSkill(),
        (_, ReduceDamageNextTurn) => new ComboShieldSkill(),

        (_, EnemyDefenceDown) => new EnemyDefenceDownSkill(),
        (_, AddTurn) => new DelayEnemiesSkill(),
        (_, BindEnemy) => new BindEnemySkill(),
        (_, BuffInvalidate) => new EndEnemyBuffsSkill(),

        (_, StaminaMaxUp) => new StaminaMaxUpSkill(),
        (_, StaminaMaxPercentUp) => new StaminaMaxPercentUpSkill(),
        (_, RebirthPlayer) => new RebirthPlayerSkill(),
        (_, BindInvalidate) => new BindInvalidateSkill(),
        (_, ReduceBind) => new ReduceBindSkill(),
        (_, ReduceSkillTurn) => new ReduceSkillTurnSkill(),

        (_, MultipleDrag) => new MultipleDragSkill(),
        (_, BlockRouteNavi) => new BlockRouteNaviSkill(),
        (_, ChangeBlockEffectOnly) => new ChangeBlockEffectSkill(),
        (_, PoisonBlockForceRecovery) => new PoisonHealsSkill(),

        (_, UseRandomSkill) => new PlayerRandomSkill(),
        _ => SharedSkills.Create(pattern),
    };
}
