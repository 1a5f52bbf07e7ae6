namespace Rosette.Client.Menus;

/// <summary>A strip on the footer that shows a page of the server.</summary>
public sealed class WebviewPanel : FooterPanel
{
    private readonly WebViewManager view;

    public WebviewPanel(float height = 60) : base(height) => Body.Add(view = new(Body.Size));

    /// <param name="callback">Gets the messages of the page.</param>
    public void SetWebviewUrl(string url, Action<string>? callback = null) => view.OpenUrl(url, callback, isPlatform: true);

    public void ReleaseWebview() => view.Release();
}
