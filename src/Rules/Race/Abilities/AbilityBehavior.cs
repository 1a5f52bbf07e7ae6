namespace Rosette.Rules;

/// <summary>What one piece of harness does. Each pattern sets its own few properties; the others stay neutral.</summary>
internal sealed class AbilityBehavior
{
    // For the horses that it reaches.
    public Predicate<HorseTraitsInRace> Reaches { get; init; } = static _ => true;
    public AccumulatedAdditionalParameters? Parameters { get; init; }
    public float? AvoidBindPercent { get; init; }
    public float? AvoidAddTurnPercent { get; init; }

    // For the whole team.
    public float DragIntervalSeconds { get; init; }
    public float NavigatePuzzlePercent { get; init; }
    public int DecreaseSkillTurnOnStart { get; init; }

    /// <summary>So many turns are taken off a rival's delay of the skills.</summary>
    public int PreventableCount { get; init; }

    public float EnemyDefenceReduceRate { get; init; }
    public int EnemyDefenceReduceFixed { get; init; }

    /// <summary>The share that it takes off the hits of <see cref="ReducedElements"/>.</summary>
    public float DamageReduceRate { get; init; }
    public HorseElement[] ReducedElements { get; init; } = [];
}
