namespace Rosette.Client.Startup;

/// <summary>A horse and jockey galloping on the spot, with flying turf.</summary>
public sealed class TitleHorse : Node
{
    private const float FramesPerSecond = 21;

    private readonly Sprite horse = new();
    private readonly Particles turf;
    private readonly float pace;

    /// <param name="hero">Which of the title's horses; 0 is the largest.</param>
    /// <param name="pace">A factor on the animation speed, so that the horses don't run in step.</param>
    public TitleHorse(int hero, float pace = 1)
    {
        this.pace = pace;
        horse.Animate($"title-horse-{hero}", FramesPerSecond * pace);
        float size = horse.Width;
        Add(
            new Sprite("glow")
            {
                At = new(size * 0.04f, size * -0.345f),
                Size = new(size * 0.8f, size * 0.1f),
                Color = Colors.TurfShadow,
            },
            turf = new Particles("smoke")
            {
                At = new(size * -0.26f, size * -0.33f),
                Spread = new(size * 0.06f, size * 0.01f),
                Rate = 16,
                Life = new(0.35f, 0.7f),
                Speed = new(size * 0.35f, size * 0.8f),
                Direction = new(150, 178),
                StartSize = new(size * 0.03f, size * 0.07f),
                Growth = new(1, 2.2f),
                From = Colors.TurfSpray.WithAlpha(0.82f),
                To = Colors.TurfSpray.WithAlpha(0),
            },
            horse);
    }

    protected override void Start() => turf.Play();

    // Each horse drifts slightly back and forth.
    protected override void Update() => horse.X = horse.Width * 0.012f * MathF.Sin((float)App.Current.Clock.Time * pace * 0.9f);
}
