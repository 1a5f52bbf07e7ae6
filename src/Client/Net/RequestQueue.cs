using System.Diagnostics;
using System.Net.NetworkInformation;

namespace Rosette.Client;

/// <summary>
/// Sends the calls of a game one after the other; only logins go first. An expired token is renewed and a stale account
/// copy is reloaded on the way, without the caller noticing. A call that fails cancels those behind it, since
/// they may build on it.
/// </summary>
internal sealed class RequestQueue
{
    private readonly List<PendingCall> calls = [];
    private readonly UnansweredCalls unanswered = new();

    /// <summary>Commands with their request ids, as <see cref="UserDataRequest"/> names them.</summary>
    private readonly List<string> givenUp = [];

    private string date = "";
    private bool isRenewing;

    public bool IsBusy { get; private set; }

    /// <summary>The server may have applied a call that was given up, so the account is loaded before the next one.</summary>
    public bool IsAccountStale => givenUp.Count > 0;

    public bool HasDateChanged { get; set; }

    public Func<Uri, bool> IsReachable { get; set; } = static host => host.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    public Action<NetworkError, NwCmdBase> Announce { get; set; } = AssertManager.Announce;

    /// <summary>While this node lives, an error leads away from the scene, and every call is dropped: no poll goes on behind it.</summary>
    public Node? HaltedBy { get; set; }

    public NwCmdBase? LastFailed { get; private set; }

    /// <summary>The request id of the last call that was lost, itself or through the call that prepared it.</summary>
    public string? LastLostId { get; private set; }

    public async Routine<NetworkError> Run(PendingCall call, string? id)
    {
        if (HaltedBy is { Alive: true })
            throw new OperationCanceledException();

        using IDisposable? held = call.Kind == CallKind.Usual ? App.Current.InputLock.Hold(call.Command.GetType().Name) : null;
        call.Id = id ?? unanswered.IdFor(call, calls) ?? call.Id;
        calls.Insert(call.Command is NwCmdAuth ? 0 : calls.Count, call);
        if (!IsBusy)
            _ = SendAll();

        try
        {
            await Routine.Until(() => call.Result != null || call.IsDropped);
            return call.Result ?? throw new OperationCanceledException();
        }
        finally
        {
            call.IsAwaited = false;
        }
    }

    /// <summary>
    /// Nobody will retry this call. If the server may have got it, the account is reloaded before the next one. If it hasn't, it will
    /// refuse it from then on.
    /// </summary>
    public void GiveUp(string? id)
    {
        if (id != null && unanswered.Remove(id) is { } call)
            givenUp.Add($"{call.Command.Url.ApiName}/{id}");
    }

    public UserDataRequest Reload() => new(IsAccountStale ? [.. givenUp] : null);

    /// <summary>
    /// Loads the account, and what is on offer for it, without a word to the player. While the line is down a stale one stays stale.
    /// </summary>
    public async Routine Renew()
    {
        if (isRenewing)
            return;

        isRenewing = true;
        try
        {
            await NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd(CallKind.Silent);
            await NetworkManager.GetCmd<NwCmdMyData>().ExecCmd(CallKind.Silent);
        }
        finally
        {
            isRenewing = false;
        }
    }

    private async Routine SendAll()
    {
        IsBusy = true;
        while (calls.Count > 0)
        {
            // A retry goes first: the reloaded account would already hold what its reply brings.
            if (IsAccountStale && calls[0].Command is { Url.UseAuth: true } and not NwCmdMyData && !unanswered.Contains(calls[0].Id))
                calls.Insert(0, new(NetworkManager.GetCmd<NwCmdMyData>(), Reload(), calls[0].Kind) { Prepares = calls[0] });

            PendingCall call = calls[0];
            (NetworkError result, Reply? reply) = await CallSender.Send(call);
            if (reply?.Status == "401" && call.Command.Url.UseAuth && !call.HasNewLogin)
            {
                call.HasNewLogin = true;
                calls.Insert(0, NetworkManager.GetCmd<NwCmdAuth>().LoginFor(call));
                continue;
            }

            if (reply != null)
            {
                NoteDate(reply.Date);
                result = call.Command.Read(reply.Status, reply.Body);
            }

            calls.Remove(call);
            End(call, result);
        }

        IsBusy = false;
    }

    private void End(PendingCall call, NetworkError result)
    {
        call.Command.LastError = result;
        bool isLost = result is NetworkError.NoConnect or NetworkError.TimeOut or NetworkError.FailedReceive or NetworkError.DiskFull;

        // Other failures, such as maintenance, don't say what became of an earlier attempt. On a full disk this one has done nothing.
        if (result is NetworkError.NoError or NetworkError.Inconsistent or NetworkError.PriceChanged)
            unanswered.Remove(call.Id);
        else if (isLost && result != NetworkError.DiskFull
            && call is { MayHaveArrived: true, Prepares: null, Kind: not CallKind.Silent, Command.Url.ReadOnly: false })
            unanswered.Add(call);

        if (result == NetworkError.NoError)
        {
            call.Result = result;
            if (call.Request is UserDataRequest { GivenUp: { } settled })
                givenUp.RemoveAll(settled.Contains);
        }
        else if (call.Kind == CallKind.Silent)
        {
            foreach (PendingCall failed in call.WithPrepared())
                Drop(failed);
        }
        else
        {
            Fail(call, result, isLost);
        }
    }

    private void Fail(PendingCall call, NetworkError result, bool isLost)
    {
        LastFailed = call.Command;
        LastLostId = isLost ? call.WithPrepared().Last().Id : null;
        Trace.WriteLine($"NetworkError: {call.Command.GetType().Name}, {result}");

        if (isLost || result is NetworkError.Inconsistent or NetworkError.PriceChanged)
        {
            foreach (PendingCall failed in call.WithPrepared())
                failed.Result = result;

            // Nobody would tell the player why the calls behind this one have ended, so they are sent.
            if (!call.WithPrepared().Last().IsAwaited)
            {
                calls.RemoveAll(static other => other.Result != null);
                return;
            }
        }
        else
        {
            call.IsDropped = true;
            Announce(result, call.Command);
        }

        while (calls.Count > 0)
            Drop(calls[0]);
    }

    private void Drop(PendingCall call)
    {
        call.IsDropped = true;
        calls.Remove(call);
    }

    /// <summary>The first date only says which day it is; a reply without one starts anew.</summary>
    private void NoteDate(string today)
    {
        HasDateChanged |= date != "" && today != "" && today != date;
        date = today;
    }
}
