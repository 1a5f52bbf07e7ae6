namespace Rosette.Rules;

/// <summary>
/// The blocks of a race, seven columns and six rows, and what happens to them in a turn: one block is dragged through
/// the others, combos go off, the rest falls and new blocks come from above.
/// </summary>
public sealed class Board
{
    public const int Width = 7;
    public const int Height = 6;

    /// <summary>Where few colours drop, runs come back however often blocks are drawn again.</summary>
    private const int MostRedraws = 100;

    /// <summary>The colours in writing, in their order: pink, red, blue, green, yellow, brown, clear, poison, special.</summary>
    private const string Letters = "PRBGYNCXS";

    /// <summary>All cells, row by row from the bottom left.</summary>
    public static readonly Cell[] Cells =
        [.. from y in Enumerable.Range(0, Height) from x in Enumerable.Range(0, Width) select new Cell(x, y)];

    public static readonly Cell Center = new(3, 3);

    private PieceField blocks = new();

    /// <summary>The colours as they are now; later changes don't reach it.</summary>
    public PieceField Field
    {
        get => blocks;
        set => blocks = value;
    }

    public PieceColor this[Cell cell]
    {
        get => blocks[cell];
        set => blocks[cell] = value;
    }

    /// <summary>A colour that an enemy keeps from making runs.</summary>
    public PieceColor InterferenceColor
    {
        get => blocks.InterferenceColor;
        set => blocks.InterferenceColor = value;
    }

    public bool ExistsDarkness => !blocks.Dark.IsEmpty;

    public bool IsDark(Cell cell) => blocks.Dark.Contains(cell);

    public void Darken(Cell cell) => blocks.Dark |= new CellSet(cell);
    public void SetColorsToDarkness() => blocks.Dark = CellSet.All;

    /// <summary>Reads a board drawn in letters, its last line at the bottom. What isn't drawn is empty.</summary>
    public static Board Parse(string picture)
    {
        var board = new Board();
        string[] rows = picture.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        for (int y = 0; y < rows.Length; y++)
        {
            string row = rows[^(y + 1)].Replace(" ", "");
            for (int x = 0; x < row.Length; x++)
                board[new Cell(x, y)] = ColorOf(row[x]);
        }

        return board;
    }

    /// <summary>The colour that a letter stands for in a drawn board.</summary>
    public static PieceColor ColorOf(char letter) => (PieceColor)Letters.IndexOf(letter);

    public override string ToString() =>
        string.Join('\n', Cells.Chunk(Width).Reverse().Select(row => string.Join(' ', row.Select(Letter))));

    private char Letter(Cell cell) => this[cell] == PieceColor.None ? '.' : Letters[(int)this[cell]];

    /// <summary>Deals a new board and breaks the runs that it finds.</summary>
    public void Deal(Func<PieceColor> draw, int shortestRun = PuzzleConfig.DefaultMatchCount)
    {
        blocks.Dark = default;
        for (int y = Height - 1; y >= 0; y--)
        {
            for (int x = 0; x < Width; x++)
                blocks[new Cell(x, y)] = draw();
        }

        BreakRuns(draw, shortestRun);
    }

    /// <summary>The way of a dragged block: straight to a neighbour or along a diagonal, else along the row first.</summary>
    public static IEnumerable<Cell> Way(Cell from, Cell to)
    {
        Cell way = to - from;
        Cell step = new(Math.Sign(way.X), Math.Sign(way.Y));
        bool diagonal = Math.Abs(way.X) == Math.Abs(way.Y);

        for (Cell at = from; at != to;)
        {
            at = diagonal ? at + step
                : at.X != to.X ? at with { X = at.X + step.X }
                : at with { Y = at.Y + step.Y };
            yield return at;
        }
    }

    /// <summary>Drags a block to another cell. Each block on its way slips back by one, and dark ones show themselves.</summary>
    public void Drag(Cell from, Cell to)
    {
        foreach (Cell next in Way(from, to))
        {
            blocks.Swap(from, next);
            from = next;
        }
    }

    public List<ComboData> FindCombos(int shortestRun = PuzzleConfig.DefaultMatchCount) => ComboFinder.Find(blocks, shortestRun);

    public void Clear(IEnumerable<Cell> cells)
    {
        foreach (Cell cell in cells)
            blocks.Remove(new(cell));
    }

    /// <summary>
    /// Lets the blocks fall into the gaps and new ones after them. Colours are drawn in the order of the gaps, and the
    /// lowest gap of a column gets its lowest new block.
    /// </summary>
    public List<Fall> Refill(Func<PieceColor> draw)
    {
        var falls = new List<Fall>();
        var news = new List<(Cell Above, PieceColor Color)>();
        Span<int> gaps = stackalloc int[Width];

        foreach (Cell cell in Cells)
        {
            if (blocks[cell] == PieceColor.None)
                news.Add((new(cell.X, Height + ++gaps[cell.X]), draw()));
            else if (gaps[cell.X] > 0)
                falls.Add(new(cell, cell with { Y = cell.Y - gaps[cell.X] }));
        }

        blocks.Fall();
        foreach (var (above, color) in news)
        {
            var fall = new Fall(above, above with { Y = above.Y - gaps[above.X] - 1 });
            blocks[fall.To] = color;
            falls.Add(fall);
        }

        return falls;
    }

    /// <summary>Draws blocks again that stand in a run, cell by cell.</summary>
    public void BreakRuns(Func<PieceColor> draw, int shortestRun)
    {
        foreach (Cell cell in Cells)
        {
            for (int redraws = 0; redraws < MostRedraws; redraws++)
            {
                bool row = BreakRun(cell, Cell.Left, draw, shortestRun);
                bool column = BreakRun(cell, Cell.Down, draw, shortestRun);
                if (!row && !column)
                    break;
            }
        }
    }

    private bool BreakRun(Cell cell, Cell back, Func<PieceColor> draw, int shortestRun)
    {
        PieceColor color = blocks[cell];
        CellSet same = blocks[color];
        List<Cell> run = [cell];
        for (Cell next = cell + back; same.Contains(next); next += back)
            run.Add(next);
        for (Cell next = cell - back; same.Contains(next); next -= back)
            run.Add(next);

        if (run.Count < shortestRun || color == InterferenceColor)
            return false;

        foreach (Cell member in run)
            blocks[member] = draw();

        return true;
    }
}
