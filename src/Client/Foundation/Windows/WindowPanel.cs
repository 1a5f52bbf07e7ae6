namespace Rosette.Client;

/// <summary>
/// The body of a dialog: title, text and a row of buttons, filled from the dialog texts. It grows with its text and scrolls when
/// that is too long for the screen.
/// </summary>
public sealed class WindowPanel : Sprite
{
    public static readonly Vector2 DefaultSize = new(298, 197);

    private const float TitleHeight = 31;
    private const float ButtonHeight = 40;
    private const float Margin = 19;

    private readonly Vector2 smallest;
    private readonly float tallest = App.Current.Height - 60;

    /// <param name="format">The key of the texts: format/title, format/detail and format/btns.</param>
    /// <param name="detail">Replaces the format's own detail text.</param>
    /// <param name="isSmallFont">Sets the detail in small letters.</param>
    /// <param name="besides">The height that it keeps free for what else is laid on the paper.</param>
    public WindowPanel(string format, string? detail = null, Vector2? size = null, bool isSmallFont = false, float besides = 0)
        : base(TitleOf(format).Length > 0 ? "window" : "panel")
    {
        smallest = size ?? DefaultSize;
        Size = smallest;
        Touchable = true;
        Add(
            Title = new Label(TitleOf(format), Styles.Title.OnCloth()) { MaxWidth = Width - 40 },
            Detail = new Label(detail ?? TextManager.GetText($"{format}/detail", TextType.CommonWindow))
            {
                Style = isSmallFont ? Styles.Small : Styles.Text,
                LineHeight = 1.1f,
                WrapWidth = PaperWidth,
                Align = Align.Center,
            });
        Buttons = [.. CaptionsOf(format).Select(MakeButton)];
        Arrange(besides);
    }

    public Label Title { get; }

    public Label Detail { get; }

    public IReadOnlyList<Button> Buttons { get; }

    /// <summary>Called with the index of the button that was tapped.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>The content area between title and buttons, for dialogs that show more than a text.</summary>
    public Box Paper { get; private set; }

    private float PaperWidth => Width - 2 * Margin;

    public void SetBtnFontSize(float size)
    {
        foreach (Button button in Buttons)
            button.Caption!.TextSize = size;
    }

    /// <summary>Narrows or widens the caption of one button.</summary>
    public void SetBtnScale(int index, float scaleX) => Buttons[index].Caption!.Scale = new(scaleX, 1);

    /// <summary>Lays something on the paper that may be too long for it.</summary>
    public void Scroll(Node content)
    {
        var list = new ScrollList { At = Paper.Middle, Size = Paper.Size, RowLength = LayoutGroup.Bounds(content).Height };
        list.Fill([content], static node => node);
        Add(list, new ScrollBar { At = new(Paper.Right + 4, Paper.Top), Area = list });
    }

    private static string TitleOf(string format) =>
        TextManager.TryGetText($"{format}/title", TextType.CommonWindow, out string? title) ? title : "";

    // A dialog with an unknown key must still be closable.
    private static IReadOnlyList<string> CaptionsOf(string format) =>
        TextManager.TryGetTexts($"{format}/btns", TextType.CommonWindow, out IReadOnlyList<string>? captions)
            ? captions
            : TextManager.GetTexts("Confirm/btns", TextType.CommonWindow);

    // The first button is the primary one.
    private Button MakeButton(string caption, int index)
    {
        var button = new Button(caption, index == 0 ? "button-gold" : "button-cream") { Tapped = () => Chosen?.Invoke(index) };
        Add(button);
        return button;
    }

    private void Arrange(float besides)
    {
        float titleHeight = Title.Text.Length > 0 ? TitleHeight : 0;
        float around = titleHeight + (Buttons.Count > 0 ? ButtonHeight + 10 : 0) + 42;
        float wanted = Detail.TextExtent.Y + besides + around;
        Height = Math.Clamp(wanted, smallest.Y, Math.Max(smallest.Y, tallest));

        Title.Y = Height / 2 - 17;
        float footHeight = Buttons.Count > 0 ? ButtonHeight + 22 : 14;
        Paper = new(-PaperWidth / 2, Height / 2 - titleHeight - 8, PaperWidth / 2, -Height / 2 + footHeight);
        Detail.Y = Paper.Middle.Y;
        if (wanted > Height)
            Scroll(Detail);

        float gap = 8;
        float width = Buttons.Count == 1 ? 140 : (PaperWidth - gap * (Buttons.Count - 1)) / Math.Max(1, Buttons.Count);
        for (int i = 0; i < Buttons.Count; i++)
        {
            Buttons[i].Size = new(width, ButtonHeight);
            Buttons[i].Caption!.MaxWidth = width - 16;
            Buttons[i].At = new((i - (Buttons.Count - 1) / 2f) * (width + gap), -Height / 2 + ButtonHeight / 2 + 13);
        }
    }
}
