using Rosette.Client.Draws;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;
using Rosette.Gallery;
using Rosette.Server;
using static Rosette.Shared.NwDataGachaData;

namespace Rosette.Tests;

public sealed class DrawTests
{
    private static readonly Vector2 Anywhere = new(160, -200);

    [Theory]
    [InlineData(1, "Draw 1", 1, "81 12 4320 4")]
    [InlineData(1, "Draw 11", 11, "36 12 4320 4")]
    [InlineData(2, "Step 1: draw 5", 5, "71 12 4320 4")]
    [InlineData(3, "Draw 10", 10, "86 12 2320 4")]
    [InlineData(4, "Draw 1", 1, "86 7 4320 4")]
    [InlineData(5, "1 ticket", 1, "86 12 4320 3")]
    [InlineData(7, "Draw 10", 10, "62 12 4320 4")]
    public void Every_kind_of_draw_is_paid_shown_and_credited(int draw, string button, int count, string balances)
    {
        using TestGame game = OpenOffer(Samples.Veteran, draw, button);
        int before = Things(game.Account);

        game.Tap(button);
        WatchToTheEnd(game);

        Account player = game.Account;
        Assert.Equal(before + count, Things(player));
        Assert.Equal(balances, $"{player.GoldHorseShoes} {player.PlatinumHorseShoes} {player.FriendPoints} {player.GachaTickets[1]}");
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void After_a_draw_the_menus_wait_in_the_dark_for_their_pictures_but_not_for_ever()
    {
        using TestGame game = OpenOffer(Samples.Veteran, 1, "Draw 11");
        game.Tap("Draw 11");
        TapOnUntil(game, () => game.Sees("Tap a card"));
        Button farm = game.Do(static () => MainMenuLogic.Instance!.Footer.GetFooterBtn(MenuType.FarmList))!;
        game.App.Preloads.IsLoaded = static _ => false;

        game.Tap("OK");
        game.WaitFor(() => MenuBase.CurMenuBase is GachaMenu && MenuBase.IsFinished);
        game.Seconds(2);
        Assert.False(IsLight());

        game.WaitFor(IsLight);
        Assert.False(game.App.Preloads.IsUrgent);

        bool IsLight() => game.App.Touches.Find(farm.StageAt) == farm;
    }

    [Fact]
    public void The_chances_are_a_table_with_a_bar_for_each_rank()
    {
        using TestGame game = OpenList(Samples.Veteran, draw: 2);

        game.Tap(game.App.Root.Find<GachaListItem>(item => item.Gacha.GachaId == 2)!.Find<Label>(label => label.Text == "Chances")!);
        game.WaitFor(() => game.Sees("0.05%"));

        Sprite[] bars = [.. game.App.Root.Find<ChancesWindow>()!.All<Sprite>().Where(sprite => sprite.Fill < 1)];
        Assert.Equal([0.38f, 0.42f, 0.16f], bars.Take(3).Select(bar => bar.Fill));
    }

    [Fact]
    public void What_finds_no_room_goes_to_the_presents_and_the_player_is_told()
    {
        using TestGame game = OpenOffer(Samples.Crowded.With((player, _) => player.GoldHorseShoes = 5), 1, "Draw 1");
        int before = game.Account.Presents.Count;

        game.Tap("Draw 1");
        TapOnUntil(game, () => game.Sees("No room left"));
        game.Tap("Make room");

        game.WaitFor(() => game.Sees("Your stable is full"));
        Assert.Equal((before + 1, before + 1), (game.Account.Presents.Count, game.Do(static () => BadgeManager.PresentNum)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_draw_whose_reply_was_lost_is_shown_at_the_next_tap_and_paid_once(bool triesAnotherTab)
    {
        using TestGame game = OpenOffer(Samples.Veteran, 3, "Draw 10", breakingLine: true);

        LoseReply(game, "Draw 10");
        if (triesAnotherTab)
            LoseReply(game, "Home");
        game.Server.Restart();
        game.Tap("Draw 10");
        WatchToTheEnd(game);

        Assert.Equal((2320, 2320), (game.Account.FriendPoints, game.Do(UserDataManager.GetFriendPoint)));
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void Who_leaves_a_lost_draw_finds_its_prizes_later_and_pays_for_the_next()
    {
        using TestGame game = OpenOffer(Samples.Veteran, 1, "Draw 1", breakingLine: true);

        LoseReply(game, "Draw 1");
        Assert.True(game.Sees("you pay only once"));
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.Seconds(2);
        TapOnBanner(game, 1, "Draw 1");
        game.Tap("Draw 1");
        WatchToTheEnd(game);

        Assert.Equal(76, game.Account.GoldHorseShoes);
        AssertCopyIsTrue(game);
    }

    [Fact]
    public void The_list_stays_where_it_was_scrolled_when_the_account_is_loaded_anew()
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        game.Open<MainMenuLogic>();
        game.Do(static () => MainMenuLogic.TouchGacha(4));
        game.Seconds(2);
        KZScrollList list = game.App.Root.Find<GachaMenu>()!.Find<KZScrollList>()!;
        game.Do(() => list.MoveCamera(-30));
        float place = list.Offset;
        Assert.NotEqual(0, place);

        game.Do(NetworkManager.RenewAccount);
        game.Seconds(1);

        Assert.Equal(place, list.Offset);
    }

    [Fact]
    public void A_refusal_leads_to_the_list_as_it_is_now()
    {
        using TestGame game = OpenOffer(Samples.Veteran, 6, "Draw 3");
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.Draws[6] = new() { Times = 1 });

        game.Tap("Draw 3");
        game.WaitFor(() => game.Sees("This offer has changed") && !game.App.InputLock.Locked);
        game.Do(game.App.Root.Find<WindowPanel>()!.Buttons[0].Tap);
        WatchToTheEnd(game);

        Assert.Equal(86, game.Account.GoldHorseShoes);
    }

    [Fact]
    public void The_first_offer_leads_to_its_draw()
    {
        using TestGame game = OpenList(Samples.Veteran, 6);
        game.Do(() => game.App.Root.Find<GachaMenu>()!.ShowFirstOffer(NwCmdBasicInfo.Known!.GetTargetGachaData(6)!));

        game.Tap("Have a look");
        game.Tap("Draw 3");
        WatchToTheEnd(game);

        Assert.Equal(83, game.Account.GoldHorseShoes);
    }

    [Theory]
    [InlineData(HorseRank.S, true)]
    [InlineData(HorseRank.SS, false)]
    public void Only_ranks_above_S_never_run_without_a_sign_of_luck(HorseRank best, bool canBePlain)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<MainMenuLogic>();
        NwDataUserHorse[] won = [Samples.Horse(HorseRank.A), Samples.Horse(best), Samples.Horse(HorseRank.C)];

        GachaRaceSigns[] races = game.Do(() => Enumerable.Range(0, 100).Select(_ => GachaRaceSigns.For(won)).ToArray());

        Assert.Equal(canBePlain, races.Any(race => race.CutIn == BossEffectCutInColor.Blue));
    }

    [Fact]
    public void An_invitation_waits_for_the_end_of_the_result()
    {
        using TestGame game = OpenOffer(Samples.Veteran, 3, "Draw 10");
        game.Tap("Draw 10");
        game.WaitFor(() => game.App.Root.Find<DrawShow>() is { WaitsForTap: true });

        game.App.OpenLink(InvitationTests.FromPip);
        TapOnUntil(game, () => game.Sees("Tap a card to learn more"));
        game.Seconds(20);
        Assert.True(game.Do(() => SchemeEvent.Instance.IsExistSchemeCode));

        game.Tap("OK");
        game.WaitFor(() => !SchemeEvent.Instance.IsExistSchemeCode);
    }

    [Fact]
    public void An_emptied_box_is_filled_again()
    {
        DrawProgress emptied = new() { Taken = [.. Enumerable.Range(0, 70)] };
        using TestGame game = OpenList(Samples.Veteran.With((player, _) => player.Draws[7] = emptied), 7);
        Assert.True(game.Sees("All drawn!"));

        game.Tap("Fill it again");
        game.WaitFor(() => game.Sees("Refills left: 5") && !game.App.InputLock.Locked);
        game.Do(game.App.Root.Find<WindowPanel>()!.Buttons[0].Tap);
        game.WaitFor(() => game.Sees("Draw 10"));
        game.Seconds(1);
        game.Tap("70 inside");
        game.Tap("Leis");

        game.WaitFor(() => game.Sees("32 of 32 left"));
        Assert.Equal(1, game.Account.Draws[7].Resets);
    }

    [Fact]
    public void A_box_whose_refill_was_not_answered_is_found_full_by_who_leaves_it()
    {
        DrawProgress emptied = new() { Taken = [.. Enumerable.Range(0, 70)] };
        using TestGame game = OpenList(Samples.Veteran.With((player, _) => player.Draws[7] = emptied), 7, breakingLine: true);
        game.Tap("Fill it again");
        game.WaitFor(() => game.Sees("Refills left") && !game.App.InputLock.Locked);

        game.Line!.CutReplies = "";
        game.Do(game.App.Root.Find<WindowPanel>()!.Buttons[0].Tap);
        game.WaitFor(() => game.Sees("filled only once"));
        game.Line.CutReplies = null;
        game.Tap("Not now");

        game.WaitFor(() => game.Sees("70 inside"));
        Assert.Equal(1, game.Account.Draws[7].Resets);
    }

    [Fact]
    public void A_very_rare_horse_interrupts_the_grid_and_only_its_first_copy_is_new()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        (GachaResult result, _) = Present(game, DrawPages.Reply(6, 7, 6));

        game.WaitFor(() => game.App.Root.Find<GetItemAnim>() != null);

        Assert.Equal([(false, true), (true, true), (true, false)], result.All<CapsuleItem>().Select(item => (item.IsOpen, item.IsNew)));
    }

    [Fact]
    public void A_drawn_card_leads_to_the_horses_page_and_back_to_the_others()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        (_, Routine shown) = Present(game, DrawPages.Reply(2, 4));
        game.WaitFor(() => game.Sees("Tap a card to learn more"));

        game.Tap("Kindlewick");
        game.WaitFor(() => game.Sees("Keeps the stable boys warm on frosty mornings."));
        game.Do(() => game.App.Root.Find<DetailWindow>()!.Close());
        game.WaitFor(() => game.App.Root.Find<DetailWindow>() == null);

        Assert.False(shown.IsCompleted);
        game.Tap("OK");
        game.WaitFor(() => shown.IsCompleted);
    }

