namespace Rosette.Client.Racing;

/// <summary>A look at one place of the track that suits a view of any shape.</summary>
/// <param name="Swing">Degrees from the side view towards the horses' faces.</param>
/// <param name="Dip">Metres that the look falls in a metre.</param>
/// <param name="Target">The middle of the picture, in metres ahead of the place and above it.</param>
/// <param name="Frame">The metres around the target that must be seen, across and upright.</param>
/// <param name="Lens">The tangent of half the width of the view. A long lens, with a small one, flatters a horse that is near.</param>
public readonly record struct CourseLook(float Swing, float Dip, Vector2 Target, Vector2 Frame, float Lens = 0.42f)
{
    public static CourseLook Lerp(CourseLook from, CourseLook to, float share) => new(
        float.Lerp(from.Swing, to.Swing, share),
        float.Lerp(from.Dip, to.Dip, share),
        Vector2.Lerp(from.Target, to.Target, share),
        Vector2.Lerp(from.Frame, to.Frame, share),
        float.Lerp(from.Lens, to.Lens, share));

    public Camera At(Vector2 onTrack, CourseView view)
    {
        float aspect = view.Width / view.Height;
        Vector3 forward = view.Track.Gaze(onTrack.X, Swing, Dip);
        Vector3 target = view.Track.At(onTrack.X + Target.X, onTrack.Y, Target.Y);
        float distance = MathF.Max(Frame.X, Frame.Y * aspect) / 2 / Lens;
        return new(target - forward * distance, forward, Lens / aspect);
    }
}

/// <summary>One move of the camera between two cuts.</summary>
public readonly record struct CourseCut(CourseLook From, CourseLook To, float Seconds, Ease Ease = Ease.QuadOut)
{
    /// <summary>Cuts to this move around a place of the track. After its end the camera sways a little.</summary>
    /// <param name="from">Seconds of it that are skipped.</param>
    public void Film(CourseView view, Vector2 onTrack, float from = 0)
    {
        CourseCut cut = this;
        view.Camera.Film(time => cut.After(from + time).At(onTrack, view));
    }

    private CourseLook After(float time)
    {
        CourseLook look = CourseLook.Lerp(From, To, Ease.At(MathF.Min(1, time / Seconds)));
        return look with { Swing = look.Swing + 3 * (MathF.Cos(MathF.Max(0, time - Seconds) * 0.6f) - 1) };
    }
}
