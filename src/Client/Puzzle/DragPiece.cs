namespace Rosette.Client.Puzzle;

/// <summary>
/// The block in the player's hand: larger than the others, ringed, with two copies that trail behind. Whatever cell the
/// finger enters, the block goes there, and those on its way slip past.
/// </summary>
public sealed class DragPiece : Node
{
    private const float LiftTime = 0.08f;
    private const float LiftedZoom = 1.14f;

    /// <summary>It floats above the finger, so that it can be seen.</summary>
    private static readonly Vector2 Above = new(0, Piece.Side / 2);

    private readonly PuzzleLogic board;
    private readonly Sprite[] copies = [.. Enumerable.Range(0, 3).Select(copy => new Sprite { Z = copy * 0.1f, Alpha = 1 - 0.35f * copy })];
    private readonly Sprite ring = new("drag-ring") { Z = 0.05f };
    private Vector2 rest;
    private int guided;

    public DragPiece(PuzzleLogic board)
    {
        this.board = board;
        Add(copies);
        Add(ring);
        Active = false;
    }

    /// <summary>Told of each cell that the block enters.</summary>
    public event Action<Cell>? Entered;

    /// <summary>The cell that it holds, or held last.</summary>
    public Cell Cell { get; private set; }

    /// <summary>It has come back to the board.</summary>
    public bool IsDown => !Active && !board.GetPiece(Cell).IsMoved;

    /// <summary>Where it is seen.</summary>
    public Vector2 Place => copies[0].At;

    /// <summary>The way that a lesson asks for, from its first cell to its last. Nothing else moves then.</summary>
    public IReadOnlyList<Cell> Guide { get; set { field = value; ShowGuide(); } } = [];

    /// <summary>A lesson says which block to take.</summary>
    public bool CanLift(Vector2 finger) => Guide.Count == 0 || PuzzleLogic.CellAt(finger) == Guide[0];

    /// <summary>Takes the block under the finger.</summary>
    public void Lift(Vector2 finger)
    {
        Cell = PuzzleLogic.CellAt(finger);
        guided = 0;
        Piece piece = board.GetPiece(Cell);
        piece.Alpha = 0.5f;

        // In the hand, dark blocks show what they are.
        foreach (Sprite copy in copies)
        {
            copy.ShowBlock(piece.PieceColor, isDark: false, board.PieceType);
            copy.At = piece.At;
        }

        StopTweens();
        Active = true;
        Vector2 way = piece.At - finger - Above;
        Tween(LiftTime, lifted => Rise(lifted, way), Ease.QuadOut);
        Rise(0, way);
    }

    /// <summary>Goes where the finger is, in the same frame. Tells whether the block has entered another cell.</summary>
    public bool Follow(Vector2 finger)
    {
        Cell cell = PuzzleLogic.CellAt(finger);
        bool moves = cell != Cell && Enter(cell);

        // Where the finger leaves the board, the block stays at its edge.
        finger = Vector2.Clamp(finger, new(0, -board.Size.Y), new(board.Size.X, 0));
        copies[2].At = copies[1].At;
        copies[1].At = copies[0].At;
        ring.At = copies[0].At = finger + Above + rest;
        return moves;
    }

    /// <summary>Lets the block go into its cell.</summary>
    public void Drop()
    {
        Active = false;
        board.GetPiece(Cell).DropFrom(Place, PuzzleLogic.PlaceOf(Cell));
    }

    private void MoveTo(Cell cell)
    {
        board.Swap(Cell, cell);
        foreach (Cell entered in Board.Way(Cell, cell))
            Entered?.Invoke(entered);

        Cell = cell;
    }

    // On a lesson's way the block only goes forward, and catches up with a finger that has jumped a cell or cut a corner.
    private bool Enter(Cell cell)
    {
        if (Guide.Count == 0)
        {
            MoveTo(cell);
            return true;
        }

        int reached = Guide.Count - 1;
        while (reached > guided && Guide[reached] != cell)
            reached--;

        bool moves = reached > guided;
        while (guided < reached)
            MoveTo(Guide[++guided]);
        return moves;
    }

    // A lesson's way lies in the light: its ends bright, the cells between them half, all others dark.
    private void ShowGuide()
    {
        foreach (Cell cell in Board.Cells)
        {
            byte light = Guide.Count == 0 || cell == Guide[0] || cell == Guide[^1]
                ? (byte)255
                : Guide.Contains(cell) ? (byte)128 : (byte)38;
            board.GetPiece(cell).Color = new(light, light, light);
        }
    }

    // It comes up to the finger, and goes along with it from the first frame.
    private void Rise(float lifted, Vector2 way)
    {
        rest = way * (1 - lifted);
        ring.Alpha = lifted;
        foreach (Sprite copy in copies)
            copy.Zoom = float.Lerp(1, LiftedZoom, lifted);
    }
}
