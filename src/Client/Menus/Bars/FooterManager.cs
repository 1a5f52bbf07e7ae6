namespace Rosette.Client.Menus;

/// <summary>The footer of the menus: the ticker with the screen's line, and six tabs.</summary>
public sealed class FooterManager : MenuBar
{
    // In front of the curtain of MainMenuLogic.LockSubMenu.
    private const float LiftedDepth = -97 - Depths.TitleBoard;

    private readonly InfoBar ticker = new() { Y = -7.2f };
    private readonly SoftCurtain curtain = new(Colors.Veil) { Y = -FooterTab.Top, Z = -1 };
    private readonly FooterTab[] tabs =
    [
        new(MenuType.HomeList, "icon-home", static () => MainMenuLogic.TouchHome()),
        new(MenuType.RaceList, "icon-race", MainMenuLogic.TouchRace),
        new(MenuType.FarmList, "icon-farm", static () => MainMenuLogic.TouchFarm()),
        new(MenuType.ShopList, "icon-shop", static () => MainMenuLogic.TouchShop()),
        new(MenuType.GachaList, "icon-draw", static () => MainMenuLogic.TouchGacha()),
        new(MenuType.FriendList, "icon-friends", static () => MainMenuLogic.TouchFriend()),
    ];

    private readonly Badge requests = new() { At = new(17, 20), Z = -1 };

    internal FooterManager()
    {
        Z = Depths.TitleBoard;
        Add(
            new LayoutAdjuster(() => Y = MenuFrame.FooterHeight - App.Current.Height),
            new Sprite("footer") { Anchor = Anchor.TopLeft, Touchable = true },
            ticker,
            curtain);
        Add(tabs);
        GetFooterBtn(MenuType.FriendList)!.Add(requests);
    }

    /// <summary>Null outside the main menu.</summary>
    public static FooterManager? Instance => MainMenuLogic.Instance?.Footer;

    /// <summary>Whether the tabs are dimmed and don't answer.</summary>
    public bool IsLocked { get => curtain.IsClosed; internal set => curtain.Touchable = value; }

    /// <summary>The highlighted tab, or <see cref="MenuType.None"/>.</summary>
    public MenuType Highlighted => Array.Find(tabs, static tab => tab.IsChosen)?.Type ?? MenuType.None;

    /// <summary>Null for a menu without a tab.</summary>
    public Button? GetFooterBtn(MenuType menuType) => tabs.ElementAtOrDefault((int)menuType);

    /// <summary>Highlights the tab of a menu, or none.</summary>
    public void PushFooterAction(MenuType menuType)
    {
        foreach (FooterTab tab in tabs)
            tab.IsChosen = tab.Type == menuType;
    }

    /// <summary>Disables a tab whose first page is shown, until that leaves.</summary>
    public void SetFooterAction(MenuType menuType) => GetFooterBtn(menuType)?.Enabled = false;

    /// <summary>Lifts a tab in front of the curtains, until the screen leaves.</summary>
    public void SetAbsoluteBtn(MenuType menuType) => GetFooterBtn(menuType)?.Z = LiftedDepth;

    public void Reset()
    {
        foreach (FooterTab tab in tabs)
            (tab.Z, tab.Enabled) = (0, true);
    }

    protected override void Update() => requests.Count = BadgeManager.NewFriendRequestNum;

    /// <inheritdoc cref="MenuFrame.SetInfoText"/>
    public void SetInfoText(string format, bool isTextManager = true) =>
        ticker.Text = !isTextManager ? format : TextManager.TryGetText(format, TextType.InfoBar, out string? text) ? text : "";
}
