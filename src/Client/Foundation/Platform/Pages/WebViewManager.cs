using System.Diagnostics;

namespace Rosette.Client;

/// <summary>
/// Shows a web page of the game server within this node. A link that starts with "rosette:" is a message to the callback. Other
/// hosts open in the player's browser.
/// </summary>
public sealed class WebViewManager : Node
{
    private const string MessageScheme = "rosette:";

    private static readonly HttpClient Http = new(new SocketsHttpHandler { AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromSeconds(30),
        MaxResponseContentBufferSize = 4 << 20,
    };

    private readonly Sprite background;
    private readonly ScrollBar bar;
    private Action<string>? callback;
    private Button? close;
    private PageView? view;
    private Uri? page;
    private Routine? loading;
    private bool doesIntercept;

    /// <param name="size">The size of the view.</param>
    /// <param name="look">The background picture; empty for none.</param>
    public WebViewManager(Vector2 size, string look = "panel")
    {
        Size = size;
        Add(
            background = new Sprite { Size = size, Touchable = true, Active = false },
            bar = new ScrollBar { At = new(size.X / 2 - 6, size.Y / 2 - 8) });
        if (look != "")
            background.Show(look);
    }

    /// <summary>The default URL.</summary>
    public string Url { get; init; } = "";

    /// <summary>Leaves out the page's own close buttons, where the host has one.</summary>
    public bool HidesCloseLinks { get; init; }

    public bool IsOpen => page != null;

    /// <param name="callback">Gets the messages of the page. "close" asks to release it.</param>
    /// <param name="isPlatform">Appends the platform parameter to the URL.</param>
    /// <param name="doInterceptHttp">Reports links to other pages as messages, too, and stays on this one.</param>
    public void OpenUrl(string? requestUrl = null, Action<string>? callback = null, bool isPlatform = false, bool doInterceptHttp = false)
    {
        string address = (requestUrl ?? Url) + (isPlatform ? $"&platform={GlobalConfig.GetPlatformId()}" : "");
        this.callback = callback;
        doesIntercept = doInterceptHttp;
        if (Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && IsGameServer(uri))
            Open(uri);
        else
            _ = PageWindow.Browse(address);
    }

    /// <summary>Shows a hidden page again, or opens the default URL.</summary>
    public void Show()
    {
        Active = true;
        if (page == null)
            OpenUrl(isPlatform: true);
        else
            ResumeLoading();
    }

    public void Hide() => Active = false;

    public void Release()
    {
        StopRoutines();
        view?.Destroy();
        close?.Destroy();
        page = null;
        view = null;
        close = null;
        callback = null;
        background.Active = false;
    }

    /// <summary>Adds a close button that is independent of the page's content.</summary>
    public void SetCloseBtn()
    {
        close?.Destroy();
        Add(close = new Button
        {
            Look = "button-close",
            At = new(Width / 2 - 16, Height / 2 - 16),
            Z = -2,
            Tapped = () => callback?.Invoke("close"),
        });
    }

    internal static bool IsGameServer(Uri address) => new[] { GlobalConfig.WebHost, NwConfig.Host }.Any(home =>
        Uri.TryCreate(home, UriKind.Absolute, out Uri? ours)
        && Uri.Compare(address, ours, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0);

    protected override void Start() => ResumeLoading();

    // An inactive view can't load: start a page that was opened meanwhile, unless it is already loading.
    private void ResumeLoading()
    {
        if (page != null && view == null && loading is { IsCompleted: true })
            Open(page);
    }

    private void Open(Uri address)
    {
        StopRoutines();
        page = address;
        background.Active = true;
        Active = true;
        loading = Run(Load(address));
    }

    private async Routine Load(Uri address)
    {
        (IReadOnlyList<PagePart>? parts, Dictionary<string, Picture> pictures) = await Routine.From(Task.Run(() => Fetch(address)));
        parts ??=
        [
            new PageText(TextManager.GetText("webview/failed"), 0, []),
            new PageButton(TextManager.GetText("webview/again"), address.AbsoluteUri),
        ];

        if (HidesCloseLinks)
            parts = [.. parts.Where(static part => part is not PageButton { Address: MessageScheme + "//close" })];

        view?.Destroy();
        Add(view = new PageView(Size - new Vector2(12, 16), parts, pictures, Follow) { Z = -1 });
        bar.Area = view;
    }

    private void Follow(string address)
    {
        if (address.StartsWith(MessageScheme, StringComparison.Ordinal))
        {
            string message = address[MessageScheme.Length..];
            callback?.Invoke(message == "//close" ? "close" : message);
        }
        else if (Uri.TryCreate(page, address, out Uri? next))
        {
            if (doesIntercept)
                callback?.Invoke(next.AbsoluteUri);
            else if (IsGameServer(next))
                Open(next);
            else
                _ = PageWindow.Browse(next.AbsoluteUri);
        }
    }

    /// <summary>Fetches a page and its images. Images that fail to load or are on another host are left out.</summary>
    private static async Task<(IReadOnlyList<PagePart>? Parts, Dictionary<string, Picture> Pictures)> Fetch(Uri address)
    {
        Dictionary<string, Picture> pictures = [];
        if (await Try(() => Http.GetStringAsync(address)).ConfigureAwait(false) is not { } html)
            return (null, pictures);

        IReadOnlyList<PagePart> parts = WebPage.Read(html);
        foreach (PagePicture picture in parts.OfType<PagePicture>())
        {
            if (!Uri.TryCreate(address, picture.Address, out Uri? place) || place.Authority != address.Authority)
                continue;
            if (await Try(() => FetchTexture(place)).ConfigureAwait(false) is { } texture)
                pictures[picture.Address] = Picture.Whole(texture);
        }

        return (parts, pictures);
    }

    private static async Task<Texture> FetchTexture(Uri address) => new(await Http.GetByteArrayAsync(address).ConfigureAwait(false));

    private static async Task<T?> Try<T>(Func<Task<T>> fetch) where T : class
    {
        try
        {
            return await fetch().ConfigureAwait(false);
        }
        catch (Exception error)
            when (error is HttpRequestException or TaskCanceledException or InvalidDataException or InvalidOperationException)
        {
            Trace.WriteLine($"A part of a page can't be shown: {error.Message}");
            return null;
        }
    }
}
