/*
 * Makes the pages for home, presents, missions and options. Full screens are opened directly for a
 * sample player, while windows go through Board, whose BoardScreen lays the home ground and runs
 * the window's routine once it has arrived. Several pages for short screens just call the normal
 * page, because the screen type comes from the attribute and is set before the method runs. The
 * lists of presents and missions are reached through the Destination of HomeMenu.
 */
using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Options;
using Rosette.Client.Rewards;
using Rosette.Client.Transfer;

namespace Rosette.Gallery;

public static class HomePages
{
    /// <summary>
    /// Serves both the daily bonus and the helper result, so it holds numbers for each. Every read
    /// makes a new object, so the pages share none.
    /// </summary>
    private static NwDataAuth Greeting => new()
    {
        LoginNum = 3, TotalLoginNum = 10, NextLoginNum = 10, GetGoldHorseShoe = 6, GetLoginFriendPoint = 100, GetMoney = 1200,
        FriendHelpNum = 4, OtherHelpNum = 2, GetFriendPoint = 120,
    };

    [Gallery("Home/Home")]
    public static Node Home() => Samples.Veteran.Opens<HomeMenu>();

    [Gallery("Home/Home of a newcomer, short", IsShort = true)]
    public static Node Short() => Samples.Newcomer.Opens<HomeMenu>();

    /// <summary>
    /// Only switches the team in use, so the page shows what it says as long as the veteran's team
    /// 3 has no horses.
    /// </summary>
    [Gallery("Home/Home with an empty team")]
    public static Node EmptyTeam() => Samples.Veteran.With(static (player, _) => player.UseTeamId = 3).Opens<HomeMenu>();

    [Gallery("Home/Home with an empty team, short", IsShort = true)]
    public static Node ShortEmptyTeam() => EmptyTeam();

    /// <summary>
    /// Shows a bare HomeTop without the menu around it, which is why HomeGround has to bring the
    /// ground. The shared runner model is awaited before the horse is made. The two frames are 12
    /// apart and catch different moments of the run.
    /// </summary>
    [Gallery("Home/Home with a running horse", Frames = [200, 212])]
    public static Node Running() => Samples.Veteran.Opens(
        static () => new HomeTop
        {
            Horse3D = new(InPlayerSilks(Samples.Horse(HorseRank.B).Master)) { Z = -1 },
            Nodes = [new HomeGround()],
        },
        static async () => await Routine.From(Client.Racing.RunnerModel.Shared));

    [Gallery("Home/News")]
    public static Node News() => Samples.Veteran.Opens<InformationMain>();

    [Gallery("Home/Daily bonus")]
    public static Node Bonus() => Board(static () => LoginBoard.ShowBonus(Greeting));

    /// <summary>
    /// Takes the gifts from the season's own rally, so the card follows that data.
    /// </summary>
    [Gallery("Home/Stamp card")]
    public static Node Stamps() => Board(static () => LimitedLoginBonusBoard.Show(
        new(8, [.. Samples.Season.Economy.StampRally.Select(gift => new StamprallyInfo(gift.Type, gift.Id, gift.Count, gift.Id))])));

    [Gallery("Home/Helper result")]
    public static Node Helped() => Board(static () => LoginBoard.ShowHelperResult(Greeting));

    [Gallery("Home/Review")]
    public static Node Review() => Board(static () => CommonWindow.Ask("ReviewBoard"));

    [Gallery("Home/Link without a browser")]
    public static Node Address() =>
        Board(static () => AddressWindow.Tell(new("https://example.org/calendar?season=autumn&course=harbour-mile")));

    [Gallery("Home/Presents")]
    public static Node Presents() => Samples.Veteran.Opens(static () => new HomeMenu { Destination = HomePhase.Present });

    /// <summary>
    /// The window needs no arguments, so its method is passed as it is, and BoardScreen calls it
    /// later.
    /// </summary>
    [Gallery("Home/Presents, take all")]
    public static Node TakeAll() => Board(PresentReceiveFilterWindow.Ask);

    [Gallery("Home/Presents, take all on a short screen", IsShort = true)]
    public static Node TakeAllShort() => TakeAll();

    [Gallery("Home/Presents, order")]
    public static Node PresentOrder() => Board(static () => SortWindow.Ask(new PresentSort()));

    [Gallery("Home/Mission reward")]
    public static Node MissionReward() => Board(static () =>
        RewardWindow.Ask("MissionDue", new(PresentItemType.GoldHorseShoe, 0, 3), "3 gold horse shoes", "Until midnight"));

