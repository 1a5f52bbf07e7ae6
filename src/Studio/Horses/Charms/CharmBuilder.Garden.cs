using System.Numerics;

namespace Rosette.Studio;

public sealed partial class CharmBuilder
{
    private void Scarf()
    {
        ScarfPaint wool = new(charm.Color, charm.Trim);
        NeckBand(wool, 0.60f, 0.055f, 0.030f);
        Vector3 knot = new(0.835f, 1.520f, 0.075f);
        void End(float x, float y, float z) => parts.Add(new Tube(
            rig, Vector3.UnitX, 1, new Station(Bone.NeckHigh, knot, 0.018f, 0.034f),
            new Station(Bone.NeckHigh, knot + new Vector3(x / 2, y * 0.45f, z), 0.014f, 0.050f),
            new Station(Bone.NeckHigh, knot + new Vector3(x, y, z), 0.012f, 0.058f))
        { Paint = wool, Layer = Layer.Charm, Blend = 0.008f });
        End(0.05f, -0.20f, 0.02f);
        End(-0.06f, -0.17f, 0.045f);
        parts.Add(new Ellipsoid(rig, Bone.NeckHigh, knot, new(0.050f, 0.045f, 0.042f), Matrix4x4.Identity)
        { Paint = new PlainPaint(charm.Color, 0.7f, 0.2f), Layer = Layer.Charm, Blend = 0.010f });
    }

    private void Bow()
    {
        Sit(0.030f, 0.128f, 0.040f, 10, 24);
        foreach (int side in new[] { -1, 1 })
        {
            Ball(cloth, 0, 0.022f, side * 0.056f, 0.040f, 0.018f, 0.050f, blend: 0.014f);
            Ball(cloth, 0, 0.024f, side * 0.086f, 0.050f, 0.022f, 0.026f, blend: 0.02f);
            if (rendition.HasBowEnds)
                Strand(cloth, 4, (0.010f, 0.010f, side * 0.016f, 0.004f), (0.045f, 0.010f, side * 0.040f, 0.006f),
                    (0.080f, 0.004f, side * 0.056f, 0.007f));
        }
        Ball(trim, 0, 0.026f, 0, 0.022f, 0.020f, 0.019f);
    }

    private void Flower()
    {
        const float size = 1.25f;
        Sit(0.020f, 0.105f, 0.080f, 14, 48);
        Daisy(0, 0, 0, size, cloth);
        PlainPaint leaf = new(Paint.Rgb(0x3F9A3C), 0.5f, 0.4f);
        Ball(leaf, -0.055f * size, -0.010f, 0.02f, 0.034f * size, 0.007f, 0.016f * size, 10, 20);
        Ball(leaf, 0.01f, -0.010f, -0.055f * size, 0.032f * size, 0.007f, 0.016f * size, 0, 80);
    }

    /// <summary>A wreath around the poll.</summary>
    private void Wreath()
    {
        PlainPaint white = new(Paint.Rgb(0xFFFFFF), 0.6f, 0.3f);
        for (int i = 0; i < 7; i += rendition.FlowerStep)
        {
            float side = (i - 3) / 3f;
            Sit(0.065f - 0.035f * side * side, 0.124f - 0.058f * side * side, 0.098f * side, 14, 60 * side);
            Daisy(0, 0, 0, i % 2 == 1 ? 0.9f : 0.72f, i % 2 == 1 ? cloth : i % 4 == 0 ? trim : white);
        }
    }

    /// <summary>Eight petals around a heart, lying on the seat.</summary>
    private void Daisy(float x, float y, float z, float size, Paint petals)
    {
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            Ball(
                petals, x + 0.034f * size * cos, y + 0.012f * size, z + 0.034f * size * sin,
                0.028f * size, 0.009f * size, 0.015f * size, 12 * cos, -i * 360f / 7);
        }
        Ball(new PlainPaint(Paint.Rgb(0xF5B21E), 0.5f, 0.4f), x, y + 0.017f * size, z, 0.016f * size, 0.012f * size, 0.016f * size);
    }

    /// <summary>They lean over the brow: upright, they would be a third ear.</summary>
    private void Feathers()
    {
        Sit(0.085f, 0.120f, 0.010f, -40);
        for (int i = 0; i < 3; i++)
        {
            float lean = (i - 1) * 0.055f, high = i == 1 ? 1.1f : 0.85f;
            Strand(new RingPaint(charm.Color, charm.Trim, 1), 0.35f, (0, 0, 0, 0.007f), (lean * 0.5f - 0.01f, 0.075f * high, 0, 0.024f),
                (lean - 0.035f, 0.145f * high, 0, 0.025f), (lean * 1.5f - 0.085f, 0.195f * high, 0, 0.003f));
        }
        Ball(metal, 0, 0.004f, 0.006f, 0.019f, 0.016f, 0.014f);
    }

    /// <summary>Three ostrich feathers on a leather band, as the Cavaliers wear them on parade.</summary>
    private void Plume()
    {
        parts.Add(new Wrap(
            rig, Bone.Head, HeadSpace.At(0.066f, 0.085f, 0), new Vector3(0.016f, 0.085f, 0.16f) * K, HeadSpace.Axes(-10), 0.012f)
        { Paint = cloth, Layer = Layer.Charm, Blend = 0.004f, Soft = 0.006f });
        Sit(0.062f, 0.128f, 0, 30);
        for (int i = 0; i < 5; i++)
        {
            float side = (i - 2) * 0.034f, high = 1.15f - 0.09f * MathF.Abs(i - 2), back = i % 2 * 0.03f;
            Strand(trim, 0.75f, (0, 0, side * 0.3f, 0.009f), (0.012f - back, 0.085f * high, side, 0.021f),
                (-0.02f - back, 0.170f * high, side * 1.5f, 0.027f), (-0.080f - back, 0.205f * high, side * 1.9f, 0.019f),
                (-0.115f - back, 0.185f * high, side * 2, 0.003f));
        }

        Ball(metal, 0.010f, 0.004f, 0, 0.022f, 0.022f, 0.022f);
        Ball(new PlainPaint(Paint.Rgb(0xD8283C), 0.08f, 1.8f), 0.026f, 0.006f, 0, 0.012f, 0.014f, 0.014f);
    }
}
