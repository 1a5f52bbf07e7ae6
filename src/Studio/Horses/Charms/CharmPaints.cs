using System.Numerics;

namespace Rosette.Studio;

/// <summary>Rings around the way up, as on a party hat; a feather has a single one, its tip.</summary>
public sealed class RingPaint(Vector3 first, Vector3 second, int rings) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        // Solids tell their own height in metres, feathers count from foot to tip.
        float share = rings == 1 ? Smooth(0.5f, 0.8f, p.Along) : Smooth(-0.12f, 0.12f, MathF.Sin(p.Around * 12 * rings));
        return new Finish(Vector3.Lerp(first, second, share), 0.5f, 0.4f);
    }
}

public sealed class GlowPaint(Vector3 color, float glow) : Paint
{
    public override Finish At(in SurfacePoint p) => new(color, 0.2f, 0.8f, glow);
}

/// <summary>Small stars strewn over cloth.</summary>
public sealed class StarPaint(Vector3 cloth, Vector3 stars) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float star = Smooth(0.30f, 0.22f, Noise.Cells(new Vector3(p.Around * 1.1f, p.Along * 4.2f, 3)));
        return new Finish(Vector3.Lerp(cloth, stars, star), 0.55f, 0.35f, 0.3f * star);
    }
}

/// <summary>Wool with two stripes near the hem.</summary>
public sealed class ScarfPaint(Vector3 wool, Vector3 stripes) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float knit = 0.9f + 0.14f * MathF.Sin((p.Rest.X - p.Rest.Y) * 260);
        float stripe = Smooth(0.62f, 0.66f, p.Along) * Smooth(0.76f, 0.72f, p.Along)
            + Smooth(0.82f, 0.86f, p.Along) * Smooth(0.96f, 0.92f, p.Along);
        return new Finish(Vector3.Lerp(wool, stripes, stripe) * knit, 0.75f, 0.2f);
    }
}

/// <summary>A plate of armour for the face, with a golden rim.</summary>
public sealed class PlatePaint(Vector3 steel, Vector3 gold, Vector3 half) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        float edge = MathF.Min(half.X - MathF.Abs(p.Along), half.Z - MathF.Abs(p.Rest.Z));
        return new Finish(Vector3.Lerp(gold, steel, Smooth(0.010f, 0.013f, edge)), 0.14f, 1.4f);
    }
}
