namespace Rosette.Rules;

/// <summary>The turn's special block: asked for by a large combo, then on the board, then gone off. One at a time.</summary>
public sealed class SpecialBlockStatus
{
    /// <summary>Where it was asked for; null when there is none.</summary>
    public Cell? Cell { get; private set; }

    public bool ExistsOnBoard => Cell != null;
    public bool HasCreatedInThisTurn { get; private set; }
    public bool HasBanishedThisTurn { get; private set; }

    public void RequestPutSpecialBlock(Cell cell) => Cell = cell;

    public void WhenOccurSpecialBlock() => HasCreatedInThisTurn = true;

    public void WhenBanishmentStarted() => HasBanishedThisTurn = true;

    /// <summary>It is gone, but the turn remembers that it went off.</summary>
    public void WhenBanishedSpecialBlock()
    {
        Cell = null;
        HasCreatedInThisTurn = false;
    }

    public void Reset()
    {
        WhenBanishedSpecialBlock();
        HasBanishedThisTurn = false;
    }
}
