using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class EnhancementTests
{
    private static readonly int[] PercentByStars = [5, 8, 12, 20, 30, 40, 60, 100];

    private readonly SelectedMaterialItems slots = new();
    private long lastId;

    [Fact]
    public void Each_horse_of_a_stack_costs_and_teaches_and_an_event_is_rounded_up()
    {
        NwDataUserHorse horse = Horse("Blazonmane", level: 10);
        slots.Set(Horse("Ember Yearling"), 3);
        slots.Set(Horse("Puddle"), 1);
        slots.Set(Samples.Season.Tables.Harnesses.First(), 1);

        var usual = new Enhancement(horse, slots, []);
        var busy = new Enhancement(horse, slots, [Event(LimitedEventType.EnhanceExpBonus, 1.5f)]);

        Assert.Equal(10 * 4 * 100 + 100_000, usual.Cost);
        Assert.Equal(3 * 7500 + 150, usual.Exp);
        Assert.Equal(2 * usual.Exp, busy.Exp);
    }

    [Fact]
    public void Exceeds_experience_and_plus_values_stop_at_their_limits()
    {
        NwDataUserHorse horse = Horse("Kindle");
        horse.ExceedCount = 4;
        slots.Set(Horse("Kindle"), 1);
        slots.Set(Horse("Kindle"), 1);
        slots.Set(Horse("Ember Sage"), 99);
        slots.Set(Horse("Quick Pony"), 3);

        var enhancement = new Enhancement(horse, slots, []);
        NwDataUserHorse grown = enhancement.Result(EnhanceGrade.UltraSuccess);

        Assert.True(enhancement.IsMoreThanEnough);
        Assert.Equal((1, (15, 0, 0)), (enhancement.Exceeds, enhancement.Plus));
        Assert.Equal((5, 15 + 20, 10), (grown.ExceedCount, grown.Level, grown.SpeedPlus));
        Assert.InRange(enhancement.Exp, horse.GetLevelExp(35) - 1, horse.GetLevelExp(36));
    }

    [Fact]
    public void A_slot_adds_to_the_chance_for_a_skill_once()
    {
        NwDataUserHorse horse = Horse("Kindle");
        slots.Set(Horse("Kindlewick"), 1);
        slots.Set(Horse("Clever Cob"), 9);
        var boosted = new Enhancement(horse, slots, [Event(LimitedEventType.EnhanceSkillBonus, 3)]);

        Assert.Equal(8 + 30, new Enhancement(horse, slots, []).SkillUpPercent(0, PercentByStars));
        Assert.Equal((100, 0), (boosted.SkillUpPercent(0, PercentByStars), boosted.SkillUpPercent(1, PercentByStars)));
    }

    private static NwDataLimitedEvent Event(LimitedEventType type, float factor) =>
        new() { EventType = type, CalcType = NwDataLimitedEvent.ValueCalcType.Multiple, Value = factor };

    private NwDataUserHorse Horse(string name, int level = 1) =>
        new(Samples.Season.Tables.Horses.First(card => card.Name == name), level) { HorseId = ++lastId };
}
