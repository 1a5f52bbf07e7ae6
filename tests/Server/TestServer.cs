using Microsoft.Data.Sqlite;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A game server of its own for one test, with a clock that the test can turn.</summary>
public sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-server-");
    private GameServer server;
    private GameServer? neighbour;

    public TestServer()
    {
        server = Open("http://127.0.0.1:0");
        Address = server.Address;
    }

    public TestClock Clock { get; } = new();

    public Uri Address { get; }

    public TestPlayer Player() => new(Address);

    /// <summary>Somebody whose game on the same machine has brought a server too. Both keep the same accounts.</summary>
    public TestPlayer Neighbour() => new((neighbour ??= Open("http://127.0.0.1:0")).Address);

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
        Stop();
        GoOn();
    }

    public void Stop() => server.DisposeAsync().AsTask().Wait();

    /// <summary>Starts again under the same address.</summary>
    public void GoOn() => server = Open(Address.ToString());

    public void Dispose()
    {
        Stop();
        neighbour?.DisposeAsync().AsTask().Wait();
        folder.Delete(recursive: true);
    }

    private GameServer Open(string address) =>
        GameServer.Start(new(folder.FullName, GameContent.Folder) { Address = address, Clock = Clock, Log = Console.Error }).Result;
}

/// <summary>Begins on the morning of Wednesday, 1 July 2026 and stands still until it is turned.</summary>
public sealed class TestClock : TimeProvider
{
    private DateTimeOffset now = new(2026, 7, 1, 9, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public void Turn(TimeSpan time) => now += time;
}
