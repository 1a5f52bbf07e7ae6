using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// The queries on accounts. An account is one JSON document. Its token and its <see cref="Profile"/> are copied out of it
/// with each save, and names (its public code, a transfer code) point to it.
/// </summary>
internal static class AccountTables
{
    /// <exception cref="JsonException">It has a member that this build doesn't know and would drop, or the id of somebody else.</exception>
    public static Account? LoadAccount(this Store store, int id, MasterTables tables)
    {
        if (store.LoadDocument(id) is not { } document)
            return null;

        var account = Wire.Read<Account>(document, tables);
        return account.Id == id ? account : throw new JsonException($"It names another id: {account.Id}.");
    }

    /// <summary>The text of an account in UTF-8, as it is stored.</summary>
    public static byte[]? LoadDocument(this Store store, int id) =>
        store.Scalar("SELECT CAST(document AS BLOB) FROM accounts WHERE id = $1", id) as byte[];

    public static Profile? LoadProfile(this Store store, int id, MasterTables tables) =>
        store.Scalar("SELECT CAST(document AS BLOB) FROM profiles WHERE id = $1", id) is byte[] document
            ? Wire.Read<Profile>(document, tables)
            : null;

    public static bool HasProfile(this Store store, int id) => store.Scalar("SELECT 1 FROM profiles WHERE id = $1", id) != null;

    public static bool HasAccounts(this Store store) =>
        store.Scalar("SELECT 1 FROM sqlite_schema WHERE name = 'accounts'") != null
        && store.Scalar("SELECT 1 FROM accounts LIMIT 1") != null;

    public static bool HasAccount(this Store store, int id) =>
        store.Scalar("SELECT 1 FROM accounts WHERE id = $1 UNION ALL SELECT 1 FROM unreadable WHERE id = $1", id) != null;

    /// <summary>All stables that aren't set aside, those that were open last first. A flipped bit may have cost one its name.</summary>
    public static List<KnownStable> KnownStables(this Store store) => store.Query(
        """
        SELECT id, ifnull(document ->> 'alias_cd', ''), ifnull(document ->> 'nickname', '?'), ifnull(document ->> 'rank', 1),
            document -> 'credentials' ->> 'device'
        FROM accounts WHERE json_valid(document) ORDER BY document -> 'calendar' ->> 'last_login' DESC
        """,
        static row => new KnownStable(
            row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetInt32(3), row.IsDBNull(4) ? null : row.GetString(4)));

    public static int CountPlayers(this Store store) => (int)(long)store.Scalar("SELECT count(*) FROM profiles")!;

    /// <summary>How many players stand above this title and rank. The index answers it, so the terms must be those of the index.</summary>
    public static int CountAbove(this Store store, int plate, int rank) => (int)(long)store.Scalar(
        """
        SELECT (SELECT count(*) FROM profiles WHERE max(1, document ->> 'plate_no') > $1)
            + (SELECT count(*) FROM profiles WHERE max(1, document ->> 'plate_no') = $1 AND document ->> 'rank' > $2)
        """,
        plate,
        rank)!;

    /// <summary>So many ids of players in rising order, from one on. After the highest comes the lowest.</summary>
    public static IEnumerable<int> IdsFrom(this Store store, int first, int count)
    {
        List<int> ids = store.Query("SELECT id FROM profiles WHERE id >= $1 ORDER BY id LIMIT $2", Id, first, count);
        return ids.Concat(store.Query("SELECT id FROM profiles WHERE id < $1 ORDER BY id LIMIT $2", Id, first, count - ids.Count));

        static int Id(SqliteDataReader row) => row.GetInt32(0);
    }

    /// <summary>Rows that would stay the same are not written.</summary>
    public static void SaveAccount(this Store store, Account account)
    {
        store.Execute(
            """
            INSERT INTO accounts VALUES ($1, $2, $3, CAST($4 AS TEXT))
            ON CONFLICT (id) DO UPDATE SET token = $2, token_end = $3, document = excluded.document
            WHERE token IS NOT $2 OR document != excluded.document
            """,
            account.Id,
            account.Credentials.Token,
            account.Credentials.TokenEnd.ToUnixTimeSeconds(),
            Wire.WriteUtf8(account));
        store.Execute(
            """
            INSERT INTO profiles VALUES ($1, $2)
            ON CONFLICT (id) DO UPDATE SET document = $2 WHERE document != $2
            """,
            account.Id,
            Wire.Write(Profile.Of(account)));
    }

    /// <summary>The digest of a player's token, unless it has expired.</summary>
    public static string? TokenDigest(this Store store, int id, DateTimeOffset now) =>
        store.Scalar("SELECT token FROM accounts WHERE id = $1 AND token_end > $2", id, now.ToUnixTimeSeconds()) as string;

    public static int? AccountNamed(this Store store, string name) =>
        store.Scalar("SELECT account FROM names WHERE name = $1", name) is long id ? (int)id : null;

    public static void SaveName(this Store store, string name, int id) =>
        store.Execute("INSERT OR REPLACE INTO names VALUES ($1, $2)", name, id);

    public static void DeleteName(this Store store, string name) => store.Execute("DELETE FROM names WHERE name = $1", name);

    public static string DatabaseId(this Store store) => (string)store.Scalar("SELECT database_id FROM info")!;

    /// <summary>Leaves out more ids than all players of a server use in some days.</summary>
    public static void SkipHorseIds(this Store store) => store.Execute("UPDATE info SET last_horse_id = last_horse_id + 100000");

    public static long NextHorseId(this Store store) =>
        (long)store.Scalar("UPDATE info SET last_horse_id = last_horse_id + 1 RETURNING last_horse_id")!;
}
