namespace Rosette.Client.Puzzle;

/// <summary>
/// Lets the player drag: one block a turn, anywhere, as long as the clock allows. What another player has dragged is
/// played in the same way.
/// </summary>
public sealed class PuzzleDrag : Node
{
    /// <summary>Marks the race as saved at the end of a drag.</summary>
    private const int DragSaved = 105;

    private readonly PuzzleDragTimer timer = new() { Z = -1, Active = false };
    private Touch? finger;
    private bool hasMoved;
    private int locks;

    public PuzzleDrag(PuzzleLogic board)
    {
        (Anchor, Size, Touchable) = (board.Anchor, board.Size, true);
        timer.At = new(Size.X / 2, 0);
        Add(Piece = new DragPiece(board), timer);
    }

    /// <summary>The first block of a turn has moved.</summary>
    public event Action? DragStarted;

    /// <summary>The block in the hand.</summary>
    public DragPiece Piece { get; }

    /// <summary>A turn waits for the player to take a block.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Keeps new drags from starting.</summary>
    public bool IsPuzzleLock { get; set; }

    /// <summary>Skills lock the board while they play. Some release more than they took; the next lock then doesn't hold.</summary>
    public bool IsLockInputForExecutingSkill => locks > 0;

    /// <summary>A skill lets the player drag again and again until the time is over.</summary>
    public bool IsMultipleDragging { get; private set; }

    /// <summary>The game was interrupted when this turn's drag was over: the turn goes on without another one.</summary>
    public bool IsResumeInputting { get; set; }

    /// <summary>Others don't wait for ever: seconds until the turn is lost unless a block has moved.</summary>
    public float IdleLimit { get; set; } = float.PositiveInfinity;

    /// <summary>Seconds of this turn in which nothing has moved.</summary>
    public float IdleTime { get; private set; }

    /// <summary>Asked for the seconds of each drag.</summary>
    public Func<float> GetDragIntervalSeconds { set => timer.GetDragIntervalSeconds = value; }

    private bool IsOver => timer.IsOver || IdleTime > IdleLimit;

    public void RequestLockInput() => locks++;

    public void RequestUnlockInput() => locks--;

    /// <summary>Makes a multiple one of the drag that is awaited, or of the next.</summary>
    public void StartMultipleDrag() => IsMultipleDragging = true;

    /// <summary>
    /// The drag of a turn. It ends when a block that has moved is let go, or with the time. Returns the way of the
    /// finger, which is empty when nothing has moved.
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

                IsWaiting = true;
                await Until(IsTouchedOrLate);
                IsWaiting = false;

                if (!IsOver && finger is { } touch)
                    await Carry(Grip(touch), () => touch.At, () => finger == touch && !IsOver, way);
                finger = null;
            }
        }
        finally
        {
            IsWaiting = IsMultipleDragging = timer.Active = false;
        }

        if (IsOver)
            SoundManager.PlaySe(SeType.PuzzleTimeDrop);
        if (!hasMoved)
            return new();

        await Finish();
        return way;
    }

    /// <summary>Plays what another player has dragged, a point a frame.</summary>
    public async Routine Replay(MultiDragData way)
    {
        hasMoved = false;
        timer.Reset();
        foreach (IEnumerable<Vector2> drag in way.Drags)
        {
            var points = new Queue<Vector2>(drag.Select(FromPercent));
            await Carry(points.Peek(), points.Dequeue, () => points.Count > 0, new());
        }

        if (hasMoved)
            await Finish();
    }

    protected override void Update()
    {
        if (!hasMoved)
            IdleTime += App.Current.Clock.Delta;
    }

    protected override void TouchDown(Touch touch) => finger = touch;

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

    /// <summary>Takes the block at the start and holds it for as long as the finger does.</summary>
    private async Routine Carry(Vector2 start, Func<Vector2> finger, Func<bool> isHeld, MultiDragData way)
    {
        Piece.Lift(FromStage(start));
        way.Add(ToPercent(start));
        timer.Active = true;
        try
        {
            Move(finger(), way);
            while (isHeld())
            {
                await NextFrame;
                Move(finger(), way);
            }
        }
        finally
        {
            way.Release();
            Piece.Drop();
            timer.Active = IsMultipleDragging;
        }
    }

    private void Move(Vector2 finger, MultiDragData way)
    {
        way.Add(ToPercent(finger));
        if (Piece.Follow(FromStage(finger)))
        {
            if (!hasMoved)
                DragStarted?.Invoke();

            hasMoved = true;
            timer.StartTimer();
            SoundManager.PlaySe(SeType.PuzzleSwap);
        }

        timer.At = new(Math.Clamp(Piece.Place.X, 34, Size.X - 34), Piece.Place.Y + 36);
    }

    /// <summary>Whatever happens to the game from here on, the turn goes on without another drag.</summary>
    private async Routine Finish()
    {
        RaceData.LoadGameStatus().IsAbortTurnEnd = true;
        RaceData.Save(DragSaved);
        await Until(() => Piece.IsDown);
    }

    // Screens differ in height, and the board lies at the bottom: points count from there.
    private static Vector2 ToPercent(Vector2 finger) => new(finger.X / 3.2f, (finger.Y + App.Current.Height) / 4.8f);

    private static Vector2 FromPercent(Vector2 point) => new(point.X * 3.2f, point.Y * 4.8f - App.Current.Height);
}
