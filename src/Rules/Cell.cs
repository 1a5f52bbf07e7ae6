namespace Rosette.Rules;

/// <summary>A cell of the board: x from the left, y from the bottom row.</summary>
public readonly record struct Cell(int X, int Y);
