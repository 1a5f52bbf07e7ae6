namespace Rosette.Client;

/// <summary>The shared scroll bar of the menus. A screen attaches it to its list; it is detached when the screen leaves.</summary>
public sealed class CommonScrollBar : ScrollBar
{
    public static CommonScrollBar Instance => App.Current.Overlay<CommonScrollBar>();

    /// <summary>Attaches the bar to the right edge of a list. The list keeps its scroll position.</summary>
    public void SetData(ScrollArea list) => Area = list;

    /// <summary>Detaches the bar from its list.</summary>
    public void ResetSettings() => Area = null;

    protected override void LateUpdate()
    {
        base.LateUpdate();

        if (!IsSeen)
            return;

        // Beside the list if there is room, and following it while the screen slides.
        float aside = Area!.Width < App.Width - 12 ? 3 : -Thickness;
        At = Vector2.Transform(new(Area.Extent.Right + aside, Area.Extent.Top), Area.ToStage);
        Z = Area.StageZ - 1;
    }
}
