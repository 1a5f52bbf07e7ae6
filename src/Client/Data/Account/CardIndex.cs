using System.Collections;

namespace Rosette.Client;

/// <summary>The player's horses or Leis, sorted by id (the order of acquisition) and indexed by card.</summary>
internal sealed class CardIndex<T>(Func<T, long> idOf, Func<T, int> cardOf) : IReadOnlyCollection<T>
    where T : class
{
    private readonly SortedDictionary<long, T> all = [];
    private readonly Dictionary<int, SortedList<long, T>> byCard = [];

    public int Count => all.Count;

    public T? Find(long id) => all.GetValueOrDefault(id);

    public IList<T> OfCard(int card) => byCard.TryGetValue(card, out SortedList<long, T>? same) ? same.Values : [];

    /// <summary>Adds an item; false if its id is already there.</summary>
    public bool Add(T one)
    {
        if (!all.TryAdd(idOf(one), one))
            return false;

        int card = cardOf(one);
        if (!byCard.TryGetValue(card, out SortedList<long, T>? same))
            byCard[card] = same = [];
        same.Add(idOf(one), one);
        return true;
    }

    public void Remove(long id)
    {
        if (all.Remove(id, out T? one))
            byCard[cardOf(one)].Remove(id);
    }

    public IEnumerator<T> GetEnumerator() => all.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
