namespace Rosette.Client.Multiplayer;

/// <summary>Pages in a ring, one of them shown. A swipe over a quarter of the width turns the page; a shorter one springs back.</summary>
internal sealed class ChatPages : Node
{
    private const float WidthsASecond = 3;
    private const float TurningShare = 0.25f;

    private readonly Node[] pages;
    private float moved;
    private bool isDrag;

    public ChatPages(Node[] pages, Vector2 size)
    {
        Size = size;
        Touchable = true;
        Add(this.pages = pages);
        Place();
    }

    public int NowPage { get; private set; }

    public bool IsTurning { get; private set; }

    protected override bool Clips => true;

    /// <param name="step">1 for the next page, -1 for the previous one.</param>
    public void Turn(int step)
    {
        if (IsTurning)
            return;

        // The new page counts as the current one at once, and springs into its place.
        NowPage = (NowPage + step + pages.Length) % pages.Length;
        moved += step * Width;
        IsTurning = true;
        isDrag = false;
    }

    protected override bool TakesDrag(Touch touch) => isDrag = !IsTurning;

    protected override void TouchMove(Touch touch)
    {
        if (!isDrag)
            return;

        moved = touch.At.X - touch.Start.X;
        if (MathF.Abs(moved) > Width * TurningShare)
            Turn(-MathF.Sign(moved));
    }

    protected override void TouchUp(Touch touch) => isDrag = false;

    protected override void TouchLost(Touch touch) => isDrag = false;

    protected override void Update()
    {
        if (!isDrag)
            moved = MathF.Sign(moved) * MathF.Max(0, MathF.Abs(moved) - WidthsASecond * Width * App.Current.Clock.Delta);
        IsTurning &= moved != 0;
        Place();
    }

    private void Place()
    {
        int side = -MathF.Sign(moved);
        int beside = (NowPage + side + pages.Length) % pages.Length;
        for (int page = 0; page < pages.Length; page++)
        {
            pages[page].Suspended = page != NowPage && page != beside;
            pages[page].X = page == NowPage ? moved : moved + side * Width;
        }
    }
}
