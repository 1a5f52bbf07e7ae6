using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>The news: a page of the server in a window of its own. Its links lead into the menus or to the browser.</summary>
public sealed class InformationMain : MenuBase
{
    private const float Margin = 8;

    private WebViewManager? page;

    protected override TitleBar Bar => TitleBar.None;

    /// <summary>The notices of the basic info as plain text.</summary>
    public static string GetDetailMessage() => string.Concat(NwCmdBasicInfo.Known!.Notice.Select(static notice => $"{notice.Detail}\n\n"));

    public override void In()
    {
        var room = new Box(Margin, -HeaderManager.BarHeight - Margin, Area.Right - Margin, Area.Bottom + Margin);
        var window = new WindowPanel(nameof(InformationMain), "", room.Size)
        {
            At = room.Middle,
            Chosen = static _ => TitleBoardManager.Instance.TouchBack(),
        };
        window.Add(page = new(window.Paper.Size + new Vector2(20, 10), look: "") { At = window.Paper.Middle, HidesCloseLinks = true });
        Clear();
        Add(window);
        base.In();
        page.OpenUrl(GlobalConfig.GetNoticeUrl(SaveData.AliasCd ?? ""), CallbackWebview, doInterceptHttp: true);
    }

    protected override void EndOutAnim() => page?.Release();

    private static void CallbackWebview(string url)
    {
        if (url.StartsWith("//", StringComparison.Ordinal))
            MainMenuLogic.JumpAppScene($"appnav:{url}");
        else
            MainMenuLogic.OpenAddress(url);
    }
}
