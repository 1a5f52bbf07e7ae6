using System.Numerics;

namespace Rosette.Studio;

/// <summary>Colour (linear light) and shine of a surface.</summary>
public readonly record struct Finish(Vector3 Color, float Roughness = 0.45f, float Shine = 0.5f, float Glow = 0);

public abstract class Paint
{
    public abstract Finish At(in SurfacePoint point);

    /// <summary>Turns an 0xRRGGBB screen colour into linear light.</summary>
    public static Vector3 Rgb(uint rgb)
    {
        static float Linear(uint v) => MathF.Pow((v & 255) / 255f, 2.2f);
        return new Vector3(Linear(rgb >> 16), Linear(rgb >> 8), Linear(rgb));
    }

    public static float Smooth(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}

public sealed class PlainPaint(Vector3 color, float roughness = 0.4f, float shine = 0.5f) : Paint
{
    public override Finish At(in SurfacePoint point) => new(color, roughness, shine);
}
