/*
 * Plays races for three riders at one table and checks what each account has gained. The
 * constructor takes the games through the menus into one lobby, the host first. A test then either
 * lets everybody ride with Ride, or uses Kill, which starts the race itself and takes one rider
 * away at a seeded moment. AssertAllFinish and AssertRestartsInMenu look at the outcome, and both
 * end in AssertBooksAreRight, which holds the server's accounts against the snapshot in before.
 * Racers, accounts and seats share their indices, with the host at 0.
 */
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Result;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>Three riders from the lobby's screens through a race to everybody's result, over the real hub.</summary>
public sealed class WholeRaceTests : IDisposable
{
    private readonly TestTable table = new() { MostDelay = 10 };
    private readonly Racer[] racers;
    /// <summary>
    /// Read before anybody enters the lobby, in the order of racers, because AssertBooksAreRight
    /// pairs the two by position.
    /// </summary>
    private readonly Account[] before;

    public WholeRaceTests()
    {
        // Seats are taken in the order of the names, so that racers[0] and table[0] are both Ann,
        // the host.
        racers = [.. new[] { "Ann", "Bob", "Cat" }.Select(name => new Racer(table, table.Seat(Samples.Veteran with { Name = name })))];
        before = [.. racers.Select(AccountOf)];
        foreach (TestGame game in table.Games)
        {
            game.Open<MainMenuLogic>();
            // The first game opens the lobby that the others look for. This relies on table.Games
            // beginning with table[0] and on the wait for "HOST" that ends each turn.
            string[] way = game == table[0]
                ? ["Be the host", "Hill School", "Night Lesson IV", "Next", "Open the lobby"]
                : ["Be a guest", "Find a lobby", "Difficulty"];
            foreach (string words in (string[])["Race", "Ride together", .. way])
                game.Tap(words);
            game.WaitFor(() => game.Sees("HOST"));
        }
    }

    /// <summary>The stretches of the way. A kill falls into one of them, so that the short ones are hit as often as the race.</summary>
    public enum Stretch
    {
        Lobby,
        Handshake,
        Gate,
        Race,
        Goal,
        Result,
    }

    /// <summary>
    /// Six stretches times the seeds 100 to 107 make 48 cases, which feed the two explicit
    /// theories.
    /// </summary>
    public static MatrixTheoryData<Stretch, int> ManyMoments => new(Enum.GetValues<Stretch>(), Enumerable.Range(100, 8));

    private Racer Host => racers[0];

    public void Dispose() => table.Dispose();

    [Fact]
    public void All_race_alike_and_are_paid_once_although_one_knows_other_campaigns_and_one_has_full_boxes()
    {
        // Bob's boxes are set to hold one horse and one Lei, so what he wins must not raise the
        // counts compared below.
        table.Server.Edit(world => world.Edit(racers[1].Id)!.HorseBox = world.Edit(racers[1].Id)!.LeiBox = 1);
        // Changes the master data of Cat's game alone. The histories must still agree, so her own
        // campaigns may not enter into the race.
        table[2].Do(static () =>
        {
            foreach (MasterHorseData horse in MasterDataManager.Instance.Horses)
                horse.Campaign = new(horse.HorseCardId, Coefficient: 3);
        });

        Ride();
        AssertAllFinish(racers);
        // The combos of the race are shared out: what the three accounts have gained together must
        // equal the host's sum, neither three times that sum nor less than it.
        Assert.Equal(Host.Race.Statistics.SumCombo, racers.Select(AccountOf).Sum(CombosOf) - before.Sum(CombosOf));

        Account crowded = AccountOf(racers[1]);
        Assert.Equal((before[1].Horses.Count, before[1].Leis.Count), (crowded.Horses.Count, crowded.Leis.Count));
        foreach (TestGame game in table.Games)
            Assert.Superset(new HashSet<string> { "Ann", "Bob", "Cat" }, ResultTests.TapHome(game).Texts);
        ResultTests.AssertCopyIsTrue(table[0]);
        ResultTests.AssertCopyIsTrue(table[2]);
    }

