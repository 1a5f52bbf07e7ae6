using System.Numerics;

namespace Rosette.Studio;

public enum Weave { Plain, Stripes, Chequers, Dots, Scales, Bolts, Flames, Quilt, Pebbles, Studs }

/// <summary>Cloth, leather or metal with a pattern. The pattern is laid on from the side, in metres of the rest pose.</summary>
public sealed class GearPaint(Vector3 main, Vector3 second, Weave weave, float roughness = 0.5f, float shine = 0.5f) : Paint
{
    /// <summary>Both of a pair get the pattern from where the painter stands: he sees one of them from inside.</summary>
    public bool FromPainter { get; init; }

    public override Finish At(in SurfacePoint point)
    {
        Vector3 rest = point.Rest;
        float x = rest.X + (FromPainter ? -rest.Z : MathF.Abs(rest.Z)) * 0.6f, y = rest.Y;
        float share = weave switch
        {
            Weave.Stripes => Wave(x * 14 + y * 14),
            Weave.Chequers => Wave(x * 16) > 0.5f == Wave(y * 16) > 0.5f ? 1 : 0,
            Weave.Dots => Smooth(0.30f, 0.24f, Around(x * 17, y * 17 + MathF.Floor(x * 17) * 0.5f)),
            Weave.Scales => Smooth(0.38f, 0.50f, Around(x * 20 + MathF.Floor(y * 26) % 2 * 0.5f, y * 26, 0.15f)),
            Weave.Bolts => Smooth(0.16f, 0.11f, MathF.Abs(Wrap(x * 8 + 0.30f * Zigzag(y * 9)))),
            Weave.Flames => Smooth(0.04f, -0.04f, Wrap(y * 6 + 0.4f) - 0.42f * Zigzag(x * 12) + 0.05f),
            Weave.Quilt => Smooth(0.10f, 0.05f, MathF.Min(MathF.Abs(Wrap((x + y) * 14)), MathF.Abs(Wrap((x - y) * 14)))),
            Weave.Pebbles => Smooth(0.42f, 0.32f, Noise.Cells(rest * 26)),
            Weave.Studs => Smooth(0.26f, 0.20f, Around(x * 30, y * 30)),
            _ => 0,
        };
        return new Finish(Vector3.Lerp(main, second, share), roughness, shine);
    }

    private static float Wrap(float t) => t - MathF.Round(t);
    private static float Zigzag(float t) => 2 * MathF.Abs(Wrap(t));
    private static float Wave(float t) => Smooth(-0.25f, 0.25f, MathF.Sin(t * MathF.Tau));
    private static float Around(float x, float y, float lower = 0) => new Vector2(Wrap(x), Wrap(y) + lower).Length();
}
