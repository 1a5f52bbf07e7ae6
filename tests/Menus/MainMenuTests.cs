using Rosette.Client.Draws;
using Rosette.Client.Farm;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class MainMenuTests : IDisposable
{
    private readonly TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
    private readonly MainMenuLogic menu;

    public MainMenuTests()
    {
        game.Do(static () => Array.ForEach(Enum.GetValues<HelpMessageType>()[..^1], TutorialManager.UpdateHelpMessage));
        menu = game.Open<MainMenuLogic>();
        Reach(MenuType.HomeList);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_tab_opens_its_menu_and_is_the_only_one_that_rests()
    {
        MenuType[] tabs = Enum.GetValues<MenuType>()[..6];
        foreach (MenuType tab in tabs.Reverse())
        {
            TapTab(tab);
            Reach(tab);

            Assert.Equal(tab, menu.Footer.Highlighted);
            Assert.Equal([tab], tabs.Where(one => !menu.Footer.GetFooterBtn(one)!.Enabled));
        }

        TapTab(MenuType.FarmList);
        Reach(MenuType.FarmList);
        Assert.True(game.Sees("help your horses grow"));
    }

    [Fact]
    public void A_quick_tap_on_another_tab_counts_while_home_is_still_loading()
    {
        TapTab(MenuType.FarmList);
        Reach(MenuType.FarmList);

        game.Tap("Home");
        game.Tap("Race");

        Reach(MenuType.RaceList);
    }

    [Fact]
    public void A_tab_whose_request_fails_leaves_the_player_where_they_were()
    {
        game.Line!.Cut = "";
        TapTab(MenuType.GachaList);
        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Do(game.App.Root.Find<WindowPanel>()!.Buttons[1].Tap);
        game.Seconds(1);

        Assert.Equal((MenuType.HomeList, MenuType.HomeList, 0), (menu.CurMenuType, menu.Footer.Highlighted, game.App.InputLock.Count));
    }

    [Fact]
    public void The_arrow_of_a_lesson_stays_beside_its_words_and_hides_behind_a_page()
    {
        game.Do(() => menu.Pointer.ShowArrow(menu.Footer));
        _ = game.Do(static () => App.Current.Root.Run(TutorialWindow.Say("Look here!")));
        game.WaitFor(() => game.Sees("Look here!") && !game.App.InputLock.Locked);
        Assert.Contains(menu.Pointer, mark => mark.Active);

        _ = game.Do(static () => App.Current.Root.Run(PageWindow.Read(GlobalConfig.BeginnerUrl)));
        game.WaitFor(() => game.Sees("Tips for the first week") && !game.App.InputLock.Locked);
        Assert.DoesNotContain(menu.Pointer, mark => mark.Active);
    }

    [Fact]
    public void After_a_reply_past_midnight_the_next_change_of_tab_leads_to_the_title()
    {
        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        game.Send(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());

        TapTab(MenuType.FarmList);
        game.WaitFor(() => game.Sees("past midnight"));
        Assert.Equal(MenuType.HomeList, menu.CurMenuType);

        game.Tap("OK");
        game.WaitFor(() => game.App.Scenes.First() is TitleLogic);
    }

    [Fact]
    public void Links_lead_to_the_menus_that_they_name()
    {
        (string Link, MenuType Menu, object? Destination)[] links =
        [
            ("Gacha/12", MenuType.HomeList, null),
            ("raceMenu/elsewhere", MenuType.HomeList, null),
            ("gacha/appnav://12", MenuType.GachaList, new GachaDestination(12)),
            ("race", MenuType.RaceList, new RaceDestination()),
            ("gacha//12", MenuType.GachaList, new GachaDestination(null)),
            ("race/special/7/x/y", MenuType.RaceList, new RaceDestination(Page: new("special", 7))),
            ("shop/anything", MenuType.ShopList, null),
        ];

        foreach ((string link, MenuType type, object? destination) in links)
        {
            game.Do(() => MainMenuLogic.OpenAddress($"appnav://{link}"));
            game.Seconds(1);
            Reach(type);

            Assert.Equal(destination, (menu.CurMenu as RaceMenu)?.Destination ?? (object?)(menu.CurMenu as GachaMenu)?.Destination);
        }

        Assert.Empty(((NotedBrowser)game.App.Browser).Opened);
    }

    [Fact]
    public void The_header_counts_down_to_a_restored_point()
    {
        (int max, int one) = game.Do(static () => (UserDataManager.GetMaxEntryPoint(), UserDataManager.GetOneRecoveryTime()));
        game.Do(() =>
        {
            UserDataManager.UpdateEntryPoint(max - 2);
            UserDataManager.UpdateRecoveryTime(one + 2);
        });
        game.Frames(1);
        Assert.True(game.Sees($"{max - 2} / {max}") && game.Sees("00:02"));

        game.Seconds(2.1f);
        string period = $"{one / 60:00}:{one % 60:00}";
        Assert.True(game.Sees($"{max - 1} / {max}") && game.Sees(period));

        game.Tap(period);
        Assert.True(game.Sees($"0:{period}"));

        game.Do(UserDataManager.RecoveryOverEntryPoint);
        game.Frames(1);
        Assert.True(game.Sees($"{2 * max - 1} / {max}") && !game.Sees(period));
    }

    [Fact]
    public void The_header_promises_no_rank_after_the_last_one()
    {
        game.Do(static () => UserDataManager.UpdateRank(PlayerRank.Last));
        game.Frames(1);

        Assert.True(game.Sees("highest rank"));
    }

    [Fact]
    public void The_header_keeps_its_figures_while_a_new_login_waits_for_the_line()
    {
        game.Line!.Cut = "user_data";
        game.Do(() => menu.Run(GameController.Login()));
        game.WaitFor(static () => CommonWindow.IsErrorPending);

        Assert.True(game.Sees(Samples.Newcomer.Name));
    }

    [Fact]
    public void Home_shows_what_has_become_of_the_leader_as_soon_as_the_game_knows()
    {
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.Leader!.Level = 9);

        game.Do(NetworkManager.RenewAccount);

        game.WaitFor(() => game.Sees("Lv.9"));
    }

    [Fact]
    public void A_full_box_leads_to_the_ways_of_making_room()
    {
        game.Do(static () => MainMenuLogic.TouchOverItem(ItemOver.OverType.Item));
        game.Tap("Evolve");
        game.WaitFor(() => menu.CurMenu is FarmMenu { Destination: FarmPhase.Evolution });
    }

    [Fact]
    public void An_idle_menu_allocates_nothing()
    {
        TapTab(MenuType.FarmList);
        Reach(MenuType.FarmList);
        Idle(frames: 300);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Idle(frames: 50);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Idle(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                game.App.Frame();
                game.Draw();
            }
        }
    }

    private void TapTab(MenuType tab) => game.Tap(menu.Footer.GetFooterBtn(tab)!);

    private void Reach(MenuType type)
    {
        game.WaitFor(() => menu.CurMenuType == type && !game.App.InputLock.Locked);
        game.Seconds(1);
    }
}
