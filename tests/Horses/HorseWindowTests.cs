/*
 * Tests the windows that open over a list of harness: details of a horse or a Lei, the choice of a
 * horse or friend, and the sort window. A window runs as a Routine on the screen or the root; a
 * test keeps that routine and checks when it completes and with which result. Open finds a window
 * in the tree and gives null once it is gone. The later tests also check the texts that explain
 * prizes and the marks for distances.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class HorseWindowTests : IDisposable
{
    /// <summary>
    /// The test framework creates a new instance for each case, so each one gets its own game and
    /// screen, and Dispose ends it.
    /// </summary>
    private readonly TestGame game = TestGame.Start(Samples.Newcomer);
    private readonly HarnessListMain screen;

    public HorseWindowTests() => screen = game.Open<HarnessListMain>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Two windows lie on each other. One step back may close just the upper one, even while its
    /// fading leaves the lower one partly visible.
    /// </summary>
    [Fact]
    public void Back_closes_one_window_at_a_time()
    {
        Routine<bool> asked = game.Do(() => screen.Run(HorseSelectWindow.Ask(Samples.Horse(HorseRank.L))));
        game.Tap("Details");
        game.WaitFor(() => game.Sees("Cost") && !game.App.InputLock.Locked);
        // The drag to the left turns the details to the page about harness.
        game.Drag(new(250, -200), new(200, -200), new(60, -200));
        game.WaitFor(() => game.Sees("wears no harness"));

        // A second tap while the window fades must not reach the one under it.
        game.Tap(new System.Numerics.Vector2(22, -22));
        game.Do(static () => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => Open<MenuHorseDetail>() == null);
        Assert.NotNull(Open<HorseSelectWindow>());

        game.Do(static () => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => asked.IsCompleted);
        // Going back counts as a refusal, so the routine ends with false instead of hanging.
        Assert.False(asked.GetResult());
        // The list below must take input again after both windows are gone.
        game.Tap("Filter");
        game.WaitFor(() => Open<SortWindow>() != null);
    }

    [Fact]
    public void A_tap_goes_on_from_a_prize_but_tells_of_its_leader_skill_first()
    {
        Routine shown = game.Do(() => game.App.Root.Run(MenuHorseDetail.Show(Samples.Horse(HorseRank.L), isPrize: true)));
        game.WaitFor(() => game.Sees("Cost") && !game.App.InputLock.Locked);
        // A prize is shown on a single page, so a tap can mean going on instead of turning.
        Assert.Equal(1, Open<MenuHorseDetail>()!.Find<Carousel>()!.Count);

        // Both taps are at the same height. This one hits the leader skill and opens an
        // explanation, after which the prize must still be there; the one in the middle ends it.
        game.Tap(new Vector2(293, -540));
        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Tap("OK");
        game.WaitFor(() => !CommonWindow.IsActive && !game.App.InputLock.Locked);
        Assert.False(shown.IsCompleted);

        game.Tap(new Vector2(160, -540));
        game.WaitFor(() => shown.IsCompleted);
    }

    /// <summary>
    /// The window was opened on the root and is not closed by its own button here. Its routine must
    /// complete all the same, or whoever awaits it would wait forever.
    /// </summary>
    [Fact]
    public void A_tab_that_is_opened_from_elsewhere_ends_the_windows()
    {
        Routine shown = game.Do(() => game.App.Root.Run(MenuLeiDetail.Show(MasterDataManager.Instance.Leis.First())));
        game.WaitFor(() => game.Sees("Where to win it"));

        game.Do(static () => MainMenuLogic.TouchShop());

        game.WaitFor(() => shown.IsCompleted && !game.App.InputLock.Locked);
        Assert.Null(Open<MenuLeiDetail>());
    }

    /// <summary>
    /// Horses for training and Leis are described by their effect, as in 5,000 EXP and half as much
    /// again, 7,500, for the same element. A horse that races, like Kindle, keeps its own
    /// description.
    /// </summary>
    [Theory]
    [InlineData(PresentItemType.HorseCard, "Ember Yearling", "Gives any horse 5,000 EXP. Fire horses get 7,500.")]
    [InlineData(PresentItemType.HorseCard, "Quick Pony", "Makes any horse stronger for good:\nSpeed +5")]
    [InlineData(PresentItemType.HorseCard, "Clever Pony", "Raises a skill of any horse with a chance of 10%.")]
    [InlineData(PresentItemType.HorseCard, "Kindle", "Sneezes sparks when he is happy.")]
    [InlineData(PresentItemType.Lei, "Poppy Lei", "1-star and 2-star Fire horses need it to evolve.")]
    [InlineData(PresentItemType.Lei, "Village Rosette", "3-star horses need it to evolve.")]
    public void A_prize_is_said_to_be_good_for_what_it_does(PresentItemType type, string name, string purpose)
    {
        int id = type == PresentItemType.Lei
            ? Samples.Season.Tables.Leis.First(lei => lei.Name == name).Id
            : Samples.Season.Tables.Horses.First(card => card.Name == name).HorseCardId;

        Assert.Equal(purpose, game.Do(() => Purpose.Of(new Reward(type, id, 1))));
    }

    /// <summary>
    /// The share is taken from speed and training together: (200 + 100) × 30% = 90, where speed
    /// alone would give 60. Stamina and recovery are 0 and so don't appear in the text.
    /// </summary>
    [Fact]
    public void Harness_is_said_to_add_its_share_of_what_training_has_given_too()
    {
        MasterHarnessData bells = Samples.Season.Tables.Harnesses.First(static piece => piece.Name == "Fairground Bells");
        var pony = new NwDataUserHorse(Samples.Season.Tables.Horses.First(static card => card.Name == "Toffee"), 1)
        {
            Speed = 200, SpeedPlus = 100, Stamina = 0, Recovery = 0, Harness = [bells],
        };

        Assert.Equal("Harness in races: Speed +90", game.Do(() => Purpose.OfHarness(pony)));
    }

    /// <summary>
    /// Harness 8 is the aim of a mission as long as the player owns none. Once it is owned the
    /// promise goes, and it doesn't pass to another piece such as 30.
    /// </summary>
    [Fact]
    public void Only_the_first_piece_of_harness_is_said_to_be_paid_by_a_mission()
    {
        Assert.True(IsPaid(harness: 8));

        game.Do(static () => UserDataManager.AddHarness(8));
        Assert.Equal((true, false), (IsPaid(harness: 8), IsPaid(harness: 30)));

        bool IsPaid(int harness) =>
            game.Do(() => Purpose.Of(new Reward(PresentItemType.Harness, harness, 1))).Contains("A mission pays");
    }

    /// <summary>
    /// The same window serves several sets of buttons, and each button has to end it with its own
    /// HorseChoice. "Remove" may be seen with FriendOff alone.
    /// </summary>
    [Theory]
    [InlineData(ButtonSetType.Default, "Choose", HorseChoice.Main)]
    [InlineData(ButtonSetType.FriendOff, "Remove", HorseChoice.Remove)]
    [InlineData(ButtonSetType.FriendOn, "Back", HorseChoice.Back)]
    [InlineData(ButtonSetType.FriendOn, "Record", HorseChoice.Record)]
    public void The_select_window_tells_which_button_was_taken(ButtonSetType buttons, string tapped, HorseChoice expected)
    {
        Routine<HorseChoice> asked = AskForFriend(buttons, recordArrives: true);
        game.WaitFor(() => game.Sees("Rowan") && game.Sees("Code 4711"));
        Assert.Equal(buttons == ButtonSetType.FriendOff, game.Sees("Remove"));

        game.Tap(tapped);

        game.WaitFor(() => asked.IsCompleted);
        Assert.Equal(expected, asked.GetResult());
    }

    /// <summary>
    /// A record that fails to load must not end the choice. The window returns and the next tap
    /// decides, so the result is Main and not Record.
    /// </summary>
    [Fact]
    public void The_select_window_comes_back_when_the_record_does_not_arrive()
    {
        Routine<HorseChoice> asked = AskForFriend(ButtonSetType.Default, recordArrives: false);

        game.Tap("Record");
        game.Tap("Choose");

        game.WaitFor(() => asked.IsCompleted);
        Assert.Equal(HorseChoice.Main, asked.GetResult());
    }

    /// <summary>
    /// A mark is null when there is nothing to say. Without aptitude 1,200 m stays unmarked; with
    /// it, 1,200 lies below 1,400 and is marked false. At 1,400 the horse is in range, which needs
    /// no mark, and 1,600 is its best distance and marked true.
    /// </summary>
    [Theory]
    [InlineData(false, 1200, null, null)]
    [InlineData(true, 1200, false, null)]
    [InlineData(true, 1400, null, null)]
    [InlineData(true, 1600, null, true)]
    public void Distances_are_marked_only_in_a_race_that_asks_for_aptitude(bool asks, int distance, bool? inRange, bool? isBest)
    {
        var horse = new NwDataUserHorse { Master = new() { MinDistance = 1400, MaxDistance = 2000, BestDistance = 1600 } };
        game.Do(() =>
        {
            // RaceData is static, so it is set right before the rows are asked for, in the same
            // call.
            RaceData.IsSetRaceData = true;
            RaceData.EnableAptitude = asks;
            RaceData.GroundDistance = distance;

            Assert.Equal(inRange, ShowHorseParameterUsecase.Suits(horse, Aptitude.Distance));
            Assert.Equal(isBest, ShowHorseParameterUsecase.Suits(horse, Aptitude.BestDistance));
            Assert.Equal(
                ["1,400 - 2,000 m", "Best at 1,600 m"], ShowHorseParameterUsecase.Rows(horse).Select(row => row.Texts.Single().Text));
        });
    }

    /// <summary>
    /// Building the windows for each card is the test: missing data would throw. They are stopped
    /// at once, and a frame is run after each card.
    /// </summary>
    [Fact]
    public void Every_card_of_the_season_has_its_pages()
    {
        foreach (MasterHorseData card in Samples.Season.Tables.Horses)
        {
            game.Do(() =>
            {
                screen.Run(MenuHorseDetail.Show(new(card, 1))).Stop();
                screen.Run(HorseSelectWindow.Ask(new NwDataUserHorse(card, 1), showsAptitudes: true)).Stop();
            });
            game.Frames(1);
        }

        // Stopping a window while it opens must give back the input lock it holds.
        game.WaitFor(() => !game.App.InputLock.Locked);
    }

    /// <summary>
    /// Closing with Back throws the ticked kind away, while OK saves it.
    /// </summary>
    [Fact]
    public void The_harness_box_keeps_a_kind_only_with_OK()
    {
        game.Tap("Filter");
        game.Tap("Bandages");
        game.Do(static () => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => Open<SortWindow>() == null);
        game.Frames(1);
        // After the leading 3 the text is made of pairs, a kind and 1 or 0 for shown or hidden.
        // Here the kinds 0 to 8 are all on; after "Ear covers" and OK, kind 2 is the one left on.
        Assert.Equal("3,0,1,1,1,2,1,3,1,4,1,5,1,6,1,7,1,8,1", game.Do(() => SaveData.HarnessSortDatas));

        game.Tap("Filter");
        game.Tap("Ear covers");
        game.Tap("OK");
        game.WaitFor(() => Open<SortWindow>() == null);
        game.Frames(1);

        Assert.Equal("3,0,0,1,0,2,1,3,0,4,0,5,0,6,0,7,0,8,0", game.Do(() => SaveData.HarnessSortDatas));
        Assert.Equal([HarnessType.Ear], screen.All<HarnessBoard>().Select(row => row.Harness.Type).Distinct());
        // The new player owns none of this harness, yet the list shows the pieces, marked as
        // missing.
        Assert.All(screen.All<HarnessBoard>(), row => Assert.Equal(CardStatus.Missing, row.Marks.Status));
    }

    private T? Open<T>() where T : SubMenu => game.App.Root.Find<T>();

    /// <summary>
    /// Opens the choice for a friend whose record can be asked for. ShowRecord stands in for
    /// loading it: it waits a moment, as a request would, and then tells whether the record
    /// arrived.
    /// </summary>
    private Routine<HorseChoice> AskForFriend(ButtonSetType buttons, bool recordArrives)
    {
        var friend = new NwDataUserData
        {
            Nickname = "Rowan", AliasCd = "4711", IsFriend = true, OpenPlayDataFlg = 1, LeaderHorse = Samples.Horse(HorseRank.S),
        };
        return game.Do(() => screen.Run(HorseSelectWindow.Ask(friend, buttons, ShowRecord)));

        async Routine<bool> ShowRecord()
        {
            await new Wait(0.2f);
            return recordArrives;
        }
    }
}
