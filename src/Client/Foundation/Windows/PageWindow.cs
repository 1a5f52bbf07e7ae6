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
}
