namespace Rosette.Client;

/// <summary>The looks of a list's scroll bar.</summary>
public enum ScrollbarColor
{
    Default,

    /// <summary>Lighter than the usual gold, for a dark ground.</summary>
    Yellow,
}

/// <summary>
/// A vertical or horizontal list of items of any length: texts, help pages, results. It is not virtualised, and it owns the items
/// that are added.
/// </summary>
public class KZScrollList : ScrollArea
{
    private readonly Node content = new();
    private readonly List<KZScrollItem> items = [];
    private float itemSize;
    private bool changed;
    private int target = -1;
    private bool toEnd;
    private Action? fallThrough;

    public KZScrollList() => Add(content);

    /// <summary>Free space between items, before the first and after the last.</summary>
    public float ItemSpace { get; set; }

    public float ExtraStartSpacing { get; set; }

    public float ExtraEndSpacing { get; set; }

    public int ItemNum => items.Count;

    public override float ContentLength => ExtraStartSpacing + itemSize + ExtraEndSpacing;

    /// <summary>The scroll position, from 0 at the start to 1 at the end.</summary>
    public float ScrollPos => MaxOffset <= 0 ? 0 : Offset / MaxOffset;

    /// <summary>Adds an item at an index, or at the end.</summary>
    public void AddItem(KZScrollItem item, int insertIndex = -1)
    {
        items.Insert(insertIndex < 0 || insertIndex > items.Count ? items.Count : insertIndex, item);
        content.Add(item);
        changed = true;
    }

    public void RemoveItem(int index)
    {
        if (GetItem(index) is not { } item)
            return;

        item.Destroy();
        items.RemoveAt(index);
        changed = true;
    }

    public void ClearList()
    {
        foreach (KZScrollItem item in items)
            item.Destroy();
        items.Clear();
        itemSize = 0;
        target = -1;
        ScrollTo(0);
    }

    public KZScrollItem? GetItem(int index) => index >= 0 && index < items.Count ? items[index] : null;

    /// <summary>The item that the next layout brings into view. Without one it goes back to the first.</summary>
    public void SetTarget(int index)
    {
        if (GetItem(index) == null)
            return;

        Halt();
        target = index;
    }

    /// <summary>Aligns the start of an item with the start of the viewport.</summary>
    public void SetStartTarget(int index)
    {
        toEnd = false;
        SetTarget(index);
    }

    /// <summary>Aligns the end of an item with the end of the viewport.</summary>
    public void SetEndTarget(int index)
    {
        toEnd = true;
        SetTarget(index);
    }

    public void SetViewableArea(Vector2 size)
    {
        Size = size;
        changed = true;
    }

    /// <summary>Places the items at once, where others would wait for the end of the frame.</summary>
    public void LayOut()
    {
        changed = false;
        float total = 0;
        for (int i = 0; i < items.Count; i++)
        {
            KZScrollItem item = items[i];
            float start = i == 0 ? 0 : total + ItemSpace;
            float length = Horizontal ? item.Width + item.DiffPos.X : item.Height - item.DiffPos.Y;
            item.ItemIdx = i;
            item.ItemStart = start;
            item.ItemEnd = start + MathF.Max(0, length);
            item.At = PlaceOf(item, start) + item.DiffPos;
            total = item.ItemEnd;
        }

        itemSize = total;
        if ((GetItem(target) ?? GetItem(0)) is { } wanted)
            ScrollTo(toEnd ? wanted.ItemEnd - ViewLength : wanted.ItemStart);
    }

    public void SetScrollbarColor(ScrollbarColor color) =>
        BarTint = color == ScrollbarColor.Yellow ? Colors.GoldLight.WithAlpha(0.7f) : Color.Clear;

    /// <summary>Scrolls from code, within the same limits as a drag.</summary>
    public void MoveCamera(float distance) => Scroll(distance);

    /// <summary>Sets what happens when a press lands outside the list while it is long enough to scroll.</summary>
    public void SetFallThrough(Action callback)
    {
        if (fallThrough == null)
            App.Current.Touches.Any += OnPress;
        fallThrough = callback;
    }

    protected override void Destroyed() => App.Current.Touches.Any -= OnPress;

    protected override void LateUpdate()
    {
        // The layout waits until the list has stopped coasting.
        if (changed && !IsCoasting)
            LayOut();
    }

    protected override void Moved() => content.At = Horizontal
        ? new(Extent.Left + ExtraStartSpacing - Offset, Extent.Top)
        : new(Extent.Left, Extent.Top - ExtraStartSpacing + Offset);

    private void OnPress(Touch touch)
    {
        if (ActiveInTree && CanScroll && MaxOffset >= 0 && !Covers(touch.At))
            fallThrough!();
    }

    // In a vertical list an item is aligned to a side of the viewport. In a horizontal one it is measured from the viewport's
    // centre, shifted back by half a viewport, which the callers' items expect.
    private Vector2 PlaceOf(KZScrollItem item, float start)
    {
        Box side = item.Align.Place(Size);
        Vector2 middle = Horizontal ? new(start, -Height / 2) : new(Width / 2, -start);
        return middle - new Vector2(side.Left + Width / 2, side.Top);
    }
}
