namespace Rosette.Rules;

/// <summary>A block's way down. New blocks start above the board.</summary>
public readonly record struct Fall(Cell From, Cell To)
{
    public bool IsNew => From.Y >= Board.Height;
}
