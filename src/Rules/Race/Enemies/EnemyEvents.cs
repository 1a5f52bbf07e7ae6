namespace Rosette.Rules;

/// <summary>A rival's gauge takes its pending damage.</summary>
/// <param name="Numbers">The damage of each pass of the attack; none when it has only absorbed.</param>
/// <param name="Absorbed">What it heals afterwards from hits that it has absorbed.</param>
public sealed record DamageCommitted(int Enemy, IReadOnlyList<int> Numbers, int Absorbed, bool IsDown) : RaceEvent;

/// <summary>The rivals' countdowns have ticked.</summary>
public sealed record EnemiesCounted : RaceEvent;

/// <summary>A rival is about to strike before the player's first turn.</summary>
public sealed record FirstStrike(int Enemy) : RaceEvent;

/// <summary>A rival charges.</summary>
public sealed record EnemyAttacked(int Enemy) : RaceEvent
{
    /// <summary>So many hits follow; none when the attack was softened to nothing.</summary>
    public int Hits { get; init; } = 1;

    /// <summary>The team has a shield up.</summary>
    public bool MeetsShield { get; init; }
}

/// <summary>The rival that has just charged hits itself instead of the team.</summary>
public sealed record EnemyConfused(int Enemy) : RaceEvent;

/// <summary>The attack that has just ended gave back damage that the rival had taken.</summary>
public sealed record EnemyCountered : RaceEvent;

/// <summary>Rivals answer the player's skill; their attacks follow.</summary>
public sealed record SkillCountered : RaceEvent;

/// <summary>A rival starts one effect of its skill. What that does follows, up to <see cref="EnemyEffectEnded"/>.</summary>
/// <param name="Description">The words that announce the skill; null for its second effect.</param>
public sealed record EnemyEffectBegan(int Enemy, MasterSkillParamData Pattern, string? Description) : RaceEvent;

/// <param name="IsLast">The skill has no further effect.</param>
public sealed record EnemyEffectEnded(int Enemy, MasterSkillParamData Pattern, bool IsLast) : RaceEvent;

/// <summary>The effect has begun to run, and its icons appear.</summary>
/// <param name="OnEnemies">They stand with the rivals, not with the team.</param>
/// <param name="HasStartEffect">The category's effect plays, without a sound.</param>
public sealed record EnemySkillStarted(SkillCategory Category, bool OnEnemies, bool HasStartEffect) : RaceEvent;

/// <summary>The effect calls another skill, whose effects follow within it.</summary>
public sealed record EnemySkillCalled : RaceEvent;

/// <summary>A rival's skill, or the effect of it that has begun, comes to nothing.</summary>
public sealed record EnemySkillFailed(string Description, EnemySkillFailure Cause) : RaceEvent;

public enum EnemySkillFailure
{
    /// <summary>A skill of the same kind is running.</summary>
    SameKind,

    /// <summary>Of every skill that it could draw, one of the same kind is running.</summary>
    NoCandidate,

    /// <summary>A skill of the player's protects the team from binds.</summary>
    BindInvalidated,

    /// <summary>A skill of the player's forbids the rivals' skills, so no effect has begun.</summary>
    Banned,
}

public sealed record EnemyHealed(int Enemy, int Amount) : RaceEvent;

/// <summary>A beaten rival runs back into the field.</summary>
public sealed record EnemyRevived(int Enemy) : RaceEvent;

public sealed record EnemyElementChanged : RaceEvent;

/// <summary>A rival throws chains at horses of the team, in this order.</summary>
public sealed record HorsesBound(int Enemy, IReadOnlyList<BindAttempt> Attempts) : RaceEvent;

/// <param name="IsAvoided">The horse's harness has saved it.</param>
public readonly record struct BindAttempt(int Horse, bool IsAvoided);

/// <summary>Every block hides its colour until it is moved.</summary>
public sealed record BlocksDarkened : RaceEvent;
