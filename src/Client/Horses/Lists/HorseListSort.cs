using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>The order and the filters of one kind of horse list, as the player has saved them.</summary>
public sealed class HorseListSort : ListSort<NwDataUserHorse>
{
    private const int Categories = (int)HorseSortCategory.Max;

    private readonly HorseSortCategory category;

    public HorseListSort(HorseSortCategory category) : base("common/horse/horseSort", SavedOrder(category))
    {
        this.category = category;
        if (category == HorseSortCategory.PowerupHorse)
            SortType = HorseSortType.FixForPowerup;
        if (IsOffered)
            Filters = [.. Groups()];
    }

    /// <summary>The groups of filters, in the order in which they are saved.</summary>
    private enum Group { Aptitude, Rarity, Element, Type, Skill, Max }

    public HorseSortType SortType { get => (HorseSortType)Order; set => Order = (int)value; }

    public override bool IsOffered => category >= 0 && category != HorseSortCategory.PowerupHorse;

    /// <summary>The value that the cards show in the chosen order.</summary>
    public ParamType Param => HorseOrder.Of(SortType).Param;

    /// <summary>The horse that is to be fed: the filter "same skill" looks for its skills.</summary>
    public NwDataUserHorse? BaseHorse { get; set; }

    /// <summary>Puts the horses first that have a second or third evolution.</summary>
    public bool BranchesFirst { get; init; }

    /// <summary>For lists with an entry for each reincarnation: the entries of a card stand together, by horse and route.</summary>
    public bool KeepsRoutesTogether { get; init; }

    public override string Name => TextManager.GetTexts("common/horse/horseSortShort").ElementAtOrDefault(Order) ?? "";

    /// <summary>An order stands beside its reverse, and the three aptitudes share a row.</summary>
    public override IEnumerable<int[]> OrderRows =>
    [
        [(int)HorseSortType.Name],
        .. Range(HorseSortType.SpeedDesc, HorseSortType.DistanceUpperAsc).Chunk(2),
        [.. Range(HorseSortType.TurfAptitude, HorseSortType.HeavyGroundAptitude)],
        .. Range(HorseSortType.SellingPriceDesc, HorseSortType.HorsePointAsc).Chunk(2),
    ];

    /// <summary>Whether the list shows only the horses that suit the race which is being entered.</summary>
    public bool ShowsSuited => SavedFilter(Group.Aptitude).Value == 1;

    /// <summary>Narrows the list to the horses that suit the race which is being entered.</summary>
    public void SetInitializeForAptitude() => SavedFilter(Group.Aptitude).Value = 1;

    protected override IEnumerable<NwDataUserHorse> Sort(IEnumerable<NwDataUserHorse> horses)
    {
        if (category == HorseSortCategory.Tutorial)
            return horses;

        IEnumerable<NwDataUserHorse> sorted = HorseOrder.Of(SortType).Sort(horses);
        if (BranchesFirst)
            sorted = sorted.OrderByDescending(horse => horse.Master.HasBranches());
        if (KeepsRoutesTogether)
        {
            sorted = sorted
                .GroupBy(horse => horse.Master.HorseCardId)
                .SelectMany(copies => copies.OrderBy(horse => (horse.HorseId, horse.ReincarnationRoute)));
        }

        return sorted;
    }

    private static IEnumerable<int> Range(HorseSortType first, HorseSortType last) => Enumerable.Range((int)first, last - first + 1);

    private static ListChoice SavedOrder(HorseSortCategory category) => category < 0
        ? ListChoice.Unsaved()
        : ListChoice.InText(static () => SaveData.HorseSortIds, static text => SaveData.HorseSortIds = text, (int)category, Categories);

    private ListChoice SavedFilter(Group group) => ListChoice.InText(
        static () => SaveData.HorseNarrowIds,
        static text => SaveData.HorseNarrowIds = text,
        index: (int)category * (int)Group.Max + (int)group,
        count: Categories * (int)Group.Max);

    private IEnumerable<ListFilter<NwDataUserHorse>> Groups()
    {
        if (category == HorseSortCategory.SetTeamInRaceConfirm)
            yield return HorseFilters.Aptitude(SavedFilter(Group.Aptitude));
        yield return HorseFilters.Rarity(SavedFilter(Group.Rarity));
        yield return HorseFilters.Element(SavedFilter(Group.Element));
        yield return HorseFilters.Type(SavedFilter(Group.Type));
        if (category == HorseSortCategory.EnhanceMaterial)
            yield return HorseFilters.Skill(SavedFilter(Group.Skill), () => BaseHorse);
    }
}
