namespace Rosette.Client.Menus;

/// <summary>The paper of the sort windows: a title, content that scrolls when the room is too low for it, and perhaps "OK".</summary>
public sealed class SortPanel : Sprite
{
    public const float PaperWidth = 272;

    private const float HeadHeight = 37;
    private const float ButtonHeight = 36;
    private const float Margin = 12;
    private const float Padding = 3;
    private const float SmallestZoom = 0.92f;

    private readonly ScrollList scroll;
    private readonly Node content;

    /// <param name="title">The key of the title.</param>
    /// <param name="room">The panel stands in its middle.</param>
    public SortPanel(string title, Node content, Box room, Action? confirmed = null) : base("window")
    {
        this.content = content;
        Touchable = true;
        At = room.Middle;
        float length = LayoutGroup.Bounds(content).Height;
        float around = HeadHeight + Margin + (confirmed == null ? 0 : ButtonHeight + 4);
        float wanted = length + around + 2 * Padding;

        // Nobody likes to scroll for the last few units.
        float fit = (room.Height - Padding) / wanted;
        Zoom = fit is < 1 and >= SmallestZoom ? fit : 1;
        Size = new(PaperWidth + 2 * Margin + 8, fit >= SmallestZoom ? wanted : room.Height - Padding);

        scroll = new() { Y = Height / 2 - HeadHeight, Anchor = Anchor.Top, RowLength = length, Padding = Padding };
        scroll.Size = new(PaperWidth + 2 * Padding, MathF.Ceiling(Height - around));
        scroll.Fill([content], static content => content);
        Add(
            new Label(TextManager.GetText(title), Styles.Title.OnCloth()) { Y = Height / 2 - 17 },
            scroll,
            new ScrollBar { At = new(PaperWidth / 2 + 7, scroll.Y), Area = scroll });
        if (confirmed != null)
        {
            float y = (ButtonHeight - Height) / 2 + Margin - 1;
            Add(new Button("common/list/ok") { Y = y, Size = new(140, ButtonHeight), Tapped = confirmed });
        }
    }

    /// <summary>A cream button with small words that fit it.</summary>
    public static Button SmallButton(string words, Vector2 size, Action tapped)
    {
        var button = new Button("", "button-cream") { Size = size, Tapped = tapped };
        button.Caption!.Text = words;
        button.Caption.TextSize = Styles.Small.Size;
        button.Caption.MaxWidth = size.X - 8;
        return button;
    }

    /// <summary>Scrolls a part of the content to the middle.</summary>
    public void ScrollTo(Node part) => scroll.ScrollTo(content.Extent.Top - content.FromStage(part.StageAt).Y - scroll.Height / 2);
}
