namespace Rosette.Rules;

/// <summary>What the harness of a team does, on a given ground. It needs no race, so the menus use it too.</summary>
/// <param name="wearers">The horses whose harness works, such as a <see cref="Deck"/>. Empty slots are passed over.</param>
public sealed class AbilityManager(IEnumerable<NwDataUserHorse?> wearers, RaceGroundID ground, int distance)
{
    public static readonly AbilityManager None = new([], default, 0);

    private readonly AbilityBehavior[] abilities =
    [
        .. from horse in wearers.OfType<NwDataUserHorse>()
           from harness in horse.Harness
           let ability = MasterAbilityBehaviorManager.CreateAbilityBehavior(harness, horse, ground, distance)
           where ability != null
           select ability,
    ];

    /// <summary>What the whole team's harness adds to one horse's values.</summary>
    public AccumulatedAdditionalParameters GetAdditionalParameters(HorseTraitsInRace horse) =>
        Reaching(horse)
            .Select(ability => ability.Parameters)
            .OfType<AccumulatedAdditionalParameters>()
            .Aggregate(AccumulatedAdditionalParameters.None, (sum, more) => sum.Accumulate(more));

    public float GetDragIntervalSeconds() => Sum(ability => ability.DragIntervalSeconds);

    public float GetPercentForShowNavigatePuzzle() => Math.Min(100, Sum(ability => ability.NavigatePuzzlePercent));

    public int GetDecreaseSkillTurnOnStart() => abilities.Sum(ability => ability.DecreaseSkillTurnOnStart);

    public int GetPreventableCountForAddTurn() => abilities.Sum(ability => ability.PreventableCount);

    /// <summary>The reductions add up. Beyond the whole hit they turn it into a heal.</summary>
    public int ReduceElementDamage(int damage, HorseElement element) =>
        (int)(damage * (1 - Sum(ability => ability.ReducedElements.Contains(element) ? ability.DamageReduceRate : 0)));

    /// <summary>The share of a rival's defence that is left.</summary>
    public float GetDefenseReduceRate() => abilities.Aggregate(1f, (left, ability) => left * (1 - ability.EnemyDefenceReduceRate));

    public int GetDefenseReduceFixed() => abilities.Sum(ability => ability.EnemyDefenceReduceFixed);

    public float GetPercentForAvoidingAddTurn(NwDataUserHorse horse) => FirstChance(horse, ability => ability.AvoidAddTurnPercent);

    public float GetPercentForAvoidingBind(NwDataUserHorse horse) => FirstChance(horse, ability => ability.AvoidBindPercent);

    private IEnumerable<AbilityBehavior> Reaching(HorseTraitsInRace horse) => abilities.Where(ability => ability.Reaches(horse));

    /// <summary>Chances to avoid something don't add up: the horse's oldest piece counts.</summary>
    private float FirstChance(NwDataUserHorse horse, Func<AbilityBehavior, float?> chance) =>
        Reaching(new(horse)).Select(chance).FirstOrDefault(percent => percent != null) ?? 0;

    // Enumerable.Sum would add in double precision.
    private float Sum(Func<AbilityBehavior, float> share) => abilities.Aggregate(0f, (sum, ability) => sum + share(ability));
}
