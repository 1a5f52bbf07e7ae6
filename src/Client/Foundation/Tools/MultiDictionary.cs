namespace Rosette.Client;

/// <summary>A map from a key to a list of values. A key that is there is never overwritten.</summary>
public sealed class MultiDictionary<TKey, TValue>
    where TKey : notnull
{
    private readonly Dictionary<TKey, List<TValue>> lists = [];

    /// <summary>Reads the first value of a key, or adds a new key.</summary>
    public TValue this[TKey key] { get => lists[key][0]; set => Add(key, value); }

    /// <exception cref="ArgumentException">The key is there already.</exception>
    public void Add(TKey key, TValue value)
    {
        if (!lists.TryAdd(key, [value]))
            throw new ArgumentException("MultiDictionary: Key already exists.");
    }

    /// <summary>Appends a value to those of its key.</summary>
    public void AddMulti(TKey key, TValue value)
    {
        if (lists.TryGetValue(key, out List<TValue>? values))
            values.Add(value);
        else
            Add(key, value);
    }

    /// <summary>The stored list itself; for an unknown key an empty one that is not stored.</summary>
    public List<TValue> GetValues(TKey key) => lists.GetValueOrDefault(key) ?? [];
}
