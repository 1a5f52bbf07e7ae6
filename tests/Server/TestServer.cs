using Microsoft.Data.Sqlite;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A game server of its own for one test, with a clock that the test can turn.</summary>
public sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-server-");
    private GameServer server;

    public TestServer() => server = Open();

    public TestClock Clock { get; } = new();

    public Uri Address => server.Address;

    public TestPlayer Player() => new(Address);

    public int CountAccounts()
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "server.db")};Pooling=False");
        file.Open();
        using var count = new SqliteCommand("SELECT COUNT(*) FROM accounts", file);
        return (int)(long)count.ExecuteScalar()!;
    }

    /// <summary>Starts the server anew with what it has stored.</summary>
    public void Restart()
    {
        server.DisposeAsync().AsTask().Wait();
        server = Open();
    }

    public void Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        folder.Delete(recursive: true);
    }

    private GameServer Open() =>
        GameServer.Start(new(folder.FullName, TestSeason.Folder) { Clock = Clock, Log = Console.Error }).Result;
}

/// <summary>Begins on the morning of Wednesday, 1 July 2026 and stands still until it is turned.</summary>
public sealed class TestClock : TimeProvider
{
    private DateTimeOffset now = new(2026, 7, 1, 9, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public void Turn(TimeSpan time) => now += time;
}
