namespace Rosette.Shared;

/// <summary>What kind of help or harm a skill is.</summary>
public enum SkillType
{
    Attack,
    Recovery,
    Defense,
    Other,
    NoElementAttack,
    EnemyAttack,
    EnemyRecovery,
    EnemyDefense,
    Enhance,
    EnemyAbsorb,
    EnemyEnhance,
    DropBlockRate,
    Absorb,
    Weaken,
}
