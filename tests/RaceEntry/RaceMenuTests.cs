using Rosette.Client.Home;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Result;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class RaceMenuTests : IDisposable
{
    // Days of July 2026, which begins on a Wednesday.
    private const int HalfPriceDay = 1;
    private const int Saturday = 4;
    private const int Sunday = 5;
    private const int CoopDay = 9;
    private const int PonyDay = 13;

    private readonly TestGame game = TestGame.Start(new TestServer(), breakingLine: true);
    private MainMenuLogic shell = null!;

    private RaceMenuPhase? Phase => (shell.CurMenu as RaceMenu)?.CurPhase;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(HalfPriceDay, "normal/1", "Sunhallow Fete", "Teapot Cup", RaceType.Normal)]
    [InlineData(HalfPriceDay, "special", "Hill School", "Night Lesson IV", RaceType.Special)]
    [InlineData(HalfPriceDay, "special", "Lost Milestone", "The Lost Milestone IV", RaceType.Special)]
    [InlineData(HalfPriceDay, "event", "Combo Concours", "Gala III", RaceType.Ranking)]
    [InlineData(CoopDay, "event", "Barn Raising", "The Ridgepole II", RaceType.MyCoop)]
    [InlineData(Sunday, "special", "Steward's Sunday", "Borrowed Boots I", RaceType.Special)]
    public void Each_kind_of_race_costs_what_its_row_says_and_pays(int day, string list, string race, string stage, RaceType type)
    {
        Open(Samples.Veteran, day, list);
        int points = game.Do(UserDataManager.GetEntryPoint);
        game.Tap(race);
        game.Tap(stage);
        game.WaitFor(() => Phase is RaceMenuPhase.Helper or RaceMenuPhase.Confirm);
        if (!game.Do(() => RaceData.IsFixedRace))
            TakeHelper();
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic && game.Account.Race is { HasStarted: true });

        RaceSaveData record = game.Do(RaceData.LoadGameStatus);
        NwDataRaceAction plan = game.Account.Race!.Plan;
        Assert.Equal((type, race, plan.StageId, plan.RaceExecId), (record.RaceType, record.RaceName, record.StageId, record.RaceExecId));
        Assert.Equal(points - record.EntryPoint, game.Account.EntryPoints.Points);
        Assert.Equal(!record.IsFixedRace, game.Account.Race.HasHelper);

        game.Do(() =>
        {
            (RaceData.MyOrder, RaceData.TurnCount) = (0, 5);
            MainMenuLogic.SetPlayResult();
        });
        game.Open<MainMenuLogic>();
        game.WaitFor(() => MenuBase.CurMenuBase is ResultMain or IntroduceHorseMain);
        Assert.Equal(plan.RaceExecId, game.Account.LastRace!.RaceExecId);
    }

    [Theory]
    [InlineData(HalfPriceDay, "event", "Combo Concours", "Practice I", "Your place")]
    [InlineData(HalfPriceDay, "special", "Lost Milestone", "Overgrown Gate II", "First win: Overgrown Gate II")]
    [InlineData(CoopDay, "event", "Barn Raising", "Posts and Beams I", "Thanks for the help!")]
    [InlineData(29, "special", "Hill School", "Morning Lesson I", "Payday: Prize money is doubled.")]
    public void A_race_is_ridden_from_its_list_to_the_goal_and_home(int day, string list, string race, string stage, string seen)
    {
        Open(Samples.Crowded, day, list);
        long combos = CountedCombos();
        game.Tap(race);
        game.Tap(stage);
        TakeHelper();
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);
        Race ridden = game.Do(() => ((GameLogic)game.App.Scenes.First()).Ridden().Race);
        while (ridden.Phase is not (GamePhase.Goal or GamePhase.Lose) && game.App.Clock.FrameTime < 900)
            game.Seconds(1);
        Assert.Equal(GamePhase.Goal, ridden.Phase);
        game.Tap("OK");
        game.WaitFor(() => MenuBase.CurMenuBase is ResultMain or IntroduceHorseMain);

        Assert.Contains(seen, ResultTests.TapHome(game).Texts);
        Assert.Equal(1, game.Account.Stages[ridden.Setup.Reply.StageId]);
        Assert.Equal(ridden.Statistics.SumCombo, CountedCombos() - combos);
        ResultTests.AssertCopyIsTrue(game);

        long CountedCombos() => game.Account.Deeds.Total[Server.Deed.Combo];
    }

    [Theory]
    [InlineData(27, 1)]
    [InlineData(31, 0)]
    public void A_race_that_starts_after_midnight_names_the_bonuses_of_its_own_day(int day, int bonuses)
    {
        Open(Samples.Veteran, day, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();

        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);

        Assert.Equal(bonuses, game.Do(static () => RaceData.PrizeBonuses).Length);
    }

    [Fact]
    public void A_price_that_rises_at_midnight_is_told_before_anything_is_paid()
    {
        ChooseAtHalfPrice();

        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        game.Tap("To the gate!");

        game.WaitFor(() => game.Sees("past midnight"));
        Assert.False(game.Account.Race!.HasStarted);
    }

    [Fact]
    public void A_race_that_was_made_before_midnight_costs_what_its_list_has_shown()
    {
        ChooseAtHalfPrice();
        game.Tap("To the gate!");
        game.WaitFor(() => game.Account.Race is { HasStarted: false });

        game.Server.Clock.Turn(TimeSpan.FromDays(1));

        game.WaitFor(() => game.Account.Race is { HasStarted: true });
        Assert.Equal(game.Do(static () => UserDataManager.GetMaxEntryPoint() - RaceData.EntryPoint), game.Account.EntryPoints.Points);
    }

    [Fact]
    public void A_stage_of_the_season_opens_with_a_win_in_the_one_before()
    {
        Open(Samples.Newcomer.With(static (player, _) => player.Stages[11] = 1), Saturday, "normal");
        Assert.True(game.Sees("1 of 3 stages won"));
        game.Tap("Sunhallow Fete");
        Reach(RaceMenuPhase.NormalRace);

        IEnumerable<RaceSubListItem> rows = shell.All<RaceSubListItem>().OrderBy(row => row.Data.Id);
        Assert.Equal([true, true, false], rows.Select(row => row.Enabled));
    }

    [Theory]
    [InlineData("Special", RaceKind.Event)]
    [InlineData("Events", RaceKind.Ranking)]
    public void A_closed_tab_names_the_race_that_opens_it(string tab, RaceKind kind)
    {
        Open(Samples.Newcomer, HalfPriceDay, "normal");
        SeasonRace[] season = Samples.Season.Races.Races;
        int opener = season.Where(race => race.Kind == kind).Min(race => race.After);

        game.Tap(tab);

        game.WaitFor(() => game.App.Root.Find<PopupWindow>() != null);
        Assert.Contains(season.First(race => race.Id == opener).Name, game.App.Root.Find<PopupWindow>()!.Find<Label>()!.Text);
    }

    [Fact]
    public void A_closed_race_or_stage_names_what_opens_it()
    {
        Open(Samples.Newcomer, HalfPriceDay, "normal");
        game.Tap("Turnip Gallop");
        game.WaitFor(() => game.Sees("Win all of Sunhallow Fete"));
        PopupWindow bubble = game.App.Root.Find<PopupWindow>()!;
        Assert.InRange(bubble.StageAt.Y + bubble.Height / 2, -game.App.Height, MenuFrame.Top);

        game.Tap("Sunhallow Fete");
        Reach(RaceMenuPhase.NormalRace);
        game.Tap("Egg and Spoon");
        game.WaitFor(() => game.Sees("Win First Bunting"));
    }

    [Fact]
    public void The_short_way_to_a_stage_leaves_the_next_list_in_its_place()
    {
        Open(Samples.Veteran, HalfPriceDay, "");
        game.Do(static () => MainMenuLogic.TouchStage(11));
        Reach(RaceMenuPhase.Helper);

        game.Do(static () => MainMenuLogic.JumpAppScene("appnav://race/event"));
        Reach(RaceMenuPhase.RankingEventTop);
        game.Tap("Combo Concours");
        Reach(RaceMenuPhase.RankingEventRace);

        game.Tap("Practice I");
        Reach(RaceMenuPhase.Helper);
    }

    [Fact]
    public void Home_leads_back_to_a_race_that_was_given_up()
    {
        Open(Samples.Newcomer, HalfPriceDay, "normal");
        RideAndGiveUp("Sunhallow Fete", "First Bunting");
        game.WaitFor(() => game.Sees("Try again"));
    }

    [Fact]
    public void Home_does_not_offer_a_race_again_that_has_cost_the_only_ticket()
    {
        Open(Samples.Veteran.With(static (player, _) => player.RaceTickets[1] = 1), HalfPriceDay, "special");
        RideAndGiveUp("Lost Milestone", "The Lost Milestone IV");

        game.WaitFor(() => game.Sees("Next stage"));
    }

    [Fact]
    public void Back_retraces_the_way_whatever_was_changed_on_the_confirm_screen()
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();

        ChangeMember(Deck.HelperSlot, RaceMenuPhase.HelperReselect);
        NwDataUserData second = TakeHelper(row: 1);
        Assert.Same(second.LeaderHorse, ((HorseCardSprite)Cards()[Deck.HelperSlot]).Horse);
        ChangeMember(1, RaceMenuPhase.TeamSelectInConfirm);

        RaceMenuPhase[] way =
            [RaceMenuPhase.Confirm, RaceMenuPhase.Helper, RaceMenuPhase.NormalRace, RaceMenuPhase.NormalTop, RaceMenuPhase.MultiSelect];
        foreach (RaceMenuPhase phase in way)
        {
            game.Do(() => TitleBoardManager.Instance.TouchBack());
            Reach(phase);
        }

        Assert.False(game.Do(() => TitleBoardManager.Instance.HasCallback));
    }

    [Theory]
    [InlineData(CoopDay, RaceType.RequestCoop, RaceMenuPhase.RankingEventTop)]
    [InlineData(CoopDay, RaceType.Special, RaceMenuPhase.SpecialTop)]
    [InlineData(29, RaceType.Ranking, RaceMenuPhase.NormalTop)]
    public void The_list_that_was_open_last_comes_back_if_it_has_races(int day, RaceType saved, RaceMenuPhase expected)
    {
        Open(Samples.Veteran, day, "");
        game.Do(() => SaveData.RacePage = saved);
        game.Tap("Ride alone");
        Reach(expected);
    }

    [Fact]
    public void The_gate_shows_the_stamina_of_the_team_and_its_helper_in_one()
    {
        // Its strength is doubled that day, but only in the ranking races.
        SamplePlayer withPony = Samples.Veteran.With(static (player, world) => player.Teams[0].Horses[0] =
            player.Add(world.Season.Tables.Horses.First(static card => card.Name == "Popcorn Parade"), world).HorseId);
        Open(withPony, PonyDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");

        NwDataUserData helper = TakeHelper();

        int own = game.Do(() => TeamTotals.Of(UserDataManager.GetUseTeamHorses()).Stamina.Value);
        Assert.True(game.Sees($"{own + helper.LeaderHorse.GetRevisionStamina(HorsePower.EveryRace):N0}"));
    }

    [Theory]
    [InlineData(Saturday, "Special", "Win all of Turnip Gallop, race 2 of the season,\nto enter Saturday Fair.")]
    [InlineData(CoopDay, "Events", "Win all of Duckpond Dash, race 3 of the season,\nto enter Barn Raising.")]
    [InlineData(29, "Events", "Combo Concours\nbegins on 1 August.")]
    public void A_tab_without_races_names_the_next_one_and_what_it_takes(int day, string tab, string words)
    {
        Open(day == 29 ? Samples.Veteran : Samples.Newcomer, day, "normal");

        game.Tap(tab);

        Assert.True(game.Sees(words));
    }

    [Fact]
    public void Races_that_are_open_but_can_not_be_shared_are_called_so_and_are_no_news_afterwards()
    {
        SamplePlayer withTwoWins = Samples.Newcomer.With(static (player, world) =>
        {
            foreach (SeasonStage stage in world.Season.Races.Races.Take(2).SelectMany(static race => race.Stages))
                player.Stages[stage.Id] = 1;
        });
        Open(withTwoWins, Sunday, "multi");

        game.Tap("Special");
        Assert.True(game.Sees("You can only ride these\nalone today."));
        game.Tap("Events");
        Assert.True(game.Sees("You can only\nride these alone."));

        game.Finish(HomeWords.NoteOpenRaces);
        game.Do(static () => MainMenuLogic.TouchHome());
        game.WaitFor(() => MenuBase.CurMenuBase is HomeTop);
        game.Seconds(2);
        Assert.False(game.Sees("races are open"));
    }

    [Fact]
    public void A_newcomer_is_never_led_to_a_list_without_races()
    {
        Open(Samples.Newcomer, CoopDay, "");
        game.Do(() => SaveData.RacePage = RaceType.Special);

        game.Tap("Ride alone");

        Reach(RaceMenuPhase.NormalTop);
    }

    [Fact]
    public void A_team_that_breaks_the_rule_is_refused_with_the_right_card_marked()
    {
        SamplePlayer withTwins = Samples.Veteran.With(static (player, world) =>
            player.Teams[0].Horses[3] = player.Add(player.Leader!.Master, world).HorseId);
        Open(withTwins, Saturday, "special");
        game.Tap("Saturday Fair");
        game.Tap("One of Each I");
        TakeHelper();

        Assert.Equal([true, true, true, false, true], Cards().Take(5).Select(card => card.Marks.IsFree));
        game.Tap("To the gate!");
        game.Tap("OK");
        Reach(RaceMenuPhase.TeamSelectInConfirm);
        Assert.True(game.Sees("keeps out the horses"));
        Assert.Null(game.Account.Race);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_helper_who_breaks_the_rule_is_chosen_again_if_another_may_run(bool hasOthers)
    {
        Open(Samples.Veteran, Saturday, "special");
        game.Tap("Saturday Fair");
        game.Tap("One of Each I");
        NwDataUserData helper = TakeHelper();
        game.Do(() => UserDataManager.GetUseTeamHorses()[2]!.HorseCardGroupId = helper.LeaderHorse.HorseCardGroupId);
        if (!hasOthers)
            game.Do(() => Array.Fill(NetworkManager.GetCmd<NwCmdHelperList>().GetData().HelperList, helper));

        game.Tap("To the gate!");
        game.Tap("OK");
        game.Seconds(2);

        Assert.IsType(hasOthers ? typeof(HelperReselectList) : typeof(RaceConfirm), game.Do(static () => MenuBase.CurMenuBase));
        Assert.Null(game.Account.Race);
    }

    [Fact]
    public void The_horses_that_a_stage_invites_stand_first_and_the_others_are_marked()
    {
        Open(Samples.Veteran, Sunday, "special");
        game.Tap("Steward's Sunday");
        game.Tap("Fair Friends II");
        TakeHelper();
        ChangeMember(Deck.LeaderSlot, RaceMenuPhase.TeamSelectInConfirm);

        HorseCardSprite[] cards = game.Do(() => MenuBase.CurMenuBase!.All<HorseCardSprite>().ToArray());
        string[] invited = ["Toffee", "Soda", "Candy", "Popcorn", "Ginger"];
        Assert.Contains(cards, card => card.Marks.IsFree);
        Assert.Contains(cards, card => card.Marks == CardMarks.NoRace);
        Assert.All(cards, card => Assert.True(!card.Marks.IsFree || invited.Any(card.Horse.Master.Name.StartsWith)));
        Assert.True(game.Sees("keeps out the horses"));
    }

    [Theory]
    [InlineData(Saturday, 26)]
    [InlineData(Sunday, 27)]
    public void Every_stage_with_a_rule_for_the_whole_team_has_a_helper_who_meets_it(int day, int raceId)
    {
        Open(Samples.Crowded, day, "special");
        var helpers = game.Do(NetworkManager.GetCmd<NwCmdHelperList>);
        game.Send(() => helpers.ExecCmd(raceId));
        NwDataRaceData race = game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().GetData().EventRaceList.First(one => one.Id == raceId));

        Assert.All(
            race.StageList.Where(stage => stage.ConditionType == RaceCondition.ForTeam),
            stage => Assert.Contains(helpers.GetData().HelperList, helper => stage.Condition.Admits([helper.LeaderHorse])));
    }

    [Fact]
    public void A_team_without_a_leader_stays_and_the_team_that_starts_is_the_active_one_on_the_server()
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();
        game.Do(() => shell.Find<TeamPages>()!.Turn(2));
        game.Tap("To the gate!");
        game.Tap("OK");

        // The date is asked for beside the start, and may fail without a word.
        game.Line!.Cut = "get_datetime";
        game.Do(() => shell.Find<TeamPages>()!.Turn(-1));
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);
        Assert.Equal(2, game.Account.UseTeamId);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_team_on_the_page_is_the_one_that_rides_although_a_request_was_lost_before(bool hasArrived)
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();
        game.Do(() => shell.Find<TeamPages>()!.Turn(1));
        long[] shown = game.Do(static () => UserDataManager.GetUseTeam().Horses);
        if (hasArrived)
            game.Line!.CutReplies = "race_exec";
        else
            game.Line!.Cut = "race_exec";
        game.Tap("To the gate!");
        game.Tap("Not now");
        game.Line.CutReplies = game.Line.Cut = null;

        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);

        Assert.Equal(2, game.Account.UseTeamId);
        Race ridden = game.Do(() => ((GameLogic)game.App.Scenes.First()).Ridden().Race);
        Assert.Equal(shown, ridden.Setup.Horses.Take(NwDataTeamDetail.Places).Select(static horse => horse?.HorseId ?? -1));
    }

    [Fact]
    public void A_discarded_change_of_the_team_doesnt_ride_although_the_server_has_it()
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();
        long[] shown = [.. game.Do(static () => UserDataManager.GetUseTeam().Horses)];
        ChangeMember(1, RaceMenuPhase.TeamSelectInConfirm);
        game.Line!.CutReplies = "farm_team_change";
        game.Tap(game.Do(static () => MenuBase.CurMenuBase!.All<Card>().First()));
        game.Tap("Not now");
        game.Tap("Discard");
        Reach(RaceMenuPhase.Confirm);
        game.Line.CutReplies = null;

        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);

        Race ridden = game.Do(() => ((GameLogic)game.App.Scenes.First()).Ridden().Race);
        Assert.Equal(shown, ridden.Setup.Horses.Take(NwDataTeamDetail.Places).Select(static horse => horse?.HorseId ?? -1));
    }

    [Fact]
    public void A_team_that_costs_too_much_hears_by_how_much_and_is_led_to_its_dearest_follower()
    {
        Open(Samples.Veteran.With(static (player, _) => player.Rank = 20), HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();
        string words = game.Do(() =>
            $"This team costs {UserDataManager.GetUseTeamCost()}, and your limit is {UserDataManager.GetMaxCost()}.");
        Assert.True(game.Sees(words));

        game.Tap("To the gate!");
        game.Tap("OK");

        Reach(RaceMenuPhase.TeamSelectInConfirm);
        int most = game.Do(() => UserDataManager.GetUseTeamHorses().Skip(1).Max(static horse => horse!.Master.Cost));
        Assert.True(game.Sees($"Cost left: {game.Do(() => UserDataManager.GetRestCost()) + most}"));
    }

    [Fact]
    public void A_team_that_costs_too_much_stays_and_a_race_that_has_closed_leads_back_to_the_first_page()
    {
        Open(Samples.Veteran, HalfPriceDay, "special");
        game.Tap("Lost Milestone");
        game.Tap("The Lost Milestone IV");
        TakeHelper();
        int id = game.Account.Id;

        game.Server.Edit(world => world.Edit(id)!.Rank = 1);
        StartAndHear("This team costs more");
        Reach(RaceMenuPhase.Confirm);

        game.Server.Edit(world => world.Edit(id)!.RaceTickets[1] = 0);
        StartAndHear("The gates of this race are closed");
        Reach(RaceMenuPhase.MultiSelect);

        void StartAndHear(string refusal)
        {
            game.Tap("To the gate!");
            game.WaitFor(() => game.Sees(refusal));
            Assert.False(game.Sees("(6:"), "The words say it all, so it needs no code.");
            game.Tap("OK");
        }
    }

    [Fact]
    public void A_helper_who_may_no_longer_ride_along_is_replaced()
    {
        using TestPlayer rowan = game.Server.Player().Register("Rowan");
        SamplePlayer friend = Samples.Veteran.With((player, _) =>
        {
            player.Friends.Clear();
            player.Friends.Add(rowan.UserId);
        });
        Open(friend, Saturday, "special");
        game.Tap("Saturday Fair");
        game.Tap("One of Each I");
        game.Tap("Rowan");
        game.Tap("Choose");
        Reach(RaceMenuPhase.Confirm);
        MasterHorseData ownLeader = game.Account.Leader!.Master;
        game.Server.Edit(world =>
        {
            var helper = world.Edit(rowan.UserId)!;
            return helper.Teams[0].Horses[0] = helper.Add(ownLeader, world).HorseId;
        });

        game.Tap("To the gate!");
        game.WaitFor(() => game.Sees("Your helper can't ride along today."));
        game.Tap("OK");
        Reach(RaceMenuPhase.HelperReselect);
        TakeHelper(row: 1);
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);
    }

    [Fact]
    public void Any_other_refusal_of_the_start_leads_to_the_title()
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/1");
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        TakeHelper();
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.EntryPoints.Points = 0);

        game.Tap("To the gate!");
        game.WaitFor(() => game.Sees("too tired for this race"));
        game.Tap("OK");
        game.WaitFor(() => game.App.Scenes.First() is Client.Startup.TitleLogic);
    }

    [Theory]
    [InlineData(3, "Half a bar", 0)]
    [InlineData(0, "Refill", 1)]
    public void Missing_entry_points_are_refilled_by_carrot_or_horse_shoe(int carrots, string button, int price)
    {
        SamplePlayer tired = Samples.Veteran.With((player, world) =>
        {
            player.SpendEntryPoints(player.EntryPointsNow(world), world);
            player.Carrots.Clear();
            player.Carrots[(int)NwDataRecoveryItems.ItemId.Carrot50] = carrots;
        });
        Open(tired, HalfPriceDay, "normal/1");
        int gold = game.Account.GoldHorseShoes;
        game.Tap("Sunhallow Fete");
        game.Tap("Teapot Cup");
        game.Tap(button);
        game.Tap("OK");

        Assert.Equal(game.Account.EntryPoints.Points, game.Do(UserDataManager.GetEntryPoint));
        Assert.Equal((gold - price, gold - price), (game.Account.GoldHorseShoes, game.Do(UserDataManager.GetGoldHorseShoe)));
        game.Tap("Teapot Cup");
        Reach(RaceMenuPhase.Helper);
    }

    private void Open(SamplePlayer player, int day, string list)
    {
        game.Server.Clock.Turn(TimeSpan.FromDays(day - 1));
        game.Finish(() => player.LogIn(game.Server.Game));
        shell = game.Open<MainMenuLogic>();
        game.Do(() => MainMenuLogic.JumpAppScene($"appnav://race/{list}"));
        game.WaitFor(() => Phase > RaceMenuPhase.Top);
    }

    private void Reach(RaceMenuPhase phase) => game.WaitFor(() => Phase == phase && !game.App.InputLock.Locked);

    private IReadOnlyList<Card> Cards() => game.Do(() => shell.Find<RaceConfirm>()!.Find<TeamCards>()!.Cards);

    private void ChooseAtHalfPrice()
    {
        Open(Samples.Veteran, HalfPriceDay, "normal/14");
        game.Tap("Storm Bell Stakes");
        game.Tap("First Gust");
        TakeHelper();
    }

    private NwDataUserData TakeHelper(int row = 0)
    {
        game.WaitFor(() => MenuBase.CurMenuBase is HelperList && !game.App.InputLock.Locked);
        FriendBoard board = game.Do(() => MenuBase.CurMenuBase!.All<FriendBoard>().OrderBy(board => -board.StageAt.Y).ElementAt(row));
        game.Tap(board);
        game.Tap("Choose");
        Reach(RaceMenuPhase.Confirm);
        return board.Player;
    }

    private void RideAndGiveUp(string race, string stage)
    {
        game.Tap(race);
        game.Tap(stage);
        TakeHelper();
        game.Tap("To the gate!");
        game.WaitFor(() => game.App.Scenes.First() is GameLogic { IsWaitingForPlayer: true });
        game.Tap(game.App.Root.Find<Button>(static button => button.Look == "button-pause")!);
        game.Tap("Give up");
        game.Tap("Leave");
    }

    private void ChangeMember(int place, RaceMenuPhase list)
    {
        game.Tap(Cards()[place]);
        game.Tap("Change this horse");
        Reach(list);
    }
}
