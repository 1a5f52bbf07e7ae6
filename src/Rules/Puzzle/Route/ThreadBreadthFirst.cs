using System.Runtime.CompilerServices;

namespace Rosette.Rules;

/// <summary>
/// Looks for a good drag: from every block it goes all ways at once, step by step, and follows only the most promising
/// ones further. Steps lead to the neighbours and never straight back. A player waits for it, so what it does thousands
/// of times is compiled for speed from the first call on.
/// </summary>
public sealed class ThreadBreadthFirst(PieceField field, int shortestRun = PuzzleConfig.DefaultMatchCount)
{
    private static readonly Cell[] Steps = [Cell.Down, Cell.Up, Cell.Left, Cell.Right];

    /// <summary>A drag under way: where the block is, the board around it, and what letting go would bring.</summary>
    private sealed record Way(Way? Before, Cell At, PieceField Field, int Score, int Combos);

    /// <summary>The best drag of up to <paramref name="depth"/> steps. Among equals the later found wins.</summary>
    public PieceRouteProcedure? Search(int depth = 16, int beam = 20, CancellationToken cancelled = default)
    {
        Way? best = null;
        foreach (Cell start in Board.Cells)
        {
            cancelled.ThrowIfCancellationRequested();
            best = Better(best, SearchFrom(start, depth, beam));
        }

        return best == null ? null : new(CellsOf(best), best.Score, best.Combos);
    }

    private Way? SearchFrom(Cell start, int depth, int beam)
    {
        Way? best = null;
        List<Way> ways = [new(null, start, field, 0, 0)];

        // The first steps count for nothing yet: as long as there are few ways, all are followed.
        int most = 1;
        for (int step = 1; step <= depth; step++)
        {
            most = Math.Min(most, beam) * (step == 1 ? 4 : 3);
            bool counts = most > beam || step == depth;

            ways = [.. ways.SelectMany(way => Further(way, counts))];
            if (!counts)
                continue;

            best = ways.Aggregate(best, Better);
            ways = [.. ways.OrderByDescending(way => way.Score).Take(beam)];
        }

        return best;
    }

    private IEnumerable<Way> Further(Way way, bool counts)
    {
        foreach (Cell step in Steps)
        {
            Cell next = way.At + step;
            if (!next.IsOnBoard || next == way.Before?.At)
                continue;

            PieceField moved = way.Field;
            moved.Swap(way.At, next);
            var (score, combos) = counts ? Value(moved) : default;
            yield return new(way, next, moved, score, combos);
        }
    }

    /// <summary>
    /// 1000 for a combo, be it of the drag or of the blocks that fall after it. Then, for blocks that lack only one,
    /// 100 for a pair side by side and 50 for one above the other.
    /// </summary>
    private (int Score, int Combos) Value(PieceField moved)
    {
        int combos = Clear(ref moved, out int almost);
        if (combos > 0)
        {
            moved.Fall();
            combos += Clear(ref moved, out almost);
        }

        return (1000 * combos + almost, combos);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int Clear(ref PieceField moved, out int almost)
    {
        int combos = 0;
        almost = 0;
        CellSet cleared = default;

        for (PieceColor color = PieceColor.Pink; color <= PieceColor.Special; color++)
        {
            if (color == field.InterferenceColor)
                continue;

            CellSet rest = moved[color];
            var (right, up) = moved.Runs(color, shortestRun);
            for (CellSet runs = right | up; !runs.IsEmpty; runs &= rest)
            {
                rest -= rest.GroupOf(runs);
                combos++;
            }

            almost += 100 * Pairs(rest, rest.RunsRight(shortestRun - 1)) + 50 * Pairs(rest, rest.RunsUp(shortestRun - 1));
            cleared |= moved[color] - rest;
        }

        moved.Remove(cleared);
        return combos;
    }

    /// <summary>The pairs in runs that lack one block; blocks of different groups make no pair.</summary>
    private int Pairs(CellSet rest, CellSet runs)
    {
        int length = shortestRun - 1;
        if (length == 2)
            return runs.Count;

        int pairs = 0;
        while (!runs.IsEmpty)
        {
            CellSet group = rest.GroupOf(runs);
            pairs += (runs & group).Count * length / 2;
            runs -= group;
        }

        return pairs;
    }

    private static Way? Better(Way? best, Way? way) => way == null || way.Score < best?.Score ? best : way;

    private static List<Cell> CellsOf(Way way)
    {
        var cells = new List<Cell>();
        for (Way? at = way; at != null; at = at.Before)
            cells.Insert(0, at.At);

        return cells;
    }
}
