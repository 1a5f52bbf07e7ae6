/*
 * Checks how GetAutoList puts a team together from a leader, a stable and a limit on the cost.
 * Stables are written as short entries, which Horse turns into horses, and teams are compared as
 * indexes into the stable, order included.
 */
using static Rosette.Shared.HorseElement;

namespace Rosette.Tests;

/// <summary>
/// Where the limit is tight, the sum of Stamina decides. In "a full team" horse 1 with the leader
/// makes 6 at a cost of 9, but horses 2, 3 and 4 with the leader make 7 at 8. In "a stronger
/// smaller one" horse 1 brings 10 with the leader against 6 for the two others.
/// </summary>
public sealed class HorseAutoEditTests
{
    // The first horse leads. The expected team is given by the horses' indexes.
    public static TheoryData<string, int, Entry[], int[]> Cases => new()
    {
        { "new elements first", 99, [new(Fire, 1), new(Fire, 5), new(Water, 3), new(Water, 9)], [0, 3, 1, 2] },
        { "one element", 99, [new(Fire, 1), new(Fire, 2), new(Fire, 3), new(Fire, 4), new(Fire, 5), new(Fire, 6)], [0, 5, 4, 3, 2] },
        { "up to the cost", 10, [new(Fire, 1, 4), new(Water, 9, 7), new(Wind, 5, 6), new(Light, 1)], [0, 2] },
        { "a full team", 10, [new(Fire, 1, 2), new(Water, 5, 7), new(Wind, 3, 2), new(Light, 2, 2), new(Earth, 1, 2)], [0, 2, 3, 4] },
        { "a stronger smaller one", 10, [new(Fire, 1, 2), new(Water, 9, 7), new(Wind, 3, 2), new(Light, 2, 2)], [0, 1] },
        {
            "one great and two small", 14,
            [new(Fire, 1, 2), new(Water, 9, 7), new(Wind, 5, 4), new(Light, 4, 3), new(Earth, 2, 2), new(Fire, 1, 3), new(Fire, 1, 3)],
            [0, 1, 3, 4]
        },
        { "a leader over the cost", 3, [new(Fire, 1, 4), new(Water, 9)], [0] },
        { "the cheaper of equals", 99, [new(Fire, 1), new(Water, 5, 3), new(Water, 5, 2)], [0, 2, 1] },
        { "no material", 99, [new(Fire, 1), new(Water, 9, Type: HorseType.Enhance), new(Water, 1)], [0, 2] },
        { "one without an element", 99, [new(Fire, 1), new(None, 9), new(None, 8), new(Fire, 1)], [0, 1, 3] },
    };

    /// <summary>
    /// Leader and present team cost 1 + 5 + 5 = 11. A limit of 10 forbids that, so a new team is
    /// made; 11 just allows it; 12 leaves 1 over, which pays for horse 5 but not for horse 4.
    /// </summary>
    [Theory]
    [InlineData(10, new[] { 0, 3, 5 })]
    [InlineData(11, new[] { 0, 1, 2 })]
    [InlineData(12, new[] { 0, 1, 2, 5 })]
    public void A_team_that_is_stronger_and_allowed_stays_and_is_filled(int maxCost, int[] expected)
    {
        // The best horse alone leaves no room for the two that are stronger together.
        Entry[] entries = [new(Fire, 1), new(Water, 7, 5), new(Wind, 7, 5), new(Light, 8, 6), new(Earth, 1, 4), new(Earth, 2)];
        List<NwDataUserHorse> stable = [.. entries.Select(Horse)];

        List<NwDataUserHorse> filled = HorseAutoEdit.GetAutoList(stable[0], stable, maxCost, present: stable[1..3]);

        Assert.Equal(expected, filled.Select(horse => stable.IndexOf(horse)));
    }

    /// <summary>
    /// The cases aren't listed one by one when tests are discovered, so the message has to name the
    /// rule that failed.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases), DisableDiscoveryEnumeration = true)]
    public void A_team_takes_the_best_horses_of_the_elements_it_lacks(string rule, int maxCost, Entry[] entries, int[] expected)
    {
        List<NwDataUserHorse> stable = [.. entries.Select(Horse)];

        // IndexOf relies on horses being compared by identity: the last case has two with the same
        // values, at 0 and 3.
        int[] team = [.. HorseAutoEdit.GetAutoList(stable[0], stable, maxCost).Select(horse => stable.IndexOf(horse))];

        Assert.True(expected.SequenceEqual(team), $"{rule}: {string.Join(", ", team)}");
    }

    private static NwDataUserHorse Horse(Entry entry) =>
        new(new MasterHorseData { Element = entry.Element, Cost = entry.Cost, MainType = entry.Type, MaxLevel = 1 }, 1)
        {
            // The one ability that is set, so it alone tells how strong a horse is.
            Stamina = entry.Stamina,
        };

    public sealed record Entry(HorseElement Element, int Stamina, int Cost = 1, HorseType Type = HorseType.Speed);
}
