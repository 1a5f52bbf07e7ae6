using System.Numerics;
using Rosette.Engine;
using Rosette.Rules;

namespace Rosette.Client;

/// <summary>
/// The player's hand on the board. It picks a block up and drags it anywhere as long as the clock allows, and the others
/// slip past. What another player has dragged is played in the same way.
/// </summary>
public sealed class PuzzleDrag : Node
{
    /// <summary>Marks the race as saved at the end of a drag.</summary>
    private const int DragSaved = 105;

    private readonly PuzzleLogic board;
    private readonly DragPiece picture = new();
    private readonly PuzzleDragTimer timer = new() { Z = -1, At = new(Piece.Side * Board.Width / 2, 0), Active = false };
    private Touch? finger;
    private Cell held;
    private bool isOpen;
    private bool hasMoved;
    private int guided;
    private int locks;

    public PuzzleDrag(PuzzleLogic board)
    {
        this.board = board;
        (Anchor, Size, Touchable) = (board.Anchor, board.Size, true);
        Add(picture, timer);
    }

    /// <summary>Told of each cell that the block in the hand enters.</summary>
    public event Action<Cell>? Entered;

    /// <summary>The way that a lesson asks for, from its first cell to its last. Nothing else moves then.</summary>
    public IReadOnlyList<Cell> Guide { get; set { field = value; ShowGuide(); } } = [];

    /// <summary>Keeps new drags from starting.</summary>
    public bool IsPuzzleLock { get; set; }

    /// <summary>The game was interrupted when this turn's drag was over: the turn goes on without another one.</summary>
    public bool IsResumeInputting { get; set; }

    /// <summary>Others don't wait for ever: seconds until the turn is lost unless a block has moved.</summary>
    public float IdleLimit { get; set; } = float.PositiveInfinity;

    /// <summary>Seconds of this turn in which nothing has moved.</summary>
    public float IdleTime { get; private set; }

    /// <summary>Skills lock the board while they play. Some release more than they took; the next lock then doesn't hold.</summary>
    public bool IsLockInputForExecutingSkill => locks > 0;

    /// <summary>A skill lets the player drag again and again until the time is over.</summary>
    public bool IsMultipleDragging { get; private set; }

    /// <summary>Asked for the seconds of each drag.</summary>
    public Func<float> GetDragIntervalSeconds { set => timer.GetDragIntervalSeconds = value; }

    private bool IsOver => timer.IsOver || IdleTime > IdleLimit;

    public void RequestLockInput() => locks++;

    public void RequestUnlockInput() => locks--;

    /// <summary>Makes a multiple one of the drag that is awaited, or of the next.</summary>
    public void StartMultipleDrag() => IsMultipleDragging = true;

    /// <summary>
    /// Lets the player drag, until a block that has moved is let go or the time is over. Returns the way of the finger,
    /// which is empty when nothing has moved.
    /// </summary>
    public async Routine<MultiDragData> Drag()
    {
        var way = new MultiDragData();
        if (IsResumeInputting)
        {
            IsResumeInputting = false;
            return way;
        }

        hasMoved = false;
        IdleTime = 0;
        timer.Reset();
        try
        {
            while (!IsOver && (!hasMoved || IsMultipleDragging))
            {
                // A tap is no drag: it leaves no trace.
                if (!hasMoved)
                    way = new();

                isOpen = true;
                await Routine.Until(IsTouchedOrLate);
                isOpen = false;
                await Carry(() => IsOver ? null : finger?.At, way);
                finger = null;
            }

            if (IsOver)
                SoundManager.PlaySe(SeType.PuzzleTimeDrop);
            if (!hasMoved)
                return new();

            RaceData.LoadGameStatus().IsAbortTurnEnd = true;
            RaceData.Save(DragSaved);
            return way;
        }
        finally
        {
            isOpen = IsMultipleDragging = false;
            timer.Reset();
        }
    }

    /// <summary>Plays what another player has dragged, a point a frame.</summary>
    public async Routine Replay(MultiDragData way)
    {
        timer.Reset();
        foreach (IEnumerable<Vector2> drag in way.Drags)
        {
            var points = new Queue<Vector2>(drag.Select(FromPercent));
            await Carry(() => points.TryDequeue(out Vector2 point) ? point : null, new());
        }

        timer.Reset();
    }

    protected override void Update()
    {
        if (!hasMoved)
            IdleTime += Stage.Current.Clock.Delta;
    }

    protected override void TouchDown(Touch touch)
    {
        if (isOpen && !IsPuzzleLock && !IsLockInputForExecutingSkill && (Guide.Count == 0 || CellUnder(touch.At) == Guide[0]))
            finger = touch;
    }

    protected override void TouchUp(Touch touch) => finger = null;

    protected override void TouchLost(Touch touch) => finger = null;

    // A multiple drag has one clock for all its drags, so it starts without a touch.
    private bool IsTouchedOrLate()
    {
        if (IsMultipleDragging)
        {
            timer.Active = true;
            timer.StartTimer();
        }

        return finger != null || IsOver;
    }

    /// <summary>Holds a block for as long as there is a finger.</summary>
    private async Routine Carry(Func<Vector2?> finger, MultiDragData way)
    {
        if (finger() is not { } start)
            return;

        held = CellUnder(start);
        guided = 0;
        Piece piece = board.GetPiece(held);
        piece.Alpha = 0.5f;
        picture.Lift(piece.Picture!, piece.At);
        timer.Active = true;
        try
        {
            for (Vector2? at = start; at != null; at = finger())
            {
                way.Add(ToPercent(at.Value));
                Follow(at.Value);
                await NextFrame;
            }
        }
        finally
        {
            way.Release();
            picture.Active = false;
            timer.Active = IsMultipleDragging;
            piece.DropFrom(picture.Place, PuzzleLogic.PlaceOf(held));
        }
    }

    private void Follow(Vector2 finger)
    {
        Cell cell = CellUnder(finger);
        if (cell != held && MayEnter(cell))
        {
            board.Swap(held, cell);
            foreach (Cell entered in Board.Way(held, cell))
                Entered?.Invoke(entered);

            held = cell;
            hasMoved = true;
            timer.StartTimer();
            SoundManager.PlaySe(SeType.PuzzleSwap);
        }

        picture.Follow(FromStage(finger));
        timer.At = new(Math.Clamp(picture.Place.X, 34, Size.X - 34), picture.Place.Y + 36);
    }

    private bool MayEnter(Cell cell)
    {
        if (Guide.Count == 0)
            return true;

        if (guided + 1 >= Guide.Count || cell != Guide[guided + 1])
            return false;

        guided++;
        return true;
    }

    // A lesson's way lies in the light: its ends bright, the cells between them half, all others dark.
    private void ShowGuide()
    {
        foreach (Cell cell in Board.Cells)
        {
            byte light = Guide.Count == 0 || cell == Guide[0] || cell == Guide[^1] ? (byte)255 : Guide.Contains(cell) ? (byte)128 : (byte)38;
            board.GetPiece(cell).Color = new(light, light, light);
        }
    }

    private Cell CellUnder(Vector2 finger) => PuzzleLogic.CellAt(FromStage(finger));

    // Screens differ in height, and the board lies at the bottom: points count from there.
    private static Vector2 ToPercent(Vector2 finger) => new(finger.X / 3.2f, (finger.Y + Stage.Current.Height) / 4.8f);

    private static Vector2 FromPercent(Vector2 point) => new(point.X * 3.2f, point.Y * 4.8f - Stage.Current.Height);
}
