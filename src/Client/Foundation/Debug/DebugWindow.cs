/*
 * Puts a titled window with a column of debug items over the game, where the player can drag it
 * about. Create adds it to the root, and AddItem returns the window so that calls can be chained.
 * The window fits its size to the items at each update.
 */
namespace Rosette.Client;

/// <summary>
/// A draggable debug window over the game, with its items in a column.
/// <code>DebugWindow.Create("Weather").AddItem(new DebugButton("Rain", StartRain));</code>
/// </summary>
public sealed class DebugWindow : Sprite
{
    private const float Margin = 8;
    private const float TopBar = 16;

    private readonly DebugItemGroup items = new(vertical: true);

    private DebugWindow(string name, bool showCloseButton) : base("panel-night")
    {
        Anchor = Anchor.TopLeft;
        Touchable = true;
        Z = -300;
        Add(
            new Label(name, Styles.Small.In(Color.White)) { At = new(Margin, -TopBar / 2 - 2), Anchor = Anchor.Left },
            items);
        // Top left corner of the column, below the title bar and inside the margin.
        items.At = new(Margin, -TopBar - Margin);
        CloseButton = showCloseButton ? new DebugButton("X", Close) : null;
        if (CloseButton != null)
            Add(CloseButton);
    }

    /// <summary>Called when the window has been closed by its button.</summary>
    public Action? ClosedByPlayer { get; set; }

    private DebugButton? CloseButton { get; }

    public static DebugWindow Create(string windowName, bool showCloseButton = true)
    {
        var window = new DebugWindow(windowName, showCloseButton) { At = new(10, -60) };
        App.Current.Root.Add(window);
        return window;
    }

    public DebugWindow AddItem(DebugItem item)
    {
        items.AddItem(item);
        return this;
    }

    protected override void Update()
    {
        // A column of 100 x 50 gives a window of 116 x 82. The close button is moved along, since
        // the right edge shifts with the width.
        Size = items.GetSize() + new Vector2(2 * Margin, TopBar + 2 * Margin);
        if (CloseButton != null)
            CloseButton.At = new(Width - CloseButton.GetSize().X - 2, -2);
    }

    protected override bool TakesDrag(Touch touch) => true;

    protected override void TouchMove(Touch touch) => At += touch.Moved;

    private void Close()
    {
        // The window still exists while the callback runs. Destroying it from elsewhere, as
        // DebugWindowHolder.Reset does, does not call it.
        ClosedByPlayer?.Invoke();
        Destroy();
    }
}
