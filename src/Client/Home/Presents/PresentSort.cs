using System.Globalization;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>The orders of the present box. The numbers are stored.</summary>
public enum PresentSortType { ExpiredNew, ExpiredOld, PresentNew, PresentOld }

/// <summary>The order of the present box, which is saved, and its filter, which lasts until the game is closed.</summary>
public sealed class PresentSort : ListSort<NwDataPresentList>
{
    public PresentSort() : base("common/present/sort", new(static () => SaveData.PresentSortId, static id => SaveData.PresentSortId = id))
    {
        Filters =
        [
            new ListFilter<NwDataPresentList>(
                "mypage/present/filter",
                App.Current.Service<PresentFilter>().Choice,
                static present => present.ItemTypeId == PresentItemType.HorseCard,
                static present => present.ItemTypeId == PresentItemType.Lei,
                static present => present.ItemTypeId is not (PresentItemType.HorseCard or PresentItemType.Lei)),
        ];
    }

    /// <summary>Whether the order goes by the day of giving, and not by that of expiry.</summary>
    public bool IsByGiving => (PresentSortType)Order is PresentSortType.PresentNew or PresentSortType.PresentOld;

    protected override IEnumerable<NwDataPresentList> Sort(IEnumerable<NwDataPresentList> things) => (PresentSortType)Order switch
    {
        PresentSortType.ExpiredNew or PresentSortType.PresentNew => things.OrderByDescending(DateOf).ThenByDescending(IdOf),
        PresentSortType.ExpiredOld or PresentSortType.PresentOld => things.OrderBy(DateOf).ThenBy(IdOf),
        _ => things,
    };

    private static long IdOf(NwDataPresentList present) => present.Id;

    private DateTime DateOf(NwDataPresentList present) =>
        DateTime.TryParse(IsByGiving ? present.PresentDate : present.ExpiredDate, CultureInfo.InvariantCulture, out DateTime date)
            ? date
            : default;

    private sealed class PresentFilter
    {
        public ListChoice Choice { get; } = ListChoice.Unsaved();
    }
}
