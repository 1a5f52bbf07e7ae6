using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// The copies of the database, in files beside it, and the way back to one, or to one player's stable in it. All servers of a machine
/// share them as they share the database.
/// </summary>
internal sealed class DatabaseCopies(string folder, TimeProvider clock)
{
    private const int MostKept = 5;
    private const string CopyName = "'server.'yyyy-MM-dd-HHmmss'.db'";
    private const string DamagedName = "'server.damaged-'yyyy-MM-dd-HHmmss'.db'";

    private readonly string database = Path.Combine(folder, GameServer.DatabaseName);
    private readonly string unfinished = Path.Combine(folder, "server.unfinished.db");

    private bool HasContent => new FileInfo(database) is { Exists: true, Length: > 0 };

    /// <summary>Whoever has the database open holds this, so that nobody replaces it under another's feet.</summary>
    public FileStream Hold() => FileLock.Take(Path.Combine(folder, "server.in-use"), FileShare.ReadWrite);

    /// <summary>Reads the whole database; a gigabyte takes a second.</summary>
    /// <exception cref="DamagedStablesException"/>
    public void Check()
    {
        using FileStream hold = Hold();
        if (IsDamaged())
            throw new DamagedStablesException(database, FindSound().FirstOrDefault()?.Time);
    }

    /// <summary>Copies the database before an upgrade, as it was last committed.</summary>
    /// <param name="upgrade">Shows which stables can't be read. The copy sets them aside, so that it takes no good one's place.</param>
    public void MakeBefore(Action upgrade, Store upgraded)
    {
        using FileStream turn = TakeTurn();
        Make(copy =>
        {
            upgrade();
            UnreadableAccounts.Prepare(copy);
            foreach ((int id, string reason) in UnreadableAccounts.List(upgraded))
                UnreadableAccounts.SetAside(copy, id, reason);
        });
    }

    /// <summary>Makes the copy of this day, unless it is there.</summary>
    public void MakeDaily(MasterTables tables)
    {
        using FileStream turn = TakeTurn();
        DateTime today = clock.GetLocalNow().Date;

        // A newer game on this machine may have upgraded the database meanwhile. It makes the copies from then on.
        if (Find().Any(copy => copy.Time.Date == today) || !Read(database, static store => Schema.IsCurrent(store) && store.HasAccounts()))
            return;

        // Whatever has been damaged since the start is set aside in the copy, too.
        Make(copy =>
        {
            foreach (int id in Schema.AccountIds(copy))
                UnreadableAccounts.Try(copy, id, () => copy.LoadAccount(id, tables));
        });
    }

    /// <summary>
    /// Puts a new file with all that can still be read in the place of a damaged database, or the newest good copy if nothing can. What
    /// was damaged stays beside it.
    /// </summary>
    /// <exception cref="IOException">Another server has the database open, or nothing is left to mend it with.</exception>
    public void Restore()
    {
        // Another game may have restored it since, and has it open.
        if (!IsDamaged())
            return;

        using FileStream alone = FileLock.Take(Path.Combine(folder, "server.in-use"), FileShare.None);
        if (!IsDamaged())
            return;

        string? copy = FindSound().FirstOrDefault()?.File;
        if (!HasContent || !TrySalvage(copy) || !IsSound(unfinished))
        {
            CopyAside(copy ?? throw new IOException(
                $"We can't mend {database}, and there is no good copy of it. To begin anew, move away what is left."));

            // Whoever has moved in since gets in from the machine of this server, and no used transfer code opens a stable again.
            using var store = new Store(unfinished);
            store.Execute("UPDATE accounts SET document = json_set(document, '$.credentials.device', '') WHERE json_valid(document)");
            store.Execute("DELETE FROM names WHERE name NOT LIKE 'alias/%'");
        }

        using (var mended = new Store(unfinished))
        {
            // The counter may be that of a copy, and the horses that were born since are back. Version 1 had none.
            if (Schema.Check(mended) > 1)
                mended.SkipHorseIds();
        }

        // The write-ahead log belongs to the damaged file and would damage the copy.
        string aside = PathAt(clock.GetLocalNow(), DamagedName);
        if (File.Exists($"{database}-wal"))
            FileLock.Insist(() => File.Move($"{database}-wal", $"{aside}-wal"));
        Delete($"{database}-shm");
        if (File.Exists(database))
            FileLock.Insist(() => File.Replace(unfinished, database, aside, ignoreMetadataErrors: true));
        else
            FileLock.Insist(() => File.Move(unfinished, database));
    }

    /// <summary>One player's stable as the newest copy has it in which this build can read it, and the time of that copy.</summary>
    /// <param name="databaseId">In a copy of another database, horses could have the ids of others here.</param>
    public (DateTime Time, Account Stable)? FindStable(int id, string databaseId, MasterTables tables)
    {
        foreach (Copy copy in Find())
        {
            if (Read(copy.File, Load) is { } stable)
                return (copy.Time, stable);
        }

        return null;

        Account? Load(Store copy)
        {
            // A newer game may have left copies before somebody went back to an older database.
            if (Schema.IsNewer(copy))
                return null;

            // Databases of version 1 had no id.
            int version = Schema.Check(copy);
            if (version < 2 || copy.DatabaseId() != databaseId || copy.LoadDocument(id) is not { } document)
                return null;

            // The copy may be from before an upgrade, which then only has to change this account.
            using var upgraded = new Store(":memory:");
            Schema.RunSteps(upgraded, clock.GetLocalNow(), version);
            upgraded.Execute("INSERT INTO accounts (id, document) VALUES ($1, CAST($2 AS TEXT))", id, document);
            Schema.Upgrade(upgraded, tables, clock.GetLocalNow(), provesAll: true);
            return upgraded.LoadAccount(id, tables);
        }
    }

