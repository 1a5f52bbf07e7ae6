namespace Rosette.Rules;

/// <summary>What the harness of a team does, on a given ground. It needs no race, so the menus use it too.</summary>
/// <param name="wearers">The horses whose harness works.</param>
public sealed class AbilityManager(IEnumerable<NwDataUserHorse> wearers, RaceGroundID ground, int distance)
{
    public static readonly AbilityManager None = new([], default, 0);

    public IReadOnlyList<NwDataUserHorse> Wearers { get; } = [.. wearers];
    public RaceGroundID Ground => ground;
    public int Distance => distance;

    /// <summary>What the harness adds to one horse's values.</summary>
    public AccumulatedAdditionalParameters GetAdditionalParameters(HorseTraitsInRace horse) => new();

    public float GetDragIntervalSeconds() => 0;
    public int GetDecreaseSkillTurnOnStart() => 0;
    public int ReduceElementDamage(int damage, HorseElement element) => damage;
    public float GetEnemyDefenceReduceRate() => 1;
    public int GetEnemyDefenceReduceFixed() => 0;
    public int GetPreventableCountForAddTurn() => 0;
    public float GetAvoidAddTurnPercent(NwDataUserHorse horse) => 0;
    public float GetAvoidBindPercent(NwDataUserHorse horse) => 0;
    public float GetShowNavigatePuzzlePercent() => 0;
}

/// <summary>What harness adds to one horse: fixed amounts, then rates, and how much wider its range of distances gets.</summary>
public sealed record AccumulatedAdditionalParameters
{
    public int SpeedFixed { get; init; }
    public int StaminaFixed { get; init; }
    public int RecoveryFixed { get; init; }
    public float SpeedRate { get; init; } = 1;
    public float StaminaRate { get; init; } = 1;
    public float RecoveryRate { get; init; } = 1;
    public int OffsetMinDistance { get; init; }
    public int OffsetMaxDistance { get; init; }
}
