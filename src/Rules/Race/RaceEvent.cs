namespace Rosette.Rules;

/// <summary>Something that happened, and how the race looked right after it.</summary>
public sealed record Beat(RaceEvent Event, RaceSnapshot After);

/// <summary>
/// Something in a race that takes time or makes a sound. Those of the turn stand here in their usual order; skills and
/// rivals have theirs in their folders. Horses and rivals are named by their slots, combos are counted from 0.
/// </summary>
public abstract record RaceEvent;

/// <summary>The rivals of the step have come alongside.</summary>
public sealed record EnemiesEntered : RaceEvent;

/// <summary>The player may drag again, once the rest of the beats has played.</summary>
public sealed record TurnStarted : RaceEvent;

public sealed record TargetChanged(int Enemy) : RaceEvent;

/// <param name="LastIndex">The last combo that has been found so far.</param>
/// <param name="Effect">The colour that it counts as: hearts and poison go to the gauge, the others to horses.</param>
/// <param name="Horses">Who gets points from it. A horse is named twice when both its elements do.</param>
public sealed record ComboCleared(ComboData Combo, int Index, int LastIndex, PieceColor Effect, IReadOnlyList<RaceTeamData> Horses)
    : RaceEvent;

/// <summary>A horse's main or sub element, as a receiver of points.</summary>
public readonly record struct RaceTeamData(int Index, bool IsSub);

public sealed record SpecialBlockCreated(Cell Cell) : RaceEvent;

/// <summary>One pass has cleared the whole board, or the special block has.</summary>
public sealed record AllCleared : RaceEvent;

/// <summary>The snapshot has the colours. Where a refill must make no combo, blocks that only fell may have new ones too.</summary>
public sealed record BlocksFell(IReadOnlyList<Fall> Falls) : RaceEvent;

/// <summary>A leader skill counts one more combo: the <paramref name="Number"/>th of those it adds, from 1.</summary>
public sealed record ComboAdded(int Index, int Number) : RaceEvent;

public sealed record PointsMultiplied(float Factor, MultiplierCause Cause) : RaceEvent;

public enum MultiplierCause
{
    Combos,
    LeaderSkill,
}

/// <summary>The special block takes the whole board with it.</summary>
public sealed record SpecialBlockExploded(Cell Center, int Combos) : RaceEvent;

/// <summary>After the explosion every horse has gained its speed once more, and the gauge the team's recovery.</summary>
public sealed record SpecialAttacked : RaceEvent;

/// <summary>The points are complete, and the gauge takes in what the turn has gathered. Both amounts may be 0.</summary>
public sealed record RecoveryCommitted(int Recovery, int Poison) : RaceEvent;

/// <summary>The team charges on the course; its hits follow.</summary>
/// <param name="Elements">The six elements of the attack's effect.</param>
/// <param name="Combos">0 for a skill or a leader's extra attack.</param>
public sealed record TeamAttacked(IReadOnlyList<HorseElement> Elements, int Combos) : RaceEvent;

/// <summary>A horse hits a rival. The damage stays pending until it is committed.</summary>
/// <param name="Aim">The rival at whom the effect flies: the target, also when all are hit.</param>
/// <param name="Rate">What the element is worth against this rival: 2, 1 or 0.5.</param>
/// <param name="WillDie">The rival has taken enough to fall.</param>
/// <param name="IsLast">No further rival is hit by the same stroke.</param>
public sealed record EnemyHit(int Horse, HorseElement Element, int Enemy, int Aim, int Amount, float Rate, bool WillDie, bool IsLast)
    : RaceEvent;

/// <summary>A rival falls behind and drops its capsules, named by their kinds.</summary>
public sealed record EnemyFell(int Enemy, IReadOnlyList<int> Capsules) : RaceEvent;

/// <summary>All hits of an attack have been dealt, or there were none.</summary>
public sealed record AttackEnded : RaceEvent;

/// <summary>The turn's combos get their praise.</summary>
public sealed record CombosRanked(int Combos, bool HadSpecialBlock) : RaceEvent;

public sealed record TeamHealed(int Amount, HealCause Cause) : RaceEvent;

public enum HealCause
{
    Skill,
    LeaderSkill,
}

/// <summary>The team loses stamina; a negative damage was absorbed and heals.</summary>
public sealed record TeamHit(int Damage) : RaceEvent;

/// <summary>Two horses change places.</summary>
public sealed record HorsesExchanged(int First, int Second, float Seconds) : RaceEvent;

/// <summary>Nothing of the turn can be taken back any more: the moment to store it.</summary>
public sealed record TurnEnded : RaceEvent;

/// <summary>The step pays. The snapshot is already on the way to the next step, or at the goal.</summary>
/// <param name="LastEnemy">The rival who fell last.</param>
public sealed record StepWon(int Money, int LastEnemy) : RaceEvent;

public sealed record RaceLost(DefeatCause Cause) : RaceEvent;

public enum DefeatCause
{
    Stamina,
    TurnLimit,
    TimeLimit,
}

/// <summary>A lost race goes on, and the gauge fills up.</summary>
public sealed record Retried : RaceEvent;

/// <summary>The move is over.</summary>
public sealed record Rested : RaceEvent;
