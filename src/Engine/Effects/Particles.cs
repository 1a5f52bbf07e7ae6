using System.Numerics;

namespace Rosette.Engine;

/// <summary>From one value to another, at random or over a life.</summary>
public readonly record struct Range(float From, float To)
{
    public static implicit operator Range(float both) => new(both, both);

    public float Pick(Random random) => From + (To - From) * random.NextSingle();

    public float At(float share) => From + (To - From) * share;
}

/// <summary>
/// Sparks, dust and confetti. What has been emitted keeps its place on the screen when the node moves on.
/// Everything may be changed while it runs and holds for the particles that come after.
/// </summary>
public class Particles(string picture) : Node
{
    private Particle[] all = new Particle[32];
    private int alive;
    private float owed;

    public Picture Picture { get; set; } = Stage.Current.Pictures[picture];

    /// <summary>Particles a second while it plays.</summary>
    public float Rate { get; set; } = 20;

    public Range Life { get; set; } = new(0.4f, 0.8f);

    /// <summary>Units a second.</summary>
    public Range Speed { get; set; } = new(40, 90);

    /// <summary>Degrees in which they fly, 90 is up.</summary>
    public Range Direction { get; set; } = new(0, 360);

    /// <summary>How far from the node they start, to either side.</summary>
    public Vector2 Spread { get; set; }

    /// <summary>Pull in units a second, each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>The share of speed lost each second.</summary>
    public float Drag { get; set; }

    /// <summary>Size in units at birth, and how it grows or shrinks over the life.</summary>
    public Range StartSize { get; set; } = new(6, 10);

    public Range Growth { get; set; } = new(1, 0);

    /// <summary>Degrees a second.</summary>
    public Range Spin { get; set; } = new(-180, 180);

    public Color From { get; set; } = Color.White;

    public Color To { get; set; } = Color.White.WithAlpha(0);

    /// <summary>Adds light instead of covering what lies behind.</summary>
    public bool Glows { get; set; }

    public bool IsPlaying { get; private set; }

    public int Count => alive;

    /// <summary>Whether there is anything left to see or to come.</summary>
    public bool IsAlive => IsPlaying || alive > 0;

    public void Play() => IsPlaying = true;

    /// <summary>No new ones come; those in flight live on.</summary>
    public void Stop() => IsPlaying = false;

    public void Emit(int count)
    {
        Random random = Stage.Current.Random;
        Matrix3x2 place = ToStage;
        for (int i = 0; i < count; i++)
        {
            if (alive == all.Length)
                Array.Resize(ref all, alive * 2);

            (float sin, float cos) = MathF.SinCos(Direction.Pick(random) * MathF.PI / 180);
            var offset = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * Spread;
            all[alive++] = new()
            {
                At = Vector2.Transform(offset, place),
                Way = new Vector2(cos, sin) * Speed.Pick(random),
                Life = Life.Pick(random),
                Size = StartSize.Pick(random),
                Angle = random.NextSingle() * 360,
                Spin = Spin.Pick(random),
                From = From,
                To = To,
                Picture = Picture,
            };
        }
    }

    protected override void Update()
    {
        float passed = Stage.Current.Clock.Delta;
        for (int i = alive - 1; i >= 0; i--)
        {
            ref Particle one = ref all[i];
            one.Age += passed;
            if (one.Age >= one.Life)
            {
                one = all[--alive];
                continue;
            }

            one.Way = (one.Way + Gravity * passed) * MathF.Max(0, 1 - Drag * passed);
            one.At += one.Way * passed;
            one.Angle += one.Spin * passed;
        }

        if (!IsPlaying)
            return;

        owed += Rate * passed;
        Emit((int)owed);
        owed -= (int)owed;
    }

    protected override void Draw(Canvas canvas)
    {
        for (int i = 0; i < alive; i++)
        {
            ref readonly Particle one = ref all[i];
            float share = one.Age / one.Life;
            float half = one.Size * Growth.At(share) / 2;
            (float sin, float cos) = MathF.SinCos(one.Angle * MathF.PI / 180);
            var at = Vector2.Transform(one.At, canvas.FromScreen);
            var right = Vector2.TransformNormal(new Vector2(cos, sin) * half, canvas.FromScreen);
            var up = Vector2.TransformNormal(new Vector2(-sin, cos) * half, canvas.FromScreen);
            uint color = Color.Lerp(one.From, one.To, share).Pack(canvas.Alpha, Glows);

            Texture texture = one.Picture.Texture;
            Vector4 part = one.Picture.Part / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
            Span<Vertex> corners = canvas.Next(texture);
            corners[0] = new(at - right + up, color, new(part.X, part.Y), 0, 0);
            corners[1] = new(at + right + up, color, new(part.Z, part.Y), 0, 0);
            corners[2] = new(at - right - up, color, new(part.X, part.W), 0, 0);
            corners[3] = new(at + right - up, color, new(part.Z, part.W), 0, 0);
        }
    }

    private struct Particle
    {
        public Vector2 At;
        public Vector2 Way;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public Color From;
        public Color To;
        public Picture Picture;
    }
}
