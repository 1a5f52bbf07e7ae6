namespace Rosette.Client;

/// <summary>A bubble with a short explanation. The next touch anywhere closes it.</summary>
public sealed class PopupWindow : Sprite
{
    private const float LineHeight = 15;

    private PopupWindow(string text) : base("speech")
    {
        Label label = new(text, Styles.Small) { Y = 4, Align = Align.Center };
        Size = new(label.TextExtent.X + 30, label.Lines * LineHeight + 26);
        Z = Depths.Window;
        Add(label);
    }

    /// <summary>Shows the bubble above a node, with its tip towards it.</summary>
    public static PopupWindow Show(string text, Node at)
    {
        var window = new PopupWindow(text);
        window.At = new(window.Width / 2 - 24, at.Height / 2 + window.Height / 2);
        at.Add(window);
        return window;
    }

    protected override void Start()
    {
        Zoom = 0.8f;
        ScaleTo(1, 0.15f, Ease.BackOut);
        App.Current.Touches.Any += Close;
    }

    protected override void Destroyed() => App.Current.Touches.Any -= Close;

    private void Close(Touch touch) => Destroy();
}
