namespace Rosette.Client.Racing;

/// <summary>The glare of the sun or the moon in the lens, with its reflections along a line through the middle of the view.</summary>
public sealed class RaceLensFlare : Node
{
    /// <summary>How far each reflection is on the way from the light to the middle, how large and how bright.</summary>
    private static readonly (string Picture, float Share, float Size, float Alpha)[] Spots =
    [
        ("glow", 0, 150, 0.22f), ("glow", 0.45f, 26, 0.35f),
        ("ring", 0.7f, 20, 0.12f), ("glow", 1.25f, 44, 0.22f), ("ring", 1.6f, 46, 0.08f),
    ];

    private readonly CourseView view;

    public RaceLensFlare(CourseView view)
    {
        this.view = view;
        Z = CourseView.OverlayZ;
        Color light = view.Dress.IsNight ? new(190, 214, 255) : new(255, 236, 190);
        foreach ((string picture, _, float size, float alpha) in Spots)
            Add(new Sprite(picture) { Size = new(size), Alpha = alpha, Color = light, Glows = true });
    }

    protected override void LateUpdate()
    {
        // It fades as the light leaves the view, before the sky's next one takes over.
        float aside = MathF.Abs(view.SkyLight.X - view.Width / 2) / view.Width;
        Alpha = Math.Clamp((0.62f - aside) * 8, 0, 1);
        for (int i = 0; i < Spots.Length; i++)
            Children[i].At = Vector2.Lerp(view.SkyLight, view.Extent.Middle, Spots[i].Share);
    }
}
