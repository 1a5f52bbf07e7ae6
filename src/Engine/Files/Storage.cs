using System.Text;

namespace Rosette.Engine;

/// <summary>The player's own files. Writes are atomic: after a power cut a file holds the old text or the new one.</summary>
public sealed class Storage
{
    private readonly Dictionary<string, string>? memory;

    /// <summary>Files in memory, for tests and previews.</summary>
    public Storage()
    {
        memory = [];
        Folder = "";
    }

    public Storage(string folder)
    {
        Folder = Path.GetFullPath(folder);
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(Folder);
        else
            Directory.CreateDirectory(Folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    public string Folder { get; }

    public bool IsInMemory => memory != null;

    /// <summary>Where this system keeps the files of a player; another profile is another player.</summary>
    public static Storage OfProfile(string game, string profile = "player")
    {
        string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return new(Path.Combine(data, game, profile));
    }

    /// <summary>Locks the folder against other processes until disposed. Null if another one holds the lock.</summary>
    public IDisposable? Reserve()
    {
        try
        {
            return new FileStream(Path.Combine(Folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>The text of a file, or null if there is none.</summary>
    public string? Read(string name)
    {
        if (memory != null)
            return memory.GetValueOrDefault(name);

        string path = Path.Combine(Folder, name);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    public void Write(string name, string text)
    {
        if (memory != null)
        {
            memory[name] = text;
            return;
        }

        string path = Path.Combine(Folder, name);
        string temporary = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        using (var file = new FileStream(temporary, options))
        {
            file.Write(Encoding.UTF8.GetBytes(text));

            // The new text must be on the disk before the rename.
            file.Flush(flushToDisk: true);
        }

        AtomicFile.Replace(path, temporary);
    }
}
