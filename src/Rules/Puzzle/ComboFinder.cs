namespace Rosette.Rules;

/// <summary>
/// Finds the combos on a board: straight runs of one colour, each grown by every block of that colour that hangs
/// together with it. They come in the order of their first cells, row by row from the bottom. A combo lists its run
/// first and then the rest as it grew, because the race picks blocks by that order.
/// </summary>
public static class ComboFinder
{
    private static readonly Cell[] Around = [Cell.Left, Cell.Up, Cell.Right, Cell.Down];

    public static List<ComboData> Find(in PieceField field, int shortestRun = PuzzleConfig.DefaultMatchCount)
    {
        CellSet right = default;
        CellSet up = default;
        for (PieceColor color = PieceColor.Pink; color <= PieceColor.Special; color++)
        {
            var runs = field.Runs(color, shortestRun);
            right |= runs.Right;
            up |= runs.Up;
        }

        var combos = new List<ComboData>();
        CellSet taken = default;
        foreach (Cell start in Board.Cells)
        {
            if ((right | up).Contains(start) && !taken.Contains(start))
                combos.Add(Take(start, right.Contains(start) ? Cell.Right : Cell.Up, field[start], field, ref taken));
        }

        return combos;
    }

    private static ComboData Take(Cell start, Cell step, PieceColor color, in PieceField field, ref CellSet taken)
    {
        CellSet free = field[color] - taken;
        var cells = new List<Cell>();
        for (Cell cell = start; free.Contains(cell); cell += step)
            cells.Add(cell);

        foreach (Cell cell in cells)
            free -= new CellSet(cell);

        foreach (Cell cell in cells.ToArray())
            Grow(cell, cells, ref free);

        taken |= field[color] - free;
        return new(color, cells);
    }

    private static void Grow(Cell from, List<Cell> cells, ref CellSet free)
    {
        foreach (Cell step in Around)
        {
            Cell next = from + step;
            if (!free.Contains(next))
                continue;

            free -= new CellSet(next);
            cells.Add(next);
            Grow(next, cells, ref free);
        }
    }
}
