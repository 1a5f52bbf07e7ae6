namespace Rosette.Client.Menus;

/// <summary>
/// Pages side by side, turned by a drag, the wheel or the arrows, with a lamp for each. Only the pages in sight exist.
/// <code>teams.Show(count, index => new TeamPage(index), first: chosen);</code>
/// </summary>
public class Carousel : Node
{
    // A drag over this share of the width turns the page.
    private const float TurningShare = 0.15f;
    private const float LampPitch = 12;
    private const float GlideTime = 0.3f;

    private readonly Window window;
    private readonly Node lamps;
    private readonly Button left;
    private readonly Button right;

    // By their place on the strip, which goes on beyond both ends when the carousel wraps.
    private readonly Dictionary<int, Node> pages = [];
    private Func<int, Node> create = static _ => new Node();
    private int place;
    private float shownPlace;
    private float draggedFrom;
    private Tween? glide;

    /// <param name="size">The size of one page. The lamps stand under it, the arrows on its edges.</param>
    public Carousel(Vector2 size)
    {
        Size = size;
        Touchable = true;
        Add(
            window = new Window { Size = size },
            lamps = new Node { Y = -size.Y / 2 - 6 },
            left = new Button { X = 14 - size.X / 2, Z = -2, Look = "button-arrow", Scale = new(-1, 1), Tapped = () => Turn(-1) },
            right = new Button { X = size.X / 2 - 14, Z = -2, Look = "button-arrow", Tapped = () => Turn(1) });
        ShowControls();
    }

    /// <summary>Whether the first page follows the last.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>Where the arrows stand, from the middle of the page.</summary>
    public float ArrowsY { set => left.Y = right.Y = value; }

    /// <summary>Where the lamps stand, from the middle of the page.</summary>
    public float LampsY { set => lamps.Y = value; }

    /// <inheritdoc cref="LampsY"/>
    public float LampsX { set => lamps.X = value; }

    /// <summary>Whether lamps show the page. Between two pages an arrow says as much.</summary>
    public bool HasLamps { init => lamps.Active = value; }

    public int Count { get; private set; }

    public int Index => IndexAt(place);

    /// <summary>The page at <see cref="Index"/>.</summary>
    public Node? Page => pages.GetValueOrDefault(place);

    /// <summary>Called with the new index as soon as the player has turned to it.</summary>
    public Action<int>? Changed { get; set; }

    private bool IsTurnable => Count > 1;

    /// <param name="page">Makes a page around its own centre, whenever it comes into sight.</param>
    public void Show(int count, Func<int, Node> page, int first = 0)
    {
        glide?.Stop();
        Count = count;
        create = page;
        shownPlace = place = first;
        Redraw();
    }

    /// <summary>Makes the pages in sight anew.</summary>
    public void Redraw()
    {
        window.Clear();
        pages.Clear();
        Slide(shownPlace);
        ShowControls();
    }

    /// <summary>Glides so many pages on, or back.</summary>
    public void Turn(int by)
    {
        int before = place;
        place = Wraps ? place + by : Math.Clamp(place + by, 0, Math.Max(0, Count - 1));
        float from = shownPlace;
        Slide(from);
        glide?.Stop();
        glide = Tween(GlideTime, share => Slide(float.Lerp(from, place, share)), Ease.QuadOut);
        if (place == before)
            return;

        ShowControls();
        Changed?.Invoke(Index);
    }

    protected override bool TakesDrag(Touch touch) =>
        IsTurnable && Math.Abs(touch.At.X - touch.Start.X) > Math.Abs(touch.At.Y - touch.Start.Y);

    protected override void TouchDown(Touch touch)
    {
        glide?.Stop();
        draggedFrom = shownPlace;
    }

    protected override void TouchMove(Touch touch)
    {
        if (!IsTurnable)
            return;

        float to = draggedFrom - Math.Clamp(Dragged(touch), -1, 1);
        Slide(Wraps ? to : Math.Clamp(to, -TurningShare, Count - 1 + TurningShare));
    }

    protected override void TouchUp(Touch touch) =>
        Turn(IsTurnable && Math.Abs(Dragged(touch)) > TurningShare ? -Math.Sign(Dragged(touch)) : 0);

    protected override void TouchLost(Touch touch) => Turn(0);

    protected override bool TurnWheel(float steps)
    {
        if (IsTurnable && glide is not { IsCompleted: false })
            Turn(-Math.Sign(steps));
        return IsTurnable;
    }

    private float Dragged(Touch touch) => (FromStage(touch.At).X - FromStage(touch.Start).X) / Width;

    private int IndexAt(int at) => Count == 0 ? 0 : (at % Count + Count) % Count;

    private void Slide(float to)
    {
        shownPlace = to;
        Create((int)MathF.Floor(to));
        Create((int)MathF.Ceiling(to));
        Create(place);
        foreach ((int at, Node page) in pages)
        {
            page.X = (at - to) * Width;
            if (at != place && Math.Abs(at - to) >= 1 && pages.Remove(at))
                page.Destroy();
        }
    }

    private void Create(int at)
    {
        if (Count > 0 && (Wraps || at == IndexAt(at)) && !pages.ContainsKey(at))
            window.Add(pages[at] = create(IndexAt(at)));
    }

    private void ShowControls()
    {
        left.Active = IsTurnable && (Wraps || Index > 0);
        right.Active = IsTurnable && (Wraps || Index < Count - 1);
        lamps.Clear();
        for (int i = 0; i < Count && Count > 1; i++)
            lamps.Add(new Sprite(i == Index ? "lamp/1" : "lamp/0") { X = (i - (Count - 1) / 2f) * LampPitch });
    }

    private sealed class Window : Node
    {
        protected override bool Clips => true;
    }
}
