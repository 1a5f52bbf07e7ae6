using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;
using Rosette.Client.Result;
using Rosette.Client.Rewards;
using Rosette.Client.Startup;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class ResultTests
{
    private const int ComboConcours = 31;

    private static readonly Vector2 Sky = new(20, -130);
    private static readonly MasterHorseData Stranger = Samples.Horse(HorseRank.SL).Master;
    private static readonly MasterLeiData RareLei = Samples.Season.Tables.Leis.Last();
    private static readonly int Teacher = MasterHorseData.PowerupHorseCardIds.First(card => card > 0);

    private static readonly NwDataRaceTreasure[] Drops =
    [
        new(TreasureType.Horse, Stranger.HorseCardId, 2, 7),
        new(TreasureType.Lei, RareLei.Id, 2, 6),
        new(TreasureType.Harness, Samples.Season.Tables.Harnesses.First().Id, 1, 3),
        new(TreasureType.GachaTicket, 1, 1, 2),
    ];

    [Theory]
    [InlineData(false, 3, LayoutAdjuster.ScreenType.Screen_4_3)]
    [InlineData(true, 0, LayoutAdjuster.ScreenType.Screen_16_9)]
    public void A_win_reveals_what_is_new_once_and_leaves_the_game_knowing_what_the_server_knows(
        bool skipsDrops, int reveals, LayoutAdjuster.ScreenType screen)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(() => LayoutAdjuster.screenType = screen);
        game.Do(() => SaveData.SkipRaceResultDropEffectAnimation = skipsDrops);
        int rank = game.Account.Rank;
        Finish(game, Drops, exp: 20_000);
        ShowResult(game);

        Tour tour = TapHome(game);

        NwDataRaceResult paid = game.Account.LastRace!.Result;
        Assert.True(paid.Rank > rank + 1);
        Assert.Equal((paid.Rank - rank, reveals), (tour.RankUps.Count, tour.Reveals.Count));
        Assert.Superset(new HashSet<string> { $"+ {paid.GetMoney:N0}", $"+ {paid.GetExp:N0} EXP", "Thanks for the help!" }, tour.Texts);
        AssertCopyIsTrue(game);
    }

    [Theory]
    [InlineData(2, "The special races are open!", RaceMenuPhase.SpecialTop, false)]
    [InlineData(3, "The events are open!", RaceMenuPhase.RankingEventTop, false)]
    [InlineData(3, "The events are open!", RaceMenuPhase.RankingEventTop, true)]
    public void Races_that_a_win_has_opened_are_told_at_home_with_the_way_there(
        int raceId, string words, RaceMenuPhase list, bool isKilled)
    {
        SeasonStage[] won = [.. Samples.Season.Races.Races.Where(race => race.Id <= raceId).SelectMany(static race => race.Stages)];
        using TestGame game = TestGame.Start(Samples.Newcomer.With((player, _) =>
        {
            foreach (SeasonStage stage in won.SkipLast(1))
                player.Stages[stage.Id] = 1;
        }));
        Finish(game, [], raceId: raceId, stageId: won[^1].Id);
        ShowResult(game);
        game.WaitFor(() => game.Sees("Prize money"));

        using TestGame? restarted = isKilled ? Restart(game) : null;
        TestGame next = restarted ?? game;
        if (isKilled)
            next.Tap("Close");
        else
            TapHome(next);
        next.WaitFor(() => next.Sees(words));
        next.Tap("Show me!");

        next.WaitFor(() => MainMenuLogic.Instance!.CurMenu is RaceMenu menu && menu.CurPhase == list);
    }

    [Theory]
    [InlineData(0, "Next stage", 1)]
    [InlineData(1, "Try again", 0)]
    public void From_home_one_tap_leads_to_the_helpers_for_the_stage_that_comes_next(int order, string button, int stage)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceFriendList>().ExecCmd(isMulti: false));
        Finish(game, []);
        game.Do(() => RaceData.MyOrder = order);
        ShowResult(game);
        TapHome(game);

        game.Tap(button);

        game.WaitFor(() => MainMenuLogic.Instance!.CurMenu is RaceMenu { CurPhase: RaceMenuPhase.Helper });
        Assert.Equal(Samples.Season.Races.Races.First(static race => race.Id == 1).Stages[stage].Name, game.Do(() => RaceData.StageName));
    }

    [Theory]
    [InlineData("Hearthrunner", "Yes!", "Hearthrunner")]
    [InlineData("Hearthrunner", "Farm", "Kindle")]
    [InlineData("Forgeheart", "Yes!", "Forgeheart")]
    public void The_first_clearly_better_horse_that_the_cost_allows_is_told_of_once_and_leads_with_one_tap(
        string better, string tap, string leader)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        MasterHorseData[] found = [.. Samples.Season.Tables.Horses.Where(horse => horse.Name == better || horse.Name == "Blazonmane")];
        Finish(game, [.. found.Select(static horse => new NwDataRaceTreasure(TreasureType.Horse, horse.HorseCardId, 1, 7))]);
        ShowResult(game);
        TapHome(game);

        game.WaitFor(() => game.Sees($"{better} is much stronger than Kindle"));
        game.Tap(tap);
        game.WaitFor(() => game.Account.Leader?.Master.Name == leader && (tap != "Farm" || !IsHome));
        game.Do(static () => MainMenuLogic.TouchRace());
        game.Seconds(2);
        game.Do(static () => MainMenuLogic.TouchHome());
        game.Seconds(3);

        Assert.False(game.Sees("much stronger"));
    }

    [Fact]
    public void A_prize_leads_to_its_page_and_back_to_the_others()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(() => SaveData.SkipRaceResultDropEffectAnimation = true);
        Finish(game, Drops);
        ShowResult(game);
        while (game.App.Root.Find<CapsuleItem>() is not { Touchable: true })
            TapOn(game);

        game.Tap(game.App.Root.Find<CapsuleItem>()!);
        game.WaitFor(() => game.Sees(Stranger.Character) && !game.App.InputLock.Locked);
        game.Do(static () => TitleBoardManager.Instance.TouchBack());
        game.Seconds(2);

        Assert.False(game.Sees(Stranger.Character));
        Assert.True(game.Sees("Found on the course"));
    }

    [Fact]
    public void A_helper_who_is_a_stranger_can_be_asked_once_to_be_a_friend()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        Finish(game, []);
        int helper = game.Do(static () => RaceData.FriendUserId);
        ResultHelperMain page = game.Open(static () => new ResultHelperMain());
        game.Do(() => page.SetData(RaceData.FriendData!));

        game.Tap("Send request");
        game.WaitFor(() => game.Sees("Request sent"));
        game.Tap("OK");

        game.Finish(page.Read);
        Assert.Equal([helper], game.Account.ComingFriends.Keys);

        game.Do(() => page.SetData(RaceData.FriendData!));
        Assert.False(game.Sees("Send request"));
    }

    [Fact]
    public void Skipping_in_the_first_bar_leaves_out_the_ranks_and_ends_at_the_right_share()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        Finish(game, [], exp: 20_000);
        ShowResult(game);

        game.Tap("Skip");
        game.Seconds(2);

        NwDataRaceResult paid = game.Account.LastRace!.Result;
        LevelGauge gauge = game.App.Root.Find<LevelGauge>()!;
        Assert.Equal((new LevelProgress(paid.Rank, paid.Exp), paid.GetExp), (gauge.Shown, gauge.Gained));
        TapHome(game);
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void An_impatient_player_is_home_in_a_few_seconds_and_hears_of_a_full_box()
    {
        using TestGame game = TestGame.Start(Samples.Crowded);
        Finish(game, [new(TreasureType.Horse, game.Account.Horses[^1].Master.HorseCardId, 20, 3)]);
        ShowResult(game);
        double start = game.App.Clock.Time;

        Assert.Contains("No room left", TapHome(game).Texts);
        Assert.InRange(game.App.Clock.Time - start, 0, 7);
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void A_double_click_turns_one_page_of_the_news()
    {
        SeasonStage[] stages = Samples.Season.Races.Races.First(static race => race.Id == 1).Stages;
        using TestGame game = TestGame.Start(Samples.Newcomer.With((player, _) =>
            Array.ForEach(stages[..^1], stage => player.Stages[stage.Id] = 1)));
        Finish(game, [], stageId: stages[^1].Id);
        ShowResult(game);
        while (!game.Sees("First win"))
            TapOn(game);

        // A click that comes with the news doesn't send them away unread.
        game.DoubleClick("Next");
        game.Seconds(1);
        Assert.True(game.Sees("First win"));

        game.DoubleClick("Next");
        game.Seconds(1);

        Assert.True(game.Sees("Next up"));
    }

    [Fact]
    public void Who_wants_to_make_room_is_led_there_once_the_result_has_ended()
    {
        using TestGame game = TestGame.Start(Samples.Crowded);
        Finish(game, [new(TreasureType.Horse, game.Account.Horses[^1].Master.HorseCardId, 20, 3)]);
        ShowResult(game);

        while (!game.Sees("Make room"))
            TapOn(game);
        game.Tap("Make room");
        while (!game.Sees("Your stable is full"))
            TapOn(game);

        AssertCopyIsTrue(game);
    }

    [Fact]
    public void The_prizes_of_a_ranking_race_are_added_to_the_balances_of_the_reply()
    {
        using TestGame game = TestGame.Start(Samples.Veteran.With(static (player, world) =>
            player.Ranking = new(ComboConcours, RankingRecord.MonthOf(world.Now)) { Points = 2999 }));
        int platinum = game.Account.PlatinumHorseShoes;
        Finish(game, [], raceId: ComboConcours);
        ShowResult(game);

        Assert.Superset(new HashSet<string> { "Event points", "Your place", "3,000 points reached!" }, TapHome(game).Texts);
        Assert.Equal(platinum + 3, game.Do(UserDataManager.GetPlatinumHorseShoe));
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void The_points_of_a_ranking_race_stay_while_the_page_of_the_event_is_read()
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        ((NotedBrowser)game.App.Browser).IsMissing = true;
        Finish(game, [], raceId: ComboConcours);
        ShowResult(game);
        while (!game.Sees("Your place") && game.App.Clock.Time < 60)
            TapOn(game);
        game.Seconds(0.5f);

        game.Tap(game.App.Root.All<Button>().Single(static button => button.Children.OfType<AssetSprite>().Any()));
        game.Tap("Close");
        game.Seconds(1);

        Assert.True(game.Sees("Your place"));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void A_result_is_shown_and_paid_once_whatever_gets_lost(bool requestArrives, bool isKilled)
    {
        using TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
        long money = game.Account.Money;
        Finish(game, [new(TreasureType.Horse, Teacher, 1, 1), .. Drops], exp: 2000);
        (game.Line!.Cut, game.Line.CutReplies) = requestArrives ? (null, "race_result") : ("race_result", (string?)null);
        ShowResult(game);
        game.WaitFor(() => game.Sees("No word from the judges") && game.Sees("Sunhallow Fete"));
        game.Line.Cut = game.Line.CutReplies = null;

        using TestGame? restarted = isKilled ? Restart(game) : null;
        if (!isKilled)
            game.Tap("Try again");
        TestGame next = restarted ?? game;
        Tour tour = TapHome(next);

        NwDataRaceResult paid = game.Account.LastRace!.Result;
        Assert.Contains($"+ {paid.GetExp:N0} EXP", tour.Texts);
        Assert.Equal(money + paid.GetMoney, game.Account.Money);
        Assert.Equal(-1, next.Do(() => RaceData.RaceExecId));
        AssertCopyIsTrue(next);
    }

    [Fact]
    public void A_result_that_was_put_off_is_shown_before_the_next_race_and_keeps_what_was_spent_meanwhile()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
        Finish(game, Drops);
        game.Line!.CutReplies = "race_result";
        PutOffResult(game);
        game.Line.CutReplies = null;
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.Money = 7);

        game.Tap("Race");
        game.WaitFor(() => !IsHome);

        Assert.Contains($"+ {game.Account.LastRace!.Result.GetExp:N0} EXP", TapHome(game).Texts);
        Assert.Equal(7, game.Do(UserDataManager.GetMoney));
        game.Tap("Race");
        game.WaitFor(() => MenuBase.CurMenuBase is RaceMultiSelect);
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void A_result_that_was_put_off_is_shown_before_the_stable_can_move()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
        Finish(game, []);
        game.Line!.Cut = "race_result";
        PutOffResult(game);
        game.Line.Cut = null;

        game.Do(static () => MainMenuLogic.TouchFriend(FriendPhase.Account));
        game.WaitFor(() => game.Account.LastRace != null);
        TapHome(game);

        game.Do(static () => MainMenuLogic.TouchFriend(FriendPhase.Account));
        game.WaitFor(() => game.Sees("I have written it down"));
    }

    [Fact]
    public void Home_leads_to_no_stage_that_has_just_been_won_although_the_news_of_the_server_gets_lost()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer.With(static (player, _) => player.Stages[11] = 1), breakingLine: true);
        Finish(game, [], stageId: 12);
        game.Line!.Cut = "appli_start";
        ShowResult(game);
        while (!game.Sees("Not now"))
            TapOn(game);
        game.DoubleClick("Not now");

        game.WaitFor(() => game.Sees("To the race"));
    }

    [Fact]
    public void A_result_that_is_put_off_stays_owed_and_a_refused_one_does_not()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer, breakingLine: true);
        Finish(game, []);
        game.Line!.Cut = "race_result";
        PutOffResult(game);
        Assert.Equal(0, game.Do(() => RaceData.MyOrder));

        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.Race = null);
        game.Line.Cut = null;
        ShowResult(game);
        game.WaitFor(() => CommonWindow.IsErrorPending);
        Assert.Equal((-1, -1), game.Do(() => (RaceData.MyOrder, RaceData.RaceExecId)));
    }

    private static bool IsHome => MainMenuLogic.Instance is { CurMenuType: MenuType.HomeList or MenuType.Login };

    /// <summary>Enters the first stage of a race and wins it off the screen, with these drops and this much more experience.</summary>
    internal static void Finish(TestGame game, NwDataRaceTreasure[] drops, int exp = 0, int raceId = 1, int? stageId = null)
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: false));
        NwDataRaceList list = game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().GetData());
        NwDataRaceData race = list.NormalRaceList.Concat(list.EventRaceList).Concat(list.SpecialRaceList).First(one => one.Id == raceId);
        NwDataStageData stage = race.StageList.Where(one => stageId == null || one.Id == stageId).MinBy(one => one.Id)!;
        game.Finish(async () => await StageEntry.EnterWithFirstHelper(race, stage));
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(isResume: false));
        game.Do(() =>
        {
            (RaceData.MyOrder, RaceData.TurnCount, RaceData.ComboNum) = (0, 5, 3);
            RaceData.Save(SavePoint.GoalReached);
        });

        int id = game.Account.Id;
        game.Server.Edit(world =>
        {
            NwDataRaceParamater[] rivals = [.. world.Edit(id)!.Race!.Plan.Steps.SelectMany(step => step.Parameters)];
            Array.ForEach(rivals, rival => rival.Treasures = []);
            rivals[0].Treasures = drops;
            return rivals[0].ExpValue += exp;
        });
    }

    internal static void ShowResult(TestGame game)
    {
        game.Do(MainMenuLogic.SetPlayResult);
        game.Open<MainMenuLogic>();
    }

    private static void PutOffResult(TestGame game)
    {
        ShowResult(game);
        game.Tap("Later");
        game.Tap("Leave it");
        game.WaitFor(() => IsHome);
    }

    private static TestGame Restart(TestGame killed)
    {
        TestGame game = TestGame.Start(killed.Server.Address, killed.App.Storage);
        PassTitle(game);
        return game;
    }

    internal static void PassTitle(TestGame game)
    {
        game.StartFromTitle();
        game.WaitFor(() => MainMenuLogic.Instance != null);
    }

    /// <summary>Taps five times a second until the result has ended, and notes what came by.</summary>
    internal static Tour TapHome(TestGame game)
    {
        var tour = new Tour([], [], []);
        Node root = game.App.Root;
        for (int taps = 0; !game.Do(() => IsHome); taps++)
        {
            if (taps > 300)
                game.Fail("The result doesn't end.");

            tour.Texts.UnionWith(root.All<Label>().Select(label => label.Text));
            tour.Reveals.UnionWith(root.All<GetItemAnim>());
            tour.RankUps.UnionWith(root.All<Sprite>().Where(sprite => sprite.Picture == game.App.Pictures["word-rank-up"]));
            TapOn(game);
        }

        return tour;
    }

    /// <summary>Takes the result one step on.</summary>
    internal static void TapOn(TestGame game)
    {
        Button? ok = game.App.Root.All<Button>()
            .LastOrDefault(button => button is { Caption.Text: "OK" or "No, thanks" or "Later", SuspendedInTree: false });
        game.Tap(ok?.StageAt ?? Sky);
        game.Frames(8);
    }

    internal static void AssertCopyIsTrue(TestGame game)
    {
        string[] copy = game.Do(Belongings);
        game.Finish(GameController.Login);
        Assert.Equal(game.Do(Belongings), copy);

        static string[] Belongings() =>
        [
            $"rank {UserDataManager.GetRank()} {UserDataManager.GetExp()} {UserDataManager.GetNextExp()}",
            $"limits {UserDataManager.GetMaxCost()} {UserDataManager.GetMaxFriendNum()} {UserDataManager.GetMaxEntryPoint()}",
            $"points {UserDataManager.GetEntryPoint()}, money {UserDataManager.GetMoney()}, presents {BadgeManager.PresentNum}",
            $"shoes {UserDataManager.GetGoldHorseShoe()} {UserDataManager.GetFriendPoint()} {UserDataManager.GetPlatinumHorseShoe()}",
            .. UserDataManager.GetHorseList().Select(horse => $"horse {horse.HorseId} {horse.HorseCount}").Order(),
            .. UserDataManager.GetLeiList().Select(lei => $"Lei {lei.Id}").Order(),
            .. UserDataManager.GetHarnesses().Select(stack => $"{stack}").Order(),
            .. UserDataManager.GetCollectionList().Select(card => $"card {card}").Order(),
        ];
    }

    internal sealed record Tour(HashSet<string> Texts, HashSet<Node> Reveals, HashSet<Node> RankUps);
}
