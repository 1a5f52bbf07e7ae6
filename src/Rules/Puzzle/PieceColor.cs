namespace Rosette.Rules;

/// <summary>The colour of a block. Red to Brown carry the numbers of the horse elements that they power.</summary>
public enum PieceColor
{
    /// <summary>An empty cell, or no colour at all.</summary>
    None = -1,
    Pink,
    Red,
    Blue,
    Green,
    Yellow,
    Brown,
    Clear,
    Poison,
    Special,
}
