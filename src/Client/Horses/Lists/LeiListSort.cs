using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>The kinds of Lei lists. Each from 0 on has its order saved under its number.</summary>
public enum LeiSortCategory
{
    /// <summary>A list that keeps the order it is given, such as that of a box draw.</summary>
    None = -1,
    Sell,
    Box,
    Max,
}

/// <summary>The numbers are saved, and index the names in the texts.</summary>
public enum LeiSortType { ID, RarityDesc, RarityAsc, New, Old }

/// <summary>The order of one kind of Lei list, as the player has saved it. Leis of one kind go by their own ids.</summary>
public sealed class LeiListSort(LeiSortCategory category) : ListSort<NwDataUserLei>("common/horse/leiSort", SavedOrder(category))
{
    public override bool IsOffered => category != LeiSortCategory.None;

    /// <summary>Leis by the character codes of their names. The sort window doesn't offer this order.</summary>
    public static IEnumerable<NwDataUserLei> SortName(IEnumerable<NwDataUserLei> leis) =>
        leis.OrderBy(lei => lei.Master.Name, StringComparer.Ordinal).ThenBy(lei => (lei.Master.Id, lei.Id));

    protected override IEnumerable<NwDataUserLei> Sort(IEnumerable<NwDataUserLei> leis) => (LeiSortType)Order switch
    {
        _ when category == LeiSortCategory.None => leis,
        LeiSortType.RarityDesc => leis.OrderBy(lei => (-lei.Master.Rarity, lei.Master.Id, lei.Id)),
        LeiSortType.RarityAsc => leis.OrderBy(lei => (lei.Master.Rarity, lei.Master.Id, lei.Id)),
        LeiSortType.New => leis.OrderByDescending(lei => lei.Id),
        LeiSortType.Old => leis.OrderBy(lei => lei.Id),
        _ => leis.OrderBy(lei => (lei.Master.Id, lei.Id)),
    };

    private static ListChoice SavedOrder(LeiSortCategory category) => category < 0
        ? ListChoice.Unsaved()
        : ListChoice.InText(() => SaveData.ItemSortIds, text => SaveData.ItemSortIds = text, (int)category, (int)LeiSortCategory.Max);
}
