namespace Rosette.Client.Racing;

/// <summary>A large word over the course, which lands with a bounce.</summary>
internal sealed class CourseWord : Sprite
{
    /// <param name="down">Where its middle is, as a share of the view's height.</param>
    public CourseWord(CourseView view, string picture, float down, float zoom = 1) : base(picture)
    {
        // The low strip of the short screen takes smaller words.
        zoom *= MathF.Min(1, 0.3f + view.Height / 300);
        At = new(view.Width / 2, -view.Height * down);
        Z = CourseView.OverlayZ;
        (Zoom, Alpha) = (zoom * 2, 0);
        ScaleTo(zoom, 0.25f, Ease.BackOut);
        FadeTo(1, 0.1f);
        view.Add(this);
    }

    public void Leave(float delay = 0)
    {
        Tween(0.15f, _ => Zoom *= 1.03f, delay: delay);
        FadeTo(0, 0.15f, Ease.Linear, delay).Ended = Destroy;
    }
}
