using System.Diagnostics;

namespace Rosette.Server;

/// <summary>
/// Passes calls between the players of each lobby that was made on this server. It is built when the first player connects,
/// with services of its own, so that the server's start doesn't pay for SignalR.
/// </summary>
internal sealed class Relay : IAsyncDisposable
{
    // Room for a drag of several minutes; a hub's default is 32 KB.
    private const int MaxCallBytes = 512 * 1024;

    private readonly GameServer server;
    private readonly ILogger log;
    private readonly ServiceProvider services;
    private readonly PeriodicTimer presenceTimer;
    private readonly Task reportingPresence;

    public Relay(GameServer server, ServerOptions options, IHostApplicationLifetime lifetime)
    {
        this.server = server;
        log = options.Log;
        Timeout = options.RelayTimeout;
        Rooms = new(options.MostRelayPlayers);

        IServiceCollection needs = new ServiceCollection()
            .AddSingleton(this)
            .AddSingleton(lifetime)
            .AddSingleton(_ => new DiagnosticListener(nameof(Relay)))
            .AddLogging()
            .AddMetrics();
        needs.AddSignalR(hub =>
        {
            hub.MaximumReceiveMessageSize = MaxCallBytes;
            hub.KeepAliveInterval = RelayProtocol.PingInterval;
            hub.ClientTimeoutInterval = Timeout;
        });
        services = needs.BuildServiceProvider();
        Serve = new ApplicationBuilder(services).UseRouting().UseEndpoints(routes => routes.MapHub<RelayHub>(Protocol.RelayPath)).Build();

        presenceTimer = new(options.PresenceInterval);
        reportingPresence = KeepReportingPresence();
    }

    public RequestDelegate Serve { get; }

    public RelayRooms Rooms { get; }

    public TimeSpan Timeout { get; }

    /// <summary>Gives a seat to a logged-in member of the lobby, and to nobody else.</summary>
    public async Task<(RelayRefusal, RelaySeat?)> Admit(RelayJoinRequest request, Action disconnect)
    {
        if (request.Version != RelayProtocol.Version)
            return (RelayRefusal.WrongVersion, null);

        (Caller? caller, bool isMember) = await server.Edit(world =>
        {
            Caller? caller = CommandDispatcher.Authenticate(request.AccessToken, world);
            return (caller, caller is { Id: int id } && Lobbies.HoldsRelay(world, request.LobbyId, id));
        });
        if (caller is not { Id: int userId })
            return (RelayRefusal.NotLoggedIn, null);
        if (!isMember)
            return (RelayRefusal.NotAMember, null);

        var seat = new RelaySeat(request.LobbyId, userId, disconnect);
        RelayRefusal refusal = Rooms.Join(seat);
        return (refusal, refusal == RelayRefusal.None ? seat : null);
    }

    /// <summary>Notes in the lobbies who is connected, since nobody polls during a race, and unseats former members.</summary>
    public async Task ReportPresence()
    {
        if (Rooms.Seats() is not { Count: > 0 } seats)
            return;

        List<RelaySeat> strangers = await server.Edit(world =>
            seats.FindAll(seat => !Lobbies.HoldsRelay(world, seat.LobbyId, seat.UserId)));
        strangers.ForEach(Rooms.Leave);
    }

    public async ValueTask DisposeAsync()
    {
        presenceTimer.Dispose();
        await reportingPresence;
        await services.DisposeAsync();
    }

    private async Task KeepReportingPresence()
    {
        while (await presenceTimer.WaitForNextTickAsync())
        {
            try
            {
                await ReportPresence();
            }
            catch (Exception error)
            {
                log.Failed(nameof(Relay), error, []);
            }
        }
    }
}
