namespace Rosette.Client;

/// <summary>A dialog that shows a web page of the game server. The page's "close" message closes it.</summary>
public sealed class PageWindow : CommonWindow
{
    private PageWindow(string format, string url, Vector2? size) : base(new(format, "", size))
    {
        var page = new WebViewManager(Panel.Paper.Size, look: "") { At = Panel.Paper.Middle, HidesCloseLinks = true };
        Panel.Add(page);
        page.OpenUrl(url, message =>
        {
            if (message == "close")
                Panel.Chosen?.Invoke(0);
        });
    }

    /// <inheritdoc cref="CommonWindow.Ask(string, string, Vector2?, Vector2?, int[])"/>
    public static Routine<int> Open(string format, string url, Vector2? size = null) => new PageWindow(format, url, size).Ask();

    /// <inheritdoc cref="CommonWindow.AskNow(string, string, Vector2?)"/>
    internal static Routine<int?> OpenNow(string format, string url, Vector2? size = null) => new PageWindow(format, url, size).AskNow();

    /// <summary>Shows a page for reading, as large as the screen allows, also over another dialog.</summary>
    public static async Routine Read(string url) => await ForReading(url).AskOnTop();

    /// <summary>
    /// Opens an address in the browser, and says so at once, because that may take a while. On a machine without one, a page of the
    /// game server is shown here, and any other address is told to the player.
    /// </summary>
    /// <param name="followsError">That dialog opens and stays as an error dialog does.</param>
    public static async Routine Browse(string url, bool followsError = false)
    {
        if (Browser.Allowed(url) is not { } address)
            return;

        Touches touches = App.Current.Touches;
        PopupWindow? notice = touches.Find(touches.At) is { } tapped
            ? PopupWindow.Show(TextManager.GetText("common/opensInBrowser"), tapped)
            : null;
        if (await App.Current.Browser.Open(url))
            return;

        notice?.Destroy();
        if (!WebViewManager.IsGameServer(address))
            await AddressWindow.Tell(address, followsError);
        else if (followsError)
            await ForReading(url).AskNow();
        else
            await Read(url);
    }

    private static PageWindow ForReading(string url) => new("Page", url, new(304, Math.Min(480, App.Current.Height - 40)));
}
