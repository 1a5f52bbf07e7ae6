namespace Rosette.Client.Racing;

/// <summary>
/// Marks the player's horse: a tag bobs over the jockey or below the horse, and a ring of light runs with the horse on the ground.
/// </summary>
public sealed class HorseCursor : Node
{
    private static readonly Color Light = Puzzle.PieceLook.GetColor(PieceColor.Pink);

    private readonly RaceLayout layout = RaceLayout.Current;
    private readonly CourseView view;
    private readonly RaceHorse horse;
    private readonly Sprite tag;
    private readonly Picture ring = Stage.Current.Pictures["ring"];
    private readonly Picture glow = Stage.Current.Pictures["glow"];
    private float aside;

    public HorseCursor(CourseView view, RaceHorse horse)
    {
        (this.view, this.horse) = (view, horse);
        Add(tag = new(layout.IsTagBelow ? "you-below" : "you")
        {
            Anchor = Anchor.Bottom, Z = CourseView.BeforeHorsesZ, Zoom = layout.TagZoom,
        });
    }

    protected override void LateUpdate()
    {
        Alpha = horse.Active ? 1 : 0;
        Vector2 foot = layout.IsTagBelow ? view.ToView(horse.OnTrack, 0) : horse.CapInView;
        aside = layout.IsTagBelow ? 0 : float.Lerp(aside, Aside(foot), MathF.Min(1, view.Delta * 10));

        // Hooves may reach over the lower edge, the tag must not.
        float lowest = MathF.Max(foot.Y, view.Extent.Bottom);
        tag.At = new(foot.X + aside, lowest + 2 + 1.5f * MathF.Sin(view.Time * 5));
    }

    protected override void Draw(Canvas canvas)
    {
        CourseBrush brush = new(canvas, view);
        Vector2 middle = horse.OnTrack + new Vector2(0.1f, 0);
        brush.Lying(glow, Light.Pack(0.6f * canvas.Alpha, light: true), middle, new(2.6f, 1.5f));
        brush.Lying(ring, Light.Pack(canvas.Alpha), middle, new(1.8f, 0.7f));
    }

    /// <summary>How far the tag makes way for the faces of a rival and its jockey.</summary>
    private float Aside(Vector2 foot)
    {
        Vector2 reach = new(tag.Width / 2 + 22, tag.Height / 2 + 10);
        foreach (RaceHorse other in view.Horses)
        {
            Vector2 off = foot + new Vector2(0, tag.Height / 2) - other.FacesInView;
            if (other != horse && other.Active && MathF.Abs(off.X) < reach.X && MathF.Abs(off.Y) < reach.Y)
                return MathF.CopySign(reach.X, off.X) - off.X;
        }

        return 0;
    }
}
