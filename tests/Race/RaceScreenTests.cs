/*
 * Plays races on the running game's screen and checks that what the player sees agrees with the
 * rules in `Race`. Each test opens a `GameLogic` in the shared `game`, acts by taps, drags or
 * `Ridden`, then waits for a state or a text before it compares. `Open` goes straight to the
 * player's first turn, while tests about the moments before it call `game.Open` themselves with
 * `InGate`. `Place` turns board cells into touch points, and `SeeTheRules` compares the whole
 * display with a snapshot of the race.
 */
using Rosette.Client.Menus;
using Rosette.Client.Puzzle;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class RaceScreenTests : IDisposable
{
    /// <summary>
    /// A drag between two neighbouring cells, from column 0 to column 1 in row 0, as `new(column,
    /// 0)` is used below.
    /// </summary>
    private static readonly Cell[] SwapInCorner = [new(0, 0), new(1, 0)];

    private readonly TestGame game = TestGame.Start(Samples.Newcomer);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_race_from_the_server_ends_on_the_screen_as_its_moves_do_without_one_and_pays()
    {
        // Read before the ride, because the prize is checked at the end as a difference to this
        // sum.
        long money = game.Account.Money;
        game.Open<MainMenuLogic>();
        game.Finish(Riding.StartNext);
        game.WaitFor(() => game.App.Scenes.First() is GameLogic);
        var screen = (GameLogic)game.App.Scenes.First();
        // A second race with the same setup and seed, but no screen. It gets each move through
        // `MovePlayed`, so it must subscribe before `Ridden` starts; a missed move would leave it
        // in another state and the hashes would differ.
        var unseen = new Race(screen.Race.Setup, screen.Race.Random.Seed);
        screen.MovePlayed += unseen.Play;
        game.Do(() => screen.Ridden());

        foreach (int step in Enumerable.Range(1, unseen.Setup.Reply.Steps.Length))
            game.WaitFor(() => unseen.Turns.CurrentStep == step);
        game.WaitFor(() => CommonWindow.IsActive);

        Assert.Equal((GamePhase.Goal, unseen.Hash), (screen.Race.Phase, screen.Race.Hash));
        // The order counts: the first counter on the screen shows the money, the second the sum of
        // the capsules.
        Assert.Equal([unseen.Treasures.Money, unseen.Treasures.Capsules.Sum()], screen.All<PrizeCounter>().Select(prize => prize.Count));
        game.Tap("OK");
        game.WaitFor(() => game.Sees("Prize money"));
        Assert.Equal(money + unseen.Treasures.Money, game.Account.Money);
    }

    [Theory]
    [InlineData(RaceScenes.AlmostClear, 0)]
    [InlineData(RaceScenes.AlmostSpecial, 1)]
    public void After_every_turn_the_screen_shows_what_the_rules_hold(string board, int column)
    {
        // The rivals' huge stamina lets the battle outlast the nine drags of this test: the one
        // below and eight in the loop.
        GameLogic screen = Open(RaceScenes.FourRivals(stamina: 5_000_000, speed: 30).OnBoard(board));
        var random = new Random(1);

        game.Drag(Place(screen, new(column, 0)), Place(screen, new(column, 1)));
        for (int turn = 0; turn < 8; turn++)
        {
            game.WaitFor(() => screen.IsWaitingForPlayer);
            // `SeeTheRules` wants pieces in their exact places and fully opaque, so whatever still
            // falls or fades needs time to finish.
            game.Seconds(1.5f);
            SeeTheRules(screen);
            // Six points with x from 10 to 309 and y from -599 to -310, since the upper bound of
            // `Next` is excluded. The fixed seed repeats the same routes in each run.
            game.Drag([.. Enumerable.Range(0, 6).Select(_ => new Vector2(random.Next(10, 310), -random.Next(310, 600)))]);
        }

        // Without a cleared board among the turns, the comparisons above would have missed the
        // case that the boards were picked for.
        Assert.True(screen.Race.Statistics.SumAllClearCount > 0);
    }

    [Fact]
    public void A_rival_can_be_aimed_at_only_in_the_players_turn()
    {
        GameLogic screen = Open(RaceScenes.FourRivals(stamina: 5_000_000).OnBoard(RaceScenes.AlmostClear));
        EnemyGauges gauges = screen.Find<EnemyGauges>()!;
        TargetMarker marker = screen.Find<TargetMarker>()!;

        game.Tap(gauges[2]);
        Assert.Equal((2, 2), (screen.Race.Enemies.Target!.Index, marker.Rival));
        Assert.Equal(screen.Find<RaceLogic>()!.GetMarkerPoint(2).X, marker.StageAt.X, tolerance: 1);
        // A second tap on the same rival takes the marker away, but the rules keep their target,
        // so index 2 stays beside a null marker.
        game.Tap(gauges[2]);
        Assert.Equal((2, null), (screen.Race.Enemies.Target!.Index, marker.Rival));

        game.Drag(Place(screen, new(0, 0)), Place(screen, new(0, 1)));
        // By now the drag is over and its turn is playing out, so the tap on rival 1 must change
        // neither the target nor the marker.
        game.Seconds(0.5f);
        game.Tap(gauges[1]);
        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.Frames(5);
        Assert.Equal((2, null), (screen.Race.Enemies.Target!.Index, marker.Rival));
    }

    [Fact]
    public void The_last_turn_loses_a_race_with_a_turn_limit()
    {
        RaceSetup setup = RaceScenes.FourRivals(stamina: 5_000_000, speed: 1);
        // `TermsValue` counts turns here: after the first of two the screen says that one is left,
        // after the second that none are.
        GameLogic screen = Open(setup with { Terms = SpecialTermsIdType.LimitedTurnAndNoContinue, TermsValue = 2 });
        game.Do(() => screen.Ridden(way: SwapInCorner));

        game.WaitFor(() => game.Sees("1 to go"));
        game.WaitFor(() => game.Sees("No turns are left"));
    }

    [Fact]
    public void The_time_limit_starts_with_the_battle_and_lets_a_drag_end()
    {
        RaceSetup setup = RaceScenes.FourRivals(stamina: 5_000_000, speed: 1);
        // `Open` would wait for the player's turn and so miss `EncountReady`, where the clock must
        // still stand at its full three seconds.
        GameLogic screen = game.Open(() => (setup with { Terms = SpecialTermsIdType.LimitedTimeAndNoContinue, TermsValue = 3 }).InGate());
        game.WaitFor(() => screen.Race.Phase == GamePhase.EncountReady);
        game.Seconds(1);
        Assert.True(game.Sees("00:03.0"));

        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.App.Touches.Down(Place(screen, new(0, 0)));
        // Four seconds are more than the limit of three. The clock stops at zero while the finger
        // is down, and the release still counts as a turn, which the last assertion proves.
        game.Seconds(4);
        Assert.True(game.Sees("00:00.0"));
        game.App.Touches.Up(Place(screen, new(1, 0)));

        game.WaitFor(() => game.Sees("The time is up"));
        Assert.Equal(1, screen.Race.Turns.TurnInRace);
    }

    [Fact]
    public void The_announcer_speaks_between_the_entry_of_the_boss_and_its_battle_until_a_touch()
    {
        RaceSetup setup = RaceScenes.FourRivals();
        // Only the last step is kept, the one with the boss, so the race begins with its entry and
        // `Steps[0]` is that step from here on.
        setup.Reply.Steps = [setup.Reply.Steps[^1]];
        GameLogic screen = game.Open(() => setup.InGate());
        game.WaitFor(() => screen.Find<BroadCast>()!.Active);
        game.Seconds(1.5f);
        // The label breaks its text into lines, so each line break is turned back into a space
        // before comparing.
        Assert.Equal(setup.Reply.Steps[0].BroadcastMessage, screen.Find<BroadCast>()!.Find<Label>()!.Text.Replace('\n', ' '));
        Assert.Equal(GamePhase.EncountReady, screen.Race.Phase);

        game.Tap(new Vector2(160, -100));
        Assert.Equal(GamePhase.Puzzle, screen.Race.Phase);
    }

    [Theory]
    [InlineData(SpecialTermsIdType.NoContinue, false)]
    [InlineData(SpecialTermsIdType.NoReloadGame, true)]
    public void Minimising_the_window_marks_a_race_that_forbids_interruptions(SpecialTermsIdType terms, bool isMarked)
    {
        Open(RaceScenes.FourRivals() with { Terms = terms });

        game.App.SendToBackground(true);

        // A new `Preferences` reads the mark from the app's storage, so it must have been written
        // there and not only be held in memory.
        Assert.Equal(isMarked, new Preferences(game.App.Storage).GetInt("BanOnRanking") == 1);
        Assert.Equal(isMarked, game.Sees("Unranked"));
    }

    /// <summary>
    /// Call it only when the screen is at rest, because moving or fading pieces fail the
    /// comparison.
    /// </summary>
    internal static void SeeTheRules(GameLogic screen)
    {
        RaceHud hud = screen.Find<RaceHud>()!;
        RaceSnapshot rules = RaceSnapshot.Of(screen.Race);
        foreach (Cell cell in Board.Cells)
        {
            Piece piece = hud.Board.GetPiece(cell);
            Assert.Equal((rules.Blocks[cell], PuzzleLogic.PlaceOf(cell), 1), (piece.PieceColor, piece.At, piece.Alpha));
        }

        // The stamina is spread over several labels, and the first four joined give the text: 1234
        // of 5000 reads "1,234/ 5,000" with English number formats.
        Assert.Equal(
            $"{rules.Stamina.Current:N0}/ {rules.Stamina.Max:N0}",
            string.Concat(hud.Stamina.All<Label>().Take(4).Select(label => label.Text)));
        // The panels are compared in their own order, so the horses of the snapshot are sorted by
        // `Home` first.
        Assert.Equal(rules.Horses.OfType<HorseSnapshot>().OrderBy(horse => horse.Home), hud.Team.Panels.Select(panel => panel.Horse));
        Assert.Equal(
            rules.Enemies.Select(enemy => (enemy.Stamina, enemy.AttackCount)),
            rules.Enemies.Select((_, slot) => (hud.Enemies[slot].Enemy.Stamina, hud.Enemies[slot].Enemy.AttackCount)));
    }

    private GameLogic Open(RaceSetup setup)
    {
        GameLogic screen = game.Open(() => setup.InBattle());
        game.WaitFor(() => screen.IsWaitingForPlayer);
        return screen;
    }

    /// <summary>
    /// `PlaceOf` gives a point inside the puzzle, but touches are in stage coordinates, hence the
    /// transform.
    /// </summary>
    private Vector2 Place(GameLogic screen, Cell cell) => Vector2.Transform(PuzzleLogic.PlaceOf(cell), screen.Find<PuzzleLogic>()!.ToStage);
}
