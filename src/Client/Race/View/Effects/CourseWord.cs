namespace Rosette.Client.Racing;

/// <summary>A large word over the course, which lands with a bounce.</summary>
internal sealed class CourseWord : Sprite
{
    private readonly float zoom;

    /// <param name="down">Where its middle is, as a share of the view's height.</param>
    public CourseWord(CourseView view, string picture, float down, float size = 1) : base(picture)
    {
        // The low strip of the short screen takes smaller words.
        zoom = size * MathF.Min(1, 0.3f + view.Height / 300);
        At = new(view.Width / 2, -view.Height * down);
        Z = CourseView.OverlayZ;
        (Zoom, Alpha) = (zoom * 2, 0);
        ScaleTo(zoom, 0.25f, Ease.BackOut);
        FadeTo(1, 0.1f);
    }

    /// <summary>Lets it swell and vanish after a while.</summary>
    public CourseWord For(float seconds)
    {
        ScaleTo(zoom * 1.3f, 0.15f, Ease.Linear, seconds);
        FadeTo(0, 0.15f, Ease.Linear, seconds).Ended = Destroy;
        return this;
    }
}
