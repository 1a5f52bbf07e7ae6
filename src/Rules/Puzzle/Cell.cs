namespace Rosette.Rules;

/// <summary>A cell of the board: x from the left, y from the bottom row. Also a step from one cell to another.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static readonly Cell Left = new(-1, 0);
    public static readonly Cell Up = new(0, 1);
    public static readonly Cell Right = new(1, 0);
    public static readonly Cell Down = new(0, -1);

    /// <summary>The cell's place in saved and sent boards.</summary>
    public int Index => Y * Board.Width + X;

    public bool IsOnBoard => (uint)X < Board.Width && (uint)Y < Board.Height;

    public static Cell operator +(Cell cell, Cell step) => new(cell.X + step.X, cell.Y + step.Y);
    public static Cell operator -(Cell to, Cell from) => new(to.X - from.X, to.Y - from.Y);
    public static Cell operator -(Cell step) => new(-step.X, -step.Y);
}
