namespace Rosette.Client.Growth;

/// <summary>The materials of a <see cref="GrowthEffect"/>: cards on a tilted orbit, which leads behind the horse and before it.</summary>
public sealed class MaterialRing : Node
{
    private const float AppearGap = 0.1f;
    private const float CircleTime = 1.2f;
    private const float StreamGap = 0.16f;
    private const float StreamTime = 0.4f;
    private const float Depth = 0.2f;
    private const float Tilt = 0.16f;

    // Turns a second.
    private const float Slowest = 0.15f;
    private const float Fastest = 1.1f;

    private static readonly Vector2 Radius = new(126, 52);

    private readonly Satellite[] satellites;
    private readonly Particles sparks = new("spark") { Glows = true, Speed = new(90, 240), Drag = 3, StartSize = new(10, 22), Z = -Depth };
    private float speed = Slowest;
    private float turn;

    public MaterialRing(IEnumerable<Node> materials)
    {
        satellites = [.. materials.Select(static material => new Satellite(material))];
        Add([.. satellites.Select(static one => one.Trail), .. satellites, sparks]);
    }

    /// <summary>The cards appear one after another, and gather speed.</summary>
    public async Routine Circle(Color light)
    {
        SoundManager.PlaySe(SeType.EnhanceBefore);
        sparks.To = light.WithAlpha(0);
        foreach ((int index, Satellite one) in satellites.Index())
            one.Appear(light, delay: 0.15f + index * AppearGap);

        await Seconds(0.3f + satellites.Length * AppearGap);
        await Tween(CircleTime, share => speed = float.Lerp(Slowest, Fastest, share), Ease.QuadIn).Done;
    }

    /// <summary>The cards spiral into the middle, one after another.</summary>
    /// <param name="arrived">Called for each, with the share of the cards that have arrived.</param>
    public Routine StreamIn(Action<float> arrived) => Routine.All([.. satellites.Select((_, index) => Run(Stream(index, arrived)))]);

    protected override void Update()
    {
        turn += speed * App.Current.Clock.Delta;
        for (int i = 0; i < satellites.Length; i++)
        {
            Satellite one = satellites[i];
            (float far, float side) = MathF.SinCos((turn + (float)i / satellites.Length) * MathF.Tau);
            one.At = one.Trail.At = new Vector2(side * Radius.X, far * Radius.Y + side * Radius.X * Tilt) * one.Reach;
            one.Zoom = (1 - 0.22f * far) * (0.3f + 0.7f * one.Reach);
            one.Z = one.Trail.Z = far * Depth;
        }
    }

    private async Routine Stream(int index, Action<float> arrived)
    {
        Satellite one = satellites[index];
        await one.Tween(StreamTime, share => one.Reach = 1 - share, Ease.QuadIn, delay: index * StreamGap).Done;
        one.Active = false;
        sparks.Emit(14);
        SoundManager.PlayStep(index);
        arrived((index + 1f) / satellites.Length);
    }

    private sealed class Satellite : Node
    {
        private readonly Sprite glow = new("glow") { Size = new(120), Glows = true };
        private readonly Node body = new() { Zoom = 0 };

        public Satellite(Node material)
        {
            body.Add(glow, material);
            Add(body);
        }

        public Trail Trail { get; } = new() { Thickness = 26, Life = 0.25f, Glows = true, Alpha = 0 };

        /// <summary>1 on the orbit, 0 in the middle.</summary>
        public float Reach { get; set; } = 1;

        public void Appear(Color light, float delay)
        {
            glow.Color = Trail.Color = light;
            body.ScaleTo(1, 0.3f, Ease.BackOut, delay);
            Trail.FadeTo(0.7f, CircleTime, Ease.QuadIn, delay);
        }
    }
}
