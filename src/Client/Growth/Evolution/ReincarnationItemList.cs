using Rosette.Client.Horses;
using static Rosette.Client.Growth.ReincarnationItemSprite;

namespace Rosette.Client.Growth;

/// <summary>A grid of Leis without pages, five in a row. It keeps their marks itself, also through a change of order.</summary>
public sealed class ReincarnationItemList : ScrollList
{
    private readonly Dictionary<long, Item> items = [];
    private NwDataUserLei[] leis = [];

    public ReincarnationItemList()
    {
        Preload("cards");
        Columns = 5;
        RowLength = Card.Side;
        Gap = 8;
    }

    public Action<ReincarnationItemSprite>? TapCallBack { get; set; }

    public Action<ReincarnationItemSprite>? HoldCallBack { get; set; }

    /// <summary>Shows Leis without any marks.</summary>
    /// <param name="places">Empty places fill the grid up to so many.</param>
    public void Create(IReadOnlyList<NwDataUserLei> shown, int places)
    {
        items.Clear();
        foreach (NwDataUserLei lei in shown)
            items[lei.Id] = new();
        Refresh(shown, places);
    }

    /// <summary>Puts the Leis into another order. One that <see cref="Create"/> has not seen leaves its place empty.</summary>
    /// <param name="places">Null keeps their number.</param>
    public void Refresh(IReadOnlyList<NwDataUserLei> ordered, int? places = null)
    {
        leis = [.. ordered];
        Fill(places ?? Count, CellAt);
    }

    public void SetItemStatus(NwDataUserLei lei, Status status) => Mark((id, item) => id == lei.Id ? item with { Status = status } : item);

    /// <summary>Gives a status to these Leis, and takes it from all others.</summary>
    public void SetItemStatus(IReadOnlyList<NwDataUserLei> marked, Status status) => Mark((id, item) =>
        marked.Any(lei => lei.Id == id) ? item with { Status = status }
        : item.Status == status ? item with { Status = Status.Default }
        : item);

    /// <summary>Numbers the Leis by their places among the picks; null is a free place.</summary>
    public void SetItemSelected(NwDataUserLei?[] picks) =>
        Mark((id, item) => item with { Number = Array.FindIndex(picks, pick => pick?.Id == id) + 1 });

    public void ActiveAll() => Mark(static (_, item) => item with { IsEnabled = true });

    public void DisableAll() => Mark(static (_, item) => item with { IsEnabled = false });

    private void Mark(Func<long, Item, Item> change)
    {
        foreach (long id in items.Keys.ToList())
            items[id] = change(id, items[id]);
        foreach (ReincarnationItemSprite card in Rows.Values.OfType<ReincarnationItemSprite>())
            items[card.Lei!.Id].ShowOn(card);
    }

    private Node CellAt(int place)
    {
        if (leis.ElementAtOrDefault(place) is not { } lei || !items.TryGetValue(lei.Id, out Item? item))
            return EvolutionItemSprite.EmptyPlace();

        var card = new ReincarnationItemSprite(lei);
        card.Tapped = () => TapCallBack?.Invoke(card);
        card.Held = () => HoldCallBack?.Invoke(card);
        item.ShowOn(card);
        return card;
    }

    private sealed record Item(Status Status = Status.Default, int Number = 0, bool IsEnabled = true)
    {
        public void ShowOn(ReincarnationItemSprite card) => card.SetStatus(Status, Number, IsEnabled);
    }
}
