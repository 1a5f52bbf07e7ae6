/*
 * Tests the arithmetic of NwDataUserHorse: experience and levels, values along a card's curve,
 * prices, and the speed and stamina that a race makes of them. Nearly all tests start from one
 * shared Card and vary it with copies, so a change to its numbers moves many expected values. The
 * last test reads a horse from JSON and writes it back.
 */
namespace Rosette.Tests;

public sealed class UserHorseTests
{
    /// <summary>
    /// The speed runs from 100 at level 1 to 200 at level 30. The distances and the ground matter
    /// only to the tests that use a GroundParameterAdjustment or a breakthrough.
    /// </summary>
    private static readonly MasterHorseData Card = new()
    {
        HorseCardId = 126,
        Element = HorseElement.Fire,
        Rarity = 3,
        Rank = HorseRank.A,
        Cost = 10,
        MainType = HorseType.Balance,
        MaxLevel = 30,
        ExpRate = 10,
        Speed = new(100, 200, 1.5f),
        MinDistance = 1600,
        MaxDistance = 2400,
        BestDistance = 2000,
        HeavyGroundAptitude = GroundConditionAptitude.Good,
    };

    /// <summary>
    /// Even a rate of 0 costs 1 point, so no level comes for free.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 10)]
    [InlineData(10, 2, 48)]
    [InlineData(10, 3, 105)]
    [InlineData(100, 1, 104)]
    [InlineData(100, 2, 490)]
    [InlineData(100, 3, 1045)]
    [InlineData(0, 7, 1)]
    public void Each_level_takes_more_experience(int rate, int level, int needed) =>
        Assert.Equal(needed, new NwDataUserHorse(Card with { ExpRate = rate }, level).GetNeedExp());

    /// <summary>
    /// The first two levels take 10 and 48, so 58 reaches level 3 and 57 falls one short. With one
    /// exceed the end lies at 34 instead of the card's 30, and no amount of experience goes beyond
    /// it.
    /// </summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(10, 2)]
    [InlineData(57, 2)]
    [InlineData(58, 3)]
    [InlineData(int.MaxValue, 34)]
    public void A_preview_shows_each_level_that_the_experience_pays_for(int exp, int level) =>
        Assert.Equal(level, new NwDataUserHorse(Card, 1).GetLevelAddedExp(exp, exceeds: 1));

    [Fact]
    public void Preview_and_result_of_a_feeding_agree_at_every_level()
    {
        for (int level = 1; level <= Card.MaxLevel; level++)
        {
            int needed = new NwDataUserHorse(Card, level).NextExp;
            // One point too few, exactly enough, and far more than all levels can take: the places
            // where preview and result could drift apart.
            foreach (int offered in new[] { needed - 1, needed, 10_000_000 })
            {
                // Learn changes the horse, so each amount needs a new one, and the preview must be
                // taken before it.
                var horse = new NwDataUserHorse(Card, level);
                int preview = horse.GetLevelAddedExp(horse.Exp + horse.GetLimitSettingExp(offered));
                horse.Learn(offered);
                Assert.Equal(horse.Level, preview);
            }
        }
    }

    [Fact]
    public void Feeding_is_limited_by_the_levels_that_are_left()
    {
        var last = new NwDataUserHorse(Card, 29);
        var lastButOne = new NwDataUserHorse(Card, 28);

        // An offer of int.MaxValue is above any limit, so the answer is the limit itself.
        Assert.Equal(last.NextExp, last.GetLimitSettingExp(int.MaxValue));
        Assert.Equal(
            lastButOne.NextExp + last.GetNeedExpAnyLevel(29) + last.GetNeedExpAnyLevel(30), lastButOne.GetLimitSettingExp(int.MaxValue));
    }

    [Fact]
    public void A_horse_learns_up_to_its_last_level_and_keeps_a_full_bar()
    {
        var horse = new NwDataUserHorse(Card, 1);

        horse.Learn(10 + 48 + 5);
        // 10 and 48 pay for two levels and 5 are left. NextExp is what is still missing, not the
        // whole price: 105 - 5 = 100.
        Assert.Equal((3, 5, 100), (horse.Level, horse.Exp, horse.NextExp));

        horse.Learn(1_000_000);
        // The surplus is dropped at the last level: nothing is missing any more, and the speed is
        // the card's final 200.
        Assert.Equal((30, 0, 200), (horse.Level, horse.NextExp, horse.Speed));
    }

