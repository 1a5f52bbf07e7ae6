using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The patterns of racing silks, each as the share of its second colour at a place. Bodies know the way from hip to neck and how
/// far the place lies to the side; sleeves the way from shoulder to wrist and the angle around the arm.
/// </summary>
public static class SilkDesigns
{
    public static readonly Func<float, float, float>[] Body =
    [
        (_, _) => 0,
        (along, _) => Band(along * 4.4f),
        (_, side) => Band(side * 3.6f),
        (along, side) => Line(along - 0.5f + side * 0.38f, 0.13f),
        (_, side) => Edge(side),
        (along, side) => Spot(along * 4.4f, side * 1.9f, 0.30f),
        (along, side) => Either(Edge(side), Edge(along - 0.5f)),
        (along, side) => Either(Band(along * 2.6f), Band(side * 1.7f)),
        (along, side) => Lozenge(along * 3.4f, side * 1.7f, 0.34f),
        (along, side) => Band(along * 3.4f + MathF.Abs(side) * 1.1f),
        (along, side) => Star(along - 0.5f, side * 0.42f, 0.30f),
        (along, side) => MathF.Max(Line(along - 0.5f, 0.10f), Line(side, 0.16f)),
        (_, side) => Line(MathF.Abs(side) - 0.5f, 0.13f),
        (_, side) => Edge(MathF.Abs(side) - 0.72f),
        (along, _) => Line(along - 0.5f, 0.13f),
        (along, _) => Line(MathF.Abs(along - 0.5f) - 0.2f, 0.07f),
        (along, _) => Edge(along - 0.70f),
        (along, side) => Edge(0.26f - new Vector2(along - 0.5f, side * 0.42f).Length()),
        (along, side) => Edge(0.32f - MathF.Abs(along - 0.5f) - MathF.Abs(side * 0.42f)),
        (along, side) => Spot(along * 7.5f, side * 3.2f, 0.26f),
        (along, side) => Line(Wrap(along * 2.6f + 0.35f * MathF.Abs(Wrap(side * 2)) * 2), 0.17f),
        (along, side) => Line(MathF.Abs(along - 0.5f) - MathF.Abs(side) * 0.42f, 0.08f),
    ];

    public static readonly Func<float, float, float>[] Sleeve =
    [
        (_, _) => 0,
        (along, _) => Band(along * 4),
        (along, _) => Line(along - 0.30f, 0.08f),
        (along, _) => Line(MathF.Abs(along - 0.34f) - 0.14f, 0.05f),
        (along, _) => Edge(along - 0.66f),
        (_, around) => Band(around * 4),
        (along, around) => Spot(along * 5, around * 3, 0.30f),
        (_, around) => Line(around, 0.10f),
        (_, around) => Edge(around),
        (along, around) => Band(along * 3.4f + MathF.Abs(around) * 2),
        (along, around) => Lozenge(along * 4, around * 3, 0.34f),
        (along, _) => Edge(0.36f - along),
        (along, around) => Either(Band(along * 3), Band(around * 2)),
        (along, around) => Spot(along * 9, around * 5, 0.26f),
        (along, _) => Band(along * 8),
        (along, _) => MathF.Max(Edge(0.16f - along), Edge(along - 0.72f)),
        (along, around) => Band(along * 3.4f + around * 2),
        (along, around) => Line(Wrap(along * 4 + 0.7f * MathF.Abs(Wrap(around * 2))), 0.17f),
        (along, around) => Either(Edge(around), Edge(along - 0.36f)),
    ];

    private static float Wrap(float t) => t - MathF.Round(t);
    private static float Edge(float inside) => Paint.Smooth(-0.012f, 0.012f, inside);

    /// <summary>The middle of a stripe lies at 0, where the cloth begins.</summary>
    private static float Band(float t) => Paint.Smooth(-0.12f, 0.12f, MathF.Cos(t * MathF.Tau));

    private static float Line(float from, float half) => Edge(half - MathF.Abs(from));
    private static float Either(float a, float b) => a + b - 2 * a * b;
    private static float Spot(float x, float y, float radius) =>
        Paint.Smooth(radius + 0.03f, radius - 0.03f, new Vector2(Wrap(x), Wrap(y)).Length());

    private static float Lozenge(float x, float y, float reach) =>
        Paint.Smooth(reach + 0.03f, reach - 0.03f, MathF.Abs(Wrap(x)) + MathF.Abs(Wrap(y)));

    private static float Star(float x, float y, float radius)
    {
        float angle = MathF.Atan2(y, x) / MathF.Tau * 5, point = MathF.Abs(Wrap(angle)) * 2;
        return Edge(radius * (1 - 0.55f * point) - new Vector2(x, y).Length());
    }
}
