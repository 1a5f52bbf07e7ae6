/*
 * Sorts skill patterns by their type and effect, without looking at a race. ConvertToSkillCategory
 * asks OfBothSides first, then OfEnemy or OfPlayer, depending on who uses the pattern. GetSide
 * uses HelpsEnemies for a rival and HindersEnemies for the player to tell where the effect works.
 * Works asks the factory of the user's side whether it has a skill for the pattern. Since one
 * skill runs per category, moving an effect to another category changes which skills exclude each
 * other.
 */
using static Rosette.Shared.SkillEffectType;

namespace Rosette.Rules;

/// <summary>How patterns are sorted: which share a category, on which side they work, and which of them rivals can end.</summary>
public static class SkillPatterns
{
    /// <summary>
    /// The user's side is passed in because the pattern alone doesn't settle it: the same pattern
    /// may get another category or side when a rival uses it. ConvertToSkillCategory gives no null;
    /// a pattern that no table knows ends as ShieldBreake.
    /// </summary>
    extension(MasterSkillParamData pattern)
    {
        /// <summary>It helps the team in a way that a rival's skill can end.</summary>
        public bool IsBuff => pattern
            is { EffectType: ActionRecovery or EnemyAttackInvalid or ConvertAll or ReduceDamageNextTurn }
            or { Type: SkillType.Attack, EffectType: UnitAttack or StaminaAttack };

        /// <summary>It hinders the rivals in a way that their skills can end or keep off.</summary>
        public bool IsDebuff => pattern.EffectType is EnemyDefenceDown or EnemySpeedDown or AddTurn;

        /// <summary>Whether it does anything when this side uses it.</summary>
        /// <param name="onEnemy">A rival uses it.</param>
        public bool Works(bool onEnemy) => (onEnemy ? EnemySkills.Create(pattern) : PlayerSkills.Create(pattern)) != null;

        /// <param name="onEnemy">A rival uses it.</param>
        public SkillCategory ConvertToSkillCategory(bool onEnemy) =>
            OfBothSides(pattern) ?? (onEnemy ? OfEnemy(pattern) : OfPlayer(pattern)) ?? SkillCategory.ShieldBreake;

        /// <param name="onEnemy">A rival uses it.</param>
        public SkillTargetType GetSide(bool onEnemy) =>
            (onEnemy ? HelpsEnemies(pattern) : HindersEnemies(pattern)) ? SkillTargetType.Enemy : SkillTargetType.Player;
    }

    /// <summary>
    /// Asked when the player uses the pattern. Attacks work on the rivals, except MultiAttack,
    /// which stays with the team. The three effects in the second line count whatever their type,
    /// while EnemyDefenceDown gets here by being of type Attack.
    /// </summary>
    private static bool HindersEnemies(MasterSkillParamData pattern) => pattern
        is { Type: SkillType.Attack, EffectType: not MultiAttack }
        or { EffectType: EnemySpeedDown or SkillInvokeInvalidate or ConfuseEnemy };

    /// <summary>
    /// Asked when a rival uses the pattern; it isn't the opposite of HindersEnemies. ConfuseEnemy
    /// is in both, so it works on the rivals' side whoever uses it. What matches neither the types
    /// nor the effects, such as a LeaderSkillInvalidate of type Weaken, falls on the player's side.
    /// </summary>
    private static bool HelpsEnemies(MasterSkillParamData pattern) =>
        pattern.Type is SkillType.EnemyAttack or SkillType.EnemyRecovery or SkillType.EnemyDefense or SkillType.EnemyAbsorb
            or SkillType.EnemyEnhance or SkillType.DropBlockRate
        || pattern.EffectType is ComboAttackInvalidate or SkillDebuffInvalidate or ConfuseEnemy or AvoidAttack or Invincible or Zombie
            or ElementDamageReverse or ElementDamageRateIgnore or EnemyCounterByAttack or EnemyCounterBySkill or CutOverDamage;

