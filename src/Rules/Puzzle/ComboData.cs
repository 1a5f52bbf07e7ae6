namespace Rosette.Rules;

/// <summary>A group of blocks of one colour that goes off together. Its run comes first.</summary>
public sealed record ComboData(PieceColor PieceColor, IReadOnlyList<Cell> Cells)
{
    public int MinX => Cells.Min(cell => cell.X);
    public int MaxX => Cells.Max(cell => cell.X);
    public int MinY => Cells.Min(cell => cell.Y);
    public int MaxY => Cells.Max(cell => cell.Y);
}
