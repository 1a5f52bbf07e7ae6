namespace Rosette.Client.Home;

/// <summary>
/// An endless row of pages, of which three exist. A short drag makes the next page the current one, turning back undoes that, and
/// after the release the current page eases into the middle.
/// </summary>
public class RingSlider : TouchManager
{
    private const float EaseTime = 1;
    private const float TurnTime = 0.35f;

    // From left to right.
    private readonly List<Node> slots = [new(), new(), new()];
    private readonly float turningDrag;
    private Func<int, Node> create = static _ => new Node();
    private Tween? ease;
    private int place;
    private float curDist;
    private bool isMoveRight;

    /// <param name="turningDrag">How far a page must be dragged from the middle to give way to the next.</param>
    public RingSlider(float turningDrag)
    {
        this.turningDrag = turningDrag;
        Add([.. slots]);
        Touched = _ => ease?.Stop();
        Dragged = Drag;
        Released = () => Glide(-curDist, EaseTime, Ease.ExpoInOut);
    }

    public int Count { get; private set; }

    /// <summary>The current page.</summary>
    public int Index => IndexAt(place);

    /// <summary>Called when another page has become the current one.</summary>
    public Action? Changed { get; set; }

    public bool IsTouched => CurrState == TouchState.TouchOne;

    /// <summary>Whether the pages may be dragged.</summary>
    public bool CanSlide { get; set; } = true;

    /// <summary>Makes the pages anew.</summary>
    /// <param name="page">Makes a page around its own centre.</param>
    /// <param name="first">The one that is seen.</param>
    public void Show(int count, Func<int, Node> page, int first = 0)
    {
        ease?.Stop();
        Count = count;
        create = page;
        place = first;
        curDist = 0;
        SetEnabled(count > 0);
        for (int slot = 0; slot < slots.Count; slot++)
            Fill(slot);

        Move(0);
    }

    /// <summary>Goes one page on, or with -1 back, quickly as for a tap on an arrow.</summary>
    public void Turn(int by) => Turn(by, TurnTime, Ease.QuadOut);

    /// <summary>Goes one page on, at leisure.</summary>
    public void Advance() => Turn(1, EaseTime, Ease.ExpoInOut);

    private void Turn(int by, float seconds, Ease curve)
    {
        isMoveRight = by < 0;
        Glide(-by * Width - curDist, seconds, curve);
    }

    private void Drag(Vector2 step)
    {
        if (!CanSlide)
            return;

        Move(step.X);
        if (step.X != 0)
            isMoveRight = step.X > 0;
    }

    private void Glide(float distance, float seconds, Ease curve)
    {
        float moved = 0;
        ease?.Stop();
        ease = Tween(seconds, Step, curve);

        void Step(float share)
        {
            Move(share * distance - moved);
            moved = share * distance;
        }
    }

    private void Move(float step)
    {
        curDist += step;
        float leftmost = isMoveRight ? turningDrag - Width : -turningDrag;
        if (curDist < leftmost)
            Shift(1);
        else if (curDist > leftmost + Width)
            Shift(-1);

        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].X = curDist + (i - 1) * Width;
            slots[i].Alpha = Math.Abs(slots[i].X) < Width - 1 ? 1 : 0;
        }
    }

    // The slot that has left on one side comes back on the other.
    private void Shift(int by)
    {
        place += by;
        curDist += by * Width;
        Node spare = slots[1 - by];
        slots.Remove(spare);
        slots.Insert(1 + by, spare);
        Fill(1 + by);
        Changed?.Invoke();
    }

    private void Fill(int slot)
    {
        slots[slot].Clear();
        if (Count > 0)
            slots[slot].Add(create(IndexAt(place + slot - 1)));
    }

    private int IndexAt(int at) => Count == 0 ? 0 : (at % Count + Count) % Count;
}
