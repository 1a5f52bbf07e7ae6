namespace Rosette.Client.Puzzle;

/// <summary>Holds the blocks of a board. Those that wait above it can't be seen.</summary>
public sealed class PieceLayer : Node
{
    public PieceLayer(Piece[] pieces) => Add(pieces);

    protected override bool Clips => true;
}
