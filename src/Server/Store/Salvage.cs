using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Rosette.Server;

/// <summary>
/// Takes into a new file what can still be read of a damaged database. A bad sector mostly costs an index or one player's stable.
/// </summary>
internal static class Salvage
{
    /// <summary>
    /// Accounts that can't be read are left empty. The server then sets them aside, and their stables go back to copies. False if none can
    /// be read, or if no game would find them again.
    /// </summary>
    /// <param name="copy">Knows the players and the id of the database, should the damaged file have lost them. May be empty.</param>
    public static bool TryRun(Store file, string damaged, string copy, DateTimeOffset now)
    {
        // With this, SQLite also opens a file that has lost its end.
        file.Execute("PRAGMA writable_schema = ON");
        file.Execute("ATTACH $1 AS copy", copy);
        if (!Try(() => file.Execute("ATTACH $1 AS damaged", damaged)))
            return false;

        // Databases of version 1 have no id, and without one no stable goes back to a copy alone.
        int version = (int)(long)file.Scalar("PRAGMA damaged.user_version")!;
        if (version < 2)
            return false;

        UnreadableAccounts.Prepare(file);
        Schema.RunSteps(file, now, version);

        // Games look for their stables only in a database with the id that they know.
        if (!TakeInfo(file, "damaged") && !TakeInfo(file, "copy"))
            return false;

        TakeTables(file);
        return TakeAccounts(file);
    }

    private static bool TakeInfo(Store file, string source) =>
        Try(() => file.Execute($"UPDATE info SET (database_id, last_horse_id) = (SELECT * FROM {source}.info)"));

    private static void TakeTables(Store file)
    {
        // Profiles are derived from the accounts. The last number of a lobby, in sqlite_sequence, has to be there before the lobbies.
        List<string> tables = file.Query(
            "SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT IN ('info', 'accounts', 'profiles') ORDER BY name DESC",
            static row => row.GetString(0));

        // Without a condition, SQLite would copy damaged rows as they are.
        foreach (string table in tables)
            Try(() => file.Execute($"INSERT OR IGNORE INTO {table} SELECT * FROM damaged.{table} WHERE true"));
    }

    private static bool TakeAccounts(Store file)
    {
        HashSet<int> ids = [];
        foreach (string source in new[] { "id FROM copy.accounts", "id FROM damaged.accounts", "account FROM names" })
            Try(() => ids.UnionWith(file.Query($"SELECT {source}", static row => row.GetInt32(0))));

        bool hasAny = false;
        foreach (int id in ids)
        {
            hasAny |= Try(() => file.Execute("INSERT INTO accounts SELECT * FROM damaged.accounts WHERE id = $1", id));
            if (!file.HasAccount(id))
                file.Execute("INSERT INTO accounts (id, document) VALUES ($1, '')", id);
        }

        file.Execute("""
            INSERT OR IGNORE INTO names SELECT 'alias/' || (document ->> 'alias_cd'), id FROM accounts WHERE json_valid(document)
            """);
        return hasAny;
    }

    /// <summary>Whether the disk still has what this reads.</summary>
    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (SqliteException error) when (Store.IsDamage(error) || error.SqliteErrorCode is raw.SQLITE_ERROR or raw.SQLITE_CONSTRAINT)
        {
            return false;
        }
    }
}