    [Fact]
    public void Every_row_of_the_rate_table_is_run_to_the_goal_and_a_skip_ends_any_show_once()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<MainMenuLogic>();
        MasterGachaAnimRateData[] rows = [.. Samples.Season.Tables.GachaAnimRates];
        foreach (MasterGachaAnimRateData row in rows)
            Assert.True(Play(() => new GachaRaceAnimMain(new(row)), skipAt: int.MaxValue) > 600);

        foreach (int frame in (int[])[10, 130, 300, 420, 480])
        {
            Assert.InRange(Play(() => new GachaRaceAnimMain(new(rows[^1])), frame), frame, frame + 10);
            Assert.InRange(Play(() => new GachaAnimMain(new() { Colors = [1, 2] }, DrawPages.Reply(5, 1)), frame / 3), 0, frame / 3 + 10);
        }

        int Play(Func<DrawShow> create, int skipAt)
        {
            DrawShow show = game.Do(create);
            bool isSeen = false;
            game.Do(() => game.App.Overlay<DrawStage>().Add(show));
            Routine playing = game.Do(() => game.App.Root.Run(show.Play(() => isSeen = true)));
            game.WaitFor(() => isSeen);
            long start = game.App.Clock.Frames;
            while (!playing.IsCompleted)
            {
                if (show.WaitsForTap)
                    game.Tap(Anywhere);
                else if (game.App.Clock.Frames - start >= skipAt)
                    game.Do(show.Find<Button>()!.Tap);
                game.Frames(1);
            }

            game.Do(show.Destroy);
            return (int)(game.App.Clock.Frames - start);
        }
    }

    [Theory]
    [InlineData(199, 1, 200)]
    [InlineData(400, 2, 400)]
    [InlineData(5000, 10, 2000)]
    public void Friend_points_buy_up_to_ten_at_once(int points, int count, int price)
    {
        using var game = TestGame.Start();
        var gacha = new NwDataGachaData { UseType = GachaType.Normal, HorseShoeNumSingle = 200, GetItemNumSingle = 1 };
        game.Do(() => UserDataManager.UpdateFriendPoint(points));

        Kind largest = game.Do(() => gacha.MakeKindTable().Last());

        Assert.Equal((count, price), game.Do(() => (gacha.GetGachaCount(largest), gacha.GetGachaPrice(largest))));
    }

    private static int Things(Account player) => player.Horses.Sum(horse => horse.HorseCount) + player.Leis.Count;

    private static void AssertCopyIsTrue(TestGame game)
    {
        Account player = game.Account;
        Assert.Equal(player.Horses.Sum(horse => horse.HorseCount), game.Do(UserDataManager.GetHorseList).Sum(horse => horse.HorseCount));
        Assert.Equal(player.Leis.Count, game.Do(UserDataManager.GetLeiList).Count);
        Assert.Equal(player.KnownHorses, game.Do(UserDataManager.GetCollectionList).Order());
    }

    /// <summary>Taps a button, loses the reply, and answers "Not now".</summary>
    private static void LoseReply(TestGame game, string button)
    {
        game.Line!.CutReplies = "";
        game.Tap(button);
        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Line.CutReplies = null;
        game.Tap("Not now");
        game.Seconds(1);
    }

    private static TestGame OpenList(SamplePlayer player, int draw, bool breakingLine = false)
    {
        var game = TestGame.Start(player, breakingLine);
        game.Open<GachaMenu>();
        game.Do(() => MainMenuLogic.TouchGacha(draw));
        game.Seconds(2);
        return game;
    }

    private static TestGame OpenOffer(SamplePlayer player, int draw, string button, bool breakingLine = false)
    {
        TestGame game = OpenList(player, draw, breakingLine);
        TapOnBanner(game, draw, button);
        return game;
    }

    private static void TapOnBanner(TestGame game, int draw, string button)
    {
        GachaListItem banner = game.App.Root.Find<GachaListItem>(item => item.Gacha.GachaId == draw)!;
        game.Tap(banner.Find<Label>(label => label.Text == button)!);
        game.WaitFor(() => MenuBase.CurMenuBase is GachaMain && MenuBase.IsFinished);
    }

    private static (GachaResult Result, Routine Shown) Present(TestGame game, NwDataGachaAction reply)
    {
        game.Open<MainMenuLogic>();
        return game.Do(() =>
        {
            var result = new GachaResult(GachaType.Rare, reply);
            game.App.Overlay<DrawStage>().Add(result);
            return (result, result.Run(result.Play()));
        });
    }

    private static void WatchToTheEnd(TestGame game)
    {
        TapOnUntil(game, () => game.Do(() => MenuBase.CurMenuBase is GachaMenu));
        game.Seconds(1);
        game.Tap("Shop");
        game.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == MenuType.ShopList);
    }

    private static void TapOnUntil(TestGame game, Func<bool> isDone)
    {
        for (int round = 0; !isDone(); round++)
        {
            if (round > 200)
                game.Fail("The draw doesn't end.");
            if (game.App.Root.Find<DetailWindow>() is { } detail)
                game.Do(detail.Close);
            else if (game.Sees("Tap a card"))
                game.Tap("OK");
            else if (game.App.Root.Find<GachaResult>() != null)
                game.Tap(Anywhere);
            game.Seconds(0.4f);
        }
    }
}
