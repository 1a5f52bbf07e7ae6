using Rosette.Client.Farm;
using Rosette.Client.Friends;
using Rosette.Client.Menus;
using Rosette.Client.Shop;

namespace Rosette.Gallery;

public static class MenuPages
{
    [Gallery("Menus/Main menu")]
    public static Node MainMenu() => Samples.Veteran.Opens<MainMenuLogic>();

    [Gallery("Menus/Farm tab")]
    public static Node Farm() => Samples.Veteran.Opens(Known<FarmMenu>);

    [Gallery("Menus/Shop tab")]
    public static Node Shop() => Samples.Veteran.Opens(Known<ShopMenu>);

    [Gallery("Menus/Friend tab")]
    public static Node Friends() => Samples.Veteran.Opens(Known<FriendMenu>);

    [Gallery("Menus/Box full")]
    public static Node BoxFull() => Samples.Crowded.Opens<ItemOver>();

    [Gallery("Menus/Rows, count and a waiting header")]
    public static Node Rows() => Samples.Crowded.Opens(static () =>
    {
        UserDataManager.UpdateMoney(999_999_999);
        UserDataManager.UpdateGoldHorseShoe(99_999);
        UserDataManager.UpdateEntryPoint(38);
        UserDataManager.UpdateRecoveryTime(3725);
        return new SampleRows();
    });

    [Gallery("Menus/Carousel and select panel")]
    public static Node Pages() => Samples.Veteran.Opens(static () =>
    {
        UserDataManager.RecoveryEntryPointHalf();
        return new SampleCarousel();
    });

    [Gallery("Menus/Sub-menu and pointer")]
    public static Node Window() => Samples.Veteran.Opens(static () => new SampleCarousel { OpensWindow = true });

    /// <summary>A tab that the player has seen before, so that no help covers it.</summary>
    private static T Known<T>() where T : MenuBase, new()
    {
        Array.ForEach(Enum.GetValues<HelpMessageType>()[..^1], TutorialManager.UpdateHelpMessage);
        return new();
    }

    private sealed class SampleRows : MenuPage
    {
        public SampleRows()
        {
            var count = new NumPanel();
            count.SetHorseNumText(601, 600);
            count.ShowChangeBtn(Greet);
            Panel = count;
        }

        protected override IEnumerable<MenuRow> Rows =>
        [
            new("A plain row", "icon-home", Greet),
            new("With a badge", "icon-present", Greet) { Badge = 1234 },
            new("Point exchange", "shoe-silver", Greet) { Extra = Points },
            new("Point exchange", "shoe-silver", Greet) { Extra = Points, Enabled = false, Note = "Opens with your fifth title" },
            new("Without a picture", null, Greet),
        ];

        private static Node Points() => new Purse("shoe-silver", 70) { Text = "12,150pt" };

        private void Greet() => Run(CommonWindow.Ask("Confirm", "Hello!"));
    }

    private sealed class SampleCarousel : MenuBase
    {
        public SampleCarousel()
        {
            var pages = new Carousel(new(320, 200));
            pages.Show(5, static index => new Sprite("panel") { Size = new(250, 190), Nodes = [new Label($"Page {index + 1}")] });
            Panel = new SelectPanel("Chosen", () => pages.Turn(-pages.Index), OpenWindow, "Enhance") { Value = "2 horses" };
            Add(pages, new LayoutAdjuster(() => pages.At = Area.Middle));
        }

        public bool OpensWindow { get; init; }

        protected override void EndInAnim()
        {
            if (OpensWindow)
                OpenWindow();
        }

        private void OpenWindow() => Run(new SampleWindow().Show());
    }

    private sealed class SampleWindow : SubMenu
    {
        private readonly Button close;

        public SampleWindow() => Add(new Sprite("window")
        {
            At = Area.Middle,
            Size = new(280, 200),
            Nodes = [close = new Button("Close") { Y = -50, Tapped = Close }],
        });

        public Routine Show()
        {
            MainMenuLogic.Instance!.Pointer.ShowArrow(close);
            MainMenuLogic.Instance.Pointer.ShowCircle(close);
            return Open();
        }
    }
}
