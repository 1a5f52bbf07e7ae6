using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Logging;
using Rosette.Server;

namespace Rosette.Gallery;

/// <summary>A real game server with a database in a temporary folder, seeded luck and ids, and a clock that can be turned.</summary>
public class SampleServer : IDisposable
{
    /// <summary>What a game needs to count as the one that runs this server.</summary>
    public const string HostKey = "the game that runs this server";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);
    private static readonly IPEndPoint AnyPort = new(IPAddress.Loopback, 0);
    private static readonly ILogger Terminal = ServerLog.ToConsole();
    private static readonly Lazy<SampleServer> ForPages = new(StartForPages);

    private readonly Socket? reservation = ReservePort();
    private readonly string content;

    /// <param name="database">A file of which the server starts with a copy; without one it starts empty.</param>
    /// <param name="content">A folder with another season.</param>
    public SampleServer(string? database = null, string? content = null)
    {
        this.content = content ?? GameContent.Folder;
        if (database != null)
            File.Copy(database, DatabaseFile);
        Game = Open($"http://{reservation?.LocalEndPoint ?? AnyPort}");
        Address = Game.Address;
    }

    /// <summary>The server of all gallery pages. Each page registers a player of its own there.</summary>
    public static SampleServer Shared => ForPages.Value;

    public SampleClock Clock { get; } = new();

    public Uri Address { get; }

    public GameServer Game { get; private set; }

    protected virtual ILogger Log => Terminal;

    protected DirectoryInfo Folder { get; } = Directory.CreateTempSubdirectory("rosette-server-");

    protected string DatabaseFile => Path.Combine(Folder.FullName, GameServer.DatabaseName);

    public void Stop() => Close(Game);

    /// <summary>Starts again under the same address.</summary>
    public void GoOn() => Game = Open(Address.ToString());

    public virtual void Dispose()
    {
        Stop();
        reservation?.Dispose();
        Folder.Delete(recursive: true);
    }

    /// <summary>Runs a write transaction beside the game's commands, to prepare or inspect accounts.</summary>
    public T Edit<T>(Func<World, T> change) => Game.Edit(change).WaitAsync(Patience).Result;

    protected static void Close(GameServer server) => server.DisposeAsync().AsTask().WaitAsync(Patience).Wait();

    protected GameServer Open(string address, TimeSpan? relayTimeout = null)
    {
        var options = new ServerOptions(Folder.FullName, content)
        {
            Address = address,
            Clock = Clock,
            Luck = new(1),
            DrawId = new Random(1).Next,
            HostKey = HostKey,
            Log = Log,

            // A busy machine must not look like a frozen player.
            RelayTimeout = relayTimeout ?? TimeSpan.FromMinutes(10),

            // Whoever turns the clock calls ReportPresence.
            PresenceInterval = Timeout.InfiniteTimeSpan,
        };
        return GameServer.Start(options).WaitAsync(Patience).Result;
    }

    /// <summary>
    /// Linux hands out free ports at random, so another program could get that of a stopped server. A socket that is bound but doesn't
    /// listen keeps it, and there the server can listen on it all the same.
    /// </summary>
    private static Socket? ReservePort()
    {
        if (!OperatingSystem.IsLinux())
            return null;

        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(AnyPort);
        return socket;
    }

    private static SampleServer StartForPages()
    {
        var server = new SampleServer();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Dispose();
        return server;
    }
}

/// <summary>Begins on the morning of Wednesday, 1 July 2026 and stands still until it is turned.</summary>
public sealed class SampleClock : TimeProvider
{
    private DateTimeOffset now = new(2026, 7, 1, 9, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => now;

    public void Turn(TimeSpan time) => now += time;
}
