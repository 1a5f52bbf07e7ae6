namespace Rosette.Rules;

/// <summary>How many times the usual prizes a race gives: some leader skills and events raise them.</summary>
public readonly record struct PrizeRates(float Money, float Exp, float Drops)
{
    public static readonly PrizeRates Usual = new(1, 1, 1);

    /// <param name="leaderSkills">Those of the player's leader and of the helper.</param>
    /// <param name="events">Those that run now and count for the race.</param>
    public static PrizeRates Of(IReadOnlyCollection<MasterLSkillData> leaderSkills, IReadOnlyCollection<NwDataLimitedEvent> events)
    {
        return new(
            Skills(LSkillEffectType.MoneyUp) * Events(LimitedEventType.PrizeMoneyBonus),
            Skills(LSkillEffectType.ExpUp) * Events(LimitedEventType.PrizeExpBonus),
            Skills(LSkillEffectType.DropUp) * Events(LimitedEventType.DropBonus));

        float Skills(LSkillEffectType effect) => 1 + leaderSkills
            .Where(skill => MasterSkillParamManager.GetLParamData(skill.SkillPatternId)?.EffectType == effect)
            .Sum(skill => skill.GetValue(1)) / 100f;

        float Events(LimitedEventType type) => events
            .Where(running => running.EventType == type)
            .Aggregate(1f, (rate, running) => rate * running.GetCalcValue(100) / 100);
    }

    public static bool AreRaisedBy(NwDataLimitedEvent limited) =>
        limited.EventType is LimitedEventType.PrizeMoneyBonus or LimitedEventType.PrizeExpBonus or LimitedEventType.DropBonus;
}