    /// <summary>Keeps what has stood in the place of a stable that has gone back to a copy.</summary>
    public void KeepDamaged(int id, byte[] document)
    {
        if (document.Length > 0)
            File.WriteAllBytes(Path.ChangeExtension(PathAt(clock.GetLocalNow(), DamagedName), $"{id}.json"), document);
    }

    /// <summary>Whether SQLite finds no fault. Single accounts may be damaged all the same.</summary>
    private static bool IsSound(string file) => Read(file, static store => store.Scalar("PRAGMA quick_check(1)") is "ok");

    /// <summary>The accounts of a copy that the disk has not damaged. Null if it can't be read to the end.</summary>
    private static List<int>? ReadableIds(string file) => Read(file, static store =>
        store.Query("SELECT id FROM accounts WHERE json_valid(document)", static row => row.GetInt32(0)));

    /// <summary>Asks a database for something. An empty or damaged one gives the default.</summary>
    private static T? Read<T>(string file, Func<Store, T> read)
    {
        if (new FileInfo(file).Length == 0)
            return default;

        try
        {
            using var store = new Store(file);
            return read(store);
        }
        catch (SqliteException error) when (Store.IsDamage(error))
        {
            return default;
        }
    }

    private static void Delete(string file) => FileLock.Insist(() => File.Delete(file));

    private FileStream TakeTurn() => FileLock.Take(Path.Combine(folder, "server.copying"), FileShare.None);

    /// <summary>A missing or empty file is a new database, unless there has been one before.</summary>
    /// <exception cref="NewerDatabaseException">This build would mend it without what only a later one knows.</exception>
    private bool IsDamaged()
    {
        if (!HasContent)
            return Find().Any();

        Read(database, Schema.Check);
        return !IsSound(database);
    }

    private IEnumerable<Copy> FindSound() => Find().Where(static copy => IsSound(copy.File));

    /// <summary>All copies, the newest first. Those from the future are the last: the clock was wrong when they were made.</summary>
    private IEnumerable<Copy> Find()
    {
        DateTime now = clock.GetLocalNow().DateTime;
        return
            from file in Directory.GetFiles(folder)
            let time = TimeOf(file)
            where time != null
            orderby time > now, time descending
            select new Copy(file, time.Value);
    }

    private void Make(Action<Store> mend)
    {
        try
        {
            CopyAside(database);
            using (var copy = new Store(unfinished))
                mend(copy);
            if (!IsSound(unfinished))
                throw new IOException($"The copy of {database} is damaged.");

            string finished = PathAt(clock.GetLocalNow(), CopyName);
            FileLock.Insist(() => File.Move(unfinished, finished, overwrite: true));
        }
        finally
        {
            Delete(unfinished);
        }

        DeleteOld();
    }

    /// <summary>
    /// Keeps the newest copies. An older one stays only while it has a stable that none of them has, because that was damaged or lost
    /// with its whole database since. One that can't be read stays too, since it may have such a stable.
    /// </summary>
    private void DeleteOld()
    {
        HashSet<int> kept = [];
        int count = 0;
        foreach (Copy copy in Find().ToArray())
        {
            if (ReadableIds(copy.File) is not { } stables)
                continue;

            if (count >= MostKept && kept.IsSupersetOf(stables))
                Delete(copy.File);
            kept.UnionWith(stables);
            count += stables.Count > 0 ? 1 : 0;
        }
    }

    private bool TrySalvage(string? copy)
    {
        MakeRoom(database);
        using var file = new Store(unfinished);
        return Salvage.TryRun(file, database, copy ?? ":memory:", clock.GetLocalNow());
    }

    private void CopyAside(string file)
    {
        MakeRoom(file);
        using var source = new Store(file);
        source.CopyTo(unfinished);
    }

    private void MakeRoom(string file)
    {
        // A killed server may have left one.
        Delete(unfinished);
        Delete($"{unfinished}-journal");

        // Whoever plays meanwhile needs room too.
        long room = 2 * new FileInfo(file).Length;
        if (DiskRoom.FreeFor(folder) < room)
            throw new IOException($"The disk is too full for a copy of the stables. It takes {room / 1_000_000 + 1} MB of free room.");
    }

    private string PathAt(DateTimeOffset time, string name) => Path.Combine(folder, time.ToString(name, CultureInfo.InvariantCulture));

    private static DateTime? TimeOf(string copy) =>
        DateTime.TryParseExact(Path.GetFileName(copy), CopyName, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime time)
            ? time
            : null;

    private sealed record Copy(string File, DateTime Time);
}
