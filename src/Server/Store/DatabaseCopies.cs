using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Rosette.Server;

/// <summary>
/// The copies of the database, in files beside it, and the way back to one. All servers of a machine share them as they share
/// the database.
/// </summary>
internal sealed class DatabaseCopies(string folder, TimeProvider clock)
{
    private const int MostKept = 5;
    private const string CopyName = "'server.'yyyy-MM-dd-HHmmss'.db'";
    private const string DamagedName = "'server.damaged-'yyyy-MM-dd-HHmmss'.db'";

    private readonly string database = Path.Combine(folder, GameServer.DatabaseName);
    private readonly string unfinished = Path.Combine(folder, "server.unfinished.db");

    /// <summary>Whoever has the database open holds this, so that nobody replaces it under another's feet.</summary>
    public FileStream Hold() => FileLock.Take(Path.Combine(folder, "server.in-use"), FileShare.ReadWrite);

    /// <summary>Reads the whole database; a gigabyte takes a second.</summary>
    /// <exception cref="DamagedStablesException"/>
    public void Check()
    {
        using FileStream hold = Hold();
        if (IsDamaged())
            throw new DamagedStablesException(database, NewestGood()?.Time);
    }

    /// <summary>Copies the database as it was last committed. Others go on writing meanwhile.</summary>
    /// <param name="isDaily">Once a day is enough.</param>
    public void Make(bool isDaily = false)
    {
        using FileStream turn = FileLock.Take(Path.Combine(folder, "server.copying"), FileShare.None);
        using var source = new Store(database);
        DateTimeOffset now = clock.GetLocalNow();
        if (!source.HasAccounts() || (isDaily && Find().Any(copy => copy.Time.Date == now.Date)))
            return;

        try
        {
            CopyAside(source);
            if (!IsSound(unfinished))
                throw new IOException($"The copy of {database} is damaged.");

            File.Move(unfinished, PathAt(now, CopyName), overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }

        foreach (Copy old in Find().Skip(MostKept))
            File.Delete(old.File);
    }

    /// <summary>Puts the newest good copy in the place of a damaged database, which stays beside it under another name.</summary>
    /// <exception cref="IOException">Another server has the database open.</exception>
    public void Restore()
    {
        using FileStream alone = FileLock.Take(Path.Combine(folder, "server.in-use"), FileShare.None);

        // Another game may have restored it since.
        if (!IsDamaged() || NewestGood() is not { } copy)
            return;

        using (var source = new Store(copy.File))
            CopyAside(source);

        // The write-ahead log belongs to the damaged file and would damage the copy.
        string aside = PathAt(clock.GetLocalNow(), DamagedName);
        if (File.Exists($"{database}-wal"))
            File.Move($"{database}-wal", $"{aside}-wal");
        File.Delete($"{database}-shm");
        File.Replace(unfinished, database, aside, ignoreMetadataErrors: true);
    }

    private static bool IsSound(string file)
    {
        try
        {
            using var store = new Store(file);
            return new FileInfo(file).Length > 0 && store.Scalar("PRAGMA quick_check(1)") is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB)
        {
            return false;
        }
    }

    /// <summary>An empty file is a new database, unless there has been one before.</summary>
    private bool IsDamaged() =>
        File.Exists(database) && !IsSound(database) && (new FileInfo(database).Length > 0 || Find().Any());

    private Copy? NewestGood() => Find().FirstOrDefault(copy => IsSound(copy.File));

    /// <summary>All copies, the newest first.</summary>
    private IEnumerable<Copy> Find() =>
        from file in Directory.GetFiles(folder)
        let time = TimeOf(file)
        where time != null
        orderby time descending
        select new Copy(file, time.Value);

    private void CopyAside(Store source)
    {
        // Whoever plays meanwhile needs room too.
        long room = 2 * new FileInfo(database).Length;
        if (FreeRoom() < room)
            throw new IOException($"The disk is too full for a copy of the stables. It takes {room / 1_000_000 + 1} MB of free room.");

        // A killed server may have left one.
        File.Delete(unfinished);
        source.CopyTo(unfinished);
    }

    /// <summary>Null for a folder on another machine, of which Windows doesn't tell.</summary>
    private long? FreeRoom()
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private string PathAt(DateTimeOffset time, string name) => Path.Combine(folder, time.ToString(name, CultureInfo.InvariantCulture));

    private static DateTime? TimeOf(string copy) =>
        DateTime.TryParseExact(Path.GetFileName(copy), CopyName, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime time)
            ? time
            : null;

    private sealed record Copy(string File, DateTime Time);
}
