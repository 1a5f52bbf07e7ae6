namespace Rosette.Client;

/// <summary>
/// Shows error dialogs and runs their follow-up. A call completes when the player has answered, unless the error returns to the
/// title scene.
/// </summary>
public static class AssertManager
{
    /// <summary>What to tell about a call that was lost: where the disk is full, no connection needs a check.</summary>
    public static string LostCall =>
        FullDisk ?? TextManager.GetText(App.Current.IsAtHome ? $"{AssertType.ConnectFailed}" : "ConnectFailedAway", TextType.Assert);

    /// <summary>What to tell when the server had no room to store the last failed call; null if it has failed for another reason.</summary>
    public static string? FullDisk =>
        NetworkManager.LastFailed is { LastError: NetworkError.DiskFull } ? TextManager.GetText("DiskFull", TextType.Assert) : null;

    private static ErrorState State => App.Current.Overlay<ErrorState>();

    /// <summary>Shows a game-wide error and waits until the player has answered it.</summary>
    /// <param name="cmd">The command that failed; its id and error code are shown below the message.</param>
    public static async Routine Set(AssertType type, NwCmdBase? cmd = null)
    {
        // An invitation would skip the title, and run into the same error again.
        if (type is AssertType.Maintenance or AssertType.MaintenanceWebview or AssertType.OverMaintenance or AssertType.ServerError
            or AssertType.ChangeDate or AssertType.ServiceClosed)
            SchemeEvent.Instance.Discard();

        switch (type)
        {
            case AssertType.Inconsistent:
                return;

            case AssertType.ConnectFailed or AssertType.MultiDisconnect:
            case AssertType.MasterDataLoadFailed or AssertType.AssetBundleLoadFailed:
                await ShowError($"{type}", cmd);
                return;

            case AssertType.ClientUpdate:
                await ShowError($"{type}");
                await GoMarket();
                return;

            case AssertType.Maintenance:
                int link = await ShowUntilAnswered($"{type}", static () => CommonWindow.AskNow("Maintenance"));
                await BrowseBeforeLeaving(link == 0 ? GlobalConfig.InformationUrl : GlobalConfig.OfficialTwitterUrl);
                break;

            case AssertType.MaintenanceWebview:
                await ShowPage("MaintenanceWebview", GlobalConfig.MaintenanceUrl, new(298, 250));
                break;

            case AssertType.ServiceClosed:
                Vector2 screen = new(App.Width - 8, App.Current.Height - 8);
                await ShowPage("ServiceClosedWebview", string.Format(GlobalConfig.ServiceClosedFormUrl, SaveData.AliasCd), screen);
                break;

            default:
                await ShowError($"{type}", type == AssertType.DataUpdate ? null : cmd);
                break;
        }

        State.IsLeaving = true;
        await App.Current.ReturnTitle();
    }

    /// <summary>Reports a connection failure. The caller resends the command afterwards.</summary>
    public static Routine SetConnectFailed(NwCmdBase cmd) => Set(AssertType.ConnectFailed, cmd);

    /// <summary>Reports a connection failure and tells whether the player wants to retry.</summary>
    public static async Routine<bool> AskToTryAgain(NwCmdBase cmd)
    {
        string detail = FormatMessage($"{AssertType.ConnectFailed}", cmd);
        return await ShowUntilAnswered("TryAgain", () => CommonWindow.AskNow("TryAgain", detail)) == 0;
    }

    /// <summary>
    /// Reports that the server has refused a command, with the command's own error text. Only a refusal without one shows its code.
    /// After a refused login nothing else works, so it leads to the title, which offers other ways in.
    /// </summary>
    public static async Routine SetInconsistentError(NwCmdBase cmd)
    {
        // The way into a stable that can't be read must not be given up for a new one.
        bool isUnreadable = cmd is NwCmdAuth login && login.GetError() == NwCmdAuth.ErrorType.Unreadable;
        if (!isUnreadable || !await DamagedStable.OfferCopy())
        {
            // Only whoever runs the server has the copies.
            string text = isUnreadable && !App.Current.IsAtHome ? $"{cmd.ErrorKey}Elsewhere" : cmd.ErrorKey;
            await ShowError(text, TextManager.TryGetText(text, TextType.Assert, out _) ? null : cmd);
        }

        if (cmd is not NwCmdAuth)
            return;

        if (!isUnreadable)
            SaveData.NoteRefusedKey();
        State.IsLeaving = true;
        await App.Current.ReturnTitle();
    }

