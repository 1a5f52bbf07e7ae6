namespace Rosette.Client;

/// <summary>The one scroll bar of the main menu: it goes to whichever list a screen has just filled.</summary>
public sealed class CommonScrollBar : ScrollBar
{
    private const float Front = -100;

    public CommonScrollBar() => App.Current.Own<Holder>().Bar = this;

    public static CommonScrollBar? Instance => App.Current.Own<Holder>().Bar is { Alive: true } bar ? bar : null;

    public bool IsScrollBar => IsSeen;

    /// <summary>Goes to the right edge of a list and brings the list to its start.</summary>
    public void SetData(ScrollArea list)
    {
        list.ScrollTo(0);
        Area = list;
        Z = -1;
        Show();
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    /// <summary>Lets go of the list.</summary>
    public void ResetSettings() => Area = null;

    /// <summary>In front of a window that lies over the screen. Call it after <see cref="SetData"/>.</summary>
    public void MoveFrontBar() => Z = Front;

    protected override void LateUpdate()
    {
        base.LateUpdate();

        // The list slides with its screen, and the bar with the list.
        if (Area.Exists() && Parent != null)
            At = Parent.FromStage(Vector2.Transform(new(Area.Extent.Right - Thickness, Area.Extent.Top), Area.ToStage));
    }

    private sealed class Holder
    {
        public CommonScrollBar? Bar { get; set; }
    }
}
