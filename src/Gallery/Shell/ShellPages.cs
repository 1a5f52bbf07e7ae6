/*
 * Builds gallery pages for what surrounds the game's screens: title bars, windows, loading,
 * backgrounds, fades, rows and pickers. Simple parts are returned as they are or in a bare scene.
 * Whatever needs a running game goes through Behind, which logs the veteran in, opens the shop and
 * runs an action over it a moment later. Shown does this for windows that ask a question, and
 * Plate adds an anchor to the shop for what must point at something.
 */
using Rosette.Client.Menus;
using Rosette.Client.Shop;

namespace Rosette.Gallery;

public static class ShellPages
{
    [Gallery("Shell/Title bars")]
    public static Node TitleBars()
    {
        var scene = new Scene { new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Z = Depths.BackGround } };
        TitleBoardType[] types =
        [
            TitleBoardType.Normal, TitleBoardType.WithBackBtn, TitleBoardType.Sort,
            TitleBoardType.Receive, TitleBoardType.Skip, TitleBoardType.RaceSpecialTop,
        ];
        // Each bar gets a node of its own, so that the page can move it without touching the
        // position that the bar gives itself. The background is the first child, so the first bar
        // lands at 104 - 2 * 70 = -36, and each further one 70 lower.
        foreach (TitleBoardType type in types)
        {
            var bar = new TitleBoardManager();
            bar.SetTitleText($"{type}", isTextManager: false);
            bar.InBoard(type, type == TitleBoardType.Sort ? "Level" : "");
            scene.Add(new Node { bar });
            scene.Children[^1].Y = 104 - scene.Children.Count * 70;
        }

