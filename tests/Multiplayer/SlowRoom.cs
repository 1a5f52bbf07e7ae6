using System.Diagnostics.CodeAnalysis;
using Rosette.Client.Multiplayer;

namespace Rosette.Tests;

/// <summary>A room of the relay in memory, whose lines delay every call by a seeded number of frames in each direction.</summary>
public sealed class SlowRoom(int seed)
{
    private const int LongestDelay = 20;

    private readonly Random random = new(seed);
    private readonly List<Line> lines = [];
    private int frame;

    public IRelayLine Join(int player)
    {
        var line = new Line(this, player);
        foreach (Line other in lines)
            line.Down.Enqueue((0, new(other.Player, RelayCall.PlayerJoined, [])));
        lines.Add(line);
        PassOn(new(player, RelayCall.PlayerJoined, []));
        return line;
    }

    /// <summary>Lets a frame pass, and hands on what has reached the relay.</summary>
    public void Step()
    {
        frame++;
        foreach (Line line in lines)
        {
            while (TryTakeDue(line.Up, out RelayMessage? message))
                PassOn(message);
        }
    }

    /// <summary>Hands a call to everybody else at once, as if that player had sent it.</summary>
    public void PassOn(RelayMessage message)
    {
        foreach (Line line in lines)
        {
            if (line.Player != message.Sender || message.ReachesSender() || message.Call == RelayCall.PlayerJoined)
                Delay(line.Down, message);
        }
    }

    private void Delay(Queue<(int, RelayMessage)> way, RelayMessage message) => way.Enqueue((frame + random.Next(LongestDelay), message));

    private bool TryTakeDue(Queue<(int Due, RelayMessage Message)> way, [NotNullWhen(true)] out RelayMessage? message)
    {
        message = way.TryPeek(out var first) && first.Due <= frame ? way.Dequeue().Message : null;
        return message != null;
    }

    private sealed class Line(SlowRoom room, int player) : IRelayLine
    {
        public int Player => player;
        public Queue<(int, RelayMessage)> Up { get; } = [];
        public Queue<(int, RelayMessage)> Down { get; } = [];
        public string? Failure => null;

        public void Send(RelayCall call, int[] arguments) => room.Delay(Up, new(player, call, arguments));

        public bool TryReceive([NotNullWhen(true)] out RelayMessage? message) => room.TryTakeDue(Down, out message);

        public void Dispose() => Send(RelayCall.PlayerLeft, []);
    }
}
