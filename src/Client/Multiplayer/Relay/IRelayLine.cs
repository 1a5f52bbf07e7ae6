using System.Diagnostics.CodeAnalysis;

namespace Rosette.Client.Multiplayer;

/// <summary>A connection to a room of the relay. None of its members waits; disposing it, once or more, leaves the room.</summary>
public interface IRelayLine : IDisposable
{
    /// <summary>Why the connection has ended, once all that came before has been received. Null while it stands.</summary>
    string? Failure { get; }

    void Send(RelayCall call, int[] arguments);

    /// <summary>The next message, in the order in which everybody in the room gets them.</summary>
    bool TryReceive([NotNullWhen(true)] out RelayMessage? message);
}

/// <summary>How an attempt to join a room has ended: with a line, with the relay's refusal, or without an answer.</summary>
/// <param name="Cause">Why the relay wasn't reached.</param>
public sealed record RelayJoin(IRelayLine? Line, RelayRefusal Refusal = RelayRefusal.None, string? Cause = null);
