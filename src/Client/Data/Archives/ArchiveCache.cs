using System.Collections.Concurrent;
using System.Diagnostics;

namespace Rosette.Client;

/// <summary>The disk cache of archives, each in its newest version. Safe to use from any thread.</summary>
public sealed class ArchiveCache(string storageFolder)
{
    // A game without a folder caches in memory.
    private readonly ConcurrentDictionary<string, byte[]>? memory = storageFolder.Length == 0 ? [] : null;
    private readonly string folder = Path.Combine(storageFolder, "archives");

    public bool Has(string name, int version) => memory?.ContainsKey(Key(name, version)) ?? File.Exists(PathOf(name, version));

    /// <summary>Null if it isn't there, or can't be read: then it is fetched again.</summary>
    public byte[]? Read(string name, int version)
    {
        if (memory != null)
            return memory.GetValueOrDefault(Key(name, version));

        byte[]? archive = null;
        string path = PathOf(name, version);
        Try(() => archive = File.Exists(path) ? File.ReadAllBytes(path) : null);
        return archive;
    }

    /// <summary>Stores an archive, if the disk has room. Otherwise it is fetched again the next time.</summary>
    public void Write(string name, int version, byte[] archive)
    {
        if (memory != null)
            memory[Key(name, version)] = archive;
        else
            Try(() => WriteFile(name, version, archive));
    }

    private void WriteFile(string name, int version, byte[] archive)
    {
        string path = PathOf(name, version);
        string home = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(home);

        // Two requests for the same archive may arrive together.
        string temporary = Path.Combine(home, Path.GetRandomFileName());
        try
        {
            File.WriteAllBytes(temporary, archive);
            HeldFile.Replace(path, temporary);
        }
        finally
        {
            File.Delete(temporary);
        }

        // Not the whole paths: on Windows the name of an archive brings another kind of slash.
        foreach (string old in Directory.EnumerateFiles(home, Path.GetFileName(name) + "@*"))
        {
            if (Path.GetFileName(old) != Path.GetFileName(path))
                File.Delete(old);
        }
    }

    public void Forget(string name, int version)
    {
        if (memory != null)
            memory.Remove(Key(name, version), out _);
        else
            Try(() => File.Delete(PathOf(name, version)));
    }

    /// <summary>Empties the cache.</summary>
    public void Clear()
    {
        if (memory != null)
            memory.Clear();
        else if (Directory.Exists(folder))
            Try(() => Directory.Delete(folder, recursive: true));
    }

    /// <summary>A disk that is full, or busy with another load, is no reason to stop the game.</summary>
    private static void Try(Action use)
    {
        try
        {
            use();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Trace.WriteLine($"The kept archives can't be used: {error.Message}");
        }
    }

    private static string Key(string name, int version) => $"{name}@{version}";

    private string PathOf(string name, int version) => Path.Combine(folder, Key(name, version));
}
