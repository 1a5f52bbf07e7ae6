namespace Rosette.Client.Racing;

/// <summary>The glare of the sun or the moon in the lens. It has no reflections: they would lie on the horses like stains.</summary>
public sealed class RaceLensFlare : Sprite
{
    private const float Brightness = 0.22f;

    private readonly CourseView view;
    private float drift;

    public RaceLensFlare(CourseView view) : base("glow")
    {
        this.view = view;
        Z = CourseView.OverlayZ;
        Size = new(150);
        Color = view.Dress.Glare;
        Glows = true;
    }

    /// <summary>From now on sun or moon hang before the winner, and the glare drifts to and fro.</summary>
    public void SetGoalMode()
    {
        view.SkyLightX = view.Width * (view.Track.Turn == RaceTurnDir.Left ? 0.14f : 0.86f);
        Tween(4, share => drift = 40 * (share - 0.5f), Ease.Linear).PingPong = true;
    }

    protected override void LateUpdate()
    {
        // It fades as the light leaves the view, before the sky's next one takes over.
        float aside = MathF.Abs(view.SkyLight.X - view.Width / 2) / view.Width;
        Alpha = Brightness * Math.Clamp((0.62f - aside) * 8, 0, 1);

        // From a light above the view it still falls into the lens.
        At = new(view.SkyLight.X + drift, MathF.Min(view.SkyLight.Y, 0));
    }
}
