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

/// <summary>The two sides of a race.</summary>
public enum SkillTargetType
{
    Player,
    Enemy,
}

/// <summary>Why a horse's skill can't be used now.</summary>
public enum SkillNoUsePattern
{
    /// <summary>Nothing speaks against it.</summary>
    Use = -1,

    /// <summary>No rival is weak to the horse's element.</summary>
    NonTarget,

    /// <summary>A skill of the same kind is running.</summary>
    SameSkill,

    /// <summary>The stamina is full.</summary>
    NotNeed,

    /// <summary>The rivals are still delayed.</summary>
    RemainEffect,

    /// <summary>A rival forbids skills.</summary>
    SkillInvokeInvalidate,

    /// <summary>The race's one revival has been used.</summary>
    AlreadyUsed,
}
