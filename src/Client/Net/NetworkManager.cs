namespace Rosette.Client;

/// <summary>The game's connection to its server.</summary>
public static class NetworkManager
{
    /// <summary>Whether a request is on its way.</summary>
    public static bool IsConnecting => Queue.IsBusy;

    /// <summary>Opens the dialog for what no caller can handle: maintenance, a new version, a fault of the server.</summary>
    public static Action<NetworkError, NwCmdBase> Announce { get => Queue.Announce; set => Queue.Announce = value; }

    /// <summary>Tells whether a host can be reached.</summary>
    public static Func<Uri, bool> IsReachable { get => Queue.IsReachable; set => Queue.IsReachable = value; }

    /// <summary>The command that failed last.</summary>
    public static NwCmdBase? LastFailed => Queue.LastFailed;

    /// <inheritdoc cref="RequestQueue.IsAccountStale"/>
    public static bool IsAccountStale => Queue.IsAccountStale;

    internal static RequestQueue Queue => App.Current.Service<RequestQueue>();

    /// <summary>The game's one command of this kind, with its last reply.</summary>
    public static T GetCmd<T>()
        where T : NwCmdBase, new() => App.Current.Service<T>();

    /// <summary>Whether the server's host can be reached. This machine itself always can.</summary>
    public static bool IsConnected() => NwConfig.Server == "" || IsReachable(new Uri(NwConfig.Host));

    /// <summary>
    /// Waits until the address of the server is known: the one inside the game starts beside the window. False if there is
    /// none.
    /// </summary>
    public static Routine<bool> FindServer() => CallSender.FindServer();

    /// <summary>
    /// For a caller that shows a lost call in a dialog of its own and doesn't retry it; <see cref="Requests"/> does this itself.
    /// An equal call will be a new one, and the account is reloaded first.
    /// </summary>
    public static void GiveUp() => Queue.GiveUp(Queue.LastLostId);

    /// <inheritdoc cref="RequestQueue.Renew"/>
    public static void RenewAccount() => _ = Queue.Renew();

    /// <summary>Whether midnight has passed on the server since the last <see cref="ResetChangeDate"/>.</summary>
    public static bool IsChangeDate() => Queue.HasDateChanged;

    public static void ResetChangeDate() => Queue.HasDateChanged = false;
}
