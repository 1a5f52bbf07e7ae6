/*
 * Maps a pattern's skill type and effect type to a new skill object that carries out the effect
 * for a rival. The table holds no state and runs nothing: the object comes back without its
 * pattern, values or rival, and these must be in place before its Act or other hooks read them.
 * Effects with no entry here go to SharedSkills, whose answer is passed on as it is, null
 * included. The bare effect names in the table are members of SkillEffectType, brought in by the
 * static using.
 */
using static Rosette.Shared.SkillEffectType;

namespace Rosette.Rules;

/// <summary>Which effect a pattern means when a rival uses it.</summary>
internal static class EnemySkills
{
    /// <summary>
    /// Four effects, ConstantAttack, UnitAttack, the two recoveries and ElementAbsorb aside from
    /// their any-type neighbours, match only under a rival's skill type: ConstantAttack under
    /// EnemyAttack gives EnemyConstantAttackSkill, but under another type it falls through to
    /// SharedSkills. An underscore accepts any skill type. Each call builds a fresh object, which
    /// matters because some keep a count of their own, such as SwallowSkillsSkill. The isMultiple
    /// entries reuse the single-hit classes and take the number of hits from the second value.
    /// </summary>
    public static PuzzleSkillParam? Create(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        (SkillType.EnemyAttack, ConstantAttack) => new EnemyConstantAttackSkill(),
        (SkillType.EnemyAttack, UnitAttack) => new EnemyUnitAttackSkill(),
        (_, MultipleConstantAttack) => new EnemyConstantAttackSkill(isMultiple: true),
        (_, MultipleUnitAttack) => new EnemyUnitAttackSkill(isMultiple: true),
        (_, StaminaPercentAttack) => new TakePresentStaminaSkill(),
        (_, MaxStaminaPercentAttack) => new DrainStaminaSkill(),

        (SkillType.EnemyRecovery, ConstantRecovery) => new EnemyConstantRecoverySkill(),
        (SkillType.EnemyRecovery, RateRecovery) => new EnemyRateRecoverySkill(),
        (_, UserRecovery) => new UserRecoverySkill(),
        (_, RebirthEnemy) => new RebirthEnemySkill(),

        (_, EnemyEnhance) => new EnemyEnhanceSkill(),
        (_, EnemySpeedUpIfExistsHorseElementInPlayer) => new GrudgeAgainstElementSkill(),
        (_, EnemySpeedUpIfExistsHorseTypeInPlayer) => new GrudgeAgainstTypeSkill(),
        (_, EnemyCounterByAttack) => new CounterByAttackSkill(),
        (_, EnemyCounterBySkill) => new CounterBySkillSkill(),
        (_, ForcedDeath) => new ForcedDeathSkill(),

        (_, EnemyConstantDefenceUp) => new ConstantDefenceUpSkill(),
        (_, EnemyUnitDefenceUp) => new UnitDefenceUpSkill(),
        (_, EnemyDamageReduceByElement) => new ReduceByElementSkill(),
        (_, EnemyDamageReduceByHorseType) => new ReduceByHorseTypeSkill(),
        (_, ComboAttackInvalidate) => new ComboAttackInvalidateSkill(),
        (_, AvoidAttack) => new AvoidAttackSkill(),
        (_, Invincible) => new InvincibleSkill(),
        (_, Zombie) => new ZombieSkill(),
        (_, CutOverDamage) => new CutOverDamageSkill(),

        (SkillType.EnemyAbsorb, ElementAbsorb) => new ElementAbsorbSkill(),
        (_, ComboAbsorb) => new ComboAbsorbSkill(),
        (_, ComboOverAbsorb) => new ComboOverAbsorbSkill(),

        (_, ChangeEnemyElement) => new ChangeEnemyElementSkill(),
        (_, RandomChangeEnemyElement) => new RandomChangeEnemyElementSkill(),
        (_, ElementDamageReverse) => new ElementReverseSkill(),
        (_, ElementDamageRateIgnore) => new ElementRateIgnoreSkill(),

        (_, Bind) => new BindHorsesSkill(),
        (_, ChangePlayerHorsePosition) => new ChangeHorsePositionSkill(),
        (_, LeaderSkillInvalidate) => new LeaderSkillInvalidateSkill(),
        (_, PlayerSpeedDown) => new WeakenSkill(),
        (_, AddTurn) => new DelaySkillsSkill(),
        (_, SkillExtendIfExistsHorseElementInPlayer) => new DelaySkillsOfElementSkill(),

        (_, Darkness) => new DarknessSkill(),
        (_, BlockInterference) => new BlockInterferenceSkill(),
        (_, BlockLock) => new BlockLockSkill(),

        (_, BuffInvalidate) => new EndPlayerBuffsSkill(),
        (_, DebuffInvalidate) => new EndDebuffsSkill(),
        (_, SkillDebuffInvalidate) => new DebuffShieldSkill(),
        (_, SkillInvalidateByCount) => new SwallowSkillsSkill(),
        (_, SkillResetAll) => new EndAllSkillsSkill(),

        (_, ShowMessage) => new ShowMessageSkill(),
        (_, ForcedUseSkill) => new EnemyForcedSkill(),
        (_, UseRandomSkill) => new EnemyRandomSkill(),
        _ => SharedSkills.Create(pattern),
    };
}
