namespace Rosette.Client;

/// <summary>The one scroll bar of the menus: it goes to whichever list a screen has just filled, and leaves with the screen.</summary>
public sealed class CommonScrollBar : ScrollBar
{
    public static CommonScrollBar Instance => App.Current.Overlay<CommonScrollBar>();

    /// <summary>Attaches the bar to the right edge of a list. The list keeps its scroll position.</summary>
    public void SetData(ScrollArea list) => Area = list;

    /// <summary>Lets go of the list.</summary>
    public void ResetSettings() => Area = null;

    protected override void LateUpdate()
    {
        base.LateUpdate();

        if (!IsSeen)
            return;

        // Beside the list where there is room. The list slides with its screen, and the bar with the list.
        float aside = Area!.Width < GlobalConfig.DefaultWindowWidth - 12 ? 3 : -Thickness;
        (At, Z) = (Vector2.Transform(new(Area.Extent.Right + aside, Area.Extent.Top), Area.ToStage), Area.StageZ - 1);
    }
}
