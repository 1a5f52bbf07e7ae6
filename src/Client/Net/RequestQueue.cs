using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;

namespace Rosette.Client;

/// <summary>
/// Sends the calls of a game one after the other; only logins go before. A token that has run out is renewed on the
/// way, without the caller noticing. A call that fails takes those behind it along, since they may build on it.
/// </summary>
internal sealed class RequestQueue
{
    private const int NoConnectCode = -101;
    private const int TimeOutCode = -102;
    private const int FailedReceiveCode = -103;

    private readonly List<PendingCall> calls = [];
    private string date = "";

    public bool IsBusy { get; private set; }

    public bool HasDateChanged { get; set; }

    public Func<Uri, bool> IsReachable { get; set; } = static host => host.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    public Action<NetworkError, NwCmdBase> Announce { get; set; } = AssertManager.Announce;

    public NwCmdBase? LastFailed { get; private set; }

    public async Routine<NetworkError> Run(PendingCall call)
    {
        using IDisposable? held = call.Kind == CallKind.Usual ? App.Current.InputLock.Hold(call.Command.GetType().Name) : null;
        Add(call);
        await Routine.Until(() => call.Result != null || call.IsDropped);
        return call.Result ?? throw new OperationCanceledException();
    }

    /// <summary>Puts a login before everything else.</summary>
    public void AddLogin(PendingCall login) => calls.Insert(0, login);

    private void Add(PendingCall call)
    {
        if (call.Command is NwCmdAuth)
            AddLogin(call);
        else
            calls.Add(call);

        if (!IsBusy)
            _ = SendAll();
    }

    private async Routine SendAll()
    {
        IsBusy = true;
        while (calls.Count > 0)
        {
            PendingCall call = calls[0];
            (NetworkError result, Reply? reply) = await Send(call);
            if (reply?.Status == "401" && call.Command.Url.UseAuth && !call.HasNewLogin)
            {
                call.HasNewLogin = true;
                NetworkManager.GetCmd<NwCmdAuth>().LogInAgain(call);
                continue;
            }

            if (reply != null)
            {
                NoteDate(reply.Date);
                result = call.Command.Read(reply.Status, reply.Body);
            }

            End(call, result);
        }

        IsBusy = false;
    }

    private void End(PendingCall call, NetworkError result)
    {
        calls.Remove(call);
        call.Command.LastError = result;
        if (result == NetworkError.NoError)
        {
            call.Result = result;
            return;
        }

        if (call.Kind == CallKind.Silent)
        {
            call.IsDropped = true;
            return;
        }

        LastFailed = call.Command;
        Trace.WriteLine($"NetworkError: {call.Command.GetType().Name}, {result}");

        bool isLost = result is NetworkError.NoConnect or NetworkError.TimeOut or NetworkError.FailedReceive;
        if (isLost)
            call.Command.KeepUnanswered(call);

        if (isLost || result == NetworkError.Inconsistent)
        {
            call.Result = result;
            call.LogsInFor?.Result = result;
        }
        else
        {
            call.IsDropped = true;
            Announce(result, call.Command);
        }

        foreach (PendingCall behind in calls)
            behind.IsDropped = true;
        calls.Clear();
    }

    private async Routine<(NetworkError Error, Reply? Reply)> Send(PendingCall call)
    {
        if (!await FindServer())
            return (Lose(call, NetworkError.NoConnect), null);

        for (float left = NwConfig.WaitConnectingSeconds; !NetworkManager.IsConnected(); left -= App.Current.Clock.Delta)
        {
            if (left < 0)
                return (Lose(call, NetworkError.NoConnect), null);
            await Wait.Frame;
        }

        for (int sends = call.Kind == CallKind.Silent ? 1 : NwConfig.RetryCount; sends > 0; sends--)
        {
            if (await SendOnce(call) is not { } reply)
                return (Lose(call, NetworkManager.IsConnected() ? NetworkError.TimeOut : NetworkError.FailedReceive), null);

            bool isUnderstood = reply.Failure == KZExceptionType.NoException && reply.Code != HttpStatusCode.LengthRequired;
            if (isUnderstood && NetworkManager.IsConnected())
                return (NetworkError.NoError, reply);
            if (reply.Failure != KZExceptionType.CanNotWrite || !NetworkManager.IsConnected())
                break;
            await Wait.Frame;
        }

        return (Lose(call, NetworkError.NoConnect), null);
    }

    /// <summary>The server inside the game may still be starting.</summary>
    public static async Routine<bool> FindServer()
    {
        if (NwConfig.Server != "")
            return true;

        Task<Uri> server = App.Current.Server;
        await Routine.From(Task.WhenAny(server));
        if (server.IsCompletedSuccessfully)
            NwConfig.Server = server.Result.ToString();
        return server.IsCompletedSuccessfully;
    }

    /// <summary>Sends a call with the token of the moment. Gives nothing when no answer comes in time.</summary>
    private static async Routine<Reply?> SendOnce(PendingCall call)
    {
        UrlData url = call.Command.Url;
        IEnumerable<KeyValuePair<string, string>> sent = call.Parameters;
        if (url.UseAuth)
            sent = sent.Append(new("access_token", NwConfig.AccessToken));
        string form = WireForm.Join(sent);
        string address = $"{(url.LobbyApi ? NwConfig.LobbyHost : NwConfig.Host)}{Protocol.CommandPath}{url.ApiName}";
        if (url.Method == "GET" && form != "")
            address += "?" + form;

        using var giveUp = new CancellationTokenSource();
        Task<Reply> exchange = Exchange.Send(url.Method, address, form, call.Id, giveUp.Token);
        _ = Routine.From(exchange);
        for (float left = NwConfig.TimeoutSeconds; !exchange.IsCompleted; left -= App.Current.Clock.Delta)
        {
            if (left < 0)
            {
                giveUp.Cancel();
                return null;
            }

            await Wait.Frame;
        }

        return exchange.Result;
    }

    private static NetworkError Lose(PendingCall call, NetworkError error)
    {
        call.Command.ErrorCodeId = error switch
        {
            NetworkError.TimeOut => TimeOutCode,
            NetworkError.FailedReceive => FailedReceiveCode,
            _ => NoConnectCode,
        };
        return error;
    }

    /// <summary>The first date only says which day it is; a reply without one starts anew.</summary>
    private void NoteDate(string today)
    {
        HasDateChanged |= date != "" && today != "" && today != date;
        date = today;
    }
}
