namespace Rosette.Client.Racing;

/// <summary>The sun or a flood light in the lens, with its reflections along a line through the middle of the view.</summary>
public sealed class RaceLensFlare : Node
{
    private const float Drift = 24, DriftSeconds = 4;

    /// <summary>How far each reflection is on the way from the light to the middle, how large and how bright.</summary>
    private static readonly (string Picture, float Share, float Size, float Alpha)[] Spots =
    [
        ("glow", 0, 110, 0.6f), ("spark", 0, 52, 0.7f), ("glow", 0.45f, 26, 0.35f),
        ("ring", 0.7f, 20, 0.12f), ("glow", 1.25f, 44, 0.22f), ("ring", 1.6f, 46, 0.08f),
    ];

    private readonly CourseView view;
    private float drifted;

    public RaceLensFlare(CourseView view)
    {
        this.view = view;
        Z = CourseView.OverlayZ;
        Color light = view.Dress.IsNight ? new(190, 214, 255) : new(255, 236, 190);
        foreach ((string picture, _, float size, float alpha) in Spots)
            Add(new Sprite(picture) { Size = new(size), Alpha = alpha, Color = light, Glows = true });
        Tween(DriftSeconds, share => drifted = share * Drift, Ease.Linear).PingPong = true;
    }

    protected override void LateUpdate()
    {
        // The horses run into the light.
        float side = MathF.Sign(view.Eye.Right.X);
        Vector2 light = new(view.Width / 2 + side * (view.Width * 0.28f + drifted), -view.Height * 0.16f);
        for (int i = 0; i < Spots.Length; i++)
            Children[i].At = Vector2.Lerp(light, view.Extent.Middle, Spots[i].Share);
    }
}
