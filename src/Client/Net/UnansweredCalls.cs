namespace Rosette.Client;

/// <summary>
/// The calls that may have reached the server although no answer came back. A retry takes over the request id of such a
/// call, so that the server applies it once. The id lives until the server has answered it or the player gives up.
/// </summary>
internal sealed class UnansweredCalls
{
    private readonly List<PendingCall> calls = [];

    public void Add(PendingCall call)
    {
        if (!Contains(call.Id))
            calls.Add(call);
    }

    public bool Contains(string id) => calls.Exists(call => call.Id == id);

    /// <summary>Forgets a request id. Returns its call if that was still unanswered.</summary>
    public PendingCall? Remove(string id)
    {
        PendingCall? call = calls.Find(call => call.Id == id);
        if (call != null)
            calls.Remove(call);
        return call;
    }

    /// <summary>The id of an unanswered call with the same command and parameters, unless a queued call retries it already.</summary>
    public string? IdFor(PendingCall retry, List<PendingCall> queued) => calls.Find(call =>
        call.Command == retry.Command
        && call.ParametersWith(token: "").SequenceEqual(retry.ParametersWith(token: ""))
        && !queued.Exists(other => other.Id == call.Id))?.Id;
}
