namespace Rosette.Client.Menus;

/// <summary>The scene of everything outside a race: header, footer and one top menu at a time.</summary>
public partial class MainMenuLogic : MenuFrame
{
    private readonly Dictionary<MenuType, MenuBase> menus = [];
    private Routine? change;

    public MainMenuLogic() => Add(
        Header = new(),
        Footer = new(),
        new LayoutAdjuster(() => shield.Size = new(App.Width, App.Current.Height - FooterHeight)),
        shield,
        curtain,
        fade,
        Pointer,
        new InviteEvent(this));

    /// <summary>Null in any other scene.</summary>
    public static MainMenuLogic? Instance => Current as MainMenuLogic;

    /// <summary>The login sequence is still due: it takes the place of the next visit home.</summary>
    public static bool IsExecLogin { get => Flags.IsExecLogin; set => Flags.IsExecLogin = value; }

    public HeaderManager Header { get; }

    public FooterManager Footer { get; }

    public MenuBase? CurMenu { get; private set; }

    public MenuType CurMenuType { get; private set; } = MenuType.None;

    /// <summary>The colour out of which the scene appears.</summary>
    public Color From { get; init; } = Color.White;

    private static MainMenuLogic Shell => Instance ?? throw new InvalidOperationException("The main menu isn't open.");

    private static StartFlags Flags => App.Current.Service<StartFlags>();

    /// <summary>The next main menu starts with the result of the race.</summary>
    public static void SetPlayResult() => Flags.IsResult = true;

    /// <summary>The next main menu starts at the help, from which a tutorial was replayed.</summary>
    public static void RequestGoToTutorialMenu() => Flags.GoesToHelp = true;

    public static void ReachTutorialMenu() => Flags.GoesToHelp = false;

    public static bool IsRequestGoToTutorialMenu() => Flags.GoesToHelp;

    public override void SetInfoText(string format, bool isTextManager = true) => Footer.SetInfoText(format, isTextManager);

    public override void ResetStatus()
    {
        UnlockCurtain();
        SubMenu.CloseAll();
        HideWebview();
        if (TutorialManager.IsInTutorial)
            LockFooterHeader();
        BadgeManager.UpdateNewHorseIds();
        BadgeManager.UpdateNewLeiIds();
        Footer.Reset();
    }

    protected override void Start()
    {
        LoadingManager.Pause();
        BackGroundManager.Change(BackGroundType.Menu);
        SoundManager.PlayBgm(BgmType.Menu, fadeTime: 1);
        FadeControl.FadeStart(FadeType.In, From, 0.2f);

        MenuType first = Flags.IsResult ? MenuType.Result
            : TutorialManager.IsInTutorial ? MenuType.Tutorial
            : Flags.GoesToHelp ? MenuType.FriendList
            : MenuType.HomeList;
        Flags.IsResult = false;
        Open(first);
    }

    protected override void Update() => shield.Active = change is { IsCompleted: false };

    /// <summary>Shows a screen as the top menu, at once.</summary>
    protected void Show(MenuBase menu)
    {
        CurMenu = menu;
        CurMenuType = TopMenuAttribute.TypeOf(menu.GetType());
        if (CurMenuType != MenuType.None)
            menus[CurMenuType] = menu;
        if (menu.Parent == null)
            Add(menu);

        Footer.PushFooterAction(CurMenuType);
        SetScenery();
        menu.In();
    }

    /// <summary>Tells why the game returns to the title. The screen doesn't slide out then, so its changes are saved first.</summary>
    private static async Routine LeadToTitle(AssertType reason)
    {
        if (MenuBase.CurMenuBase?.SaveChanges() is { } saving)
            await saving;
        await AssertManager.Set(reason);
    }

    private T MenuOf<T>(MenuType type) where T : MenuBase
    {
        if (!menus.TryGetValue(type, out MenuBase? menu) || !menu.Alive)
            Add(menus[type] = menu = TopMenuAttribute.Create(type));
        return (T)menu;
    }

    private void Open<TDestination>(MenuType type, TDestination destination, Func<Routine<bool>>? fetch = null)
    {
        MenuOf<TopMenu<TDestination>>(type).Destination = destination;
        Open(type, fetch);
    }

    // The latest wish counts. A screen that is already sliding out goes on doing so.
    private void Open(MenuType type, Func<Routine<bool>>? fetch = null)
    {
        change?.Stop();
        change = Run(ChangeMainMenu(type, fetch));
    }

    private async Routine ChangeMainMenu(MenuType type, Func<Routine<bool>>? fetch)
    {
        // A menu may lead on from its own In, which has to end first. A second tap must not get in between.
        using (App.Current.InputLock.Hold("menu change"))
        {
            if (CurMenu != null)
                await NextFrame;
        }

        if (type == MenuType.HomeList && (IsExecLogin || (LoginNews.IsDue && CurMenuType != MenuType.Login)))
            type = MenuType.Login;

        MenuBase next = MenuOf<MenuBase>(type);
        if (fetch != null && !await fetch())
            return;
        if ((next as TopMenu)?.Fetch() is { } fetching && !await fetching)
            return;

        // The title loads the new day. A result must get through first.
        if (type != MenuType.Result && NetworkManager.IsChangeDate())
            await LeadToTitle(AssertType.ChangeDate);

        // The player may be tapping another tab already.
        await Until(static () => App.Current.Touches.Now == null);
        Footer.PushFooterAction(type);
        if (CurMenu != null && !await CurMenu.TryLeave())
        {
            Footer.PushFooterAction(CurMenuType);
            return;
        }

        TitleBoardManager.Instance.ClearCallbacks();
        Show(next);
    }

    private void SetScenery()
    {
        switch (CurMenuType)
        {
            case MenuType.HomeList:
                TitleBar.None.Show();
                break;
            case MenuType.RaceList:
                BackGroundManager.Change(BackGroundType.Race);
                break;
            case MenuType.Result:
                BackGroundManager.Change(BackGroundType.Race, Colors.Dusk);
                TitleBar.Plain.Show();
                break;
            default:
                BackGroundManager.Change(BackGroundType.Menu);
                TitleBar.Plain.Show();
                break;
        }
    }

    /// <summary>What other scenes leave for the next main menu.</summary>
    private sealed class StartFlags
    {
        public bool IsResult { get; set; }

        public bool IsExecLogin { get; set; }

        public bool GoesToHelp { get; set; }
    }
}
