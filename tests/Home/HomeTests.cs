/*
 * Drives the real client against a sample server and checks what a player meets at home: the
 * boards after a login, banners, the parade of horses, and the links that lead away. A test starts
 * a TestGame from a sample player, goes home through Arrive or a fresh login through LogIn, then
 * taps or drags and compares what is on the screen with the client's state and the server's
 * account. Client state is read inside game.Do, or inside WaitFor where the result comes some
 * frames later. Time on the server moves when a test turns its clock, while Seconds lets the
 * client's own animations and timers run.
 */
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class HomeTests
{
    /// <summary>
    /// Both logins fall on the same server day, since the clock is turned just once, before the
    /// first. What the first brings beyond the news must therefore be used up by the second.
    /// </summary>
    [Fact]
    public void The_first_login_of_a_day_shows_all_that_it_brings_and_the_second_only_the_news()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        int id = game.Account.Id;
        // This brings the fourth board, "Your leader has helped". Without it a new day shows three
        // boards, as in the test of the title that stood open overnight.
        game.Server.Edit(world => world.Edit(id)!.Calendar.HelpedFriends = 2);

        LogIn(game, "morning");
        game.WaitFor(() => game.Sees("Not open yet"));
        // Header and footer stay locked while boards are still to come, so the player can't walk
        // away from them. The last assertion of this test checks that they are free again
        // afterwards.
        Assert.True(game.Do(() => FooterManager.Instance!.IsLocked && HeaderManager.Instance!.IsLocked));
        Assert.Equal(["News", "Daily bonus", "Stamp card", "Your leader has helped"], game.ArriveHome());
        Assert.Equal(1, game.Do(() => NwCmdBasicInfo.Known!.AchievedMissionNum));

        LogIn(game, "evening");
        Assert.Equal(["News"], game.ArriveHome());
        Assert.False(game.Do(() => FooterManager.Instance!.IsLocked || HeaderManager.Instance!.IsLocked));
    }

    /// <summary>
    /// The link is followed while the boards are still waiting. They have to survive both ways
    /// back: a tap on Home in the same client, and a new client on the same server and storage.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Boards_that_were_missed_for_a_link_in_the_news_come_once_with_the_next_visit_home(bool isKilled)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        LogIn(game, "morning");
        game.WaitFor(() => game.Sees("Not open yet"));
        // The address is opened directly, as a tap on a link in the news would do, and OK then
        // leaves the news before the daily bonus and the stamp card were shown.
        game.Do(static () => MainMenuLogic.OpenAddress("appnav://shop"));
        game.Tap("OK");

        using TestGame? restarted = isKilled ? TestGame.Start(game.Server.Address, game.App.Storage) : null;
        // Both clients are disposed when the test ends, the restarted one first, because using
        // declarations unwind in reverse order.
        TestGame next = restarted ?? game;
        if (isKilled)
            next.StartFromTitle();
        else
            next.Tap("Home");

        // A restart logs in again and so shows the news once more: three boards. Going back in the
        // same client shows just the two that were missed.
        Assert.Equal([.. isKilled ? ["News"] : Array.Empty<string>(), "Daily bonus", "Stamp card"], next.ArriveHome());
        next.Tap("Shop");
        next.Tap("Home");
        next.WaitFor(static () => MainMenuLogic.Instance!.CurMenuType == MenuType.HomeList);
    }

    [Fact]
    public void The_lamp_of_the_banner_that_is_seen_is_lit_after_coming_back_too()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<HomeMenu>();
        game.Tap("Shop");
        game.Tap("Home");
        // Opacity is read after the change of menus has finished, so that a fade still under way
        // can't be taken for a dim lamp.
        game.WaitFor(static () => MenuBase.CurMenuBase is HomeTop && MenuBase.IsFinished);

        Picture lamp = game.App.Pictures["lamp/1"];
        HomeBannerManager banners = game.App.Root.Find<HomeBannerManager>()!;
        float[] lamps = [.. banners.All<Sprite>().Where(one => one.Picture == lamp).Select(static one => one.Alpha)];
        // With a single lamp the check of the others would pass on an empty list, so the strip
        // must have at least two.
        Assert.True(lamps.Length > 1);
        Assert.Equal(1, lamps[0]);
        Assert.All(lamps[1..], static alpha => Assert.True(alpha < 0.5f));
    }

    /// <summary>
    /// The title is opened on one day and tapped on the next. The boards must follow the day of the
    /// tap, not the day on which the title first spoke to the server.
    /// </summary>
    [Fact]
    public void A_title_that_has_stood_open_overnight_leads_into_the_new_day()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<TitleLogic>();
        game.Seconds(3);
        // The title's own requests must be over before the clock turns. Otherwise they might be
        // answered on the new day, and the test would no longer cover a stale title.
        game.WaitFor(() => !NetworkManager.IsConnecting);
        game.Server.Clock.Turn(TimeSpan.FromDays(1));

        game.TapToStart();

        Assert.Equal(["News", "Daily bonus", "Stamp card"], game.ArriveHome());
    }

    /// <summary>
    /// A page holds 15 days. Day 3 of 20 shows days 1 to 15, so "Day 16" is hidden; day 16 shows 16
    /// to 20, so "Day 15" is hidden. Day 40 of a card with 7 lies past its end and must still show
    /// the last page and close.
    /// </summary>
    [Theory]
    [InlineData(20, 3, "Day 15", "Day 16")]
    [InlineData(20, 16, "Day 20", "Day 15")]
    [InlineData(7, 40, "Day 7", "Day 8")]
    public void A_stamp_card_shows_the_page_of_today_and_can_always_be_closed(int days, int today, string last, string hidden)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<HomeMenu>();
        // The gifts are all alike, since just their number decides how the card is paged.
        StamprallyInfo[] gifts = [.. Enumerable.Repeat(new StamprallyInfo(PresentItemType.Money, 0, 100, 0), days)];

        Routine<int> board = game.Do(() => game.App.Root.Run(LimitedLoginBonusBoard.Show(new(today, gifts))));
        game.Seconds(2.5f);
        Assert.True(game.Sees(last) && !game.Sees(hidden));

        game.Tap("Thank you!");
        // Completion of the routine is the proof that the card can be closed: whoever awaits the
        // board goes on from here.
        game.WaitFor(() => board.IsCompleted);
    }

    /// <summary>
    /// Three moments are checked: just under a second the old menu stays, after that home opens
    /// even though nothing has loaded, and once loading is done the ground that stood in gives way.
    /// </summary>
    [Fact]
    public void Home_waits_a_moment_for_its_ground_and_its_horse_and_never_stands_before_nothing()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        Arrive(game);
        game.Do(static () => MainMenuLogic.TouchFarm());
        game.WaitFor(() => game.Sees("Point exchange") && MenuBase.IsFinished);
        bool isLoaded = false;
        // The lambda reads the local variable at each call, so setting isLoaded later in the test
        // is enough to let the loading finish.
        game.App.Preloads.IsLoaded = _ => isLoaded;

        game.Do(static () => MainMenuLogic.TouchHome(isConnect: false));
        game.Seconds(0.9f);
        Assert.True(game.Sees("Point exchange"));

        game.WaitFor(() => game.Sees("To the farm") && MenuBase.IsFinished);
        Assert.True(HasOldGround());

        isLoaded = true;
        game.Seconds(1);
        // A ground that is still fading out counts as gone, because HasOldGround asks for an
        // opacity of exactly 1.
        Assert.False(HasOldGround());

        bool HasOldGround() =>
            game.App.Root.All<Sprite>().Any(sprite => sprite.Picture == game.App.Pictures["ground-menu"] && sprite.Alpha == 1);
    }

    [Fact]
    public void An_empty_team_is_named_at_home_and_one_tap_leads_to_it()
    {
        using var game = TestGame.Start(Samples.Veteran.With(static (player, _) => player.UseTeamId = 3));
        Arrive(game);
        Assert.True(game.Sees("Team 3 has no horses yet."));

        game.Tap("Choose a leader");

        game.WaitFor(() => game.Sees("Team 3 / 5") && MenuBase.IsFinished);
    }

    /// <summary>
    /// Offsets are measured from where the finger went down. Twenty to the left turns to place 1
    /// and 12 is too short; 24 to the right wraps round from place 0 to place 4. Going to -100 and
    /// back to -80 ends with 20 in the other direction, which cancels the turn although the finger
    /// is still far left of its start.
    /// </summary>
    [Theory]
    [InlineData(1, -20)]
    [InlineData(0, -12)]
    [InlineData(4, 24)]
    [InlineData(0, -100, -80)]
    public void A_twentieth_of_the_width_brings_the_next_horse_and_turning_back_undoes_it(int place, params int[] way)
    {
        using var game = TestGame.Start(Samples.Veteran);
        TeamParade parade = Arrive(game).Find<TeamParade>()!;

        game.Drag([new(160, -250), .. way.Select(x => new Vector2(160 + x, -250))]);
        // The slide to the new place must be over before the position is read below.
        game.Seconds(1.1f);

        Assert.Equal(game.Account.TeamOf(1)[place]!.HorseId, parade.Current!.HorseId);
        // Single also demands that exactly one slot is visible, so a neighbour left half shown
        // fails the test just as a horse off the centre does.
        Assert.Equal(0, parade.Find<RingSlider>()!.Children.Single(slot => slot.Alpha > 0).X, 0.01);
    }

    /// <summary>
    /// The hint needs a new Lei, enough money and a horse at the right level. The test takes away
    /// one condition at a time and gives it back, then restarts the client to see that a told horse
    /// stays told.
    /// </summary>
    [Fact]
    public void The_old_mare_tells_once_of_a_horse_that_a_new_Lei_lets_evolve()
    {
        // Two horses of the same name are ready, so a hint that is remembered for one of them and
        // repeated for the other would be caught. Millrace lacks a single level and becomes the
        // second case later on.
        SamplePlayer breeder = Samples.Newcomer.ReadyToGrow("Forgeheart").ReadyToGrow("Forgeheart");
        using var game = TestGame.Start(breeder.ReadyToGrow("Millrace", static horse => horse.Level--));
        long money = game.Do(UserDataManager.GetMoney);
        game.Do(static () =>
        {
            foreach (string name in (string[])["Flame Rose Lei", "Water Lily Lei"])
                BadgeManager.AddNewLeiId(UserDataManager.GetLeiList().Last(lei => lei.Master.Name == name).Id);
            // With no money the evolution can't be paid, so the mare has to keep silent although
            // the Leis are there and marked as new.
            UserDataManager.UpdateMoney(0);
        });
        Arrive(game);
        game.Seconds(2);
        Assert.False(game.Sees("Forgeheart has all it needs"));

        game.Do(() => UserDataManager.UpdateMoney(money));
        game.Do(static () => MainMenuLogic.TouchHome());
        game.WaitFor(() => game.Sees("Forgeheart has all it needs"));
        game.Tap("Show me!");
        game.WaitFor(static () => MenuBase.CurMenuBase is OverallChoice && MenuBase.IsFinished);

        game.Do(static () => MainMenuLogic.TouchHome());
        game.WaitFor(() => MenuBase.CurMenuBase is HomeTop);
        game.Seconds(2);
        // The text is checked without a name, so no horse at all may be announced on this visit.
        Assert.False(game.Sees("has all it needs"));

        game.Do(static () => SampleRoutes.Horse("Millrace").Level++);
        game.Do(static () => MainMenuLogic.TouchHome());
        game.WaitFor(() => game.Sees("Millrace has all it needs"));

        game.Do(BadgeManager.UpdateNewLeiIds);
        // The second client reads the same storage, so the preferences have to be written out
        // before it starts.
        game.App.Preferences.Flush();
        using var again = TestGame.Start(game.Server.Address, game.App.Storage);
        // The new client is brought up by hand instead of through the title. The basic info has to
        // come first, because LoadMaster is given what that command stored in Known.
        again.Send(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());
        again.Finish(static async () => await AssetBundleManager.LoadMaster(NwCmdBasicInfo.Known!));
        again.Finish(GameController.Login);
        Arrive(again);
        again.Seconds(2);
        // New Leis are still known after the restart. The silence below is thus due to the
        // remembered hint and not to a missing reason for one.
        Assert.NotEmpty(again.Do(BadgeManager.GetNewLeiIds));
        Assert.False(again.Sees("has all it needs"));
    }

    /// <summary>
    /// The drag covers 200 units, far more than a turn needs, so it does reach the code that looks
    /// for the next horse and finds none.
    /// </summary>
    [Fact]
    public void An_empty_team_leaves_the_course_empty()
    {
        using var game = TestGame.Start(Samples.Veteran.With((player, _) => player.UseTeamId = 3));
        TeamParade parade = Arrive(game).Find<TeamParade>()!;

        game.Drag(new(260, -250), new(60, -250));

        Assert.Null(parade.Current);
    }

    /// <summary>
    /// Banner ids follow the order of the strip here: 5, then 4, then 1. The steps go from a long
    /// touch to the timer, to a drag and at last to a real tap.
    /// </summary>
    [Fact]
    public void Banners_slide_every_eight_seconds_and_only_a_short_still_touch_follows_one()
    {
        using var game = TestGame.Start(Samples.Veteran);
        HomeBannerManager strip = Arrive(game).Find<HomeBannerManager>()!;
        Vector2 middle = strip.StageAt;

        game.App.Touches.Down(middle);
        // A touch held this long is no tap, so its release must not follow the banner.
        game.Seconds(1.6f);
        game.App.Touches.Up(middle);
        game.Seconds(7.9f);
        // The eight seconds count from the release: 1.6 held and 7.9 free make 9.5, and still the
        // same banner stands. At 9.1 seconds after the release the next has come.
        Assert.Equal(5, strip.Current!.BannerId);
        game.Seconds(1.2f);
        Assert.Equal(4, strip.Current!.BannerId);

        // Ten units are enough to turn the strip, and a touch that has turned it must not open the
        // banner under the finger as well.
        game.Drag(middle, middle - new Vector2(10, 0));
        game.Seconds(1.1f);
        Assert.Equal(1, strip.Current!.BannerId);
        Assert.Equal(MenuType.HomeList, game.Do(() => MainMenuLogic.Instance!.CurMenuType));

        game.Tap(middle);
        game.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == MenuType.RaceList);
    }

    /// <summary>
    /// The arrows lie on areas that react to touches themselves, so a tap on one has to turn by one
    /// place and go no further.
    /// </summary>
    [Fact]
    public void Arrows_turn_the_horses_and_the_banners_and_follow_no_link()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        HomeMenu home = Arrive(game);
        TeamParade parade = home.Find<TeamParade>()!;
        HomeBannerManager strip = home.Find<HomeBannerManager>()!;

        game.Tap(parade.All<Button>().Last());
        game.Tap(strip.All<Button>().First());
        game.Seconds(1.1f);

        Assert.Equal((game.Account.TeamOf(1)[1]!.HorseId, 2), (parade.Current!.HorseId, strip.Current!.BannerId));
        Assert.Equal(MenuType.HomeList, game.Do(() => MainMenuLogic.Instance!.CurMenuType));
    }

    /// <summary>
    /// The index is a place in the list of the basic info, not a BannerId. Waiting for the input
    /// lock too makes sure that the opened menu has really settled.
    /// </summary>
    [Theory]
    [InlineData(0, MenuType.RaceList)]
    [InlineData(2, MenuType.RaceList)]
    [InlineData(3, MenuType.RaceList)]
    [InlineData(4, MenuType.GachaList)]
    public void Every_banner_leads_somewhere(int index, MenuType tab)
    {
        using var game = TestGame.Start(Samples.Veteran);
        BannerActions actions = Arrive(game).Find<BannerActions>()!;
        NwDataHomeBanner banner = game.Do(() => NwCmdBasicInfo.Known!.HomeBanners[index]);

        game.Do(() => actions.ActionBanner(banner.ActionType, banner.ActionValue));

        game.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == tab && !game.App.InputLock.Locked);
    }

    /// <summary>
    /// The question about a review belongs to the sequence after a login, so the bars must still be
    /// locked while it stands. Answering it opens one page in the browser, and the way home goes on
    /// by itself.
    /// </summary>
    [Fact]
    public void A_review_that_is_asked_for_opens_the_store_before_header_and_footer_are_free()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Do(static () => MainMenuLogic.IsExecLogin = true);
        game.Do(() => UserDataManager.UpdateReviewIncentivePopup(true));
        game.Open<LoginMenu>();

        game.Tap("Close");
        game.WaitFor(() => game.Sees("Write a review"));
        Assert.True(game.Do(() => FooterManager.Instance!.IsLocked && HeaderManager.Instance!.IsLocked));
        game.Tap("Write a review");

        game.WaitFor(() => game.Sees("To the farm"));
        // The test's browser notes the addresses instead of showing them; Single fails on none and
        // on two.
        Assert.Single(((NotedBrowser)game.App.Browser).Opened);
    }

    [Fact]
    public void A_page_that_a_banner_opens_can_ask_for_another_and_close_itself()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        BannerActions actions = Arrive(game).Find<BannerActions>()!;

        // The message is handed over in the form in which a web page sends it: a type that says
        // what is asked for and a name that says which page.
        game.Do(() => actions.WebViewCallback("""{"type":"LocationApi","name":"WinningTip"}"""));
        game.WaitFor(() => game.Sees("Plan from the bottom"));
        game.Tap("Back");

        game.WaitFor(() => !game.Sees("Plan from the bottom"));
    }

    [Theory]
    [InlineData("RewardList", "No errands today")]
    [InlineData("FBRank", "Who leads among your friends?")]
    [InlineData("Partner", "No guests this season")]
    public void The_keyword_of_a_banner_opens_its_page(string keyword, string heading)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        BannerActions actions = Arrive(game).Find<BannerActions>()!;

        game.Do(() => actions.ActionBanner(HomeLinkType.LocationUrl, keyword));
        game.WaitFor(() => game.Sees(heading));
        game.Tap("Back");

        game.WaitFor(() => !game.Sees(heading));
        // The page must not leave a window behind, which would lie over home and catch the next
        // tap.
        Assert.False(game.Do(static () => CommonWindow.IsActive));
    }

    /// <summary>
    /// The player's code is added to an address if the type is JumpEventPage, whatever the address,
    /// or if an OpenUrl leads to the known ranking page. That comparison ignores the query:
    /// "/ranking" matches "/ranking?day=1", "/other" does not.
    /// </summary>
    [Theory]
    [InlineData(HomeLinkType.OpenUrl, "https://example.org/ranking", true)]
    [InlineData(HomeLinkType.OpenUrl, "https://example.org/other", false)]
    [InlineData(HomeLinkType.JumpEventPage, "https://example.org/other", true)]
    public void Only_the_pages_of_events_are_told_who_comes(HomeLinkType type, string address, bool isTold)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        BannerActions actions = Arrive(game).Find<BannerActions>()!;
        game.Do(() => NwCmdBasicInfo.Known!.RankingEventUrl = "https://example.org/ranking?day=1");

        game.Do(() => actions.ActionBanner(type, address));

        Assert.Equal(isTold, Assert.Single(((NotedBrowser)game.App.Browser).Opened).Contains("alias_cd="));
    }

    /// <summary>
    /// Goes through a login without the title: authenticate, reset the noted change of date, mark
    /// the login as due, then open the main menu, which reads that mark. It returns before the
    /// boards have come, so callers wait for what they need.
    /// </summary>
    private static void LogIn(TestGame game, string start)
    {
        game.Do(() => GlobalConfig.StartDateTime = start);
        game.Send(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        game.Do(NetworkManager.ResetChangeDate);
        game.Do(() => MainMenuLogic.IsExecLogin = true);
        game.Open<MainMenuLogic>();
    }

    /// <summary>
    /// Opens home and returns when it takes input. Until the lock is gone a tap would be lost, so
    /// waiting for the text alone is not enough.
    /// </summary>
    private static HomeMenu Arrive(TestGame game)
    {
        HomeMenu home = game.Open<HomeMenu>();
        game.WaitFor(() => game.Sees("To the farm") && !game.App.InputLock.Locked);
        return home;
    }
}
