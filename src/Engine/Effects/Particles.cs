using System.Numerics;

namespace Rosette.Engine;

/// <summary>A range of values, to pick from at random or to run through over a lifetime.</summary>
public readonly record struct Range(float From, float To)
{
    public static implicit operator Range(float both) => new(both, both);

    public float Pick(Random random) => From + (To - From) * random.NextSingle();

    public float At(float share) => From + (To - From) * share;
}

/// <summary>
/// A particle emitter. Particles keep their position on the screen when the node moves. Settings may be changed while it plays and apply
/// to the particles emitted afterwards.
/// </summary>
public class Particles(string picture) : Node
{
    private Particle[] particles = new Particle[32];
    private int alive;
    private float pending;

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

    /// <summary>Acceleration in units a second squared.</summary>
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

    /// <summary>Blends additively.</summary>
    public bool Glows { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Whether there is anything left to see or to come.</summary>
    public bool IsAlive => IsPlaying || alive > 0;

    public void Play() => IsPlaying = true;

    /// <summary>Stops emitting; the particles in flight live on.</summary>
    public void Stop() => IsPlaying = false;

    public void Emit(int count)
    {
        Random random = Stage.Current.Random;
        Matrix3x2 place = ToStage;
        for (int i = 0; i < count; i++)
        {
            if (alive == particles.Length)
                Array.Resize(ref particles, alive * 2);

            (float sin, float cos) = MathF.SinCos(Direction.Pick(random) * MathF.PI / 180);
            var offset = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * Spread;
            particles[alive++] = new()
            {
                At = Vector2.Transform(offset, place),
                Velocity = new Vector2(cos, sin) * Speed.Pick(random),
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
        float delta = Stage.Current.Clock.Delta;
        for (int i = alive - 1; i >= 0; i--)
        {
            ref Particle particle = ref particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--alive];
                continue;
            }

            particle.Velocity = (particle.Velocity + Gravity * delta) * MathF.Max(0, 1 - Drag * delta);
            particle.At += particle.Velocity * delta;
            particle.Angle += particle.Spin * delta;
        }

        if (!IsPlaying)
            return;

        pending += Rate * delta;
        Emit((int)pending);
        pending -= (int)pending;
    }

    protected override void Draw(Canvas canvas)
    {
        for (int i = 0; i < alive; i++)
        {
            ref readonly Particle particle = ref particles[i];
            float share = particle.Age / particle.Life;
            float half = particle.Size * Growth.At(share) / 2;
            (float sin, float cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
            var at = Vector2.Transform(particle.At, canvas.FromScreen);
            var right = Vector2.TransformNormal(new Vector2(cos, sin) * half, canvas.FromScreen);
            var up = Vector2.TransformNormal(new Vector2(-sin, cos) * half, canvas.FromScreen);
            uint color = Color.Lerp(particle.From, particle.To, share).Pack(canvas.Alpha, Glows);

            Texture texture = particle.Picture.Texture;
            Vector4 part = particle.Picture.Part / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
            Span<Vertex> vertices = canvas.Next(texture);
            vertices[0] = new(at - right + up, color, new(part.X, part.Y), 0, 0);
            vertices[1] = new(at + right + up, color, new(part.Z, part.Y), 0, 0);
            vertices[2] = new(at - right - up, color, new(part.X, part.W), 0, 0);
            vertices[3] = new(at + right - up, color, new(part.Z, part.W), 0, 0);
        }
    }

    private struct Particle
    {
        public Vector2 At;
        public Vector2 Velocity;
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
