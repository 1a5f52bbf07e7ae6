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
    public static Routine<int> OpenNow(string format, string url, Vector2? size = null) => new PageWindow(format, url, size).AskNow();

    /// <summary>Shows a page for reading, as large as the screen allows, also over another dialog.</summary>
    public static async Routine Read(string url) =>
        await new PageWindow("Page", url, new(304, Math.Min(480, GlobalConfig.DefaultWindowHeight - 40))).AskOnTop();

    /// <summary>Opens an address in the browser. On a machine without one, a page of the game server is shown here.</summary>
    public static async Routine Browse(string url)
    {
        if (!App.Current.Browser.Open(url) && Uri.TryCreate(url, UriKind.Absolute, out Uri? page) && WebViewManager.IsGameServer(page))
            await Read(url);
    }
}
