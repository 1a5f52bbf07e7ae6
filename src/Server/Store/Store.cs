using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Rosette.Server;

/// <summary>
/// One connection to the SQLite database, used by one transaction at a time. Statements are prepared once; their
/// parameters are $1, $2 and so on. The queries of a table are extension methods, as in <see cref="AccountTables"/>.
/// </summary>
internal sealed class Store : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly Dictionary<string, SqliteCommand> statements = [];

    public Store(string file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
    }

    /// <summary>Changes whenever this connection inserts, updates or deletes a row.</summary>
    public int RowsWritten => raw.sqlite3_total_changes(connection.Handle);

    public bool IsInTransaction => raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>Whether the disk has lost what this needed.</summary>
    public static bool IsDamage(SqliteException error) =>
        error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB
        || error.SqliteExtendedErrorCode is raw.SQLITE_IOERR_READ or raw.SQLITE_IOERR_SHORT_READ;

    /// <summary>Takes SQLite's write lock, unless another process holds it. A command would put the thread to sleep instead.</summary>
    public bool TryBeginWrite()
    {
        int result = raw.sqlite3_exec(connection.Handle, "BEGIN IMMEDIATE");
        if (result != raw.SQLITE_BUSY)
            SqliteException.ThrowExceptionForRC(result, connection.Handle);
        return result != raw.SQLITE_BUSY;
    }

    public void Execute(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row; null when there is no row.</summary>
    public object? Scalar(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar();

    public List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using SqliteDataReader rows = Prepare(sql, values).ExecuteReader();
        List<T> results = [];
        while (rows.Read())
            results.Add(read(rows));
        return results;
    }

    /// <summary>Copies the database as it was last committed into a new file, which is on the disk afterwards.</summary>
    public void CopyTo(string file)
    {
        using var copy = new Store(file);

        // A copy that breaks off is thrown away whole.
        copy.Execute("PRAGMA journal_mode = OFF");
        connection.BackupDatabase(copy.connection);

        // Without a write-ahead log, whoever reads the copy leaves no files beside it.
        copy.Execute("PRAGMA journal_mode = DELETE");
    }

    public void Dispose()
    {
        foreach (SqliteCommand statement in statements.Values)
            statement.Dispose();
        connection.Dispose();
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out SqliteCommand? statement))
        {
            statement = new SqliteCommand(sql, connection);
            for (int i = 1; i <= values.Length; i++)
                statement.Parameters.Add(new SqliteParameter($"${i}", null));
            statements.Add(sql, statement);
        }

        for (int i = 0; i < values.Length; i++)
            statement.Parameters[i].Value = values[i] ?? DBNull.Value;
        return statement;
    }
}
