namespace Rosette.Client.Racing;

/// <summary>The glare of the sun or the moon in the lens. It has no reflections: they would lie on the horses like stains.</summary>
public sealed class RaceLensFlare : Sprite
{
    private const float Brightness = 0.22f;

    private readonly CourseView view;

    public RaceLensFlare(CourseView view) : base("glow")
    {
        this.view = view;
        Z = CourseView.OverlayZ;
        Size = new(150);
        Color = view.Dress.Glare;
        Glows = true;
    }

    protected override void LateUpdate()
    {
        // It fades as the light leaves the view, before the sky's next one takes over.
        float aside = MathF.Abs(view.SkyLight.X - view.Width / 2) / view.Width;
        Alpha = Brightness * Math.Clamp((0.62f - aside) * 8, 0, 1);
        At = view.SkyLight;
    }
}
