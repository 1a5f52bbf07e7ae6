/*
 * Measures the board at three levels: whole turns by the rules alone, the search for a drag, and
 * frames with the blocks on screen. Each row prepares its state once and returns two functions
 * that are called again and again, so boards and random sequences live on between the calls. The
 * seeds are fixed, which gives each run of the bench the same sequence of boards. Dealing and
 * refilling stay outside the timed part of the search and frame rows.
 */
using System.Diagnostics;
using Rosette.Client.Puzzle;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>How fast the board is played, searched and shown.</summary>
public static class BoardRows
{
    /// <summary>Whole turns without a screen: a long drag, all combos and all falls. Simulations want 20,000.</summary>
    [Bench("board", "turns a second")]
    public static Pair Turns()
    {
        const int turns = 5000;
        SeededRandom chance = new(1);
        var race = new Race(SampleRaces.LastOf(RaceGrade.Village, SampleRaces.Team(HorseRank.C)), seed: 1);
        Board board = race.Board;
        // The yardstick is the wanted speed itself, so the ratio tells how far it is met: 30,000
        // turns a second give 1.5.
        return new(Play, static () => 20_000);

        double Play()
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < turns; i++)
            {
                Cell held = Any();
                // Both ends are drawn from the whole board, so they need not be neighbors and may
                // even be the same cell.
                for (int step = 0; step < 8; step++)
                {
                    Cell next = Any();
                    board.Drag(held, next);
                    held = next;
                }

                Cascade.Play(race, new(board.Field));
            }

            return turns / Stopwatch.GetElapsedTime(start).TotalSeconds;
        }

        Cell Any() => Board.Cells[chance.Range(0, Board.Cells.Length)];
    }

    /// <summary>The search for the best drag, beside one that copies the board for each.</summary>
    [Bench("route", "ms a search")]
    public static Pair Route()
    {
        SeededRandom chance = new(2);
        Board board = new();
        // The figure sets board and route, and the yardstick reads both. They must therefore be
        // called in turns, the figure first.
        IReadOnlyList<Cell> route = [];
        return new(
            () =>
            {
                // Each pair gets a board of its own.
                board = Deal(chance);
                return Timing.Milliseconds(() => route = new ThreadBreadthFirst(board.Field).Search()!.Cells);
            },
            () =>
            {
                IReadOnlyList<Cell> plain = [];
                double time = Timing.Milliseconds(() => plain = new PlainRouteSearch(board).Search());
                // A time counts only if both searches agree on every cell. Otherwise the
                // comparison would be between different work, and the bench stops.
                return plain.SequenceEqual(route) ? time : throw new InvalidOperationException("The two searches found different drags.");
            });
    }

    /// <summary>42 blocks burst and 42 fall: the busiest frame of all, beside a board at rest.</summary>
    [Bench("board-frame", "µs a frame")]
    public static Pair Frame() => new(Frames(busy: true), Frames(busy: false));

    private static Board Deal(SeededRandom chance)
    {
        Board board = new();
        BlockRate rate = BlockRate.Even();
        board.Deal(() => rate.Draw(chance));
        return board;
    }

    private static Func<double> Frames(bool busy)
    {
        const int frames = 10;
        App app = new();
        Canvas canvas = new();
        // Set when the scene is made, which has to happen before the first measurement uses it.
        PuzzleLogic? board = null;
        app.Load(() => new Scene { (board = new PuzzleLogic()) });
        app.Frame();
        return () =>
        {
            using (app.Enter())
            {
                // The last call has left the board changed, so each one starts again from the same
                // blocks.
                board!.Init(Samples.Blocks(seed: 3));
                if (busy)
                    Burst(board);
            }

            // Milliseconds for all frames become microseconds for one: 2 ms for 10 frames are 200
            // µs.
            return Timing.Milliseconds(() =>
            {
                for (int i = 0; i < frames; i++)
                {
                    app.Frame();
                    app.Draw(canvas);
                }
            }) * 1000 / frames;
        };
    }

    private static void Burst(PuzzleLogic board)
    {
        foreach (Cell cell in Board.Cells)
            board.Add(new Flash("burst-0", 1) { At = PuzzleLogic.PlaceOf(cell) });
        board.StartFall();
    }
}
