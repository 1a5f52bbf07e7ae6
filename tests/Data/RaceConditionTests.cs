/*
 * Checks which places of a team a race condition lets run, with a mare, a stallion and an empty
 * place as the team. FindRunnable must answer with one flag per place, in the team's order, and
 * the empty place is expected to pass in each row.
 */
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Tests;

public sealed class RaceConditionTests
{
    private static readonly NwDataUserHorse Mare = new()
    {
        Master = new()
        {
            HorseCardId = 126,
            Sex = HorseSex.Female,
            Element = HorseElement.Fire,
            SubElement = HorseElement.Water,
            Cost = 10,
            Rarity = 3,
            Rank = HorseRank.A,
        },
        HorseCardGroupId = 1,
    };

    private static readonly NwDataUserHorse Stallion = new()
    {
        Master = new() { HorseCardId = 255, Element = HorseElement.Light, Cost = 12, Rarity = 5, Rank = HorseRank.SS },
        HorseCardGroupId = 1,
    };

    /// <summary>
    /// ForTeam judges both horses, while ForLeader judges the one in front, so the stallion passes
    /// the Sex row behind a mare. Cost is a running sum: the mare's 10 fits into 21, but the
    /// stallion's 12 brings it to 22. Category.Same refuses the stallion, who shares
    /// HorseCardGroupId 1 with the mare before him.
    /// </summary>
    [Theory]
    [InlineData(Category.None, RaceCondition.ForTeam, new int[0], true, true)]
    [InlineData(Category.Sex, RaceCondition.ForTeam, new int[0], true, false)]
    [InlineData(Category.Sex, RaceCondition.ForLeader, new int[0], true, true)]
    [InlineData(Category.Cost, RaceCondition.ForTeam, new[] { 22 }, true, true)]
    [InlineData(Category.Cost, RaceCondition.ForTeam, new[] { 21 }, true, false)]
    [InlineData(Category.Element, RaceCondition.ForTeam, new[] { 2, 5 }, true, false)]
    [InlineData(Category.Type, RaceCondition.ForTeam, new[] { -1 }, false, false)]
    [InlineData(Category.Rare, RaceCondition.ForTeam, new[] { 3 }, true, false)]
    [InlineData(Category.Same, RaceCondition.ForTeam, new int[0], true, false)]
    [InlineData(Category.Card, RaceCondition.ForLeader, new[] { 255 }, false, true)]
    [InlineData(Category.HorseRankMoreEquals, RaceCondition.ForTeam, new[] { 4 }, false, true)]
    [InlineData(Category.HorseRankEquals, RaceCondition.ForTeam, new[] { 3 }, true, false)]
    public void A_stage_says_who_may_run(Category category, int type, int[] values, bool mare, bool stallion) =>
        Assert.Equal([mare, stallion, true], new RaceCondition(category, type, values).FindRunnable([Mare, Stallion, null]));
}
