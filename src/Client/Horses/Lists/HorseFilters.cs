/*
 * Builds the filters that HorseListSort offers, each from a text key, a saved choice and a row of
 * tests. Choice 0 stands for no test and choice n for test n - 1, so reordering the arrays here
 * changes what a saved choice means.
 */
using Rosette.Client.Menus;
using HorseFilter = System.Func<Rosette.Shared.NwDataUserHorse, bool>;

namespace Rosette.Client.Horses;

/// <summary>The five groups of filters for horses. A choice is saved by its place in its group.</summary>
public static class HorseFilters
{
    private const string Texts = "common/horse/narrow";

    private static readonly HorseRank[] HighRanks = [HorseRank.UL, HorseRank.SL, HorseRank.L, HorseRank.SS, HorseRank.S, HorseRank.A];

    private static readonly HorseElement[] Elements =
        [HorseElement.Fire, HorseElement.Water, HorseElement.Wind, HorseElement.Light, HorseElement.Earth];

    private static readonly HorseType[] Types =
    [
        HorseType.Speed, HorseType.Stamina, HorseType.Recovery, HorseType.Balance, HorseType.Turf,
        HorseType.Dirt, HorseType.Sprinter, HorseType.Meyer, HorseType.Stayer, HorseType.Almighty,
    ];

    /// <summary>Asks for the race that is being entered at the moment it is applied.</summary>
    public static ListFilter<NwDataUserHorse> Aptitude(ListChoice choice) =>
        new($"{Texts}/aptitude", choice, RaceAptitude.SuitsRace, horse => horse.SuitsRace() && horse.IsAtBestDistance())
        {
            Columns = 3,
        };

    /// <summary>
    /// Six high ranks, one test for B and everything below, and the choice of all make the 8
    /// columns.
    /// </summary>
    public static ListFilter<NwDataUserHorse> Rarity(ListChoice choice) =>
        new($"{Texts}/rarity", choice, [.. HighRanks.Select(Is), horse => horse.Master.Rank <= HorseRank.B]) { Columns = 8 };

    /// <summary>
    /// The last test looks only at the main element: a horse with another main element but Fire as
    /// its second passes both it and Fire. Choice 1 gets the icon of Elements[0]; 0 and 6 have
    /// none.
    /// </summary>
    public static ListFilter<NwDataUserHorse> Element(ListChoice choice) =>
        new($"{Texts}/element", choice, [.. Elements.Select(Has), horse => !Elements.Contains(horse.Master.Element)])
        {
            Columns = 7,
            Icon = static index => index >= 1 && index <= Elements.Length ? $"element-{Elements[index - 1]}" : null,
        };

    /// <summary>
    /// As with elements, the last test ignores the second type, so a horse can pass it and a named
    /// type too.
    /// </summary>
    public static ListFilter<NwDataUserHorse> Type(ListChoice choice) =>
        new($"{Texts}/type", choice, [.. Types.Select(Has), horse => !Types.Contains(horse.Master.MainType)]);

    /// <param name="baseHorse">The horse whose skills are looked for. Without one, all horses pass.</param>
    public static ListFilter<NwDataUserHorse> Skill(ListChoice choice, Func<NwDataUserHorse?> baseHorse) =>
        new($"{Texts}/skill", choice, horse => baseHorse() is not { } other || SharesSkill(horse.Master, other.Master)) { Columns = 2 };

    private static HorseFilter Is(HorseRank rank) => horse => horse.Master.Rank == rank;

    private static HorseFilter Has(HorseElement element) => horse => horse.Master.Element == element || horse.Master.SubElement == element;

    private static HorseFilter Has(HorseType type) => horse => horse.Master.MainType == type || horse.Master.SubType == type;

    /// <summary>
    /// Empty skill places are skipped, or two horses with a free place each would count as sharing
    /// a skill.
    /// </summary>
    private static bool SharesSkill(MasterHorseData card, MasterHorseData other) =>
        other.Skills.Any(skill => skill != null && card.Skills.Contains(skill));
}
