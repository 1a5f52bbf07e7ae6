namespace Rosette.Rules;

/// <summary>A way to drag a block: the cells it goes through, its own first.</summary>
/// <param name="EvalValue">What the search thinks of it.</param>
/// <param name="ComboCount">The combos that it brings before new blocks fall.</param>
public sealed record PieceRouteProcedure(IReadOnlyList<Cell> Cells, int EvalValue, int ComboCount);
