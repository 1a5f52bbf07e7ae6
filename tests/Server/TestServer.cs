using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A game server of its own for one test.</summary>
public sealed class TestServer(string? database = null, string? content = null) : SampleServer(database, content)
{
    private GameServer? neighbour;

    protected override ILogger Log { get; } = new TestLog();

    public TestPlayer Player() => new(Address);

    /// <summary>Somebody whose game on the same machine has brought a server too. Both keep the same accounts.</summary>
    public TestPlayer Neighbour() => new((neighbour ??= Open("http://127.0.0.1:0")).Address);

    /// <summary>Another server on the same accounts, whose relay gives up on a silent player soon.</summary>
    public GameServer Impatient() => Open("http://127.0.0.1:0", relayTimeout: TimeSpan.FromSeconds(1));

    public int CountAccounts() => (int)(long)Sql("SELECT COUNT(*) FROM accounts")!;

    /// <summary>Runs a statement as another program on the same file would.</summary>
    public object? Sql(string statement)
    {
        using SqliteConnection connection = Connect();
        using var command = new SqliteCommand(statement, connection);
        return command.ExecuteScalar();
    }

    /// <summary>Whether a text has reached the database itself. Before that, it may only be in the memory of the system.</summary>
    public bool HasOnDisk(string text)
    {
        // Windows refuses to open a file without letting those write on who already do.
        using StreamReader reader = new(File.Open(DatabaseFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd().Contains(text);
    }

    /// <summary>From now on no change can be stored. After the highest row id there is none: for SQLite that is a full disk.</summary>
    public void FillDisk()
    {
        Sql("CREATE TABLE room (id INTEGER PRIMARY KEY AUTOINCREMENT)");
        Sql($"INSERT INTO room VALUES ({long.MaxValue})");
        Sql("CREATE TRIGGER full BEFORE INSERT ON accounts BEGIN INSERT INTO room VALUES (NULL); END");
    }

    public void MakeRoom() => Sql("DROP TRIGGER full");

    public SqliteConnection Connect()
    {
        var connection = new SqliteConnection($"Data Source={DatabaseFile};Pooling=False");
        connection.Open();
        return connection;
    }

    /// <summary>Starts the server anew with what it has stored.</summary>
    public void Restart()
    {
        Stop();
        GoOn();
    }

    public override void Dispose()
    {
        if (neighbour != null)
            Close(neighbour);
        base.Dispose();
    }
}