    [Gallery("Home/Mission reward, harness")]
    public static Node HarnessReward() => Board(static () =>
        RewardWindow.Ask("MissionReward", new Reward(PresentItemType.Harness, 1, 1), "Among your presents:\nFelt Hood"));

    /// <summary>
    /// Lei stands in the list twice, with ids 1 and 2, so kind and id together tell the rewards
    /// apart.
    /// </summary>
    [Gallery("Home/Many rewards")]
    public static Node ManyRewards() => Board(static () => RewardWindow.Ask(
        "MissionReward",
        [
            new(PresentItemType.GoldHorseShoe, 0, 3),
            new(PresentItemType.SilverHorseShoe, 0, 200),
            new(PresentItemType.Money, 0, 12_000),
            new(PresentItemType.Lei, 1, 2),
            new(PresentItemType.GachaTicket, 1, 1),
            new(PresentItemType.Lei, 2, 1),
        ],
        "What found no room stays in the box."));

    [Gallery("Home/Missions")]
    public static Node Missions() => Samples.Veteran
        .With(static (player, world) =>
        {
            // The deeds are counted before the menu opens, so that some missions show progress: a
            // login and six uses of a skill.
            player.Deeds.Count(Server.Deed.Login, world.Now);
            player.Deeds.Count(Server.Deed.SkillUsed, world.Now, 6);
        })
        .Opens(static () => new HomeMenu { Destination = HomePhase.Mission });

    [Gallery("Options/Menu")]
    public static Node Options() => Samples.Veteran.Opens<OptionMain>();

    [Gallery("Options/Settings")]
    public static Node Settings() => Samples.Veteran.Opens<SettingsMain>();

    [Gallery("Options/Settings on a short screen", IsShort = true)]
    public static Node SettingsShort() => Settings();

    [Gallery("Options/Blocks")]
    public static Node Blocks() => Samples.Veteran.Opens(static () =>
    {
        // One size for both, so that the panel is just as large as the room in which the block
        // lays itself out.
        Vector2 room = new(306, 340);
        return new Sprite("panel") { Size = room, Nodes = [new SettingsBlock(room)] };
    });

    [Gallery("Options/Campaign code")]
    public static Node CampaignCode() => Board(static () => MainMenuLogic.OpenLocation(LocationType.CampaignEntry));

    /// <summary>
    /// The lambda puts off reading Instance until BoardScreen runs it, when a menu is there to lay
    /// the window over.
    /// </summary>
    [Gallery("Options/Transfer")]
    public static Node Transfer() => Board(static () => AccountTransferAction.Link(over: MainMenuLogic.Instance!));

    [Gallery("Options/Rename")]
    public static Node Rename() => Samples.Veteran.Opens<RenameWindow>();

    [Gallery("Options/Help")]
    public static Node Help() => Samples.Veteran.Opens<HelpMain>();

    /// <summary>
    /// Shows the first entry of the fourth group, so the help data needs at least four groups and
    /// an entry in that one.
    /// </summary>
    [Gallery("Options/Help entry")]
    public static Node HelpEntry() =>
        Samples.Veteran.Opens(static () => new HelpMain.HelpDetail
        {
            Group = HelpManager.Data.Groups[3],
            Entry = HelpManager.Data.Groups[3].Titles[0],
        });

    /// <summary>
    /// Dresses the horse as the player's own runner, in the silks that the season gives for its
    /// element.
    /// </summary>
    private static NwDataRaceHorse InPlayerSilks(MasterHorseData horse) =>
        RaceMaker.Dress(horse, NwDataRaceHorse.PlayerId, HorseFootType.Senko, Samples.Season.Races.PlayerSilks(horse.Element));

    /// <summary>
    /// The routine is not started here but handed on as a function, because it has to run on the
    /// opened screen.
    /// </summary>
    private static Scene Board(Func<RoutineBase> show) => Samples.Veteran.Opens(() => new BoardScreen(show));

    private sealed class HomeGround : Node
    {
        /// <summary>
        /// Changing the ground in Start ties it to the node coming into play, not to the moment
        /// when the page is put together.
        /// </summary>
        protected override void Start() => BackGroundManager.Change(BackGroundType.Home);
    }

    private sealed class BoardScreen(Func<RoutineBase> show) : MenuBase
    {
        protected override TitleBar Bar => TitleBar.None;

        public override void In()
        {
            // The ground is changed before the base brings the screen in, so that the arrival
            // already plays over the home ground.
            BackGroundManager.Change(BackGroundType.Home);
            base.In();
        }

        /// <summary>
        /// Starts the window only when the arrival has ended, so that it doesn't open over a moving
        /// screen.
        /// </summary>
        protected override void EndInAnim() => Run(show());
    }
}
