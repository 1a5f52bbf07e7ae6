namespace Rosette.Client;

/// <summary>
/// Tells the player what has gone wrong, and does what follows from it. Whoever called may go on when the player has
/// read it, unless the only way on is by the title screen.
/// </summary>
public static class AssertManager
{
    /// <summary>Tells of an error of the whole game and waits until the player has read it.</summary>
    /// <param name="cmd">The command that failed; its numbers stand below the text, for those who help.</param>
    public static async Routine Set(AssertType type, NwCmdBase? cmd = null)
    {
        switch (type)
        {
            case AssertType.Inconsistent:
                return;

            case AssertType.ConnectFailed or AssertType.MasterDataLoadFailed or AssertType.AssetBundleLoadFailed or AssertType.MultiDisconnect:
                await Tell($"{type}", cmd);
                return;

            case AssertType.ClientUpdate:
                if (await Tell($"{type}") >= 0)
                    GoMarket();
                return;

            case AssertType.Maintenance:
                LoadingManager.Pause();
                int link = await CommonWindow.AskNow("Maintenance");
                if (link >= 0)
                    App.Current.Browser.Open(link == 0 ? GlobalConfig.InformationUrl : GlobalConfig.OfficialTwitterUrl);
                break;

            case AssertType.MaintenanceWebview:
                LoadingManager.Pause();
                await PageWindow.OpenNow("MaintenanceWebview", GlobalConfig.MaintenanceUrl, new(298, 250));
                break;

            case AssertType.ServiceClosed:
                LoadingManager.Pause();
                Vector2 screen = new(GlobalConfig.DefaultWindowWidth - 8, GlobalConfig.DefaultWindowHeight - 8);
                await PageWindow.OpenNow("ServiceClosedWebview", string.Format(GlobalConfig.ServiceClosedFormUrl, SaveData.AliasCd), screen);
                break;

            default:
                await Tell($"{type}", type == AssertType.DataUpdate ? null : cmd);
                break;
        }

        await App.Current.ReturnTitle();
    }

    /// <summary>The line to the server is broken. The caller sends the command again when this ends.</summary>
    public static Routine SetConnectFailed(NwCmdBase cmd) => Set(AssertType.ConnectFailed, cmd);

    /// <summary>The same where the player may also leave things as they are.</summary>
    public static async Routine<bool> AskToTryAgain(NwCmdBase cmd)
    {
        LoadingManager.Pause();
        return await CommonWindow.AskNow("TryAgain", Explain($"{AssertType.ConnectFailed}", cmd)) == 0;
    }

    /// <summary>The server has refused the command. The reason is the command's own.</summary>
    public static async Routine SetInconsistentError(NwCmdBase cmd) => await Tell(cmd.ErrorKey, cmd);

    public static async Routine SetRelayError(RelayAssertType type, NwCmdBase? cmd = null) => await Tell($"Relay/{type}", cmd);

    /// <summary>Fetches the new version of the game and makes room for it.</summary>
    public static void GoMarket()
    {
        App.Current.Browser.Open(GlobalConfig.MarketUrl);
        App.Current.Quit();
    }

    /// <summary>Opens the dialog for a failure that no caller can mend.</summary>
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
        if (type != null)
            _ = Set(type.Value, cmd);
    }

    /// <summary>The result is -1 if another dialog came before the player had read it.</summary>
    private static Routine<int> Tell(string text, NwCmdBase? cmd = null)
    {
        LoadingManager.Pause();
        return CommonWindow.AskNow("Error", Explain(text, cmd));
    }

    // Who helps a player wants to know which command failed, and how.
    private static string Explain(string text, NwCmdBase? cmd)
    {
        string detail = TextManager.GetText(text, TextType.Assert);
        return cmd == null ? detail : $"{detail}\n({cmd.Url.ApiId}:{cmd.ErrorCodeId})".TrimStart('\n');
    }
}
