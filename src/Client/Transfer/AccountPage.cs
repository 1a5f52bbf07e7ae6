namespace Rosette.Client.Transfer;

/// <summary>A web page of the server over a screen, which asks for input and passes the answer to the game.</summary>
internal sealed class AccountPage : Node, IDisposable
{
    private readonly CustomURLType type;
    private string? answer;
    private bool closed;

    public AccountPage(Node over, string url, CustomURLType type)
    {
        this.type = type;
        Z = Depths.Header - 5;
        Alpha = 0;
        var view = new WebViewManager(new(306, 316)) { At = new(160, -App.Current.Height / 2) };
        Add(new Curtain(Colors.Veil), view);
        over.Add(this);
        view.OpenUrl(url, OnMessage, isPlatform: true);
        view.SetCloseBtn();
    }

    /// <summary>Waits for the next answer; null when the player has closed the page.</summary>
    public async Routine<string?> Answer()
    {
        answer = null;
        await Until(() => answer != null || closed);
        return closed ? null : answer;
    }

    public void Dispose() => Destroy();

    protected override void Start() => FadeTo(1, 0.2f, Ease.QuadOut);

    private void OnMessage(string message)
    {
        if (message == "close")
            closed = true;
        else if (CustomURL.Analyse(message) is { } url && url.Type == type)
            answer = url.GetParameter("data");
        else if (type == CustomURLType.AccountLink && WebViewCallbackMsg.Read(message) is { Data: { } data })
            answer = data;
    }
}
