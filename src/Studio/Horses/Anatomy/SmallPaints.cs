using System.Numerics;

namespace Rosette.Studio;

/// <summary>Hair in strands: fine stripes run from the root to the lighter tip.</summary>
public sealed class HairPaint(Vector3 root, Vector3 tip, float glow = 0) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float strand = Noise.Value(new Vector3(p.Around * 3.5f, p.Along * 1.2f, p.Seed * 17.3f));
        Vector3 color = Vector3.Lerp(root, tip, Math.Clamp(p.Along * 0.9f + (strand - 0.5f) * 0.7f, 0, 1));
        return new Finish(color * (0.78f + 0.4f * strand), 0.4f, 0.6f, glow * p.Along);
    }
}

/// <summary>A large dark eye with a warm iris. The light spot is painted, so the horse looks awake in every light.</summary>
public sealed class EyePaint(Vector3 iris, float radius) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        // Along and Around carry the position on the eye: towards the muzzle and towards the forehead.
        Vector2 q = new Vector2(p.Along, p.Around) / radius;
        float r = (q - new Vector2(0.02f, 0)).Length();
        float pupil = new Vector2(q.X / 1.15f, q.Y).Length();
        Vector3 dark = Rgb(0x0E090A);
        Vector3 color = Vector3.Lerp(iris * 0.5f, iris * 3.2f, Smooth(0.2f, -0.62f, q.Y));
        color = Vector3.Lerp(color, dark, Smooth(0.48f, 0.38f, pupil));
        color = Vector3.Lerp(color, dark, Smooth(0.62f, 0.72f, r));
        float spark = MathF.Max(Smooth(0.26f, 0.20f, (q - new Vector2(-0.04f, 0.36f)).Length()),
            Smooth(0.13f, 0.09f, (q - new Vector2(0.12f, -0.40f)).Length()) * 0.8f);
        return new Finish(Vector3.Lerp(color, Vector3.One, spark), 0.15f, 0.8f * (1 - spark), spark * 1.2f);
    }
}

public sealed class HoofPaint : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float ring = 0.9f + 0.2f * Noise.Value(new Vector3(0, p.Rest.Y * 90, 0));
        return new Finish(Rgb(0x4A4038) * ring, 0.3f, 0.7f);
    }
}

/// <summary>A saddle cloth with a light border.</summary>
public sealed class ClothPaint(Vector3 color, Vector3 half) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float edge = MathF.Min(half.X - MathF.Abs(p.Along), half.Y - MathF.Abs(p.Around));
        float border = Smooth(0.014f, 0.018f, edge) * Smooth(0.036f, 0.032f, edge);
        return new Finish(Vector3.Lerp(color, Rgb(0xFFF3D0), border), 0.7f, 0.25f);
    }
}

/// <summary>The cloth of a hood. A light binding around the eye and over the nose tells it from a coat.</summary>
/// <param name="isHemmed">A shadow roll lies over the hem, which would only show in the gaps between its curls.</param>
public sealed class HoodPaint(Vector3 color, bool isHemmed) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        Vector3 h = HeadSpace.ToLocal(p.Rest);
        float eye = new Vector2((h.X - 0.187f) / 0.068f, (h.Y - 0.022f) / 0.062f).Length();
        float binding = MathF.Max(Smooth(1.26f, 1.20f, eye), isHemmed ? Smooth(0.328f, 0.332f, h.X) : 0);
        return new Finish(Vector3.Lerp(color, Rgb(0xFFF3D0), binding), 0.6f, 0.3f);
    }
}

/// <summary>Heavy cloth with a golden hem, strewn with small gold marks.</summary>
public sealed class RugPaint(Vector3 color, Vector3 gold) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        Vector3 r = p.Rest;
        float hem = Smooth(1.175f, 1.168f, r.Y) + Smooth(-0.535f, -0.542f, r.X) + Smooth(0.235f, 0.242f, r.X);
        float stripe = Smooth(1.195f, 1.202f, r.Y) * Smooth(1.218f, 1.211f, r.Y);
        float row = MathF.Round(r.Y * 11), x = r.X * 9 + row * 0.5f;
        float mark = Smooth(0.17f, 0.12f, MathF.Abs(x - MathF.Round(x)) + MathF.Abs(r.Y * 11 - row)) * Smooth(1.24f, 1.25f, r.Y);
        float share = Math.Clamp(hem + stripe + mark, 0, 1);
        return new Finish(Vector3.Lerp(color, gold, share), 0.6f - 0.35f * share, 0.3f + 0.8f * share);
    }
}

/// <summary>Turns of cloth around a leg.</summary>
public sealed class BandagePaint(Vector3 color) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float turn = (p.Rest.Y + p.Rest.X * 0.3f) * 32;
        turn -= MathF.Floor(turn);
        return new Finish(color * (0.78f + 0.3f * Smooth(0, 0.35f, turn)), 0.7f, 0.2f);
    }
}

/// <summary>Sheepskin that is only painted: each curl is light above and where it faces the side, as if it stood out.</summary>
public sealed class FleecePaint(Vector3 color) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        Vector2 q = new Vector2(p.Along, p.Around) / 0.028f;
        return new Finish(color * (1.27f - 0.45f * Smooth(0.3f, 1, MathF.Min(q.Length(), 2 - 2 * q.Y))));
    }
}
