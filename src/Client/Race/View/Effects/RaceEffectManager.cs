namespace Rosette.Client.Racing;

/// <summary>What covers the course between two shots: a wipe with chequered edges, or a fade.</summary>
public sealed class RaceEffectManager : Node
{
    private const float WipeSeconds = 0.5f, Square = 18, Skew = 0.25f;
    private const int Chequers = 4;

    private static readonly Color Sheen = Color.Lerp(Colors.Claret, Colors.ClaretLight, 0.3f);

    private readonly CourseView view;
    private readonly Picture plain = Stage.Current.Pictures["course-white"].Middle;
    private readonly Sprite emblem = new("shoe-gold") { Zoom = 2.2f, Active = false };
    private readonly Sprite veil = new("white") { Anchor = Anchor.TopLeft, Alpha = 0 };
    private Tween? wiping;
    private Tween? fading;

    /// <summary>1 to the right of the view, 0 over it, -1 to its left.</summary>
    private float wipe = 1;

    public RaceEffectManager(CourseView view)
    {
        this.view = view;
        Z = CourseView.OverlayZ * 2;
        Add(emblem, veil);
    }

    private float Shift => wipe * (view.Width + view.Height * Skew + (Chequers + 1) * Square);

    public Tween WipeIn() => Wipe(1, 0);

    public Tween WipeOut() => Wipe(0, -1);

    /// <summary>From a colour to the course. Takes the wipe away.</summary>
    public Tween FadeIn(Color color, float seconds)
    {
        wiping?.Stop();
        wipe = 1;
        return Fade(color, 1, 0, seconds);
    }

    /// <summary>From the course to a colour.</summary>
    public Tween FadeOut(Color color, float seconds) => Fade(color, 0, 1, seconds);

    protected override void LateUpdate()
    {
        veil.Size = view.Size;
        emblem.Active = MathF.Abs(wipe) < 1;
        emblem.At = view.Extent.Middle + new Vector2(Shift, -10);
    }

    protected override void Draw(Canvas canvas)
    {
        if (MathF.Abs(wipe) >= 1)
            return;

        float width = view.Width + view.Height * Skew;
        for (int row = 0; row * Square < view.Height; row++)
        {
            Patch(canvas, row, 0, width, row % 2 == 0 ? Colors.Claret : Sheen);
            for (int column = 0; column < Chequers; column++)
            {
                // Towards the edge the dark squares are left out, so that the flag frays.
                bool isLight = (row + column) % 2 == 0;
                if (!isLight && column == Chequers - 1)
                    continue;

                Color color = isLight ? Colors.Cream : Colors.Ink;
                Patch(canvas, row, -(column + 1) * Square, Square, color);
                Patch(canvas, row, width + column * Square, Square, color);
            }
        }
    }

    private void Patch(Canvas canvas, int row, float left, float width, Color color)
    {
        Vector2 down = new(-Square * Skew, -Square), across = new(width, 0);
        Vector2 corner = new Vector2(Shift + left, 0) + down * row;
        canvas.Quad(plain, color.Pack(), [corner, corner + across, corner + down, corner + across + down]);
        canvas.Soften(left: true, right: true);
    }

    private Tween Wipe(float from, float to)
    {
        wiping?.Stop();
        return wiping = Tween(WipeSeconds, share => wipe = float.Lerp(from, to, share), Ease.Linear);
    }

    private Tween Fade(Color color, float from, float to, float seconds)
    {
        fading?.Stop();
        (veil.Color, veil.Alpha) = (color, from);
        return fading = veil.FadeTo(to, seconds, Ease.QuadOut);
    }
}