    public static async Routine SetRelayError(RelayAssertType type, NwCmdBase? cmd = null) => await ShowError($"Relay/{type}", cmd);

    /// <summary>Shows a notice at once, over whatever the player is doing, and waits until it has been read.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?, bool, float)"/>
    public static Routine<int> Tell(string format, string? detail = null) =>
        ShowUntilAnswered($"{format} {detail}", () => CommonWindow.AskNow(format, detail));

    /// <summary>For those who ask about a lost call in words of their own: on a full disk the player has to make room first.</summary>
    public static async Routine TellOfFullDisk()
    {
        if (FullDisk is { } detail)
            await Tell("Error", detail);
    }

    /// <summary>Opens the download page and quits the game.</summary>
    public static async Routine GoMarket()
    {
        await BrowseBeforeLeaving(GlobalConfig.MarketUrl);
        App.Current.Quit();
    }

    /// <summary>Opens the dialog for a failure that no caller can recover from.</summary>
    internal static void Announce(NetworkError error, NwCmdBase cmd)
    {
        AssertType? type = error switch
        {
            NetworkError.Maintenance => AssertType.Maintenance,
            NetworkError.MaintenanceWebview => AssertType.MaintenanceWebview,
            NetworkError.OverMaintenance => AssertType.OverMaintenance,
            NetworkError.NeedVersionUp => AssertType.ClientUpdate,
            NetworkError.ServerError => AssertType.ServerError,
            NetworkError.NeedDataUpdate => AssertType.DataUpdate,
            NetworkError.ServiceClosed => AssertType.ServiceClosed,
            _ => null,
        };
        if (type == null)
            return;

        NetworkManager.Queue.HaltedBy = State;
        _ = Set(type.Value, cmd);
    }

    // A displaced error must not come back over the page.
    private static Routine BrowseBeforeLeaving(string url)
    {
        State.IsLeaving = true;
        return PageWindow.Browse(url, followsError: true);
    }

    private static Routine<int> ShowError(string text, NwCmdBase? cmd = null)
    {
        string detail = FormatMessage(text, cmd);
        return ShowUntilAnswered(text, () => CommonWindow.AskNow("Error", detail));
    }

    private static Routine<int> ShowPage(string format, string url, Vector2 size) =>
        ShowUntilAnswered(format, () => PageWindow.OpenNow(format, url, size));

    /// <summary>
    /// Shows an error dialog and returns the player's answer. One that a newer error displaces waits for that one: it shares
    /// the answer if both are of the same kind, and otherwise opens again.
    /// </summary>
    private static async Routine<int> ShowUntilAnswered(string kind, Func<Routine<int?>> show)
    {
        ErrorState state = State;
        while (true)
        {
            LoadingManager.Pause();
            state.LastAnswer = null;
            if (await show() is { } button)
            {
                state.LastAnswer = (kind, button);
                return button;
            }

            await Routine.Until(static () => !CommonWindow.IsErrorPending);

            // The newer error's caller acts first. If it returns to the title, this routine ends with the scene.
            await Wait.Frame;
            await Routine.Until(() => !state.IsLeaving);
            if (state.LastAnswer is { } answer && answer.Kind == kind)
                return answer.Button;
        }
    }

    // Support needs to know which command failed, and with which code.
    private static string FormatMessage(string text, NwCmdBase? cmd)
    {
        string detail = text == $"{AssertType.ConnectFailed}" ? LostCall : TextManager.GetText(text, TextType.Assert);
        return cmd == null ? detail : $"{detail}\n({cmd.Url.ApiId}:{cmd.ErrorCodeId})".TrimStart('\n');
    }

    private sealed class ErrorState : Node
    {
        public (string Kind, int Button)? LastAnswer { get; set; }

        public bool IsLeaving { get; set; }
    }
}
