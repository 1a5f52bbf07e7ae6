/*
 * Mirrors a ScrollArea as a track and a thumb. Follow derives both sprites from the area's view
 * length, largest offset, current offset and tint; it runs on construction, when Area is set and
 * on each LateUpdate. Data flows only from the area to the bar, which keeps no scroll position
 * itself.
 */
namespace Rosette.Engine;

/// <summary>
/// A scroll bar at the right edge of a list, visible only while there is something to scroll. Overscroll shrinks its thumb.
/// </summary>
public class ScrollBar : Node
{
    private const float ShortestThumb = 16;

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

    public const float Thickness = 4;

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
        // MaxOffset above 0 also keeps the division by range below from dividing by zero.
        track.Active = thumb.Active = area is { ActiveInTree: true } && area.ViewLength > ShortestThumb && area.MaxOffset > 0;
        if (!IsSeen)
            return;

        (float view, float range) = (area!.ViewLength, area.MaxOffset);
        float whole = MathF.Max(ShortestThumb, view * view / (view + range));
        float share = area.Offset / range;
        float from = (view - whole) * Math.Clamp(share, 0, 1);
        // With view 200 and range 600 the thumb is 50 long. Offset 630 gives share 1.05 and length
        // 42.5, its lower end staying at the track's.
        float length = share < 0 ? whole + (view - whole) * share : share > 1 ? view - (view - whole) * share : whole;
        length = MathF.Max(ShortestThumb, length);
        if (share > 1)
            from = view - length;

        track.Size = new(Thickness, view);
        thumb.Size = new(Thickness, length);
        thumb.Y = -from;
        thumb.Tint = area.BarTint;
    }
}
