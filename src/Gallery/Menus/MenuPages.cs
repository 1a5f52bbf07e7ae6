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

    [Gallery("Menus/Shop tab on the short screen", IsShort = true)]
    public static Node ShortShop() => Shop();

    [Gallery("Menus/Friend tab")]
    public static Node Friends() =>
        Samples.Veteran.With(static (player, world) => player.FriendRequests[9] = world.Now).Opens(Known<FriendMenu>);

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

    [Gallery("Menus/Page on the footer")]
    public static Node FooterPage() => Samples.Veteran.Opens<SampleFooterPage>();

    /// <summary>A tab that the player has seen before, so that no help covers it.</summary>
    internal static T Known<T>() where T : MenuBase, new()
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
            new("icon-home", Greet, "A plain row"),
            new("icon-present", Greet, "With a badge") { Badge = 1234 },
            new("shoe-silver", Greet, "Point exchange") { Extra = Points },
            new("shoe-silver", Greet, "Point exchange") { Extra = Points, WhyClosed = "Opens with your fifth title" },
            new(null, Greet, "Without a picture"),
        ];

        private static Node Points() => new Purse("shoe-silver", 70) { Text = "12,150pt" };

        private void Greet() => Run(CommonWindow.Ask("Confirm", "Hello!"));
    }

    private sealed class SampleFooterPage : MenuBase
    {
        private readonly WebviewPanel page = new(height: 140);

        public SampleFooterPage() => Panel = page;

        protected override void EndInAnim() => page.SetWebviewUrl(GlobalConfig.BeginnerUrl);
    }
}
