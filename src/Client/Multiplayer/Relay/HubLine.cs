using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;

namespace Rosette.Client.Multiplayer;

/// <summary>The line to the server's SignalR hub. All its work is done on other threads: the game only touches two queues.</summary>
public sealed class HubLine : IRelayLine
{
    private static readonly TimeSpan JoinTimeout = TimeSpan.FromSeconds(20);

    private readonly HubConnection hub;
    private readonly Channel<(RelayCall Call, int[] Arguments)> outbox = Channel.CreateUnbounded<(RelayCall, int[])>();
    private readonly ConcurrentQueue<RelayMessage> inbox = new();
    private volatile string? failure;

    private HubLine(HubConnection hub)
    {
        this.hub = hub;
        _ = Task.Run(KeepReceiving);
        _ = Task.Run(KeepSending);
    }

    public string? Failure => failure is { } cause && inbox.IsEmpty ? cause : null;

    /// <summary>Connects to a server and joins a room. Even SignalR's assemblies are loaded on another thread.</summary>
    public static Task<RelayJoin> Join(string server, RelayJoinRequest request) => Task.Run(() => Connect(server, request));

    public void Send(RelayCall call, int[] arguments) => outbox.Writer.TryWrite((call, arguments));

    public bool TryReceive([NotNullWhen(true)] out RelayMessage? message) => inbox.TryDequeue(out message);

    /// <summary>Leaves the room after what has been sent so far.</summary>
    public void Dispose() => outbox.Writer.TryComplete();

    private static async Task<RelayJoin> Connect(string server, RelayJoinRequest request)
    {
        if (!Uri.TryCreate(server, UriKind.Absolute, out Uri? address))
            return new(null, Cause: nameof(UriFormatException));

        HubConnection hub = new HubConnectionBuilder()
            .WithUrl(new Uri(address, Protocol.RelayPath), HttpTransportType.WebSockets, static http => http.SkipNegotiation = true)
            .WithKeepAliveInterval(RelayProtocol.PingInterval)
            .Build();
        RelayJoin failed;
        try
        {
            using var timeout = new CancellationTokenSource(JoinTimeout);
            await hub.StartAsync(timeout.Token);
            var reply = await hub.InvokeAsync<RelayJoinReply>(RelayProtocol.Join, request, timeout.Token);
            hub.ServerTimeout = reply.Timeout;
            if (reply.Refusal == RelayRefusal.None)
                return new(new HubLine(hub));

            failed = new(null, reply.Refusal);
        }
        catch (Exception error)
        {
            failed = new(null, Cause: error.GetType().Name);
        }

        await hub.DisposeAsync();
        return failed;
    }

    private async Task KeepReceiving()
    {
        try
        {
            await foreach (RelayMessage message in hub.StreamAsync<RelayMessage>(RelayProtocol.Listen))
                inbox.Enqueue(message);
            failure = "ClosedByServer";
        }
        catch (Exception error)
        {
            failure = error.GetType().Name;
        }

        outbox.Writer.TryComplete();
    }

    private async Task KeepSending()
    {
        try
        {
            await foreach ((RelayCall call, int[] arguments) in outbox.Reader.ReadAllAsync())
                await hub.SendAsync(RelayProtocol.Send, call, arguments);

            // When a connection closes, the hub drops the calls that it hasn't read yet.
            await hub.InvokeAsync(RelayProtocol.Flush);
        }
        catch (Exception error)
        {
            failure ??= error.GetType().Name;
        }

        await hub.DisposeAsync();
    }
}
