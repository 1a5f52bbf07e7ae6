using System.Diagnostics.CodeAnalysis;
using Rosette.Client.Multiplayer;

namespace Rosette.Tests;

/// <summary>A game's line to the real hub, which delays calls at random, both ways, and can be cut or frozen. Its time is frames.</summary>
public sealed class TestRelayLine(IRelayLine hub, int lobbyId, int userId, Random random) : IRelayLine
{
    /// <summary>The frames after which both ends give up on a silent line.</summary>
    private const int Timeout = 300;

    /// <summary>Tells a mark from whatever else a test sends as a roll call.</summary>
    private const int MarkSign = 0x4D41524B;

    private readonly Queue<(long Due, RelayCall Call, int[] Arguments)> outgoing = [];
    private readonly Queue<(long Due, RelayMessage Message)> incoming = [];
    private readonly HashSet<int> present = [];
    private long now;
    private long? frozenSince;
    private bool isLeaving;
    private bool isClosed;
    private bool isCut;
    private bool hasFailed;
    private int lastMark;

    /// <summary>Each call takes up to so many frames to the hub, and as many from there. Calls never overtake each other.</summary>
    public int MostDelay { get; set; }

    /// <summary>Nothing passes while it is set. After five seconds of that the line is cut.</summary>
    public bool IsFrozen { get => frozenSince != null; set => frozenSince = value ? now : null; }

    public string? Failure => isCut ? "Cut" : incoming.Count == 0 && hasFailed ? hub.Failure : null;

    internal int LobbyId => lobbyId;

    internal int UserId => userId;

    internal bool IsOpen => !isClosed && !hasFailed;

    /// <summary>Whether the hub has been given something that the others may not have yet. Joining is such a thing.</summary>
    internal bool HasNews { get; set; } = true;

    /// <summary>Breaks the line at once. What is still on its way is lost.</summary>
    public void Cut()
    {
        isCut = true;
        outgoing.Clear();
        incoming.Clear();
        Close();
    }

    public void Send(RelayCall call, int[] arguments) => outgoing.Enqueue((Later(), call, arguments));

    public bool TryReceive([NotNullWhen(true)] out RelayMessage? message)
    {
        message = !IsFrozen && incoming.TryPeek(out var next) && next.Due <= now ? incoming.Dequeue().Message : null;
        return message != null;
    }

    public void Dispose() => isLeaving = true;

    /// <summary>Lets a frame pass and gives the hub what is due.</summary>
    internal void Frame()
    {
        now++;
        if (now - frozenSince > Timeout)
            Cut();
        if (IsFrozen)
            return;

        while (outgoing.TryPeek(out var next) && next.Due <= now)
        {
            hub.Send(next.Call, outgoing.Dequeue().Arguments);
            HasNews = true;
        }

        if (isLeaving && outgoing.Count == 0)
            Close();
    }

    /// <summary>Sends a mark to the whole room: who has got it has got all that was sent before. No game sees it.</summary>
    internal void SendMark(int mark)
    {
        HasNews = false;
        hub.Send(RelayCall.RollCall, [MarkSign, mark]);
    }

    internal bool HasGot(int mark) => lastMark >= mark;

    internal bool Knows(int player) => present.Contains(player);

    /// <summary>Fetches what the hub has delivered.</summary>
    internal void Fetch()
    {
        while (IsOpen && hub.TryReceive(out RelayMessage? message))
        {
            if (message is { Call: RelayCall.RollCall, Arguments: [MarkSign, int mark] })
            {
                lastMark = mark;
                continue;
            }

            if (message.Call == RelayCall.PlayerJoined)
                present.Add(message.Sender);
            else if (message.Call == RelayCall.PlayerLeft)
                present.Remove(message.Sender);
            incoming.Enqueue((Later(), message));
        }

        hasFailed |= !isClosed && hub.Failure != null;
    }

    private long Later() => now + random.Next(MostDelay + 1);

    private void Close()
    {
        isClosed = true;
        hub.Dispose();
    }
}
