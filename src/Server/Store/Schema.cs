using System.Text.Json.Nodes;

namespace Rosette.Server;

/// <summary>
/// The version of the database and the migrations that lead to it. A new table, and a member of an account that is added,
/// renamed or removed, each need a new step at the end of the list. For a new member with a default it is empty: it only tells
/// older builds that they can't read these accounts. Steps work on SQL and raw JSON, never on today's classes, and never change
/// once they have been released.
/// </summary>
internal static class Schema
{
    private static readonly Action<Store, DateTimeOffset>[] Steps =
    [
        CreateTables,
        Version2.Upgrade,
        NumericCodes.Upgrade,
        CreateLobbies,

        // Profiles have gained the crown.
        static (_, _) => { },

        // A transfer ends with the new owner's first login, so it no longer matters who has used a login code.
        static (store, _) => RewriteAccounts(store, static account => account["credentials"]?.AsObject().Remove("is_code_in_use")),

        // The place of a player among all others. Profiles are written anew after the upgrade, so a damaged one needn't stop it.
        static (store, _) => store.Execute("""
            DELETE FROM profiles WHERE NOT json_valid(document);
            CREATE INDEX profiles_by_standing ON profiles (max(1, document ->> 'plate_no'), document ->> 'rank');
            """),

        // Races in progress have gained the bonuses that raise their prizes, and results of ranking races the next prize.
        static (_, _) => { },

        // Races in progress and lobbies have gained the price of their entry.
        static (_, _) => { },

        // Results of races have gained the race of the season that they complete.
        static (_, _) => { },

        // Lobbies have gained the edition of their race.
        static (_, _) => { },
    ];

    /// <summary>Whether <see cref="Upgrade"/> will run any step.</summary>
    /// <exception cref="NewerDatabaseException"/>
    public static bool IsOutdated(Store store) => Check(store) < Steps.Length;

    /// <summary>Whether the accounts are stored as this build does it.</summary>
    public static bool IsCurrent(Store store) => VersionOf(store) == Steps.Length;

    /// <summary>Whether only a later build can read it.</summary>
    public static bool IsNewer(Store store) => VersionOf(store) > Steps.Length;

    /// <summary>
    /// Runs the steps that the database still lacks, inside the caller's transaction. Accounts that can't be read are set aside.
    /// </summary>
    /// <param name="provesAll">Reads every account even without an upgrade, and not only those whose JSON is broken.</param>
    /// <exception cref="NewerDatabaseException"/>
    public static void Upgrade(Store store, MasterTables tables, DateTimeOffset now, bool provesAll = false)
    {
        provesAll |= IsOutdated(store);
        UnreadableAccounts.Prepare(store);
        UnreadableAccounts.TakeBack(store);
        RunSteps(store, now, Steps.Length);

        // SQLite can't delete a damaged profile alone, because it would look for its place in the index.
        if (store.Scalar("SELECT 1 FROM profiles WHERE NOT json_valid(document)") != null)
            store.Execute("DELETE FROM profiles");

        // SQLite refuses to change a row that a damaged index doesn't have. To look for the damage would take as long.
        store.Execute("REINDEX");
        store.Execute("DELETE FROM lobbies WHERE NOT json_valid(document) OR NOT json_valid(plan)");

        // Proves that accounts can be read, and refreshes the columns and profiles that are derived from them.
        foreach (int id in provesAll ? AccountIds(store) : DoubtfulIds(store))
            UnreadableAccounts.Try(store, id, () => store.SaveAccount(store.LoadAccount(id, tables)!));
        store.Execute("DELETE FROM profiles WHERE id IN (SELECT id FROM unreadable)");
    }

    /// <summary>Brings a database to a version. From an empty one it makes the tables that the build of that version had.</summary>
    public static void RunSteps(Store store, DateTimeOffset now, int to)
    {
        for (int version = Check(store); version < Math.Min(to, Steps.Length); version++)
        {
            Steps[version](store, now);
            store.Execute($"PRAGMA user_version = {version + 1}");
        }
    }

    /// <summary>The version of the database. A newer game on this machine may upgrade it at any time.</summary>
    /// <exception cref="NewerDatabaseException"/>
    public static int Check(Store store)
    {
        int version = VersionOf(store);
        return version <= Steps.Length ? version : throw new NewerDatabaseException(version, Steps.Length);
    }

    /// <summary>Lets a step change the JSON of every account.</summary>
    public static void RewriteAccounts(Store store, Action<JsonObject> change)
    {
        foreach (int id in AccountIds(store))
            UnreadableAccounts.Try(store, id, () => Rewrite(id));

        void Rewrite(int id)
        {
            JsonObject account = JsonNode.Parse((string)store.Scalar("SELECT document FROM accounts WHERE id = $1", id)!)!.AsObject();
            change(account);
            store.Execute("UPDATE accounts SET document = $2 WHERE id = $1", id, account.ToJsonString());
        }
    }

    public static List<int> AccountIds(Store store) => store.Query("SELECT id FROM accounts ORDER BY id", row => row.GetInt32(0));

    private static int VersionOf(Store store) => (int)(long)store.Scalar("PRAGMA user_version")!;

    /// <summary>The accounts that the disk has damaged or that lack their profile. A gigabyte takes some seconds.</summary>
    private static List<int> DoubtfulIds(Store store) => store.Query(
        "SELECT id FROM accounts WHERE NOT json_valid(document) OR id NOT IN (SELECT id FROM profiles)", row => row.GetInt32(0));

    /// <summary>The first release wrote no version number, so these tables may be there already.</summary>
    private static void CreateTables(Store store, DateTimeOffset now) => store.Execute("""
        CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY, changes INTEGER NOT NULL, document TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS names (name TEXT PRIMARY KEY, account INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answers (account INTEGER, slot INTEGER, request BLOB NOT NULL UNIQUE, answer BLOB NOT NULL);
        """);

    /// <summary>Times are milliseconds since 1970.</summary>
    private static void CreateLobbies(Store store, DateTimeOffset now) => store.Execute("""
        CREATE TABLE lobbies (
            id INTEGER PRIMARY KEY AUTOINCREMENT, host INTEGER NOT NULL, invite_code TEXT UNIQUE,
            open_until INTEGER NOT NULL, expires INTEGER NOT NULL, document TEXT NOT NULL, plan TEXT);
        CREATE INDEX lobbies_by_host ON lobbies (host);
        CREATE INDEX open_lobbies ON lobbies (open_until);
        """);
}

/// <summary>The database was written by a later build, whose data this one would damage. Players read the message.</summary>
public sealed class NewerDatabaseException(int found, int known) : Exception(
    $"These stables were saved by a newer Rosette (database version {found}; this one reads up to {known}). Please update the game.");
