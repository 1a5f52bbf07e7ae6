namespace Rosette.Engine;

/// <summary>
/// Shows how much of a list is in sight, and where. It stands on the right edge of its list and is seen only while there
/// is something to scroll. Pulled beyond an end, it shrinks against it.
/// </summary>
public class ScrollBar : Node
{
    private const float Shortest = 16;

    private readonly Sprite track;
    private readonly Sprite thumb;
    private ScrollArea? area;

    public ScrollBar()
    {
        (string trackLook, string thumbLook) = Stage.Current.Theme.ScrollBarPictures;
        Z = -1;
        Add(
            track = new Sprite(trackLook) { Anchor = Anchor.Top },
            thumb = new Sprite(thumbLook) { Anchor = Anchor.Top });
        Follow();
    }

    public float Thickness { get; init; } = 4;

    public ScrollArea? Area
    {
        get => area;
        set
        {
            area = value;
            Follow();
        }
    }

    public bool IsSeen => thumb.Active;

    protected override void LateUpdate() => Follow();

    private void Follow()
    {
        track.Active = thumb.Active = area is { ActiveInTree: true } && area.ViewLength > Shortest && area.MaxOffset > 0;
        if (!IsSeen)
            return;

        (float view, float range) = (area!.ViewLength, area.MaxOffset);
        float whole = MathF.Max(Shortest, view * view / (view + range));
        float share = area.Offset / range;
        float from = (view - whole) * Math.Clamp(share, 0, 1);
        float length = share < 0 ? whole + (view - whole) * share : share > 1 ? view - (view - whole) * share : whole;
        length = MathF.Max(Shortest, length);
        if (share > 1)
            from = view - length;

        track.Size = new(Thickness, view);
        thumb.Size = new(Thickness, length);
        thumb.Y = -from;
    }
}
