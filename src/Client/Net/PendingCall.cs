namespace Rosette.Client;

/// <summary>How much the player notices of a call.</summary>
public enum CallKind
{
    /// <summary>Nothing can be touched until the answer is there.</summary>
    Usual,

    /// <summary>The screen stays alive meanwhile.</summary>
    Polling,

    /// <summary>Like polling, and nobody hears of a failure.</summary>
    Silent,
}

/// <summary>One request on its way through the queue.</summary>
internal sealed class PendingCall(NwCmdBase command, KeyValuePair<string, string>[] parameters, CallKind kind)
{
    public NwCmdBase Command { get; } = command;

    public KeyValuePair<string, string>[] Parameters { get; } = parameters;

    public CallKind Kind { get; } = kind;

    /// <summary>The same for every attempt, so that the server carries it out once.</summary>
    public string Id { get; set; } = Guid.NewGuid().ToString("N");

    /// <summary>The call that waits for this login and hears if it fails.</summary>
    public PendingCall? LogsInFor { get; init; }

    /// <summary>A new login has already been tried for this call.</summary>
    public bool HasNewLogin { get; set; }

    /// <summary>What the caller is told; nothing while the call goes on.</summary>
    public NetworkError? Result { get; set; }

    /// <summary>The caller will hear nothing any more.</summary>
    public bool IsDropped { get; set; }
}
