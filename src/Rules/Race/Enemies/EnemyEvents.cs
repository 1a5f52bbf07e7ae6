namespace Rosette.Rules;

/// <summary>A rival's gauge takes its pending damage.</summary>
/// <param name="Numbers">The damage of each pass of the attack; below 0 it heals.</param>
/// <param name="Absorbed">What it heals afterwards from hits that it has absorbed.</param>
public sealed record DamageCommitted(int Enemy, IReadOnlyList<int> Numbers, int Absorbed, bool IsDown) : RaceEvent;

/// <summary>The rivals' countdowns have ticked.</summary>
public sealed record EnemiesCounted : RaceEvent;

/// <summary>A rival is about to strike before the player's first turn.</summary>
public sealed record FirstStrike(int Enemy) : RaceEvent;

/// <summary>A rival charges; the hits on the team follow.</summary>
public sealed record EnemyAttacked(int Enemy) : RaceEvent;
