using Microsoft.Data.Sqlite;

namespace Rosette.Server;

/// <summary>
/// Everything the server keeps, in one SQLite file. An account is one row with one document; names under which it is
/// found (its public code, a transfer code) point to it; the latest answers are kept for requests that come twice.
/// </summary>
internal sealed class Store : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> statements = [];

    public Store(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();

        // With a write-ahead log, what is committed outlives the end of the process without waiting for the disk.
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
        Run("CREATE TABLE IF NOT EXISTS accounts (id INTEGER PRIMARY KEY, changes INTEGER NOT NULL, document TEXT NOT NULL)");
        Run("CREATE TABLE IF NOT EXISTS names (name TEXT PRIMARY KEY, account INTEGER NOT NULL) WITHOUT ROWID");
        Run("CREATE TABLE IF NOT EXISTS answers (account INTEGER, slot INTEGER, request BLOB NOT NULL UNIQUE, answer BLOB NOT NULL, PRIMARY KEY (account, slot))");
    }

    /// <summary>Starts a transaction; another process on the same file waits until it ends.</summary>
    public void Begin() => Run("BEGIN IMMEDIATE");

    public void Commit() => Run("COMMIT");

    public void Rollback() => Run("ROLLBACK");

    public string? Account(int id) => Find("SELECT document FROM accounts WHERE id = $1", id) as string;

    /// <summary>Stores an account and tells how often it has been stored.</summary>
    public long SaveAccount(int id, string document) => (long)Find(
        """
        INSERT INTO accounts VALUES ($1, 1, $2)
        ON CONFLICT (id) DO UPDATE SET changes = changes + 1, document = $2 RETURNING changes
        """,
        id,
        document)!;

    public int? Named(string name) => Find("SELECT account FROM names WHERE name = $1", name) is long id ? (int)id : null;

    public void SaveName(string name, int id) => Run("INSERT OR REPLACE INTO names VALUES ($1, $2)", name, id);

    public void ForgetName(string name) => Run("DELETE FROM names WHERE name = $1", name);

    public byte[]? AnswerTo(byte[] request) => Find("SELECT answer FROM answers WHERE request = $1", request) as byte[];

    public void SaveAnswer(int account, long slot, byte[] request, byte[] answer) =>
        Run("INSERT OR REPLACE INTO answers VALUES ($1, $2, $3, $4)", account, slot, request, answer);

    public void Dispose()
    {
        foreach (SqliteCommand statement in statements.Values)
            statement.Dispose();
        connection.Dispose();
    }

    private void Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    private object? Find(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar();

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!statements.TryGetValue(sql, out SqliteCommand? statement))
        {
            statement = new SqliteCommand(sql, connection);
            for (int i = 1; i <= values.Length; i++)
                statement.Parameters.Add(new SqliteParameter($"${i}", null));
            statements.Add(sql, statement);
        }

        for (int i = 0; i < values.Length; i++)
            statement.Parameters[i].Value = values[i];
        return statement;
    }
}
