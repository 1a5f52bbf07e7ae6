namespace Rosette.Shared;

/// <summary>A value summed over a team.</summary>
/// <param name="Plus">The part of it that training and breakthroughs have added.</param>
public readonly record struct TeamTotal(int Value, int Plus = 0);

/// <summary>What the horses of a team add up to.</summary>
/// <param name="Speeds">For each element, fire first.</param>
public sealed record TeamTotals(int Cost, TeamTotal Stamina, TeamTotal Recovery, IReadOnlyList<TeamTotal> Speeds)
{
    private const int Elements = (int)HorseElement.Earth;

    /// <param name="places">Null for an empty one.</param>
    /// <param name="raceId">The race for which the team gets ready.</param>
    public static TeamTotals Of(IEnumerable<NwDataUserHorse?> places, int raceId = HorsePower.EveryRace)
    {
        NwDataUserHorse[] horses = [.. places.OfType<NwDataUserHorse>()];
        return new(
            horses.Sum(horse => horse.Master.Cost),
            Sum(horse => horse.GetRevisionStamina(raceId),
                horse => horse.StaminaPlus + horse.GetBreakthroughBonus(BreakthroughBonusParamType.Stamina)),
            Sum(horse => horse.GetRevisionRecovery(raceId),
                horse => horse.RecoveryPlus + horse.GetBreakthroughBonus(BreakthroughBonusParamType.Recovery)),
            [.. Enumerable.Range(0, Elements).Select(Speed)]);

        TeamTotal Speed(int element) => Sum(horse => horse.GetSpeedParams(raceId)[element], horse => horse.GetSpeedPlusParams()[element]);

        TeamTotal Sum(Func<NwDataUserHorse, int> value, Func<NwDataUserHorse, int> plus) => new(horses.Sum(value), horses.Sum(plus));
    }
}
