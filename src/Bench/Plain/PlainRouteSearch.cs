/*
 * Finds a good drag by beam search, with a fresh simulation for every candidate. Search grows
 * routes from each cell of the board, Further lengthens a route by one step, and Value replays it
 * on a copy of the colors. Value swaps the pieces along the route, lets Clear burst the groups,
 * lets Fall close the gaps and clears once more. The route benchmark compares the result cell by
 * cell with that of another search, so the order of steps and the handling of ties matter as much
 * as the values.
 */
namespace Rosette.Bench;

/// <summary>
/// The yardstick for the route search: it copies the board for every drag, plays the drag from its beginning and walks
/// from cell to cell. It finds the same routes.
/// </summary>
public sealed class PlainRouteSearch(Board board, int depth = 16, int beam = 20)
{
    /// <summary>
    /// This order decides which of several equal routes comes first, and so which one is found.
    /// </summary>
    private static readonly Cell[] Steps = [Cell.Down, Cell.Up, Cell.Left, Cell.Right];

    /// <summary>
    /// Copied once at construction: later changes to the board don't reach the search.
    /// </summary>
    private readonly PieceColor[,] start = Copy(board);

    private sealed record Route(List<Cell> Cells, int Value);

    public List<Cell> Search()
    {
        Route? best = null;
        foreach (Cell cell in Board.Cells)
        {
            List<Route> routes = [new([cell], 0)];
            for (int step = 1; step <= depth; step++)
            {
                // The first two steps are kept whole and unvalued, unless depth ends there. Away
                // from the edges that makes 4 and then 12 routes. The third step makes 36, the
                // first to be valued and cut to the beam.
                bool all = step < 3 && step < depth;
                routes = [.. routes.SelectMany(route => Further(route, all))];
                if (all)
                    continue;

                // On a tie the later route wins, while the sort below is stable and keeps the
                // earlier ones in the beam. Either rule can change the route that is found.
                foreach (Route route in routes)
                    best = route.Value < best?.Value ? best : route;
                routes = [.. routes.OrderByDescending(route => route.Value).Take(beam)];
            }
        }

        return best!.Cells;
    }

    private IEnumerable<Route> Further(Route route, bool unvalued)
    {
        foreach (Cell step in Steps)
        {
            Cell next = route.Cells[^1] + step;
            // A step straight back would only undo the last swap. Other cells may be visited
            // again.
            if (!next.IsOnBoard || (route.Cells.Count > 1 && next == route.Cells[^2]))
                continue;

            List<Cell> cells = [.. route.Cells, next];
            yield return new(cells, unvalued ? 0 : Value(cells));
        }
    }

    /// <summary>
    /// A combo counts 1000, before or after the fall. Two groups that burst at once and one more
    /// after the fall give 3000, plus what is almost complete at the end. After a fall, the second
    /// Clear replaces the first one's almost.
    /// </summary>
    private int Value(List<Cell> cells)
    {
        var colors = (PieceColor[,])start.Clone();
        for (int i = 1; i < cells.Count; i++)
        {
            var (from, to) = (cells[i - 1], cells[i]);
            (colors[from.X, from.Y], colors[to.X, to.Y]) = (colors[to.X, to.Y], colors[from.X, from.Y]);
        }

        int combos = Clear(colors, out int almost);
        if (combos > 0)
        {
            Fall(colors);
            combos += Clear(colors, out almost);
        }

        return 1000 * combos + almost;
    }

    /// <summary>
    /// Bursts every connected group of one color that has a run of three or more somewhere, and
    /// returns how many there were. The whole group goes, with the members outside the run. The
    /// other groups add to almost.
    /// </summary>
    private static int Clear(PieceColor[,] colors, out int almost)
    {
        int combos = 0;
        almost = 0;
        var seen = new bool[Board.Width, Board.Height];
        var before = (PieceColor[,])colors.Clone();

        foreach (Cell cell in Board.Cells)
        {
            if (seen[cell.X, cell.Y] || before[cell.X, cell.Y] == PieceColor.None)
                continue;

            var group = new List<Cell>();
            Collect(before, cell, seen, group);
            var runs = group.ConvertAll(member => (Row: Run(before, member, Cell.Right), Column: Run(before, member, Cell.Up)));
            if (runs.Exists(run => run.Row >= 3 || run.Column >= 3))
            {
                combos++;
                group.ForEach(member => colors[member.X, member.Y] = PieceColor.None);
            }
            else
            {
                // Both members of a pair report a length of 2, hence the halving. An L of three
                // pieces has one pair in a row and one in a column: 100 + 50 = 150.
                almost += 100 * (runs.Count(run => run.Row == 2) / 2) + 50 * (runs.Count(run => run.Column == 2) / 2);
            }
        }

        return combos;
    }

    private static void Collect(PieceColor[,] colors, Cell cell, bool[,] seen, List<Cell> group)
    {
        // Marked before the recursion, so that neighbors don't call each other without end. The
        // caller shares the array and skips the cells of finished groups.
        seen[cell.X, cell.Y] = true;
        group.Add(cell);
        foreach (Cell step in Steps)
        {
            Cell next = cell + step;
            if (next.IsOnBoard && !seen[next.X, next.Y] && colors[next.X, next.Y] == colors[cell.X, cell.Y])
                Collect(colors, next, seen, group);
        }
    }

    /// <summary>
    /// Counts the cell itself and its equals on both sides, so each member of a run gets the same
    /// length.
    /// </summary>
    private static int Run(PieceColor[,] colors, Cell cell, Cell step)
    {
        int length = 1;
        for (Cell next = cell + step; Same(next); next += step)
            length++;
        for (Cell next = cell - step; Same(next); next -= step)
            length++;

        return length;

        bool Same(Cell other) => other.IsOnBoard && colors[other.X, other.Y] == colors[cell.X, cell.Y];
    }

    private static void Fall(PieceColor[,] colors)
    {
        for (int x = 0; x < Board.Width; x++)
        {
            int floor = 0;
            for (int y = 0; y < Board.Height; y++)
            {
                PieceColor color = colors[x, y];
                // Emptied before the piece is written back, because floor equals y as long as the
                // column has no gap. Red, none, blue becomes red, blue, none, and nothing new
                // comes in from above.
                colors[x, y] = PieceColor.None;
                if (color != PieceColor.None)
                    colors[x, floor++] = color;
            }
        }
    }

    private static PieceColor[,] Copy(Board board)
    {
        var colors = new PieceColor[Board.Width, Board.Height];
        foreach (Cell cell in Board.Cells)
            colors[cell.X, cell.Y] = board[cell];

        return colors;
    }
}
