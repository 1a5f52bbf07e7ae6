using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// Accounts that couldn't be read when the database was upgraded. They are set aside as they were, so that everybody else can
/// play. Those that have passed all steps come back with the first build that can read them; others wait for somebody to mend them.
/// </summary>
internal static class UnreadableAccounts
{
    /// <summary>An upgrade may need this table in each of its steps, so no step can make it.</summary>
    public static void Prepare(Store store) => store.Execute("""
        CREATE TABLE IF NOT EXISTS unreadable (
            id INTEGER PRIMARY KEY, version INTEGER NOT NULL, reason TEXT NOT NULL, document TEXT NOT NULL)
        """);

    /// <summary>The accounts that are set aside, and why.</summary>
    public static List<(int Id, string Reason)> List(Store store) =>
        store.Query("SELECT id, reason FROM unreadable", row => (row.GetInt32(0), row.GetString(1)));

    public static bool Contains(Store store, int id) => store.Scalar("SELECT 1 FROM unreadable WHERE id = $1", id) != null;

    /// <summary>Puts those back that no step has changed since, and returns their ids. Later steps couldn't change the others.</summary>
    public static List<int> TakeBack(Store store)
    {
        List<int> ids = store.Query(
            "SELECT id FROM unreadable WHERE version = (SELECT user_version FROM pragma_user_version)", row => row.GetInt32(0));
        foreach (int id in ids)
        {
            store.Execute("INSERT INTO accounts (id, document) SELECT id, document FROM unreadable WHERE id = $1", id);
            store.Execute("DELETE FROM unreadable WHERE id = $1", id);
        }

        return ids;
    }

    /// <summary>Does something with an account that has to read it, and sets it aside if that fails.</summary>
    public static void Try(Store store, int id, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is not SqliteException)
        {
            store.Execute(
                """
                INSERT INTO unreadable
                SELECT id, (SELECT user_version FROM pragma_user_version), $2, document FROM accounts WHERE id = $1
                """,
                id,
                $"{error.GetType().Name}: {error.Message}");
            store.Execute("DELETE FROM accounts WHERE id = $1", id);
        }
    }
}
