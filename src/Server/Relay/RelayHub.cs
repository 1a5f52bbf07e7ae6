using System.Threading.Channels;
using Microsoft.AspNetCore.SignalR;

namespace Rosette.Server;

/// <summary>What a client can ask of the relay: it joins one room, listens, and sends. The relay knows nothing of the race.</summary>
internal sealed class RelayHub(Relay relay) : Hub
{
    private RelaySeat? Seat
    {
        get => Context.Items.TryGetValue(nameof(Seat), out object? seat) ? (RelaySeat?)seat : null;
        set => Context.Items[nameof(Seat)] = value;
    }

    public async Task<RelayJoinReply> Join(RelayJoinRequest request)
    {
        if (Seat != null)
            throw new HubException("This connection is in a room already.");

        (RelayRefusal refusal, Seat) = await relay.Admit(request, Context.Abort);

        // The connection may have ended while the database was asked.
        if (Seat is { } seat)
            Context.ConnectionAborted.Register(() => relay.Rooms.Leave(seat));
        return new(refusal, relay.Timeout);
    }

    public ChannelReader<RelayMessage> Listen() => Seat?.Calls ?? throw new HubException("This connection is in no room.");

    public void Send(RelayCall call, int[]? arguments)
    {
        if (Seat is { } seat && arguments != null && call is >= 0 and < RelayCall.PlayerJoined)
            relay.Rooms.Send(seat, call, arguments);
    }

    /// <summary>A hub handles one connection's calls in turn, so its answer tells that all earlier ones have been passed on.</summary>
    public bool Flush() => Seat != null;
}
