using System.Text.Json;

namespace Rosette.Studio;

/// <summary>What a job made, and from what.</summary>
public sealed record Entry(string Sources, IReadOnlyDictionary<string, string> Results);

/// <summary>
/// Remembers in content/made/ which sources each result was made from, a file for each group of jobs. It is committed with the
/// results, so that every clone knows what is still good.
/// </summary>
public sealed class Ledger
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, NewLine = "\n" };
    private static readonly string Folder = Path.Combine(Project.Content, "made");

    private readonly Dictionary<string, SortedDictionary<string, Entry>> groups = [];

    public Ledger()
    {
        if (!Directory.Exists(Folder))
            return;
        foreach (string file in Directory.EnumerateFiles(Folder, "*.json").Where(file => !Path.GetFileName(file).StartsWith('.')))
            groups[Path.GetFileNameWithoutExtension(file)] =
                new(JsonSerializer.Deserialize<Dictionary<string, Entry>>(File.ReadAllBytes(file))!, StringComparer.Ordinal);
    }

    public IEnumerable<string> Jobs => groups.Values.SelectMany(group => group.Keys);

    /// <summary>All files made, with their hashes.</summary>
    public IEnumerable<KeyValuePair<string, string>> Results =>
        groups.Values.SelectMany(group => group.Values).SelectMany(entry => entry.Results);

    /// <summary>The names of all files that a group of jobs has made.</summary>
    public IEnumerable<string> Of(string group) => groups[group].Values.SelectMany(entry => entry.Results.Keys);

    public Entry? this[string job]
    {
        get
        {
            lock (groups)
                return groups.GetValueOrDefault(GroupOf(job))?.GetValueOrDefault(job);
        }
    }

    /// <summary>Stores at once, so that a run that is stopped loses only the jobs it was at.</summary>
    public void Store(string job, Entry? entry)
    {
        lock (groups)
        {
            if (!groups.TryGetValue(GroupOf(job), out var group))
                groups[GroupOf(job)] = group = new(StringComparer.Ordinal);
            if (entry == null)
                group.Remove(job);
            else
                group[job] = entry;

            string file = Path.Combine(Folder, GroupOf(job) + ".json");
            Directory.CreateDirectory(Folder);
            if (group.Count > 0)
                File.WriteAllText(file, JsonSerializer.Serialize(group, Readable) + "\n");
            else
                File.Delete(file);
        }
    }

    private static string GroupOf(string job) => job.Split('/')[0];
}
