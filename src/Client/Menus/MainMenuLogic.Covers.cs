namespace Rosette.Client.Menus;

/// <summary>What lies over the menus: curtains, fades and web pages.</summary>
public partial class MainMenuLogic
{
    /// <summary>The seconds of a fade to black or white, or back.</summary>
    public const float FadeTime = 0.4f;

    private const float BehindMenus = 5;
    private const float BehindLiftedTab = -95;
    private const float OverAllTabs = -99;

    private readonly SoftCurtain curtain = new(Colors.Veil);
    private readonly SoftCurtain fade = new(Color.Black, FadeTime) { Z = Depths.Loading };

    // From a screen that waits for the next menu, no tap may pay or lead on. Tabs and header still answer: the latest wish counts.
    private readonly Node shield = new() { Z = Depths.Header + 1, Anchor = Anchor.TopLeft, Touchable = true };
    private Node? page;

    /// <summary>The tutorial's arrow and circle.</summary>
    public TutorialPointer Pointer { get; } = new();

    /// <summary>Whether the curtain is down, or a <see cref="SubMenu"/> is open.</summary>
    public bool SubMenuEnabled => curtain.IsClosed || SubMenu.IsOpen;

    /// <summary>Dims and blocks everything but the dialogs and a tab lifted by <see cref="FooterManager.SetAbsoluteBtn"/>.</summary>
    public void LockSubMenu() => DrawCurtain(BehindLiftedTab, Colors.Veil);

    /// <summary>Lets the evening fall on the background only.</summary>
    public void LockBackGround() => DrawCurtain(BehindMenus, Colors.Night, App.Current.Pictures["ground-dusk"]);

    /// <summary>Dims and blocks everything but the dialogs.</summary>
    public void LockFooter() => DrawCurtain(OverAllTabs, Colors.Veil);

    public void UnlockCurtain() => curtain.Open();

    /// <summary>Keeps the player on the screen: tabs and header don't answer.</summary>
    public void LockFooterHeader() => Header.IsLocked = Footer.IsLocked = true;

    public void UnlockFooterHeader() => Header.IsLocked = Footer.IsLocked = false;

    /// <summary>Fades the whole screen to black, where it stays until <see cref="EffectOut"/>.</summary>
    public Routine BlackEffectIn() => FadeOut(Color.Black);

    public Routine WhiteEffectIn() => FadeOut(Color.White);

    public Routine EffectOut()
    {
        fade.Open();
        return Until(() => !fade.IsMoving);
    }

    /// <summary>Shows a page of the server between header and footer, until it is hidden or the screen leaves.</summary>
    /// <inheritdoc cref="WebViewManager.OpenUrl"/>
    public void ShowWebview(string? url, Action<string>? callback, bool isPlatform = false, bool isCloseBtn = false, bool isWide = false)
    {
        if (url == null)
            return;

        HideWebview();
        float top = isWide ? -HeaderManager.BarHeight : Top - 3;
        var room = new Box(isWide ? 0 : 7, top, isWide ? 320 : 313, FooterHeight + 3 - App.Current.Height);
        var view = new WebViewManager(room.Size) { At = room.Middle };
        Add(page = new Node { Z = Depths.TitleBoard - 1, Nodes = [view] });
        view.OpenUrl(url, callback, isPlatform);
        if (isCloseBtn)
            view.SetCloseBtn();
    }

    public void HideWebview() => page?.Destroy();

    private void DrawCurtain(float depth, Color color, Picture? view = null)
    {
        curtain.View = view;
        curtain.Color = color;
        curtain.Z = depth;
        curtain.Close();
    }

    private Routine FadeOut(Color color)
    {
        fade.Color = color;
        fade.Close();
        return Until(() => !fade.IsMoving);
    }
}
