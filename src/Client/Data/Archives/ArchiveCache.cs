using System.Collections.Concurrent;

namespace Rosette.Client;

/// <summary>Archives that have been fetched once, each in its newest version. Safe to use from any thread.</summary>
public sealed class ArchiveCache(string storageFolder)
{
    // Games without a folder of their own remember as long as they live.
    private readonly ConcurrentDictionary<string, byte[]>? memory = storageFolder.Length == 0 ? [] : null;
    private readonly string folder = Path.Combine(storageFolder, "archives");

    public bool Has(string name, int version) => memory?.ContainsKey(Key(name, version)) ?? File.Exists(PathOf(name, version));

    public byte[]? Read(string name, int version)
    {
        if (memory != null)
            return memory.GetValueOrDefault(Key(name, version));

        string path = PathOf(name, version);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public void Write(string name, int version, byte[] archive)
    {
        if (memory != null)
        {
            memory[Key(name, version)] = archive;
            return;
        }

        string path = PathOf(name, version);
        string home = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(home);

        // Two requests for the same archive may arrive together.
        string draft = Path.Combine(home, Path.GetRandomFileName());
        File.WriteAllBytes(draft, archive);
        File.Move(draft, path, overwrite: true);
        foreach (string old in Directory.EnumerateFiles(home, Path.GetFileName(name) + "@*").Where(old => old != path))
            File.Delete(old);
    }

    /// <summary>Forgets everything: it is fetched again when it is needed.</summary>
    public void Clear()
    {
        memory?.Clear();
        if (memory == null && Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    private static string Key(string name, int version) => $"{name}@{version}";

    private string PathOf(string name, int version) => Path.Combine(folder, Key(name, version));
}
