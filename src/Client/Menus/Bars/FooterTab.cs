/*
 * Takes its column and caption from the number of its menu type and animates between the plain and
 * the chosen look. Setting IsChosen restyles the caption at once, while Update moves the share
 * risen towards 1 or 0. Card and icon follow from that share, so a change halfway turns back from
 * where it stands.
 */
namespace Rosette.Client.Menus;

/// <summary>A tab of the footer. The chosen one stands on a golden card that rises out of the bar.</summary>
public sealed class FooterTab : Button
{
    /// <summary>The ticker's height: the tabs begin under it.</summary>
    internal const float Top = 16;

    private const float RiseTime = 0.18f;
    private const float ChosenZoom = 1.12f;

    private readonly Sprite card;
    private readonly Sprite icon;
    private readonly Label caption;
    private float risen;

    internal FooterTab(MenuType type, string picture, Action tapped)
    {
        Type = type;
        Size = new(App.Width / 6, MenuFrame.FooterHeight - Top);
        // Needs Size set first, for Width and Height. Type 2 stands 2.5 widths from the left.
        At = new(((int)type + 0.5f) * Width, -Top - Height / 2);
        Tapped = tapped;
        Add(
            card = new Sprite("footer-tab") { Alpha = 0 },
            icon = new Sprite(picture) { Y = 5, Size = new(34, 34) },
            caption = new Label(TextManager.GetTexts("common/footer/tabs")[(int)type], Styles.SmallValue.OnCloth()) { Y = -17.5f });
    }

    public MenuType Type { get; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            caption.Style = value ? Styles.SmallValue : Styles.SmallValue.OnCloth();
        }
    }

    protected override void Update()
    {
        // Rises in 0.18 s and sinks in half that time.
        risen = Math.Clamp(risen + (IsChosen ? 1 : -2) * Clock.Step / RiseTime, 0, 1);
        card.Alpha = Math.Min(1, 3 * risen);
        card.Y = (Ease.QuadOut.At(risen) - 1) * Height / 2;
        // BackOut overshoots, so the icon swells past ChosenZoom before it settles.
        icon.Zoom = float.Lerp(1, ChosenZoom, Ease.BackOut.At(risen));
        icon.Y = 5 + 2 * risen;
        icon.Tint = State == ButtonState.Pressed ? Color.White.WithAlpha(0.35f) : Color.Clear;
    }
}