    /// <summary>
    /// Looks at the effect alone and comes before the tables of the sides, so a match here
    /// overrides their rules for types: a BindEnemy of type Attack becomes BindEnemy, not Damage.
    /// Effects joined by "or" share a category and so compete, as AddRate and SetOnOff do. Null
    /// passes the pattern on.
    /// </summary>
    private static SkillCategory? OfBothSides(MasterSkillParamData pattern) => pattern.EffectType switch
    {
        AddRate or SetOnOff => SkillCategory.DropBlockRate,
        SkillInvokeInvalidate => SkillCategory.SkillInvokeInvalidate,
        SkillDebuffInvalidate or SkillInvalidateByCount => SkillCategory.SkillInvalidate,
        SetBlockDraggableSeconds => SkillCategory.DragInterval,
        BlockRouteNavi => SkillCategory.BlockRouteNavi,
        ChangeElement or ChangePlayerNormalAttackElementToNone => SkillCategory.ChangeElement,
        ChangeType => SkillCategory.ChangeType,
        ConfuseEnemy => SkillCategory.ConfuseEnemy,
        BindEnemy => SkillCategory.BindEnemy,
        AvoidAttack => SkillCategory.AvoidAttack,
        Invincible => SkillCategory.Invincible,
        Zombie => SkillCategory.Zombie,
        ChangeMaxStamina => SkillCategory.ChangeMaxStamina,
        StaminaMaxPercentUp or StaminaMaxUp => SkillCategory.StaminaMaxUp,
        ElementDamageReverse => SkillCategory.ElementDamageReverse,
        ElementDamageRateIgnore => SkillCategory.ElementDamageRateIgnore,
        EnemyCounterByAttack or EnemyCounterBySkill => SkillCategory.Counter,
        BarrierByConstant => SkillCategory.Barrier,
        ExchangeSpeedAndRecovery or ExchangeSpeedAndRecoveryNoLimit => SkillCategory.ExchangeParameter,
        ForcedDeath => SkillCategory.ForcedDeath,
        CutOverDamage => SkillCategory.CutOverDamage,
        ReduceDamageNextTurn => SkillCategory.ReduceDamageNextTurn1,
        PoisonBlockForceRecovery or ChangeBlockEffectOnly => SkillCategory.ChangeBlockEffectOnly,
        _ => null,
    };

    /// <summary>
    /// Rows for single effects must stay above those for whole types. A ComboAttackInvalidate of
    /// type EnemyAbsorb is thus AttackInvalidate, and other effects of that type are Absorb. Null
    /// leads to the caller's fallback.
    /// </summary>
    private static SkillCategory? OfEnemy(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        (_, ComboAttackInvalidate) => SkillCategory.AttackInvalidate,
        (_, LeaderSkillInvalidate) => SkillCategory.LeaderSkillInvalidate,
        (_, ChangePlayerHorsePosition) => SkillCategory.ChangeHorsePosition,
        (_, BlockInterference) => SkillCategory.BlockInterference,
        (_, BlockLock) => SkillCategory.BlockLock,
        (SkillType.EnemyAttack, _) => SkillCategory.DamageToPlayer,
        (SkillType.EnemyRecovery, _) => SkillCategory.EnemyRecovery,
        (SkillType.EnemyDefense, _) => SkillCategory.EnemyShieldUp,
        (SkillType.EnemyAbsorb, _) => SkillCategory.Absorb,
        (SkillType.EnemyEnhance, _) => SkillCategory.EnemyEnhance,
        (SkillType.Weaken, _) => SkillCategory.Weaken,
        _ => null,
    };

    /// <summary>
    /// Here too effects go before types: of the patterns of type Attack, EnemyDefenceDown becomes
    /// ShieldBreake, MultiAttack keeps its own category, and a plain UnitAttack becomes Damage. A
    /// new effect that should run beside others of its type needs a row above the type rows.
    /// </summary>
    private static SkillCategory? OfPlayer(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        (_, EnemyDefenceDown) => SkillCategory.ShieldBreake,
        (_, MultiAttack) => SkillCategory.MultiAttack,
        (_, EnemySpeedDown) => SkillCategory.SpeedDown,
        (_, RebirthPlayer) => SkillCategory.RebirthPlayer,
        (_, BindInvalidate) => SkillCategory.BindInvalidate,
        (_, PlayerSpeedUpForAllClearEnhance) => SkillCategory.AllClearEnhance,
        (SkillType.Attack, _) => SkillCategory.Damage,
        (SkillType.Recovery, _) => SkillCategory.Recovery,
        (SkillType.Defense, _) => SkillCategory.ShieldUp,
        (SkillType.Other, _) => SkillCategory.AllRange,
        (SkillType.Enhance, _) => SkillCategory.Enhance,
        (SkillType.Absorb, _) => SkillCategory.Absorb,
        _ => null,
    };
}
