namespace Rosette.Client.Menus;

/// <summary>The page on which the game is offered.</summary>
public static class StorePage
{
    /// <summary>Tells the server, and then opens the page. False if the server couldn't be told.</summary>
    public static async Routine<bool> Open()
    {
        if (await Requests.Try(NetworkManager.GetCmd<NwCmdReviewNotify>().ExecCmd) != NetworkError.NoError)
            return false;

        await PageWindow.Browse(GlobalConfig.MarketUrl);
        return true;
    }
}
