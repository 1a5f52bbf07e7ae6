using System.Net;

namespace Rosette.Client;

/// <summary>Gets one call to the server: waits for the network, repeats an upload that broke off, and times out.</summary>
internal static class CallSender
{
    private const int NoConnectCode = -101;
    private const int TimeOutCode = -102;
    private const int FailedReceiveCode = -103;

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

    /// <summary>The reply, or why there is none.</summary>
    public static async Routine<(NetworkError Error, Reply? Reply)> Send(PendingCall call)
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
            Reply? reply = await SendOnce(call);
            call.MayHaveArrived |= reply?.Failure != KZExceptionType.CanNotConnect;
            if (reply == null)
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

    /// <summary>One attempt with the current token. Null on a time-out.</summary>
    private static async Routine<Reply?> SendOnce(PendingCall call)
    {
        UrlData url = call.Command.Url;
        string form = WireForm.Join(call.ParametersWith(NwConfig.AccessToken));
        string address = $"{(url.LobbyApi ? NwConfig.LobbyHost : NwConfig.Host)}{Protocol.CommandPath}{url.ApiName}";
        if (url.Method == "GET" && form != "")
            address += "?" + form;

        using var timeout = new CancellationTokenSource();
        CancellationToken cancel = timeout.Token;

        // The first request sets up all of HTTP, which takes longer than a frame.
        Routine<Reply> exchange = Routine.From(Task.Run(() => Exchange.Send(url.Method, address, form, call.Id, cancel)));
        for (float left = NwConfig.TimeoutSeconds; !exchange.IsCompleted; left -= App.Current.Clock.Delta)
        {
            // A poll that nobody awaits any more holds up no other call.
            if (left < 0 || call is { Kind: not CallKind.Usual, IsAwaited: false })
            {
                timeout.Cancel();
                return null;
            }

            await Wait.Frame;
        }

        return await exchange;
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
}
