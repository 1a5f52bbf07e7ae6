namespace Rosette.Client.Menus;

/// <summary>
/// The orders and filters of a list, and which of them the player has chosen. A <see cref="SortWindow"/> shows any of them.
/// </summary>
/// <param name="names">The key of the names of the orders on offer; null for a list that only has filters.</param>
/// <param name="order">Where the number of the chosen order is kept.</param>
public abstract class ListSort<T>(string? names, ListChoice order)
{
    /// <summary>The number of the chosen order.</summary>
    public int Order { get => order.Value; set => order.Value = value; }

    public IReadOnlyList<string> OrderNames => names == null ? [] : TextManager.GetTexts(names);

    /// <summary>How the orders stand in their menu, row by row.</summary>
    public virtual IEnumerable<int[]> OrderRows => Enumerable.Range(0, OrderNames.Count).Chunk(OrderNames.Count > 6 ? 2 : 1);

    /// <summary>Whether the player has a say. Other lists have no sort button.</summary>
    public virtual bool IsOffered => true;

    /// <summary>Whether a choice of filters holds even if the player leaves the window without "OK".</summary>
    public virtual bool KeepsFiltersAtOnce => true;

    /// <summary>What the title bar says about the choice.</summary>
    public virtual string Name => OrderNames.ElementAtOrDefault(Order) ?? "";

    /// <summary>A thing is listed when it passes every group.</summary>
    public IReadOnlyList<ListFilter<T>> Filters { get; protected init; } = [];

    /// <summary>The things that pass the filters, in the chosen order.</summary>
    public List<T> Apply(IEnumerable<T> things) => [.. Sort(Filters.Aggregate(things, static (rest, filter) => filter.Apply(rest)))];

    /// <summary>Puts things in the chosen <see cref="Order"/>. Equal things must not change places from one call to the next.</summary>
    protected abstract IEnumerable<T> Sort(IEnumerable<T> things);
}
