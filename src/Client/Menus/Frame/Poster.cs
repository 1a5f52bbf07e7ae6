namespace Rosette.Client.Menus;

/// <summary>
/// A button as large as a poster: festive words before a view of the racecourse. Whoever stands there may reach out of its frame.
/// <code>new Poster("ground-dusk", "Ride together", detail, height: 160) { Cast = horses, Tapped = open }</code>
/// </summary>
public class Poster : Button
{
    public const float PosterWidth = 302;

    private const float Edge = 13;

    // On a high poster the title runs across the sky, and whoever stands there has the room below it.
    private const float High = 230;
    private const float LargestTitle = 38;

    // In multiples of the letters' size: two words stand below each other. A low poster has room for one line.
    private const float TitleWidth = 4.85f;
    private const float LineWidth = 7;
    private const float Low = 150;

    private readonly Node cast = new();
    private readonly FramedView view;

    /// <param name="ground">A picture as large as the screen. The poster shows what lies around its horizon.</param>
    public Poster(string ground, string title, string detail, float height)
    {
        Size = new(PosterWidth, height);
        float letters = Math.Clamp(height * 0.18f, 22, LargestTitle);
        FestiveWord name = height switch
        {
            < Low => FestiveWord.Across(title, letters, letters * LineWidth),
            < High => FestiveWord.Wrapped(title, letters, letters * TitleWidth),
            _ => FestiveWord.Across(title, LargestTitle, PosterWidth - 2 * Edge),
        };
        var line = new Label(detail, Styles.Text.OnCloth())
        {
            WrapWidth = height < High ? 138 : 250, IsBalanced = true, Align = Align.Left,
        };
        CastHeight = height switch
        {
            < Low => height * 0.9f,
            < High => height * 0.77f,
            _ => height - 3 * Edge - LayoutGroup.Bounds(name).Height - line.TextExtent.Y,
        };
        Words = new Column(name, line)
        {
            At = new(Edge - PosterWidth / 2, height / 2 - Edge),
            Anchor = Anchor.TopLeft,
            Align = Align.Left,
            Gap = 5,
        };
        Add(view = new FramedView(ground, Size), cast, Words);
    }

    /// <summary>Who stands on the ground, measured from there.</summary>
    public Node Cast
    {
        init
        {
            cast.At = Height < High ? new(68, 14 - Height / 2) : new(30, 2 * Edge - Height / 2);
            cast.Add(value);
        }
    }

    /// <summary>The height that whoever stands there may take. The longest gallop then ends beside the words.</summary>
    protected float CastHeight { get; }

    /// <summary>The words, from the top left corner down.</summary>
    protected Column Words { get; }

    protected override void Start()
    {
        base.Start();
        view.Shade(LayoutGroup.Bounds(Words));
    }

    protected override void Update()
    {
        base.Update();
        view.Light = State switch
        {
            ButtonState.Pressed => Colors.ShadeLight,
            ButtonState.Disabled => Colors.Shade,
            _ => Color.White,
        };
    }
}
