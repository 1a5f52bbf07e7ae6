namespace Rosette.Client.Puzzle;

/// <summary>
/// Lets the player drag: one block a turn, anywhere, as long as the clock allows. What another player has dragged is
/// played in the same way.
/// </summary>
public sealed class PuzzleDrag : Node
{
    /// <summary>What a finger moves in a frame counts as straight, unless it is more than this.</summary>
    private const float Stride = 0.4f * Puzzle.Piece.Side;

    private readonly PuzzleDragTimer timer = new() { Z = -1, Active = false };

    /// <summary>Where the finger has been since the last frame, if it is quick or the frame was slow: the block cuts no corners.</summary>
    private Queue<Vector2> trail = [];

    private Vector2 lastPoint;
    private Touch? finger;
    private bool hasMoved;
    private bool isTurnOver;
    private int locks;

    public PuzzleDrag(PuzzleLogic board)
    {
        Anchor = board.Anchor;
        Size = board.Size;
        Touchable = true;

        // Until a block is lifted it lies on the board's upper edge, beside the number of the stamina.
        timer.At = new(Size.X * 0.83f, 0);
        Add(Piece = new DragPiece(board), timer);
    }

    /// <summary>The first block of a turn has moved.</summary>
    public event Action? DragStarted;

    /// <summary>The block in the hand.</summary>
    public DragPiece Piece { get; }

    /// <summary>The player has a block in the hand, or the clock of this turn's drag runs.</summary>
    public bool IsDragging => Piece.Active || timer.IsStarting;

    /// <summary>Keeps new drags from starting.</summary>
    public bool IsPuzzleLock { get; set; }

    /// <summary>
    /// Whether <see cref="RequestLockInput"/> keeps new drags from starting. After a release too many the next lock doesn't hold.
    /// </summary>
    public bool IsLockInputForExecutingSkill => locks > 0;

    /// <summary>A skill lets the player drag again and again until the time is over.</summary>
    public bool IsMultipleDragging { get; private set; }

    /// <summary>The clock of this turn's drag runs, so the turn will end by itself.</summary>
    public bool IsTimed => timer.IsStarting;

    /// <summary>Asked for the seconds of each drag.</summary>
    public Func<float> GetDragIntervalSeconds { set => timer.GetDragIntervalSeconds = value; }

    private bool IsOver => timer.IsOver || (isTurnOver && !Piece.Active);

    public void RequestLockInput() => locks++;

    public void RequestUnlockInput() => locks--;

    /// <summary>Makes a multiple one of the drag that is awaited, or of the next.</summary>
    public void StartMultipleDrag() => IsMultipleDragging = true;

    /// <summary>Ends the awaited drag. A block that is in the hand already gets the time of a drag.</summary>
    public void EndTurn()
    {
        isTurnOver = true;
        if (Piece.Active)
            timer.StartTimer();
    }

    /// <summary>
    /// The drag of a turn. It ends when a block that has moved is let go, or with the time. Returns the way of the
    /// finger, which is empty when nothing has moved.
    /// </summary>
    public async Routine<MultiDragData> Drag()
    {
        var way = new MultiDragData();
        hasMoved = isTurnOver = false;
        timer.Reset();
        try
        {
            while (!IsOver && (!hasMoved || IsMultipleDragging))
            {
                // A tap is no drag: it leaves no trace.
                if (!hasMoved)
                    way = new();

                await Until(IsTouchedOrLate);
                if (!IsOver && finger is { } touch)
                    await CarryAndRecord(touch, way);
                finger = null;
            }

            if (IsOver)
                SoundManager.PlaySe(SeType.PuzzleTimeDrop);
            timer.Active = false;
            if (!hasMoved)
                return new();

            await Until(() => Piece.IsDown);
            return way;
        }
        finally
        {
            IsMultipleDragging = timer.Active = false;
            timer.Reset();
        }
    }

    /// <summary>Plays what another player has dragged, a point a frame.</summary>
    public async Routine Replay(MultiDragData way)
    {
        hasMoved = false;
        timer.Reset();
        foreach (IEnumerable<Vector2> drag in way.Drags)
        {
            var points = new Queue<Vector2>(drag);
            await Carry(points.Peek(), () => Follow(points.Dequeue()), () => points.Count > 0);
        }

        await Until(() => Piece.IsDown);
        timer.Reset();
    }

    /// <summary>A place on the screen as it is recorded. It counts from the board's bottom, so screens of any height agree.</summary>
    public Vector2 ToPercent(Vector2 finger) => new(finger.X / 3.2f, (FromStage(finger).Y + Height) / 4.8f);

    protected override void TouchDown(Touch touch)
    {
        finger = touch;
        lastPoint = touch.At;
        trail = [];
    }

    protected override void TouchMove(Touch touch)
    {
        Vector2 before = touch.At - touch.Moved;
        if (before != lastPoint && Vector2.Distance(lastPoint, touch.At) > Stride)
            trail.Enqueue(lastPoint = before);
    }

    protected override void TouchUp(Touch touch) => finger = null;

    protected override void TouchLost(Touch touch) => finger = null;

    private bool IsTouchedOrLate()
    {
        if (IsPuzzleLock || IsLockInputForExecutingSkill)
            return IsOver;

        // A multiple drag has one clock for all its drags, so it starts without a touch.
        if (IsMultipleDragging)
        {
            timer.Active = true;
            timer.StartTimer();
        }

        return IsOver || finger is { } touch && Piece.CanLift(FromStage(Grip(touch)));
    }

    // A fast finger may be elsewhere by now. One that came too early takes what lies under it when the board is ready.
    private static Vector2 Grip(Touch touch) => touch.Seconds > Clock.Step ? touch.At : touch.Start;

    // The hand follows the points as they are recorded, so that a replay enters the very same cells.
    private async Routine CarryAndRecord(Touch touch, MultiDragData way)
    {
        Vector2 grip = Grip(touch);
        if (grip == touch.At)
            trail = [];

        // The next finger may come down in the very frame in which this one leaves.
        Queue<Vector2> ownTrail = trail;
        await Carry(way.Add(ToPercent(grip)), FollowFinger, () => finger == touch && !IsOver);
        way.Release();

        void FollowFinger()
        {
            while (ownTrail.TryDequeue(out Vector2 passed))
                Follow(way.Add(ToPercent(passed)));
            Follow(way.Add(ToPercent(lastPoint = touch.At)));
        }
    }

    /// <summary>Takes the block at the start and holds it for as long as the finger does. Points are in percent.</summary>
    private async Routine Carry(Vector2 start, Action follow, Func<bool> isHeld)
    {
        Piece.Lift(FromPercent(start));
        timer.Active = true;
        try
        {
            follow();
            while (isHeld())
            {
                await NextFrame;
                follow();
            }
        }
        finally
        {
            Piece.Drop();
            timer.Active = IsMultipleDragging;
        }
    }

    private void Follow(Vector2 point)
    {
        if (Piece.Follow(FromPercent(point)))
        {
            if (!hasMoved)
                DragStarted?.Invoke();

            hasMoved = true;
            timer.StartTimer();
            SoundManager.PlaySe(SeType.PuzzleSwap);
        }

        timer.At = new(Math.Clamp(Piece.Place.X, 34, Size.X - 34), Piece.Place.Y + 36);
    }

    private Vector2 FromPercent(Vector2 point) => new(point.X * 3.2f - StageAt.X, point.Y * 4.8f - Height);
}
