namespace Rosette.Rules;

/// <summary>Of each category only one skill runs at a time, for both sides together.</summary>
public enum SkillCategory
{
    ShieldBreake, ShieldUp, Recovery, AllRange, Damage, EnemyShieldUp, SpeedDown, Enhance, AttackInvalidate, Absorb,
    EnemyEnhance, DropBlockRate, SkillInvokeInvalidate, SkillInvalidate, DamageToPlayer, LeaderSkillInvalidate, DragInterval,
    ChangeHorsePosition, BlockRouteNavi, BlockInterference, BlockLock, MultiAttack, RebirthPlayer, BindInvalidate, ChangeElement,
    ConfuseEnemy, BindEnemy, ChangeType, AvoidAttack, Invincible, Zombie, ChangeMaxStamina, EnemyRecovery, ElementDamageReverse,
    ElementDamageRateIgnore, Counter, Barrier, ExchangeParameter, ForcedDeath, ForcedUseSkill, CutOverDamage, StaminaMaxUp,
    ReduceDamageNextTurn1, ReduceDamageNextTurn2, ChangeBlockEffectOnly, Weaken, AllClearEnhance,
}

/// <summary>When in a turn a running skill counts down.</summary>
public enum SkillMoment
{
    Never,
    AfterDrag,
    AfterPlayer,
    AfterEnemies,
}
