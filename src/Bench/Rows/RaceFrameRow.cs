using Rosette.Client.Puzzle;
using Rosette.Client.Racing;
using Rosette.Desktop;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>What a frame of the race costs in a real window of 540 × 960, from its first update until the picture is finished.</summary>
public static class RaceFrameRow
{
    private const int BoardFrames = 60;

    /// <summary>The median over a whole turn against four rivals, beside the board alone. It must stay under 16.6.</summary>
    [Bench("race-frame", "ms a frame")]
    public static Pair Frame()
    {
        App board = new();
        board.Load(BoardAlone);

        App game = new();
        game.Load(() => Samples.Veteran.Opens(() => RaceScenes.FourRivals(stamina: int.MaxValue / 2, speed: 1).InBattle().Ridden()));

        Func<double> boardFrame = Timed(board);
        Func<double> raceFrame = Timed(game);
        while (game.Scenes.FirstOrDefault() is not GameLogic { IsWaitingForPlayer: true })
            raceFrame();

        var race = (GameLogic)game.Scenes.First();
        return new(
            () => Timing.Median(WholeTurn(race, raceFrame)),
            () => Timing.Median(Enumerable.Range(0, BoardFrames).Select(_ => boardFrame())));
    }

    private static Scene BoardAlone()
    {
        var board = new PuzzleLogic { At = new(6, -305) };
        board.Init(Samples.Blocks(seed: 1));
        return [board];
    }

    private static IEnumerable<double> WholeTurn(GameLogic race, Func<double> frame)
    {
        int turn = race.Race.Turns.TurnInRace;
        while (race.Race.Turns.TurnInRace == turn || !race.IsWaitingForPlayer)
            yield return frame();
    }

    private static Func<double> Timed(App app)
    {
        Canvas canvas = new();
        CanvasRenderer renderer = new(Bare.Device);
        return () =>
        {
            app.Clock.WaitForOthers();
            return Bare.Slowest(1, () =>
            {
                app.Frame();
                app.Draw(canvas);
                renderer.Draw(canvas);
            });
        };
    }
}
