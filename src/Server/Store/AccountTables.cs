namespace Rosette.Server;

/// <summary>
/// The queries on accounts. An account is one JSON document. Its token and its <see cref="Profile"/> are copied out of it
/// with each save, and names (its public code, a transfer code) point to it.
/// </summary>
internal static class AccountTables
{
    /// <exception cref="System.Text.Json.JsonException">It has a member that this build doesn't know and would drop.</exception>
    public static Account? LoadAccount(this Store store, int id, MasterTables tables) =>
        store.Scalar("SELECT CAST(document AS BLOB) FROM accounts WHERE id = $1", id) is byte[] document
            ? Wire.Read<Account>(document, tables)
            : null;

    public static Profile? LoadProfile(this Store store, int id, MasterTables tables) =>
        store.Scalar("SELECT CAST(document AS BLOB) FROM profiles WHERE id = $1", id) is byte[] document
            ? Wire.Read<Profile>(document, tables)
            : null;

    public static bool HasAccounts(this Store store) =>
        store.Scalar("SELECT 1 FROM sqlite_schema WHERE name = 'accounts'") != null
        && store.Scalar("SELECT 1 FROM accounts LIMIT 1") != null;

    /// <summary>The title and the rank of every player.</summary>
    public static List<(int Plate, int Rank)> Standings(this Store store) => store.Query(
        "SELECT max(1, document ->> 'plate_no'), document ->> 'rank' FROM profiles", row => (row.GetInt32(0), row.GetInt32(1)));

    /// <summary>So many ids of players in rising order, from one on. After the highest comes the lowest.</summary>
    public static List<int> IdsFrom(this Store store, int first, int count) =>
        store.Query("SELECT id FROM profiles ORDER BY id < $1, id LIMIT $2", row => row.GetInt32(0), first, count);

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

    public static long NextHorseId(this Store store) =>
        (long)store.Scalar("UPDATE info SET last_horse_id = last_horse_id + 1 RETURNING last_horse_id")!;
}
