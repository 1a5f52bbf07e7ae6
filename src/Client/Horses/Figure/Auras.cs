namespace Rosette.Client.Horses;

/// <summary>Makes the layers of a <see cref="HorseEffect"/> in one element. A side is -1 for left and 1 for right.</summary>
internal sealed class Auras(HorseElement element, bool isSecond = false)
{
    private const float Ground = HorseFigureSprite.Ground;

    /// <summary>The colours of shine and sparks, fire first.</summary>
    private static readonly (Color Shine, Color Spark)[] Hues =
    [
        (new(255, 103, 46), new(255, 147, 77)),
        (new(60, 103, 216), new(100, 136, 242)),
        (new(0, 154, 161), new(0, 152, 242)),
        (new(220, 235, 197), new(234, 252, 255)),
        (new(193, 125, 6), new(240, 163, 0)),
    ];

    // A card without an element burns like fire.
    private readonly int index = Math.Max(0, element - HorseElement.Fire);

    /// <summary>A light on the ground that breathes.</summary>
    public Node Shine() => OnGround(new Swarm(
        1,
        () => new("glow") { Size = new(320), Color = OnLawn(Hues[index].Shine), Glows = true },
        static (light, _, time) => light.Alpha = 0.3f + 0.08f * MathF.Sin(time * 1.6f)));

    /// <summary>Rings that spread over the ground.</summary>
    public Node Ripples() => OnGround(new Swarm(
        3,
        () => new("aura-ripple") { Color = OnLawn(Hues[index].Spark), Glows = true },
        static (ring, share, time) =>
        {
            float age = Cycle(time / 2.4f + share);
            ring.Size = new(85 + age * 205);
            ring.Alpha = 0.45f * Swell(age);
        }));

    /// <summary>A circle of stars that turns on the ground.</summary>
    public Node Seal() => OnGround(new Swarm(1, () => Part("aura-seal", 196), static (seal, _, time) => seal.Angle = time * 18));

    /// <summary>The same circle upright, behind the horse.</summary>
    public Node Halo() => new Swarm(1, () => Part("aura-seal", 156), static (halo, _, time) =>
    {
        halo.Y = 14;
        halo.Alpha = 0.9f;
        halo.Angle = -time * 12;
    });

    public Node Sparks() => Rising(() => new("spark") { Color = Hues[index].Spark }, start: 1 / 6f);

    /// <summary>Embers, drops, leaves, stars or pebbles.</summary>
    public Node Motes() => Rising(() => Part("blaze-mote", 11), start: 0);

    /// <summary>A ring of low flames behind the legs.</summary>
    public Node Flames() => new Swarm(11, () => Part("aura-flame"), static (flame, share, time) =>
    {
        float across = (share - 0.455f) * 2.2f;
        flame.Anchor = Anchor.Bottom;
        flame.At = new(across * 88, Ground - 10 + 16 * (1 - across * across));
        flame.Angle = -across * 12;
        Flicker(flame, 1.15f - 0.4f * across * across, share, time);
    });

    /// <summary>Tall flames that curl up one side of the horse.</summary>
    public Node Blaze(float side) => new Swarm(9, () => Part("aura-flame"), (flame, share, time) =>
    {
        float height = 1 - share * 1.12f;
        flame.Anchor = Anchor.Bottom;
        flame.At = new(side * (76 - 50 * height * height), Ground - 12 + height * 112);
        flame.Angle = -side * (30 - 30 * height);
        Flicker(flame, 1.1f, share, time + side);
    });

    /// <summary>One row of feathers for both wings, which beat slowly.</summary>
    public Node Wings(float reach) => new() { Feathers(-1, reach), Feathers(1, reach) };

    /// <summary>A ring of pleated ribbon that turns behind the horse.</summary>
    public Node Pleats(float size, float side) => new Swarm(1, () => Part("aura-pleats", size), (ring, _, time) =>
    {
        ring.Y = 14;
        ring.Angle = side * time * 9;
    });

    private static float Cycle(float value) => value - MathF.Floor(value);

    /// <summary>From 0 up to 1 and back, over a life from 0 to 1.</summary>
    private static float Swell(float age) => MathF.Sin(age * MathF.PI);

    /// <summary>A pale light: a strong one would stain the green.</summary>
    private static Color OnLawn(Color light) => Color.Lerp(light, Color.White, 0.6f);

    private static Node OnGround(Node layer) => new() { Y = Ground, Scale = new(1, 0.17f), Nodes = [layer] };

    private static void Flicker(Sprite flame, float height, float share, float time)
    {
        float phase = time * 5 + share * 47;
        flame.Scale = new(1 + 0.1f * MathF.Cos(phase), height * (1 + 0.13f * MathF.Sin(phase) + 0.05f * MathF.Sin(phase * 2.3f)));
        flame.Angle += 4 * MathF.Sin(phase * 0.6f);
    }

    /// <summary>Rises beside the other swarms: were two starts the same, or a third apart, their sprites would rise in pairs.</summary>
    private Swarm Rising(Func<Sprite> create, float start)
    {
        float offset = start + (isSecond ? 1 / 12f : 0);
        return new(9, create, (mote, share, time) =>
        {
            float age = Cycle(time / 3.4f + share * 4 + offset);
            mote.At = new((Cycle(share + offset) - 0.5f) * 230 + 7 * MathF.Sin(time * 2 + share * 20), Ground + age * 190);
            mote.Angle = 90 + 40 * MathF.Sin(time + share * 30);
            mote.Zoom = MathF.Sqrt(MathF.Max(0, Swell(age)));
        });
    }

    private Swarm Feathers(float side, float reach) => new(8, () => Part("aura-feather"), (feather, share, time) =>
    {
        float raised = share * 1.14f;
        feather.Anchor = Anchor.Bottom;
        feather.At = new(side * (14 + 12 * raised) - 4, -6 + 14 * raised);
        feather.Angle = -side * (118 - 84 * raised + (3 + 4 * raised) * MathF.Sin(time * 1.7f + raised));
        feather.Scale = new(1, reach * (0.72f + 0.46f * raised));
    });

    private Sprite Part(string name, float size = 0)
    {
        var part = new Sprite { Size = new(size) };
        part.Show(name, index);
        return part;
    }

    /// <summary>Equal sprites that a formula moves. It gets each sprite with its share of the swarm, from 0 to below 1.</summary>
    private sealed class Swarm : Node
    {
        private readonly Sprite[] sprites;
        private readonly Action<Sprite, float, float> pose;
        private float time;

        public Swarm(int count, Func<Sprite> create, Action<Sprite, float, float> pose)
        {
            this.pose = pose;
            Add(sprites = [.. Enumerable.Range(0, count).Select(_ => create())]);
            Pose();
        }

        protected override void Update()
        {
            time += App.Current.Clock.Delta;
            Pose();
        }

        private void Pose()
        {
            for (int i = 0; i < sprites.Length; i++)
                pose(sprites[i], (float)i / sprites.Length, time);
        }
    }
}
