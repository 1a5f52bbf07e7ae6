namespace Rosette.Rules;

/// <summary>One hit of the team, before the rival's element, defence and skills have changed it.</summary>
/// <param name="HorseIndex">The slot of the horse that deals it.</param>
/// <param name="Damage">Points, or percent where the calculator says so.</param>
public sealed record DamageData(int HorseIndex, HorseElement Element, int Damage)
{
    public AttackTargetType TargetType { get; init; }
    public AttackType AttackType { get; init; }
    public DamageCalculator Calculator { get; init; }
    public bool IsIgnoreDefense { get; init; }
    public bool IsIgnoreElement { get; init; }

    /// <summary>Which pass of a repeated attack it belongs to.</summary>
    public int AttackIndex { get; init; }

    /// <summary>The combos of the turn; 0 for a skill or a leader's extra attack.</summary>
    public int Combos { get; init; }

    public bool IsPercent => Calculator != DamageCalculator.Plain;

    /// <summary>The points that it means for this rival.</summary>
    public int GetDamage(RaceHorseParam enemy) => Calculator switch
    {
        DamageCalculator.MaxHpRate => (int)(enemy.MaxStamina * (Damage / 100f)),
        DamageCalculator.RestHpRate => (int)(enemy.GetCurStamina() * (Damage / 100f)),
        _ => Damage,
    };
}

public enum AttackTargetType
{
    Single,
    All,

    /// <summary>All rivals whose element the hit's element beats.</summary>
    WeakElement,
}

public enum AttackType
{
    Normal,
    Skill,
}

/// <summary>How a hit's damage is meant: as points, or as percent of the rival's maximum or remaining stamina.</summary>
public enum DamageCalculator
{
    Plain,
    MaxHpRate,
    RestHpRate,
}
