/*
 * Times a call through the game's relay and a message through a bare echo server, both while a
 * crowd of other rooms keeps the relay busy. Meet puts each group of players into a lobby and
 * connects their lines. Room 0 is the measured one, and PassOnBoard plays the others. Lines are
 * emptied before each trip and at each turn of the crowd, and every emptying checks that the line
 * still stands. Median turns single trips into one figure.
 */
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Rosette.Client.Multiplayer;

namespace Rosette.Bench;

/// <summary>How long a call takes to the relay and back, beside a WebSocket that only echoes.</summary>
public static class RelayRow
{
    private const int BusyRooms = 100;
    private const int TripsPerSample = 50;

    // Several times what a race sends.
    private static readonly TimeSpan CallInterval = TimeSpan.FromSeconds(0.1);

    /// <summary>A barrier's call while each of a hundred full rooms passes on ten boards a second. It should stay under 2 ms.</summary>
    [Bench("relay", "µs a round trip", Budget = 10)]
    public static Pair Relay()
    {
        // One room more than the busy ones, for the measured trips.
        var server = new CrowdedServer(players: (1 + BusyRooms) * RelayProtocol.RoomSize, horses: 0);
        IRelayLine[][] rooms = [.. server.Tokens.Chunk(RelayProtocol.RoomSize).Select(tokens => Meet(server, tokens))];
        // Crowd counts its members from 1, so they never touch room 0. It spreads their starts
        // over the interval: 100 rooms in 0.1 s act about 1 ms apart.
        Crowd others = new(BusyRooms, CallInterval, room => PassOnBoard(rooms[room]));
        // The echo runs amid the same crowd, so the load on the machine weighs on both sides.
        return new(others.Around(Median(() => RoundTrip(rooms[0]))), others.Around(Median(Echo())));
    }

    private static IRelayLine[] Meet(CrowdedServer server, string[] tokens)
    {
        int lobbyId = server.OpenLobby(tokens);
        return [.. tokens.Select(token =>
            HubLine.Join(server.Address.ToString(), new(RelayProtocol.Version, token, lobbyId)).Result.Line
            ?? throw new InvalidOperationException("The relay has refused a player."))];
    }

    private static Task PassOnBoard(IRelayLine[] room)
    {
        room[Random.Shared.Next(room.Length)].Send(RelayCall.ReceivePieceData, new int[Board.Cells.Length]);
        // Nobody else reads these lines, so the room takes in here what has arrived since its last
        // turn.
        Array.ForEach(room, Drain);
        return Task.CompletedTask;
    }

    private static void RoundTrip(IRelayLine[] room)
    {
        // What an earlier trip has left behind must go first, or it would pass for the answer to
        // this one.
        Array.ForEach(room, Drain);
        room[0].Send(RelayCall.ReceiveSyncData, [0]);
        // The sender waits for its own call to come back and drops other calls that arrive before
        // it.
        while (!room[0].TryReceive(out RelayMessage? call) || call.Call != RelayCall.ReceiveSyncData)
        {
            // A broken line brings no answer, so without this check the loop would not end.
            Check(room[0]);
            Thread.Yield();
        }
    }

    private static void Drain(IRelayLine line)
    {
        while (line.TryReceive(out _))
        {
        }

        Check(line);
    }

    /// <summary>A room that has broken up would be quiet and mean nothing.</summary>
    private static void Check(IRelayLine line)
    {
        if (line.Failure is { } cause)
            throw new InvalidOperationException($"A line has broken: {cause}.");
    }

    private static Action Echo()
    {
        Uri address = BareServer.Start(static web => web.UseWebSockets().Run(static async context =>
        {
            using WebSocket socket = await context.WebSockets.AcceptWebSocketAsync();
            Memory<byte> buffer = new byte[1024];
            // Echoes until something other than a binary message comes, such as the client's
            // close.
            while (await socket.ReceiveAsync(buffer, default) is { MessageType: WebSocketMessageType.Binary } received)
                await socket.SendAsync(buffer[..received.Count], WebSocketMessageType.Binary, endOfMessage: true, default);
        }));

        var client = new ClientWebSocket();
        client.ConnectAsync(new UriBuilder(address) { Scheme = "ws" }.Uri, default).Wait();
        // Serves for sending and receiving. It is smaller than the server's buffer, so one receive
        // there can take it whole.
        byte[] message = new byte[64];
        return () =>
        {
            client.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None).Wait();
            client.ReceiveAsync(message, CancellationToken.None).Wait();
        };
    }

    /// <summary>The trips are spread over several calls of each busy room.</summary>
    private static Func<double> Median(Action trip) => () => Timing.Median(Enumerable.Range(0, TripsPerSample).Select(_ =>
    {
        // A twentieth of 0.1 s is 5 ms. Fifty trips thus take at least 250 ms, or two and a half
        // intervals of the crowd.
        Thread.Sleep(CallInterval / 20);
        return Timing.Milliseconds(trip) * 1000;
    }));
}
