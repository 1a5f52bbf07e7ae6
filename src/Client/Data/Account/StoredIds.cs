/*
 * Edits stay in memory and raise a change flag until Save writes the whole list to the
 * preferences; Load drops unsaved edits.
 */
namespace Rosette.Client;

/// <summary>A list of distinct ids, kept in the settings as numbers joined by commas.</summary>
internal sealed class StoredIds(string key)
{
    public List<long> Ids { get; } = [];

    public bool IsChanged { get; private set; }

    public void Load()
    {
        Ids.Clear();
        foreach (string number in (App.Current.Preferences.GetText(key) ?? "").Split(','))
        {
            // An empty setting splits into one empty piece, which fails to parse and is skipped.
            if (long.TryParse(number, out long id))
                Add(id);
        }

        // Add has raised the flag for ids that are already stored.
        IsChanged = false;
    }

    public void Add(long id)
    {
        if (Ids.Contains(id))
            return;

        Ids.Add(id);
        IsChanged = true;
    }

    public bool Remove(long id)
    {
        bool wasListed = Ids.Remove(id);
        // A miss keeps the flag of an earlier change.
        IsChanged |= wasListed;
        return wasListed;
    }

    public void Clear()
    {
        Ids.Clear();
        IsChanged = true;
    }

    public void Save()
    {
        if (IsChanged)
            App.Current.Preferences.Set(key, string.Join(',', Ids));
        IsChanged = false;
    }
}
