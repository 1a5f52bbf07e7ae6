using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// Accounts that can't be read, because the disk has damaged them or an upgrade couldn't change them. They are set aside as they were,
/// so that everybody else can play. Those that have passed all steps come back with the first build that can read them; others wait
/// for somebody to mend them, or for their player to go back to a copy.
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

    /// <summary>
    /// Puts those back that no step has changed since. Later steps couldn't change the others. Those of version 1 stay too, since its
    /// accounts had one more column.
    /// </summary>
    public static void TakeBack(Store store)
    {
        List<int> ids = store.Query(
            "SELECT id FROM unreadable WHERE version > 1 AND version = (SELECT user_version FROM pragma_user_version)",
            row => row.GetInt32(0));
        foreach (int id in ids)
        {
            store.Execute("INSERT INTO accounts (id, document) SELECT id, document FROM unreadable WHERE id = $1", id);
            store.Execute("DELETE FROM unreadable WHERE id = $1", id);
        }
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
            SetAside(store, id, $"{error.GetType().Name}: {error.Message}");
        }
    }

    public static void SetAside(Store store, int id, string reason)
    {
        store.Execute(
            """
            INSERT INTO unreadable
            SELECT id, (SELECT user_version FROM pragma_user_version), $2, document FROM accounts WHERE id = $1
            """,
            id,
            reason);
        store.Execute("DELETE FROM accounts WHERE id = $1", id);
    }

    /// <summary>Puts an earlier copy of an account in the place of the unreadable one, and returns that one's text as it was.</summary>
    public static byte[] Replace(Account copy, World world)
    {
        Store store = world.Store;
        var damaged = (byte[])store.Scalar(
            """
            SELECT CAST(document AS BLOB) FROM unreadable WHERE id = $1
            UNION ALL SELECT CAST(document AS BLOB) FROM accounts WHERE id = $1
            """,
            copy.Id)!;
        store.Execute("DELETE FROM unreadable WHERE id = $1", copy.Id);

        // Friendships have two sides, and the friends have lived on. One who can't be read either gets the friendship from this side.
        List<int> friends = store.Query(
            """
            SELECT id FROM accounts
            WHERE CASE WHEN id != $1 AND json_valid(document) THEN $1 IN (SELECT value FROM json_each(document, '$.friends')) END
            """,
            row => row.GetInt32(0),
            copy.Id);
        foreach (int lost in copy.Friends.Where(IsOver).ToArray())
            copy.RemoveFriend(lost);
        foreach (int won in friends.Except(copy.Friends).ToArray())
            copy.AddFriend(won);

        // Nobody could end a transfer code that the copy doesn't know.
        store.Execute("DELETE FROM names WHERE account = $1", copy.Id);
        store.SaveName($"alias/{copy.AliasCd}", copy.Id);

        // The database itself may have gone back to an older copy.
        long lastHorseId = copy.Horses.Select(static horse => horse.HorseId).DefaultIfEmpty().Max();
        store.Execute("UPDATE info SET last_horse_id = max(last_horse_id, $1)", lastHorseId);
        copy.Credentials.Device = "";
        store.SaveAccount(copy);
        return damaged;

        bool IsOver(int friend) =>
            friend >= Account.FirstId && !(world.Read(friend)?.Friends.Contains(copy.Id) ?? world.HasAccount(friend));
    }
}