    [Theory]
    [InlineData(false, Explicit = true)]
    [InlineData(true)]
    public void A_guest_who_hangs_before_he_has_the_race_stops_nobody(bool hasAnswered)
    {
        Ride();
        // The data a command has received marks the moment: with false Cat has heard the ready
        // check, with true the order to start as well.
        table.Until(() => table[2].Do(() =>
            hasAnswered ? HasHeard<NwCmdMultiMatchReadyExec>() : HasHeard<NwCmdMultiMatchReadyCheck>()));

        racers[2].Hangs = true;

        AssertAllFinish(racers[..2]);
    }

    [Theory]
    [InlineData(Stretch.Handshake, 1)]
    public void A_killed_guest_stops_nobody(Stretch stretch, int seed)
    {
        // The seed's parity picks the guest, 1 giving racers[2] and 100 giving racers[1]. Kill
        // uses the same seed for the moment.
        Racer killed = racers[1 + seed % 2];
        Kill(killed, stretch, seed);

        AssertAllFinish([.. racers.Except([killed])]);
        AssertRestartsInMenu(killed);
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(ManyMoments))]
    public void Nor_does_he_at_any_other_moment(Stretch stretch, int seed) => A_killed_guest_stops_nobody(stretch, seed);

    [Theory]
    [InlineData(Stretch.Goal, 102)]
    public void A_killed_host_sends_the_guests_to_a_working_menu(Stretch stretch, int seed)
    {
        Kill(Host, stretch, seed);
        // Read from the screen the killed host left behind. Without a screen the comparison with
        // null gives false, and the guests are owed nothing.
        bool isWon = Host.Screen?.Race.Phase == GamePhase.Goal;

        // Guests who are at the goal have its show before them.
        HashSet<Racer> told = [];
        int frames = 0;
        table.Until(() =>
        {
            frames++;
            // A set remembers a guest who has been told once, even if his window closes before the
            // other guest hears of it.
            told.UnionWith(racers[1..].Where(guest => HasResult(guest) || guest.Game.Do(static () => CommonWindow.IsActive)));
            return told.Count == 2;
        });
        // The count of polls times the clock's step gives the time the guests were left waiting.
        Assert.InRange(frames * Clock.Step, 0, stretch == Stretch.Goal ? 30 : 10);

        table[0].Seconds(8);
        foreach (Racer guest in racers[1..])
        {
            // Only a race the host had won obliges the guests to have a result. Otherwise a
            // message is enough.
            Assert.True(!isWon || HasResult(guest), "The host has taken a guest's prizes with him.");
            if (HasResult(guest))
                ResultTests.TapHome(guest.Game);
            AssertMenuWorks(guest.Game);
            ResultTests.AssertCopyIsTrue(guest.Game);
        }

        AssertRestartsInMenu(Host);
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(ManyMoments))]
    public void So_he_does_at_any_other_moment(Stretch stretch, int seed) =>
        A_killed_host_sends_the_guests_to_a_working_menu(stretch, seed);

    /// <summary>
    /// Looks at the command of whichever game it runs in, so callers have to wrap it in that game's
    /// Do.
    /// </summary>
    private static bool HasHeard<T>() where T : NwCmd<NwDataMultiStatus>, new() => NetworkManager.GetCmd<T>().HasData;

    private static long CombosOf(Account account) => account.Deeds.Total[Deed.Combo];

    private static bool HasResult(Racer racer) => racer.Game.App.Root.Find<ResultMain>() != null;

    private static void AssertMenuWorks(TestGame game)
    {
        // A lone race must be reachable, and nothing of the lobby may be left over: the type is
        // back to single and the relay is disconnected.
        game.Tap("Home");
        game.Tap("Race");
        game.Tap("Ride alone");
        game.WaitFor(() => game.Sees("Hill School") && MultiLobbyStatus.MultiType == MultiType.Single && !RelayManager.IsConnected);
    }

    private void Ride()
    {
        foreach (TestGame game in table.Games)
            game.Do(static () => App.Current.Root.Add(new EagerRider()));
    }

    /// <summary>
    /// The moment is measured on the host, whoever the victim is: wait until he has entered the
    /// stretch, then let a seeded number of frames pass, from 0 to one less than span.Frames. The
    /// same seed gives the same number again.
    /// </summary>
    private void Kill(Racer victim, Stretch stretch, int seed)
    {
        Ride();
        (Func<bool> HasBegun, int Frames) span = stretch switch
        {
            Stretch.Lobby => (static () => true, 120),
            Stretch.Handshake => (HasHeard<NwCmdMultiMatchReadyAnnounce>, 90),
            Stretch.Gate => (static () => MultiLobbyStatus.IsP2P, 400),
            Stretch.Race => (() => Host.History.Count > 0, 2400),
            Stretch.Goal => (() => Host.Screen?.Race.Phase is GamePhase.Goal or GamePhase.Lose, 900),
            _ => (HasHeard<NwCmdMultiLobbyExitCompleteCheck>, 40),
        };
        table.Until(() => Host.Game.Do(span.HasBegun));
        Host.Game.Frames(new Random(seed).Next(span.Frames));
        table.Kill(victim.Game);
    }

    private void AssertAllFinish(Racer[] living)
    {
        // The host has to be among the living, as his history is the measure for the others. All
        // three start from the same sample, so before[0] serves for everybody's money.
        table.Until(() => living.All(HasResult));
        Assert.All(living, racer => Assert.Equal(Host.History, racer.History));
        Assert.All(living, racer => Assert.True(AccountOf(racer).Money > before[0].Money));
        AssertBooksAreRight();
    }

    /// <summary>Whoever has won gets his result first, unless he has seen it.</summary>
    private void AssertRestartsInMenu(Racer killed)
    {
        // The new game opens on the killed one's storage, and so comes back as the same player.
        TestGame again = table.Add(killed.Game.App.Storage);
        again.StartFromTitle();
        // Two ways in: a result that is still waiting, or the menu straight away. The first has to
        // be tapped through before the menu can be checked.
        again.WaitFor(() => again.Sees("Let me see") || MainMenuLogic.Instance != null);
        if (again.Sees("Let me see"))
        {
            again.Tap("Let me see");
            ResultTests.TapHome(again);
        }

        // A race that was won on his screen must have been paid, whether or not he saw the result
        // before he was killed.
        if (killed.Screen?.Race.Phase == GamePhase.Goal)
            Assert.True(AccountOf(killed).Money > before[0].Money);

        again.WaitFor(() => MainMenuLogic.Instance?.CurMenuType == MenuType.Login && !again.App.InputLock.Locked);
        again.Seconds(3);
        again.Do(static () => TitleBoardManager.Instance.TouchBack());
        AssertMenuWorks(again);
        AssertBooksAreRight();
    }

    /// <summary>Each account has at most one race more, and the money of its one result. Only the host has paid, one entry.</summary>
    private void AssertBooksAreRight()
    {
        foreach ((Account then, Account now) in before.Zip(racers.Select(AccountOf)))
        {
            long races = now.Deeds.Total[Deed.Race] - then.Deeds.Total[Deed.Race];
            Assert.InRange(races, 0, 1);
            // With 1,000 before and a result of 250 the account must hold exactly 1,250; paid
            // twice it would be 1,500. Without a last race nothing may have been added.
            Assert.Equal(then.Money + (now.LastRace?.Result.GetMoney ?? 0), now.Money);

            // The host may lose one entry for his one race, a guest nothing. It is an upper bound,
            // so a balance that has risen passes too.
            long entry = now.Id == Host.Id ? races * table[0].Do(static () => RaceData.EntryPoint) : 0;
            Assert.True(then.EntryPoints.Points - now.EntryPoints.Points <= entry);
        }
    }

    /// <summary>
    /// Asks the server's world and not the game's own copy, so the books are checked against what
    /// is stored.
    /// </summary>
    private Account AccountOf(Racer racer) => table.Server.Edit(world => world.Read(racer.Id)!);
}
