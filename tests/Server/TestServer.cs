using Microsoft.Data.Sqlite;
using Rosette.Gallery;
using Microsoft.Extensions.Logging;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A game server of its own for one test.</summary>
public sealed class TestServer : SampleServer
{
    private GameServer? neighbour;

    public TestPlayer Player() => new(Address);

    /// <summary>Somebody whose game on the same machine has brought a server too. Both keep the same accounts.</summary>
    public TestPlayer Neighbour() => new((neighbour ??= Open("http://127.0.0.1:0")).Address);

    public int CountAccounts()
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(Folder.FullName, "server.db")};Pooling=False");
        file.Open();
        using var count = new SqliteCommand("SELECT COUNT(*) FROM accounts", file);
        return (int)(long)count.ExecuteScalar()!;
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
