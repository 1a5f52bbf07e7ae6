namespace Rosette.Client;

/// <summary>
/// An area that reports touches, taps and drags, as on the home screen and its banners. Its children can be tapped; drags go to the
/// area. The mouse wheel stands for a pinch.
/// </summary>
public class TouchManager : Node
{
    private Vector2 moved;
    private bool isDrag;
    private int blocks;

    public TouchManager()
    {
        Touchable = true;
        Size = new(App.Width, App.Current.Height);
    }

    public enum TouchState
    {
        /// <summary>Ignores touches.</summary>
        None,
        Wait,
        TouchOne,
    }

    public TouchState CurrState { get; private set; } = TouchState.Wait;

    /// <summary>A touch that lasts this long is no tap.</summary>
    public float OneTouchEnabledTime { get; set; } = 0.3f;

    /// <summary>A finger that moves further than this within a frame is no tap.</summary>
    public float MinDragDistance { get; set; } = 5;

    public Action<Vector2>? Touched { get; set; }

    /// <summary>Called every frame while the finger is down, with the distance dragged, which may be none.</summary>
    public Action<Vector2>? Dragged { get; set; }

    public Action<Vector2>? Tapped { get; set; }

    /// <summary>Called with the change of the pinch distance.</summary>
    public Action<float>? Pinched { get; set; }

    public Action? Released { get; set; }

    /// <summary>Enables or disables the area, dropping a touch in progress.</summary>
    public void SetEnabled(bool enabled) => CurrState = enabled ? TouchState.Wait : TouchState.None;

    /// <summary>Turns the area off until as many calls of <see cref="SetUnBlock"/> have followed.</summary>
    public void SetBlock()
    {
        blocks++;
        CurrState = TouchState.None;
    }

    public void SetUnBlock()
    {
        blocks = Math.Max(0, blocks - 1);
        if (blocks == 0)
            CurrState = TouchState.Wait;
    }

    protected override void TouchDown(Touch touch)
    {
        if (CurrState != TouchState.Wait)
            return;

        CurrState = TouchState.TouchOne;
        moved = default;
        isDrag = false;
        Touched?.Invoke(touch.At);
    }

    protected override bool TakesDrag(Touch touch) => CurrState != TouchState.None;

    protected override void TouchMove(Touch touch) => moved += touch.Moved;

    protected override void Update() => ReportDrag();

    protected override void TouchUp(Touch touch)
    {
        if (moved != default)
            ReportDrag();
        if (CurrState != TouchState.TouchOne)
            return;

        CurrState = TouchState.Wait;
        if (!isDrag && touch.Seconds < OneTouchEnabledTime)
            Tapped?.Invoke(touch.At);
        Released?.Invoke();
    }

    protected override void TouchLost(Touch touch)
    {
        if (CurrState != TouchState.TouchOne)
            return;

        CurrState = TouchState.Wait;
        Released?.Invoke();
    }

    protected override bool TurnWheel(float steps)
    {
        if (CurrState == TouchState.None || Pinched == null)
            return false;

        Pinched(steps * 20);
        return true;
    }

    // A mouse reports many small moves a frame; their sum decides whether it is a drag.
    private void ReportDrag()
    {
        if (CurrState != TouchState.TouchOne)
            return;

        isDrag |= moved.Length() > MinDragDistance;
        Dragged?.Invoke(moved);
        moved = default;
    }
}
