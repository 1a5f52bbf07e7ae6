using System.Threading.Channels;

namespace Rosette.Server;

/// <summary>One player's place in a room, with the calls that are on their way to him.</summary>
/// <param name="disconnect">Closes the player's connection.</param>
internal sealed class RelaySeat(int lobbyId, int userId, Action disconnect)
{
    // A turn takes a dozen calls. Whoever is this far behind has stopped reading.
    private const int MostWaitingCalls = 1024;

    private readonly Channel<RelayMessage> outbox = Channel.CreateBounded<RelayMessage>(MostWaitingCalls);

    public int LobbyId => lobbyId;

    public int UserId => userId;

    public ChannelReader<RelayMessage> Calls => outbox.Reader;

    public void Deliver(RelayMessage message)
    {
        if (!outbox.Writer.TryWrite(message))
            Close();
    }

    public void Close()
    {
        if (outbox.Writer.TryComplete())
            disconnect();
    }
}

/// <summary>
/// The rooms of this server, by lobby id. A call is put into the outboxes of all its receivers under one lock: so everybody
/// hears calls and losses in the same order, and a slow connection holds up nobody else.
/// </summary>
internal sealed class RelayRooms(int mostPlayers)
{
    private readonly Lock gate = new();
    private readonly Dictionary<int, List<RelaySeat>> rooms = [];
    private int players;

    public List<RelaySeat> Seats()
    {
        lock (gate)
            return [.. rooms.Values.SelectMany(room => room)];
    }

    /// <summary>Seats a player. A connection that he still has from before a restart is closed.</summary>
    public RelayRefusal Join(RelaySeat seat)
    {
        lock (gate)
        {
            if (rooms.GetValueOrDefault(seat.LobbyId)?.Find(other => other.UserId == seat.UserId) is { } earlier)
                Leave(earlier);

            List<RelaySeat> room = rooms.GetValueOrDefault(seat.LobbyId) ?? [];
            if (room.Count >= RelayProtocol.RoomSize)
                return RelayRefusal.RoomFull;
            if (players >= mostPlayers)
                return RelayRefusal.ServerFull;

            foreach (RelaySeat other in room)
                seat.Deliver(new(other.UserId, RelayCall.PlayerJoined, []));
            room.Add(seat);
            rooms[seat.LobbyId] = room;
            players++;
            TellAll(room, new(seat.UserId, RelayCall.PlayerJoined, []));
            return RelayRefusal.None;
        }
    }

    public void Send(RelaySeat sender, RelayCall call, int[] arguments)
    {
        var message = new RelayMessage(sender.UserId, call, arguments);
        lock (gate)
        {
            if (!rooms.TryGetValue(sender.LobbyId, out List<RelaySeat>? room) || !room.Contains(sender))
                return;

            foreach (RelaySeat seat in room)
            {
                if (seat != sender || message.ReachesSender())
                    seat.Deliver(message);
            }
        }
    }

    public void Leave(RelaySeat seat)
    {
        lock (gate)
        {
            if (!rooms.TryGetValue(seat.LobbyId, out List<RelaySeat>? room) || !room.Remove(seat))
                return;

            players--;
            if (room.Count == 0)
                rooms.Remove(seat.LobbyId);
            TellAll(room, new(seat.UserId, RelayCall.PlayerLeft, []));
            seat.Close();
        }
    }

    private static void TellAll(List<RelaySeat> room, RelayMessage message)
    {
        foreach (RelaySeat seat in room)
            seat.Deliver(message);
    }
}
