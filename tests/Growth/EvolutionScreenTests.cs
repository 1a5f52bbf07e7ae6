/*
 * Plays the farm's growth screens in a running test game: evolution, reincarnation, breakthrough
 * and the questions that follow them. A test builds a sample player, opens a list through Open or
 * OpenFarm, and taps by visible text or by card. Screen and Back let the game settle before they
 * hand out the current menu, so a test reads the state after a transition. Tests of a lost
 * connection cut game.Line, for which they start with breakingLine. AssertEqualAfterLogin checks
 * in several tests that the client's own bookkeeping matches what a new login brings.
 */
using Rosette.Client.Farm;
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class EvolutionScreenTests
{
    /// <summary>
    /// How a test treats the evolution show: Watched waits until it has run out, Touched taps into
    /// it after a second, and SwitchedOff sets SaveData.SkipEffectAnimation beforehand.
    /// </summary>
    public enum Show { Watched, Touched, SwitchedOff }

    [Theory]
    [InlineData(EvolutionSelect.Overall, "Forgeheart", "Blazonmane", Show.Watched)]
    [InlineData(EvolutionSelect.Overall, "Phoenix Oath", "Phoenix Titan", Show.Touched)]
    [InlineData(EvolutionSelect.Overall, "Phoenix Oath", "Phoenix Sage", Show.SwitchedOff)]
    [InlineData(EvolutionSelect.Overall, "Phoenix Oath", "Phoenix Crown", Show.SwitchedOff)]
    [InlineData(EvolutionSelect.Basic, "Forgeheart", "Blazonmane", Show.SwitchedOff)]
    [InlineData(EvolutionSelect.Basic, "Phoenix Oath", "Phoenix Titan", Show.SwitchedOff)]
    [InlineData(EvolutionSelect.Basic, "Phoenix Oath", "Phoenix Sage", Show.Touched)]
    [InlineData(EvolutionSelect.Basic, "Phoenix Oath", "Phoenix Crown", Show.SwitchedOff)]
    public void An_evolution_leads_from_each_list_back_to_it(EvolutionSelect list, string name, string target, Show show)
    {
        using TestGame game = Open(Titled(Samples.Newcomer.ReadyToGrow(name)), list);
        game.Do(() => SaveData.SkipEffectAnimation = show == Show.SwitchedOff);
        MenuBase start = Screen(game);
        // Taken before the evolution and read again at the end, so the last checks also prove that
        // the client grows this very object instead of putting another in its place.
        NwDataUserHorse horse = game.Do(() => SampleRoutes.Horse(name));

        TapCard(game, horse);
        if (Screen(game) is RouteChoice choice)
        {
            game.Do(() => choice.Find<ScrollList>()!.JumpTo(target == "Phoenix Crown" ? 2 : 0));
            game.Tap(target);
        }

        game.Tap("Evolve!");
        if (show == Show.Touched)
        {
            game.WaitFor(() => game.App.Root.Find<EvolutionEffect>() != null);
            game.Seconds(1);
            HorseFigureSprite[] oldAndNew = [.. game.App.Root.Find<EvolutionEffect>()!.All<HorseFigureSprite>()];
            Assert.NotSame(oldAndNew[0].Find<AssetSprite>()!.Picture!.Texture, oldAndNew[1].Find<AssetSprite>()!.Picture!.Texture);
            game.Tap(new Vector2(160, -300));
            game.Seconds(1.2f);
            Assert.NotNull(game.App.Root.Find<MenuHorseDetail>());
        }

        CloseDetail(game);
        game.Tap("Later");

        Assert.Same(start, Screen(game));
        Assert.Equal((target, 1, true), (horse.Master.Name, horse.Level, horse.IsNew));
        AssertEqualAfterLogin(game);
        Assert.IsType<FarmTop>(Back(game));
    }

    [Fact]
    public void A_horse_that_gets_too_dear_for_its_team_evolves_only_after_a_warning()
    {
        SamplePlayer fullTeam = Samples.Newcomer.ReadyToGrow("Forgeheart").With(static (player, world) =>
        {
            NwDataUserHorse horse = player.Horses[^1];
            // Leaves the second team as little room as possible. With a limit of 100 and a horse
            // of cost 20, the mate would be the dearest racing card of 80 or less. The team keeps
            // its limit for now, and the dearer evolved card breaks it.
            int rest = player.Limits(world).Cost - horse.Master.Cost;
            MasterHorseData mate = world.Season.Tables.Horses.Where(card => card.CanRace && card.Cost <= rest).MaxBy(card => card.Cost)!;
            player.Teams[1].Horses[0] = horse.HorseId;
            player.Teams[1].Horses[1] = player.Add(mate, world).HorseId;
        });
        using TestGame game = Open(fullTeam, EvolutionSelect.Basic);
        game.Do(static () => SaveData.SkipEffectAnimation = true);
        game.Tap("Forgeheart");

        game.Tap("Evolve!");
        Assert.True(game.Sees("Too costly for its team"));
        game.Tap("Not yet");
        Assert.IsType<EvolutionConfirm>(Screen(game));

        game.Tap("Evolve!");
        game.Tap("Go on");
        CloseDetail(game);
        Assert.Contains(game.Account.Horses, static horse => horse.Master.Name == "Blazonmane");
    }

    [Fact]
    public void The_show_begins_once_its_ground_is_there()
    {
        using TestGame game = Open(Samples.Newcomer.ReadyToGrow("Forgeheart"), EvolutionSelect.Overall);
        TapCard(game, game.Do(static () => SampleRoutes.Horse("Forgeheart")));
        game.Tap("Blazonmane");
        // The replaced IsLoaded reads this captured variable, so setting it to true later releases
        // the show without touching the delegate again. The delegate is replaced only after the
        // choice screen, so the screens before it load as usual.
        bool isLoaded = false;
        game.App.Preloads.IsLoaded = _ => isLoaded;

        game.Tap("Evolve!");
        game.WaitFor(() => game.App.Root.Find<EvolutionEffect>() != null);
        game.Seconds(2);
        Assert.False(IsPlaying());

        isLoaded = true;
        game.WaitFor(IsPlaying);

        bool IsPlaying() => game.App.Root.Find<EvolutionEffect>()!.Children[0].Alpha == 1;
    }

    /// <summary>
    /// The evolved card completes a collection that earns a title. A player whose highest title is
    /// 1 then shows 4, while one who already has 5 keeps 5, since a lower title does not replace a
    /// higher one.
    /// </summary>
    [Theory]
    [InlineData(1, 4)]
    [InlineData(5, 5)]
    public void A_new_card_may_earn_a_title_and_the_horse_goes_on_to_be_enhanced(int highestTitle, int highestAfter)
    {
        SamplePlayer collector = Samples.Newcomer.ReadyToGrow("Forgeheart").With((player, _) =>
        {
            // Fills the known horses up to 39 with ids from 90,000 on, so the evolved card is the
            // fortieth. With 12 known horses, for example, 27 ids are added; a sample that knew
            // more than 39 would make Range throw.
            player.KnownHorses.UnionWith(Enumerable.Range(90_000, 39 - player.KnownHorses.Count));
            player.Plates.Add(highestTitle);
        });
        using TestGame game = Open(Titled(collector), EvolutionSelect.Basic);

        game.Tap("Forgeheart");
        game.Tap("Evolve!");
        CloseDetail(game);
        game.WaitFor(() => game.Sees("Pony Whisperer"));
        game.Tap("OK");
        game.WaitFor(() => game.Sees("Train it now?"));
        game.Tap("Train");
        game.Seconds(3);

        Assert.Equal(FarmPhase.Enhance, game.App.Root.Find<FarmMenu>()!.CurPhase);
        Assert.True(game.Sees("Blazonmane"));
        Assert.Equal(highestAfter, game.Do(() => NwCmdBasicInfo.Known!.PlateNo));
    }

    [Fact]
    public void Each_reincarnation_has_its_entry_and_exactly_the_shown_horses_leave()
    {
        using TestGame game = Open(Titled(Samples.Newcomer.ReadyToGrow("Cayenne Count")), EvolutionSelect.Reincarnation);
        long[] before = [.. game.Account.Horses.Select(horse => horse.HorseId)];
        Assert.True(game.Sees("Rebirth A"));

        game.Tap("Rebirth B");
        var confirm = (ReincarnationConfirm)Screen(game);
        long suggested = confirm.Route.MaterialIds[0];
        game.Tap(confirm.Find<MaterialRow>()!.Cards[0]);
        // The first card of the picker clears the place: the same confirmation returns, now with a
        // horse missing.
        game.Tap(Screen(game).Find<Card>()!);
        Assert.Same(confirm, Screen(game));
        Assert.True(game.Sees("Horses are missing"));

        game.Tap(confirm.Find<MaterialRow>()!.Cards[0]);
        game.Tap(Screen(game).Find<HorseCardSprite>(card => card.Horse.HorseId != suggested)!);
        game.Tap(game.Do(() => TextManager.GetText("common/btn/main/Default")));
        long[] shown = [.. Screen(game).Find<MaterialRow>()!.All<HorseCardSprite>().Select(card => card.Horse.HorseId)];
        game.Tap("Be reborn!");
        CloseDetail(game);
        game.Tap("Later");

        Assert.IsType<ReincarnationOldBaseSelect>(Screen(game));
        Assert.DoesNotContain(suggested, shown);
        // Except keeps the order of before, so this also checks that the remaining horses, the
        // reborn one among them, keep their ids and places.
        Assert.Equal(before.Except(shown), game.Account.Horses.Select(horse => horse.HorseId));
        Assert.Equal("Lava Lamp", game.Account.Horses[^1].Master.Name);
        AssertEqualAfterLogin(game);
    }

    /// <summary>
    /// Traces the choice with four horses of one card, whose route needs three of its kind. The
    /// base is 9001 at level 1; 9002 is a favourite and is left out; 9003 and 9005 fill the first
    /// two places, the lower level first. The third place gets no horse and carries the Favorite
    /// label, and two out of three are not enough for HasFriendsToReincarnate.
    /// </summary>
    [Fact]
    public void A_route_suggests_the_lowest_free_horses_and_never_the_horse_itself()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        using Stage.Scope inside = game.App.Enter();
        MasterHorseData apple = MasterDataManager.Instance.Horses.First(card => card.Name == "Toffee Apple");
        MasterHorseData card = apple with { Reincarnations = [new(126, [.. Enumerable.Repeat(apple.HorseCardId, 3)], 0)] };
        NwDataUserHorse[] horses = [.. ((int[])[1, 5, 2, 3]).Select(level => new NwDataUserHorse(card, level) { HorseId = 9000 + level })];
        horses[2].IsFavorite = true;
        Array.ForEach(horses, UserDataManager.AddHorse);

        var route = GrowthRoute.Reincarnation(horses[0], 1);

        Assert.Equal([9003, 9005], route.MaterialIds);
        Assert.Equal([CardLabelType.Favorite], route.Materials[2].Labels);
        Assert.False(horses[0].HasFriendsToReincarnate());
    }

    [Theory]
    [InlineData(2, "×2")]
    [InlineData(1, "1/2")]
    public void A_Lei_that_a_route_needs_twice_stands_once_in_its_row(int owned, string amount)
    {
        using var game = TestGame.Start(Samples.Newcomer.ReadyToGrow("Forgeheart").With((player, _) =>
        {
            // Removes the lilies beyond the first owned ones; with owned at 1, all but one go.
            // FindAll returns a list of its own, so removing from player.Leis does not disturb the
            // loop.
            foreach (NwDataUserLei lily in player.Leis.FindAll(lei => lei.Master.Name == "Tiger Lily Lei")[owned..])
                player.Leis.Remove(lily);
        }));

        MaterialRow row = game.Open(() => new MaterialRow(GrowthRoute.Normal(SampleRoutes.Horse("Forgeheart"))));

        Assert.Equal([(amount, owned == 2), ("", true), ("", true)], row.Cards.Select(card => (card.Marks.Amount, card.Marks.IsFree)));
        Assert.True(game.Sees("Tiger") && game.Sees(amount));
    }

    [Fact]
    public void Back_returns_one_level_and_a_horse_below_its_top_level_cannot_evolve()
    {
        using TestGame game = Open(Samples.Newcomer.ReadyToGrow("Forgeheart", horse => horse.Level--), EvolutionSelect.Overall);

        Assert.True(game.Sees("Lv.44/45"));
        TapCard(game, game.Do(() => SampleRoutes.Horse("Forgeheart")));
        game.Tap("Blazonmane");
        Assert.False(Screen(game).Find<Button>(button => button.Caption?.Text == "Evolve!")!.Enabled);
        Assert.True(game.Sees("Needs level"));

        Assert.IsType<OverallChoice>(Back(game));
        Assert.IsType<EvolutionBaseSelect>(Back(game));
        Assert.IsType<FarmTop>(Back(game));
    }

    /// <summary>
    /// Answers the question first with No and then with Yes. The check at the head of the loop runs
    /// once before anything is asked and once after the No, so it proves that declining leaves the
    /// horse without a package and the packages open for another tap.
    /// </summary>
    [Fact]
    public void A_horse_with_five_exceeds_takes_a_package_after_a_preview_and_leaves_the_list()
    {
        using TestGame game = OpenFarm(Samples.Newcomer.ReadyToGrow("Forgeheart", horse => horse.ExceedCount = 5), "Breakthrough");
        int distance = Horse().GetMaxDistance();

        game.Tap("Choose a bonus");
        game.Tap(Screen(game).Find<HorseCardSprite>()!);
        foreach (string answer in (string[])["No", "Yes"])
        {
            Assert.Null(Horse().Breakthrough);
            game.Tap("Max. distance +");
            game.Tap(game.Do(() => TextManager.GetText("common/btn/main/Default")));
            game.WaitFor(() => game.Sees("Break through?"));

            // The way back to the packages must not depend on the old account copy.
            game.Send(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
            game.Tap(answer);
        }

        game.WaitFor(() => game.Sees("Forgeheart has gained"));
        game.Tap("OK");
        game.WaitFor(() => game.Sees("No horse is ready"));
        Assert.Equal(distance + 400, Horse().GetMaxDistance());
        AssertEqualAfterLogin(game);
        Assert.IsType<BreakthroughMain>(Back(game));

        NwDataUserHorse Horse() => game.Do(() => SampleRoutes.Horse("Forgeheart"));
    }

    [Fact]
    public void A_point_reward_is_collected_once_and_one_out_of_reach_tells_what_is_missing()
    {
        using TestGame game = OpenFarm(Samples.Newcomer.With((player, _) => player.BreakthroughPoints = 20), "Breakthrough");

        game.Tap("Point rewards");
        game.Tap("50pt");
        game.WaitFor(() => game.Sees("30pt more to go"));
        game.Tap("Close");
        game.Tap("Ember Tutor");
        game.WaitFor(() => game.Sees("Close"));
        game.Tap("Collect");

        game.WaitFor(() => game.Sees("Collected"));
        AssertEqualAfterLogin(game);
    }

    /// <summary>
    /// HorseBox is set to the number of horses owned, so the stable is full and both horses of the
    /// reward have to become presents.
    /// </summary>
    [Fact]
    public void Each_horse_of_a_reward_for_which_the_stable_has_no_room_is_counted_as_a_present()
    {
        using TestGame game = OpenFarm(
            Samples.Newcomer.With((player, _) => (player.BreakthroughPoints, player.HorseBox) = (20, player.Horses.Count)), "Breakthrough");

        game.Tap("Point rewards");
        game.Tap("Ember Tutor");
        game.Tap("Collect");
        game.Tap("Later");

        Assert.Equal(2, game.Account.Presents.Count(static present => present.Title.EndsWith("breakthrough points")));
        game.CompareWithServer();
    }

    [Theory]
    [InlineData(FarmPhase.Evolution, typeof(OverallChoice), typeof(EvolutionBaseSelect))]
    [InlineData(FarmPhase.Breakthrough, typeof(BreakthroughSelectBonus), typeof(BreakthroughMain))]
    public void A_jump_from_enhancing_arrives_one_level_deep(FarmPhase phase, Type arrival, Type above)
    {
        using TestGame game = OpenFarm(Samples.Newcomer.ReadyToGrow("Forgeheart"), "Train");

        game.Do(() => GrowthJump.To(phase, SampleRoutes.Horse("Forgeheart")));
        game.Seconds(2);

        Assert.IsType(arrival, Screen(game));
        Assert.IsType(above, Back(game));
    }

    /// <summary>
    /// Starts without OpenFarm, which would already have dealt with the evolution help. The jump
    /// passes EvolutionBaseSelect behind the fade, where no window may open; the help comes when
    /// Back makes that screen the current one.
    /// </summary>
    [Fact]
    public void Help_about_a_screen_that_passes_behind_a_fade_is_told_at_the_first_longer_visit()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer.ReadyToGrow("Forgeheart"));
        game.Open<HomeMenu>();
        game.Do(() => GrowthJump.To(FarmPhase.Evolution, SampleRoutes.Horse("Forgeheart")));
        game.WaitFor(() => MenuBase.CurMenuBase is OverallChoice && !FadeControl.IsFade);
        Assert.Null(game.App.Root.Find<TutorialWindow>());

        Assert.IsType<EvolutionBaseSelect>(Back(game));

        Assert.NotNull(game.App.Root.Find<TutorialWindow>());
    }

    [Fact]
    public void A_refused_evolution_tells_why_and_changes_nothing()
    {
        using TestGame game = Open(Samples.Newcomer.ReadyToGrow("Forgeheart"), EvolutionSelect.Basic);
        int id = game.Account.Id;
        // Takes the coins on the server only. The client still believes it can pay and lets the
        // tap through, so the refusal has to come from the server.
        game.Server.Edit(world => world.Edit(id)!.Money = 0);

        game.Tap("Forgeheart");
        game.Tap("Evolve!");

        game.WaitFor(() => game.Sees("You haven't enough coins"));
        Assert.IsType<EvolutionConfirm>(Screen(game));
        Assert.Equal(game.Account.Leis.Count, game.Do(() => UserDataManager.GetLeiList().Count));
    }

    [Fact]
    public void After_a_lost_reply_the_next_tap_brings_the_show_and_pays_nothing()
    {
        using TestGame game = LoseReply();
        // Read after LoseReply, so the price of the first, unanswered request is already gone from
        // it. An equal sum at the end means that the second tap was not charged.
        long money = game.Account.Money;
        Assert.True(game.Sees("you pay only once"));

        game.Tap("Evolve!");
        game.WaitFor(() => game.App.Root.Find<EvolutionEffect>() != null);
        CloseDetail(game);

        Assert.Equal(money, game.Account.Money);
        AssertEqualAfterLogin(game);
    }

    [Fact]
    public void A_player_who_picks_another_material_after_a_lost_request_pays_with_that_one()
    {
        using TestGame game = Open(Samples.Newcomer.ReadyToGrow("Cayenne Count"), EvolutionSelect.Reincarnation, breakingLine: true);
        long[] before = [.. game.Account.Horses.Select(horse => horse.HorseId)];
        game.Tap("Rebirth B");
        var confirm = (ReincarnationConfirm)Screen(game);
        long suggested = confirm.Route.MaterialIds[0];
        // Cut stops the request itself, while CutReplies in LoseReply stops only the answer, so
        // here the account has not changed.
        game.Line!.Cut = "farm_horse_reincarnation";
        game.Tap("Be reborn!");
        game.Tap("Not now");
        game.Line.Cut = null;

        game.Tap(Screen(game).Find<MaterialRow>()!.Cards[0]);
        game.Tap(Screen(game).Find<HorseCardSprite>(card => card.Horse.HorseId != suggested)!);
        game.Tap(game.Do(() => TextManager.GetText("common/btn/main/Default")));
        long[] shown = [.. Screen(game).Find<MaterialRow>()!.All<HorseCardSprite>().Select(card => card.Horse.HorseId)];
        Assert.False(game.Sees("you pay only once"));
        game.Tap("Be reborn!");
        CloseDetail(game);

        Assert.DoesNotContain(suggested, shown);
        Assert.Equal(before.Except(shown), game.Account.Horses.Select(horse => horse.HorseId));
    }

    [Fact]
    public void A_horse_that_has_evolved_behind_a_lost_reply_is_not_offered_again()
    {
        using TestGame game = LoseReply();

        Assert.IsType<EvolutionOldBaseSelect>(Back(game));

        Assert.False(game.Sees("Forgeheart"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_title_leads_to_the_play_record_or_without_a_connection_on_to_the_question(bool isCut)
    {
        using TestGame game = Open(Samples.Newcomer.ReadyToGrow("Forgeheart"), EvolutionSelect.Basic, breakingLine: true);
        game.Tap("Forgeheart");
        game.Tap("Evolve!");
        CloseDetail(game);

        // Set only after the evolution has gone through, so what fails is the request for the
        // record. The player then stays on the result and is led to the training question.
        game.Line!.Cut = isCut ? Protocol.CommandPath : null;
        game.Tap("Your record");
        if (isCut)
            game.Tap("Not now");

        Assert.IsType(isCut ? typeof(EvolutionResult) : typeof(Client.Friends.PlayerRecordMenu), Screen(game));
        Assert.Equal(isCut, game.Sees("Train it now?"));
    }

    private static SamplePlayer Titled(SamplePlayer sample) => sample.With((player, world) => player.EarnTitles(world));

    private static TestGame OpenFarm(SamplePlayer player, string row, bool breakingLine = false)
    {
        var game = TestGame.Start(player, breakingLine);
        game.Open<FarmMenu>();
        game.Seconds(1);
        game.Do(CommonWindow.Dismiss);
        // Without this the evolution help opens a TutorialWindow on the evolution list, as the
        // test that starts without OpenFarm expects.
        game.Do(static () => TutorialManager.UpdateHelpMessage(HelpMessageType.Evolution));
        game.Tap(row);
        Screen(game);
        return game;
    }

    private static TestGame Open(SamplePlayer player, EvolutionSelect list, bool breakingLine = false)
    {
        TestGame game = OpenFarm(player, "Evolve", breakingLine);
        // The value of list is the number of taps on the change button: 0 stays on the list that
        // Evolve opens, 2 taps twice. The order of the enum therefore has to match the order in
        // which the button turns the lists.
        for (int i = 0; i < (int)list; i++)
        {
            game.Tap(game.Do(() => TextManager.GetText("common/footer/change")));
            Screen(game);
        }

        return game;
    }

    /// <summary>
    /// Leaves the player on the confirmation after an evolution that the server has carried out but
    /// whose answer did not arrive. The line is whole again on return, so later commands get
    /// through.
    /// </summary>
    private static TestGame LoseReply()
    {
        TestGame game = Open(Samples.Newcomer.ReadyToGrow("Forgeheart"), EvolutionSelect.Basic, breakingLine: true);
        game.Line!.CutReplies = "farm_horse_evolution";
        game.Tap("Forgeheart");
        game.Tap("Evolve!");
        game.Tap("Not now");
        game.Line.CutReplies = null;
        Screen(game);
        return game;
    }

    /// <summary>The screen that stands when all has come to rest.</summary>
    private static MenuBase Screen(TestGame game)
    {
        game.Seconds(1.2f);
        return game.Do(() => MenuBase.CurMenuBase!);
    }

    private static MenuBase Back(TestGame game)
    {
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        return Screen(game);
    }

    /// <summary>
    /// Matches by reference, so the horse must be the object the current screen shows; one fetched
    /// before a reload may not be found.
    /// </summary>
    private static void TapCard(TestGame game, NwDataUserHorse horse) =>
        game.Tap(Screen(game).Find<HorseCardSprite>(card => card.Horse == horse)!);

    private static void CloseDetail(TestGame game)
    {
        // The detail can exist while input is still locked, so both are awaited; a Back given too
        // early could go unheard.
        game.WaitFor(() => game.App.Root.Find<MenuHorseDetail>() != null && !game.App.InputLock.Locked);
        Back(game);
    }

    /// <summary>
    /// Compares the client's belongings before and after a new login. A change that the client
    /// booked wrongly, such as a price or a horse that should have left, differs from what the
    /// server sends. The login does not leave the current screen, so callers may still go Back
    /// afterwards.
    /// </summary>
    private static void AssertEqualAfterLogin(TestGame game)
    {
        string shown = Belongings();
        game.Finish(GameController.Login);
        Assert.Equal(Belongings(), shown);

        // Horses and Leis are compared in list order, while the collection is sorted, so a
        // different order of cards is no failure.
        string Belongings() => game.Do(() => Wire.Write(new
        {
            Horses = UserDataManager.GetHorseList(),
            Leis = UserDataManager.GetLeiList().Select(lei => lei.Id),
            Cards = UserDataManager.GetCollectionList().Order(),
            Money = UserDataManager.GetMoney(),
        }));
    }
}
