namespace Rosette.Client;

/// <summary>How much the player notices of a call.</summary>
public enum CallKind
{
    /// <summary>Input is locked until the answer is there.</summary>
    Usual,

    /// <summary>Input is not locked.</summary>
    Polling,

    /// <summary>Like polling, and a failure is not reported.</summary>
    Silent,
}

/// <summary>One request on its way through the queue.</summary>
internal sealed class PendingCall(NwCmdBase command, object? request, CallKind kind, int? price = null)
{
    private const string TokenName = "access_token";

    private readonly KeyValuePair<string, string>[] parameters =
    [
        .. request == null ? [] : WireForm.Write(request),
        .. price == null ? [] : new KeyValuePair<string, string>[] { new(Protocol.PriceShown, $"{price}") },
    ];

    public NwCmdBase Command { get; } = command;

    public object? Request { get; } = request;

    public CallKind Kind { get; } = kind;

    /// <summary>The request id: the same for every attempt, so that the server applies the call once.</summary>
    public string Id { get; set; } = Guid.NewGuid().ToString("N");

    /// <summary>The call for which the queue has put this one first, as a new login or a reload. It fails with this one.</summary>
    public PendingCall? Prepares { get; init; }

    /// <summary>The request has left, so the server may have applied it.</summary>
    public bool MayHaveArrived { get; set; }

    /// <summary>A new login has already been tried for this call.</summary>
    public bool HasNewLogin { get; set; }

    /// <summary>False once the caller's routine has ended, with its scene for instance.</summary>
    public bool IsAwaited { get; set; } = true;

    /// <summary>What the caller gets; null while the call goes on.</summary>
    public NetworkError? Result { get; set; }

    /// <summary>The call ends without a result, which stops the caller's routine.</summary>
    public bool IsDropped { get; set; }

    /// <summary>What is sent with this token. It also replaces an older token among the command's own parameters.</summary>
    public IEnumerable<KeyValuePair<string, string>> ParametersWith(string token) => Command.Url.UseAuth
        ? [.. parameters.Select(pair => pair.Key == TokenName ? new(TokenName, token) : pair), new(TokenName, token)]
        : parameters;

    /// <summary>This call, the one that it prepares, and so on up to the caller's own.</summary>
    public IEnumerable<PendingCall> WithPrepared() => [this, .. Prepares?.WithPrepared() ?? []];
}
