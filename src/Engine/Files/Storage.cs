using System.Text;

namespace Rosette.Engine;

/// <summary>The player's own files. Writes are atomic: after a power cut a file holds the old text or the new one.</summary>
public sealed class Storage
{
    // How the systems say that a file is locked.
    private const int WindowsSharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, MacWouldBlock = 35;

    // More than the files of a player take.
    private const int TrialSize = 256 * 1024;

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

    /// <summary>Locks the folder against other processes until disposed. Null if another one holds the lock.</summary>
    /// <exception cref="IOException">The disk is full or write-protected.</exception>
    /// <exception cref="UnauthorizedAccessException">The folder belongs to somebody else.</exception>
    public IDisposable? Reserve()
    {
        try
        {
            return new FileStream(Path.Combine(Folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (error.HResult is WindowsSharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            return null;
        }
    }

    /// <summary>Makes sure that the folder takes new files, before there is anything to lose.</summary>
    /// <inheritdoc cref="Reserve"/>
    public void TryOut()
    {
        using FileStream trial = File.Create(Path.Combine(Folder, "trial"), bufferSize: 0, FileOptions.DeleteOnClose);
        trial.Write(new byte[TrialSize]);
    }

    /// <summary>The files whose names begin so, in the order of their names.</summary>
    public string[] FilesNamed(string start)
    {
        IEnumerable<string> names = memory?.Keys ?? Directory.EnumerateFiles(Folder).Select(static path => Path.GetFileName(path));
        return [.. names.Where(name => name.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
    }

    /// <summary>The text of a file, or null if there is none.</summary>
    public string? Read(string name)
    {
        if (memory != null)
            return memory.GetValueOrDefault(name);

        string? text = null;
        string path = Path.Combine(Folder, name);
        HeldFile.Insist(() => text = File.Exists(path) ? File.ReadAllText(path) : null);
        return text;
    }

    /// <summary>Removes a file and returns its text. Null if there is none, or as long as another program holds it.</summary>
    public string? Take(string name)
    {
        if (memory != null)
            return memory.Remove(name, out string? kept) ? kept : null;

        try
        {
            string path = Path.Combine(Folder, name);
            string? text = File.Exists(path) ? File.ReadAllText(path) : null;
            File.Delete(path);
            return text;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Copies a file over another, without waiting for the disk.</summary>
    public void Copy(string name, string to)
    {
        if (memory != null)
            memory[to] = memory[name];
        else
            File.Copy(Path.Combine(Folder, name), Path.Combine(Folder, to), overwrite: true);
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

        HeldFile.Replace(path, temporary);
    }
}