        return scene;
    }

    /// <summary>The button slides aside for a second when it is tapped.</summary>
    [Gallery("Shell/Title bar with help", Frames = [50, 67, 90])]
    public static Node TitleBarWithHelp()
    {
        var bar = new TitleBoardManager();
        var scene = new Scene { new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Z = Depths.BackGround }, bar };
        bar.SetTitleText("Farm", isTextManager: false);
        bar.InBoard(TitleBoardType.WithBackBtn);
        bar.SetHelpButton(StepAside);
        // A tween of no length serves as a timer: it plays the move once after a second, so that
        // the page shows it without a tap.
        scene.Tween(0, _ => StepAside(), delay: 1);
        return scene;

        void StepAside()
        {
            bar.MoveHelpButton(isShown: false);
            scene.Tween(0, _ => bar.MoveHelpButton(isShown: true), delay: 1);
        }
    }

    [Gallery("Shell/Window, short", Frames = [90])]
    public static Node ShortWindow() => Shown(() => CommonWindow.Ask("Select", "Shall these six run together?"));

    [Gallery("Shell/Window, error", Frames = [90])]
    public static Node Error() =>
        Shown(() => AssertManager.Tell("Error", TextManager.GetText("ConnectFailed", TextType.Assert) + "\n(6:-101)"));

    [Gallery("Shell/Window, long", Frames = [90])]
    public static Node LongWindow()
    {
        // The gallery stores nothing, so it has no folder to name.
        const string Folder = "/home/marigold/.local/share/Rosette";
        return Shown(() => CommonWindow.Ask(
            "PrivacyPolicyView", TextManager.Format("PrivacyPolicyConfirm/detail", TextType.CommonWindow, Folder)));
    }

    [Gallery("Shell/Window, three buttons", Frames = [90])]
    public static Node ThreeButtons() => Shown(() => CommonWindow.Ask("Maintenance"));

    [Gallery("Shell/Dialog in small letters")]
    public static Node SmallLetters()
    {
        // Built directly instead of through CommonWindow.Ask, because the page changes the font
        // size of the buttons and the width of the one at index 1 by hand.
        var panel = new WindowPanel("Maintenance", isSmallFont: true);
        panel.SetBtnFontSize(Styles.Value.Size);
        panel.SetBtnScale(index: 1, scaleX: 0.8f);
        return panel;
    }

    [Gallery("Shell/Window, scrolling", Frames = [90])]
    public static Node ScrollingWindow() =>
        Shown(() => CommonWindow.Ask("PrivacyPolicyConfirm", string.Join("\n\n", Enumerable.Repeat(TutorialManager.PrivacyPolicy, 3))));

    [Gallery("Shell/Loading", Frames = [110, 116, 122])]
    public static Node Loading() => Behind(() => LoadingManager.Play());

    [Gallery("Shell/Loading as a screen", Frames = [110])]
    public static Node LoadingScreen() => Samples.Veteran.Opens<LoadingManageBase>();

    [Gallery("Shell/Background", Frames = [20, 36, 60])]
    public static Node Background()
    {
        var scene = new Scene();
        scene.Run(Change());
        return scene;

        static async Routine Change()
        {
            // The routine is started before the scene is handed over, so the first change is put
            // off by a frame. The second follows 0.4 seconds later and shows the switch from one
            // ground to another.
            await Wait.Frame;
            BackGroundManager.Change(BackGroundType.Menu);
            await new Wait(0.4f);
            BackGroundManager.Change(BackGroundType.Home);
        }
    }

    [Gallery("Shell/Fade", Frames = [70, 90])]
    public static Node Fade() => Behind(() => FadeControl.FadeStart(FadeType.Out, Color.Black, 1));

    [Gallery("Shell/Menu rows")]
    public static Node MenuRows() => new Column(
        new MenuManager("My Horses", static () => { }, "icon-farm"),
        new MenuManager("Presents", static () => { }, "icon-present") { Waiting = 12 },
        new MenuManager("A row without a picture", static () => { }));

    /// <summary>
    /// Goes through the values of the enum, so a new status appears here without a change to the
    /// page.
    /// </summary>
    [Gallery("Shell/Crowns")]
    public static Node Crowns() => new Row(Enum.GetValues<GrandPrixStatus>().Select(status =>
    {
        var crown = new CrownIcon();
        crown.SetDatas(status);
        return new Named($"{status}", crown);
    }));

    /// <summary>
    /// The plate is an argument, so it stands in the shop before the picker opens. Nobody waits for
    /// the chosen number.
    /// </summary>
    [Gallery("Shell/Count picker")]
    public static Node Counts() => Behind(() => _ = CountSelectUI.Ask(Plate(300, -300), 3, 0, 10));

    [Gallery("Shell/Bubble")]
    public static Node Bubbles() => Behind(() =>
    {
        // The array is filled first, so all three plates are in place before the first bubble
        // looks for its own.
        foreach (Node plate in new[] { Plate(30, -30), Plate(60, -300), Plate(290, -440) })
            PopupWindow.Show("2,410 more\nand you rise to rank 129!", plate);
    });

    /// <summary>
    /// Call it only from an action given to Behind: it searches the running app for the shop
    /// preview and fails if there is none.
    /// </summary>
    private static Sprite Plate(float x, float y)
    {
        var plate = new Sprite("rank-plate") { At = new(x, y), Z = Depths.TitleBoard - 2 };
        App.Current.Root.Find<MenuPreview>()!.Add(plate);
        return plate;
    }

    /// <summary>
    /// The answer is dropped, since the page only has to show the window. Awaiting it would wait
    /// for a tap.
    /// </summary>
    private static Node Shown(Func<Routine<int>> ask) => Behind(() => _ = ask());

    /// <summary>The shop's first page, and after a moment what is shown over it.</summary>
    private static Scene Behind(Action action) => Samples.Veteran.Opens(() =>
    {
        var scene = new MenuPreview(MenuPages.Known<ShopMenu>());
        scene.Run(Later());
        return scene;

        // The delay counts from the making of the shop scene. That happens after the login, so
        // however long the login takes, the action finds the shop there.
        async Routine Later()
        {
            await new Wait(0.8f);
            action();
        }
    });
}