    [Fact]
    public void Values_grow_along_the_curve_and_past_it()
    {
        Assert.Equal(100, new NwDataUserHorse(Card, 1).Speed);
        Assert.Equal(200, new NwDataUserHorse(Card, 30).Speed);
        // Beyond the card's last level the curve goes on rising and isn't cut off at 200.
        Assert.True(new NwDataUserHorse(Card, 50).Speed > 300);
        // A card with a single level has no span between start and end to divide by, and must give
        // its starting value.
        Assert.Equal(100, new NwDataUserHorse(Card with { MaxLevel = 1 }, 1).Speed);
    }

    [Fact]
    public void A_horse_teaches_its_own_element_half_as_much_again()
    {
        var horse = new NwDataUserHorse(Card, 10);

        Assert.Equal(2500 + 175 * 9, horse.GetEnhanceExp(HorseElement.Water));
        // Whole-number division drops the half: 2500 + 1575 = 4075, and 4075 * 3 / 2 = 6112.
        Assert.Equal((2500 + 175 * 9) * 3 / 2, horse.GetEnhanceExp(HorseElement.Fire));
        Assert.Equal(750, new NwDataUserHorse(Card with { MainType = HorseType.Plus }, 10).GetEnhanceExp(HorseElement.Fire));
    }

    [Fact]
    public void A_trained_skill_raises_the_price()
    {
        var horse = new NwDataUserHorse(Card, 20) { SkillLevelList = [1, -1] };
        // At level 20 with an untrained skill. One more skill level adds 2000 below.
        Assert.Equal(4500, horse.GetSellCoin());

        horse.SkillLevelList = [2, -1];
        Assert.Equal(6500, horse.GetSellCoin());
    }

    [Fact]
    public void The_highest_ranks_take_any_of_their_family_as_a_copy()
    {
        MasterHorseData legend = Card with { Rank = HorseRank.SL };
        var horse = new NwDataUserHorse(legend, 1) { HorseCardGroupId = 1 };

        // For a horse of rank SL the card group decides: the other passes although its
        // HorseRarityGroupId is 9. The rank A horse below is refused in spite of the same card
        // group.
        Assert.True(
            horse.IsExceedMaterialHorse(new(legend with { Rank = HorseRank.UL }, 1) { HorseCardGroupId = 1, HorseRarityGroupId = 9 }));
        Assert.False(horse.IsExceedMaterialHorse(new(Card, 1) { HorseCardGroupId = 1 }));
        // Seen from a horse of rank A, a different HorseCardGroupId is no obstacle.
        Assert.True(new NwDataUserHorse(Card, 1).IsExceedMaterialHorse(new(legend, 1) { HorseCardGroupId = 5 }));
    }

    /// <summary>
    /// The campaign covers race 7 with a factor of 1.5, and SpeedPlus 10 is added without it.
    /// Halves go to the even number: 101 gives 151.5, so 152 + 10 = 162, but 99 gives 148.5, so 148
    /// + 10 = 158. Race 8 and EveryRace get no bonus: 99 + 10 = 109.
    /// </summary>
    [Theory]
    [InlineData(101, HorsePower.AnyRace, 162)]
    [InlineData(99, 7, 158)]
    [InlineData(99, 8, 109)]
    [InlineData(99, HorsePower.EveryRace, 109)]
    public void A_campaign_multiplies_only_the_horses_own_speed(int speed, int race, int revised)
    {
        MasterHorseData card = Card with { Campaign = new(Card.HorseCardId, 1.5f, [7]) };

        Assert.Equal(revised, new NwDataUserHorse { Master = card, Speed = speed, SpeedPlus = 10 }.GetRevisionSpeed(race));
    }

