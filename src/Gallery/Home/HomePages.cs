using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Options;

namespace Rosette.Gallery;

public static class HomePages
{
    private static NwDataAuth Greeting => new()
    {
        LoginNum = 3, TotalLoginNum = 10, NextLoginNum = 15, GetGoldHorseShoe = 6, GetLoginFriendPoint = 100, GetMoney = 1200,
        FriendHelpNum = 4, OtherHelpNum = 2, GetFriendPoint = 120,
    };

    [Gallery("Home/Home")]
    public static Node Home() => Samples.Veteran.Opens<HomeMenu>();

    [Gallery("Home/Home of a newcomer, short")]
    public static Node Short() => Samples.Newcomer.Opens(
        static () => new HomeMenu(),
        static async () => LayoutAdjuster.screenType = LayoutAdjuster.ScreenType.Screen_4_3);

    [Gallery("Home/News")]
    public static Node News() => Samples.Veteran.Opens<LoginMenu>();

    [Gallery("Home/Daily bonus")]
    public static Node Bonus() => Board(static () => LoginBoard.ShowBonus(Greeting));

    [Gallery("Home/Stamp card")]
    public static Node Stamps() => Board(static () => LimitedLoginBonusBoard.Show(
        new(8, [.. Samples.Season.Economy.StampRally.Select(gift => new StamprallyInfo(gift.Type, gift.Id, gift.Count, gift.Id))])));

    [Gallery("Home/Helper result")]
    public static Node Helped() => Board(static () => LoginBoard.ShowHelperResult(Greeting));

    [Gallery("Home/Presents")]
    public static Node Presents() => Samples.Veteran.Opens(static () => new HomeMenu { Destination = HomePhase.Present });

    [Gallery("Home/Missions")]
    public static Node Missions() => Samples.Veteran
        .With(static (player, world) =>
        {
            player.Deeds.Count(Server.Deed.Login, world.Now);
            player.Deeds.Count(Server.Deed.SkillUsed, world.Now, 6);
        })
        .Opens(static () => new HomeMenu { Destination = HomePhase.Mission });

    [Gallery("Options/Menu")]
    public static Node Options() => Samples.Veteran.Opens<OptionMain>();

    [Gallery("Options/Settings")]
    public static Node Settings() => Samples.Veteran.Opens<SettingsMain>();

    [Gallery("Options/Rename")]
    public static Node Rename() => Samples.Veteran.Opens<RenameWindow>();

    [Gallery("Options/Help")]
    public static Node Help() => Samples.Veteran.Opens<HelpMain>();

    [Gallery("Options/Help entry")]
    public static Node HelpEntry() =>
        Samples.Veteran.Opens(static () => new HelpMain.HelpDetail { Entry = HelpManager.Data.Groups[3].Titles[0] });

    private static Scene Board(Func<Routine<int>> show) => Samples.Veteran.Opens(() => new BoardScreen(show));

    private sealed class BoardScreen(Func<Routine<int>> show) : MenuBase
    {
        protected override TitleBar Bar => TitleBar.None;

        protected override void EndInAnim() => Run(show());
    }
}
