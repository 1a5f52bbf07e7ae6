/*
 * Checks that a race can be taken up again from what was stored, wherever it was broken off. Enter
 * starts a race on a TestGame and keeps its screen, Stored reads the save from the game's storage,
 * and Reload imitates a kill by leaving the screen, loading the status again and reopening the
 * race. The tests then compare the resumed race or its screen with what was known before. The
 * screen field is replaced by Enter and Reload, so anything needed from the old race must be read
 * before them.
 */
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A kill leaves nothing of a race but what lies on the disk.</summary>
public sealed class KilledRaceTests : IDisposable
{
    private const int Kills = 200;

    /// <summary>Setting up a course takes long, so only every so many kills go on to the screen.</summary>
    private const int KillsPerReload = 25;

    /// <summary>
    /// The test framework makes a new instance for each test, so no test sees the storage of
    /// another.
    /// </summary>
    private readonly TestGame game = TestGame.Start(Samples.Newcomer);
    private GameLogic screen = null!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Killed_at_any_frame_a_race_goes_on_from_its_last_stored_rest()
    {
        var random = new Random(1);
        int reloads = 0;
        // These are hashes of the race: rest after the last move played, before after the one
        // preceding it.
        long before = 0;
        long rest = 0;
        Enter();
        Watch();

        for (int kill = 1; kill <= Kills; kill++)
        {
            // The upper bound is exclusive, so 1 to 39 frames pass between kills.
            game.Frames(random.Next(1, 40));
            if (screen.Race.Phase is GamePhase.Goal or GamePhase.Lose)
            {
                Enter();
                Watch();
            }

            // A turn that was dragged but not shown to its end stands as it did before the drag.
            RaceSaveData stored = Stored();
            Assert.Equal(stored.IsAbortTurnEnd ? before : rest, Race.Resume(screen.Race.Setup, stored, seed: 0).Hash);
            // Once the player may move again, the finished turn must already be stored as such.
            Assert.False(stored.IsAbortTurnEnd && screen.IsWaitingForPlayer);

            // The reloads take turns: one in the middle of a turn, the next at rest.
            if (kill < (reloads + 1) * KillsPerReload || stored.IsAbortTurnEnd != int.IsEvenInteger(reloads))
                continue;

            // The first reload needs kill 25 or later and a save in mid-turn, the second kill 50
            // or later and a save at rest. If the state does not fit, the next kill is tried.
            reloads++;
            Reload();
            Assert.Equal(stored.IsAbortTurnEnd ? before : rest, screen.Race.Hash);
            // Watching starts before the message is answered, so that no move played after the tap
            // escapes the two hashes.
            Watch();
            if (stored.IsAbortTurnEnd)
            {
                game.WaitFor(() => game.Sees("Its combos are lost"));
                game.Tap("OK");
                game.WaitFor(() => screen.Race.Turns.TurnInRace > stored.TurnsInRace);
                // The turn count goes up, but the interrupted turn adds no combos.
                Assert.Equal(stored.SumCombo, screen.Race.Statistics.SumCombo);
            }
        }

        // Two reloads cover both kinds, and 200 / 25 = 8 is the most that the spacing allows.
        Assert.InRange(reloads, 2, Kills / KillsPerReload);

        void Watch()
        {
            before = rest = screen.Race.Hash;
            // The right side is evaluated first, so the old rest moves to before while the new
            // hash takes its place.
            screen.MovePlayed += _ => (before, rest) = (rest, screen.Race.Hash);
            game.Do(() => screen.Ridden());
        }
    }

    [Fact]
    public void A_resumed_race_shows_what_was_stored()
    {
        Enter();
        game.Do(() => screen.Ridden(turns: 1));
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 1 && screen.IsWaitingForPlayer);
        RaceTreasures prizes = screen.Race.Treasures;

        Reload();
        game.WaitFor(() => screen.IsWaitingForPlayer);

        RaceScreenTests.SeeTheRules(screen);
        Assert.True(game.Sees($"{prizes.Money:N0}"));
    }

    [Theory]
    [InlineData(SpecialTermsIdType.LimitedTurnAndNoContinue, "No turns are left")]
    [InlineData(SpecialTermsIdType.LimitedTimeAndNoContinue, "The time is up")]
    public void A_limit_holds_across_a_kill(SpecialTermsIdType terms, string defeat)
    {
        bool countsTurns = terms == SpecialTermsIdType.LimitedTurnAndNoContinue;
        Enter(() => (RaceData.SpecialTermsId, RaceData.SpecialTermsValue) = (terms, countsTurns ? 1 : 20));
        game.Do(() => screen.Ridden(turns: 1, way: [new(0, 0), new(1, 0)]));
        game.WaitFor(() => Stored().TurnsInRace == 1);

        game.Open<Scene>();
        // No race is on the screen meanwhile, yet a time limit of 20 must have run out when it
        // returns.
        game.Seconds(20);
        Reload();
        game.Seconds(1);

        Assert.True(game.Sees(defeat));
    }

    [Fact]
    public void A_race_that_cannot_be_rebuilt_is_dropped()
    {
        Enter();
        game.Do(() => RaceData.LoadGameStatus().Pieces = []);

        Assert.IsType<MainMenuLogic>(game.Open(RaceLoader.Open));
        Assert.Equal(-1, Stored().RaceExecId);
    }

    /// <summary>Enters the first race and waits until the gate has opened.</summary>
    private void Enter(Action? changeRecord = null)
    {
        game.Open<Scene>();
        game.Finish(async () => Assert.True(await StageEntry.EnterNext()));
        // The record must be changed before RaceLoader opens the race, which is built from it.
        game.Do(changeRecord ?? (() => { }));
        screen = (GameLogic)game.Open(RaceLoader.Open);
        game.WaitFor(() => screen.Race.Phase != GamePhase.Start);
    }

    /// <summary>
    /// Reads through a new Preferences object. When nothing is stored, an empty object is read
    /// instead of failing.
    /// </summary>
    private RaceSaveData Stored() =>
        Wire.Read<RaceSaveData>(
            new Preferences(game.App.Storage).GetText("GameStatus") is { Length: > 0 } text ? text : "{}", Samples.Season.Tables);

    private void Reload()
    {
        game.Open<Scene>();
        // Lifts the finger, so that a drag held during the kill does not reach into the reopened
        // race.
        game.App.Touches.Up(default);
        game.Do(RaceData.LoadStatus);
        screen = (GameLogic)game.Open(RaceLoader.Open);
    }
}
