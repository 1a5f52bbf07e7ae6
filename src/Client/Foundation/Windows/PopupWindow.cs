namespace Rosette.Client;

/// <summary>A speech bubble with a short explanation. The next touch anywhere closes it.</summary>
public sealed class PopupWindow : Node
{
    private const float LineHeight = 15;
    private const float WidestText = 270;
    private const float TextMargins = 30;

    // From the bubble's left edge to its tip, and how far the tip moves the text from the centre.
    private const float TipInset = 24;
    private const float TextShift = 4;

    /// <summary>Up to this width the tip points at the owner's middle.</summary>
    private const float NarrowOwner = 100;

    private readonly Node owner;

    private PopupWindow(string text, Node owner)
    {
        this.owner = owner;
        // It takes the wider side of the screen and no more, so that its tip always points at some place of the owner.
        Vector2 centre = Vector2.Transform(owner.Extent.Middle, owner.ToStage);
        float halfOwner = owner.Width * Math.Abs(owner.ToStage.M11) / 2;
        float room = Math.Max(centre.X, App.Width - centre.X) + halfOwner + TipInset - PopupLayer.Margin;
        Label label = new(text, Styles.Small) { Align = Align.Center };
        float widest = Math.Min(WidestText, room - TextMargins);
        if (label.TextExtent.X > widest)
            label.WrapWidth = widest;
        Size = new(label.TextExtent.X + TextMargins, label.Lines * LineHeight + 26);

        // The bubble is mirrored where it would leave the screen or hide a title and its buttons.
        float reach = owner.Height * Math.Abs(owner.ToStage.M22) / 2 + Height / 2;
        bool fitsAbove = centre.Y + reach + Height / 2 <= MenuFrame.Top;
        bool fitsRight = centre.X - TipInset + Width <= App.Width - PopupLayer.Margin;
        Vector2 side = new(fitsRight || centre.X < App.Width / 2 ? 1 : -1, fitsAbove ? 1 : -1);

        // Over a wide row it stands in the middle, and the tip still points at the row.
        float aside = Width / 2 - TipInset - Math.Max(0, halfOwner - NarrowOwner / 2);
        At = centre + side * new Vector2(Math.Max(0, aside), reach);
        label.Y = side.Y * TextShift;
        Zoom = 0.8f;
        Add(new Sprite("speech") { Size = Size, Scale = side }, label);
    }

    /// <summary>Shows the bubble above a node, or below it where it would hide the title bar.</summary>
    public static PopupWindow Show(string text, Node at)
    {
        var window = new PopupWindow(text, at);
        PopupLayer.Show(window, at, window.At);
        return window;
    }

    protected override void Start()
    {
        ScaleTo(1, 0.15f, Ease.BackOut);
        App.Current.Touches.Any += Close;
    }

    protected override void Update()
    {
        if (!PopupLayer.IsShown(owner))
            Destroy();
    }

    protected override void Destroyed() => App.Current.Touches.Any -= Close;

    private void Close(Touch touch) => Destroy();
}