    /// <summary>
    /// The best distance gives a tenth more. Outside the range of 1600 to 2400 the numbers fit a
    /// tenth less for each full hundred: 99 too far costs nothing, 250 too far costs 200. However
    /// far it is, the speed stays at least 1.
    /// </summary>
    [Theory]
    [InlineData(2000, 1100)]
    [InlineData(1600, 1000)]
    [InlineData(2499, 1000)]
    [InlineData(2650, 800)]
    [InlineData(9000, 1)]
    public void The_distance_changes_the_speed(int distance, int speed)
    {
        var ground = new GroundParameterAdjustment(true, distance, RaceGroundConditionID.Soft);
        var horse = new NwDataUserHorse { Master = Card, Speed = 1000, Stamina = 2000 };

        Assert.Equal(speed, horse.GetRevisionSpeed(ground: ground));
        Assert.Equal(1000, horse.GetRevisionSpeed(ground: ground with { IsEnabled = false }));
        // Soft ground gives this horse three tenths more stamina, 2000 to 2600, at each of the
        // distances.
        Assert.Equal(2600, horse.GetRevisionStamina(ground: ground));
        Assert.Equal(4000, ground.AdjustDamage(1000, unsuitedHorses: 6));
    }

    [Fact]
    public void A_breakthrough_widens_the_range()
    {
        var horse = new NwDataUserHorse { Master = Card, ExceedCount = 5 };
        // Five exceeds open the breakthrough, and only while none has been chosen.
        Assert.True(horse.IsEnableBreakthrough());

        horse.Breakthrough = new() { Id = 1, BonusType = BreakthroughBonusParamType.MaxDistance, BonusValue = 200 };

        Assert.False(horse.IsEnableBreakthrough());
        // The card's 2400, the bonus of 200 and the offset of 100 add up to 2700, which still
        // belongs to the range.
        Assert.True(horse.ContainsDistance(2700, offsetMax: 100));
        Assert.False(horse.ContainsDistance(2701, offsetMax: 100));
    }

    /// <summary>
    /// The places follow the elements, with Fire first and Water second. A third of 100 is cut to
    /// 33; if both elements are Fire, it is added in the same place, giving 133.
    /// </summary>
    [Theory]
    [InlineData(HorseElement.Water, 100, new[] { 100, 33, 0, 0, 0 })]
    [InlineData(HorseElement.Fire, 100, new[] { 133, 0, 0, 0, 0 })]
    [InlineData(HorseElement.None, 99, new[] { 99, 0, 0, 0, 0 })]
    public void A_second_element_runs_at_a_third_of_the_speed(HorseElement second, int speed, int[] speeds) =>
        Assert.Equal(speeds, new NwDataUserHorse { Master = Card with { SubElement = second }, Speed = speed }.GetSpeedParams());

    [Fact]
    public void A_horse_travels_with_the_ids_of_its_rows()
    {
        var tables = new MasterTables();
        tables.Load(AssetMasterType.Harness, "id\n5,Noseband,Fits.,1,1,0,0,0,0,0,0,0,0,1\n7,Earmuffs,Warm.,2,1,0,0,0,0,0,0,0,0,1");
        string json = """
            {"horse_id":2000000001,"horse_card_id":126,"harness_1":0,"harness_2":5,"harness_3":0,"harness_4":7,"breakthrough_bonus_id":0}
            """;

        var horse = Wire.Read<NwDataUserHorse>(json, tables);
        horse.Master = horse.Master with { Rarity = 4 };

        // The id 0 marks an empty place, so the list holds two pieces out of four places.
        Assert.Equal(["Noseband", "Earmuffs"], horse.Harness.Select(harness => harness.Name));
        Assert.Contains("\"horse_card_id\":126,", Wire.Write(horse));
        // Noseband and Earmuffs are neighbours in the list, yet each must be written back to the
        // place it came from, here the fourth.
        Assert.Contains("\"harness_4\":7", Wire.Write(horse));
        // A key that the horse doesn't know is refused instead of being skipped.
        Assert.ThrowsAny<Exception>(() => Wire.Read<NwDataUserHorse>("""{"colour":1}""", tables));
    }
}
