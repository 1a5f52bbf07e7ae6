using System.Numerics;

namespace Rosette.Studio;

/// <summary>A jockey's colours. The designs are numbers of <see cref="SilkDesigns"/>.</summary>
public sealed record JockeyLook
{
    public int Body { get; init; } = 1;
    public Vector3 BodyMain { get; init; } = Paint.Rgb(0xB81C18);
    public Vector3 BodySecond { get; init; } = Paint.Rgb(0xF6F1E6);
    public int Sleeve { get; init; }
    public Vector3 SleeveMain { get; init; } = Paint.Rgb(0xF6F1E6);
    public Vector3 SleeveSecond { get; init; } = Paint.Rgb(0xB81C18);
    public Paint Breeches { get; init; } = new PlainPaint(Paint.Rgb(0xF4F1EA), 0.5f, 0.4f);
    public Vector3 Cap { get; init; } = Paint.Rgb(0xB81C18);
    public Vector3 Skin { get; init; } = Paint.Rgb(0xEBB48E);
}

/// <summary>The silk of the body, drawn on the jockey's back in the rest pose.</summary>
public sealed class BodySilk(Func<float, float, float> design, Vector3 main, Vector3 second) : Paint
{
    public override Finish At(in SurfacePoint p) => new(Vector3.Lerp(main, second, design(p.Along, p.Rest.Z / 0.16f)), 0.35f, 0.6f);
}

public sealed class SleeveSilk(Func<float, float, float> design, Vector3 main, Vector3 second) : Paint
{
    public override Finish At(in SurfacePoint p) => new(Vector3.Lerp(main, second, design(p.Along, p.Around / MathF.PI)), 0.35f, 0.6f);
}

/// <summary>A friendly face: a smile and warm cheeks; goggles cover the eyes.</summary>
public sealed class FacePaint(Vector3 skin, Vector3 center) : Paint
{
    public override Finish At(in SurfacePoint p)
    {
        Vector3 q = p.Rest - center;
        float line = MathF.Abs(q.Y + 0.072f - 9 * q.Z * q.Z);
        float smile = Smooth(0.0045f, 0.0025f, line) * Smooth(0.036f, 0.032f, MathF.Abs(q.Z)) * Smooth(0.02f, 0.04f, q.X);
        float cheek = 0.35f * Smooth(0.034f, 0.010f, new Vector2(MathF.Abs(q.Z) - 0.066f, q.Y + 0.046f).Length())
            * Smooth(0.02f, 0.05f, q.X);
        Vector3 color = Vector3.Lerp(skin, Rgb(0xE2705A), cheek);
        return new Finish(Vector3.Lerp(color, Rgb(0x6E2A22), smile), 0.5f, 0.35f);
    }
}
