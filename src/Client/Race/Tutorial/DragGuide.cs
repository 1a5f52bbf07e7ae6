using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>Shows a guided drag: its cells lie in the light, an arrow runs along them, and a glove keeps making the drag.</summary>
public sealed class DragGuide : Node
{
    private const float Pause = 0.5f;
    private const float SecondsPerCell = 0.4f;

    private readonly DragPiece hand;
    private readonly RouteArrow arrow;
    private readonly Sprite glove = new("guide-hand") { Z = -2, Alpha = 0 };

    /// <summary>From the fingertip to the middle of the glove's picture.</summary>
    private readonly Vector2 palm = new(12, -20);

    public DragGuide(PuzzleLogic board, Cell[] way)
    {
        Z = -5;
        hand = board.Hand.Piece;
        hand.Guide = way;

        // Below the lowest row the window ends, so there the glove comes from above.
        if (way.Any(static cell => cell.Y == 0))
            (glove.Angle, palm) = (180, -palm);
        Add(arrow = new RouteArrow(new(way)) { ShowsPointer = false }, glove);
        hand.Entered += arrow.Follow;
    }

    protected override void Start() => Run(Demonstrate(hand.Guide));

    // The player's own hand takes over.
    protected override void Update() => glove.Scale = hand.Active ? Vector2.Zero : Vector2.One;

    protected override void Destroyed() => hand.Entered -= arrow.Follow;

    private async Routine Demonstrate(IReadOnlyList<Cell> way)
    {
        while (true)
        {
            glove.At = PuzzleLogic.PlaceOf(way[0]) + palm;
            await glove.FadeTo(1, Pause).Done;
            foreach (Cell cell in way.Skip(1))
                await glove.MoveTo(PuzzleLogic.PlaceOf(cell) + palm, SecondsPerCell, Ease.Linear).Done;
            await glove.FadeTo(0, Pause, Ease.QuadIn).Done;
        }
    }
}
