namespace Rosette.Shared;

/// <summary>The picks as one list sees them. A <see cref="Selection{T}"/> of mixed things serves the lists of each kind.</summary>
public interface ISelection<in T>
{
    event Action? Changed;

    int Count { get; }

    bool IsFull { get; }

    int NumberOf(T thing);

    int CountOf(T thing);

    void Toggle(T thing);

    void Set(T thing, int count);

    void Clear();
}

/// <summary>
/// What the player has picked from a list: a fixed number of places, each with a thing and a count. A pick keeps its place, and
/// so its number, when others go.
/// </summary>
/// <param name="idOf">Tells things apart. Their records are replaced whenever the account is loaded again.</param>
public class Selection<T>(int places, Func<T, long> idOf) : ISelection<T> where T : class
{
    private readonly (T Thing, int Count)?[] picks = new (T, int)?[places];

    public event Action? Changed;

    public int Places => picks.Length;

    /// <summary>The picks in the order of their places.</summary>
    public IReadOnlyList<(T Thing, int Count)> Picks => [.. picks.OfType<(T, int)>()];

    public IReadOnlyList<T> Things => [.. Picks.Select(static pick => pick.Thing)];

    /// <summary>How many places are taken.</summary>
    public int Count => picks.Count(static pick => pick != null);

    /// <summary>The sum of the counts of all picks.</summary>
    public int TotalCount => picks.Sum(static pick => pick?.Count ?? 0);

    public bool IsFull => Count == Places;

    /// <summary>The pick in a place, from 0; null for a free one.</summary>
    public (T Thing, int Count)? this[int place] => picks[place];

    /// <summary>The place of a thing, from 1; 0 if it is not picked.</summary>
    public int NumberOf(T thing) => Array.FindIndex(picks, pick => pick is { } taken && idOf(taken.Thing) == idOf(thing)) + 1;

    public int CountOf(T thing) => NumberOf(thing) is > 0 and int number ? picks[number - 1]!.Value.Count : 0;

    public void Toggle(T thing) => Set(thing, NumberOf(thing) > 0 ? 0 : 1);

    /// <summary>Changes the count of a pick; 0 takes it out. A new one takes the first free place, if there is one.</summary>
    public void Set(T thing, int count)
    {
        int place = NumberOf(thing) is > 0 and int number ? number - 1 : Array.IndexOf(picks, null);
        if (place < 0)
            return;

        picks[place] = count > 0 ? (thing, count) : null;
        Changed?.Invoke();
    }

    /// <summary>Frees the highest place that is taken.</summary>
    public void RemoveLast()
    {
        if (Things is [.., T last])
            Set(last, 0);
    }

    /// <summary>Takes out every pick that fails a test of its thing and its count.</summary>
    public void Keep(Func<T, int, bool> test)
    {
        foreach ((T thing, int _) in Picks.Where(pick => !test(pick.Thing, pick.Count)))
            Set(thing, 0);
    }

    public void Clear()
    {
        Array.Clear(picks);
        Changed?.Invoke();
    }
}
