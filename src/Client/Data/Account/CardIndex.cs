using System.Collections;

namespace Rosette.Client;

/// <summary>The player's horses or Leis, sorted by id (the order of acquisition) and indexed by card.</summary>
internal sealed class CardIndex<T>(Func<T, long> idOf, Func<T, int> cardOf) : IReadOnlyCollection<T>
    where T : class
{
    private readonly SortedDictionary<long, T> all = [];
    private readonly MultiDictionary<int, T> byCard = new();

    public int Count => all.Count;

    public T? Find(long id) => all.GetValueOrDefault(id);

    public IReadOnlyList<T> OfCard(int card) => byCard.GetValues(card);

    /// <summary>Adds an item; false if its id is already there.</summary>
    public bool Add(T one)
    {
        if (!all.TryAdd(idOf(one), one))
            return false;

        byCard.AddMulti(cardOf(one), one);
        if (byCard.GetValues(cardOf(one)) is [.., T before, _] same && idOf(before) > idOf(one))
            same.Sort((first, second) => idOf(first).CompareTo(idOf(second)));
        return true;
    }

    public void Remove(long id)
    {
        if (all.Remove(id, out T? one))
            byCard.GetValues(cardOf(one)).RemoveAll(other => idOf(other) == id);
    }

    public IEnumerator<T> GetEnumerator() => all.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
