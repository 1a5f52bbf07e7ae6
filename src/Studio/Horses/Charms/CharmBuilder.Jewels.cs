using System.Numerics;

namespace Rosette.Studio;

public sealed partial class CharmBuilder
{
    private void Bell()
    {
        NeckBand(cloth, 0.62f, 0.026f, 0.014f);
        NeckBand(trim, 0.62f, 0.007f, 0.017f);
        OnThroat(metal, 0.62f, 0, 0.040f);
        OnThroat(new PlainPaint(Paint.Rgb(0x6A3A10), 0.4f, 0.6f), 0.62f, 0.030f, 0.013f);
    }

    private void Pearls()
    {
        PlainPaint pearl = new(charm.Color, 0.12f, 1.3f);
        foreach (var (place, size) in new[] { (0.52f, 0.021f), (0.72f, 0.018f) })
            for (int i = 0; i < 22; i++)
            {
                Vector3 at = AroundNeck(place, i * MathF.Tau / 22);
                Station end = new(Bone.NeckHigh, at, size);
                parts.Add(new Tube(rig, Vector3.UnitZ, 1, end, end with { Position = at + new Vector3(0.001f) })
                { Paint = pearl, Layer = Layer.Charm, Blend = 0.002f });
            }
    }

    private void OnThroat(Paint paint, float place, float lower, float size)
    {
        Vector3 middle = Vector3.Lerp(new(0.56f, 1.465f, 0), new(0.80f, 1.77f, 0), place);
        Vector3 at = middle + new Vector3(0.81f, -0.58f, 0) * float.Lerp(0.25f, 0.20f, place) + new Vector3(0.01f, -lower, 0.05f);
        Station end = new(Bone.NeckHigh, at, size);
        parts.Add(new Tube(rig, Vector3.UnitZ, 1, end, end with { Position = at - new Vector3(0, 0.004f, 0) })
        { Paint = paint, Layer = Layer.Charm, Blend = 0.003f });
    }

    private void BrowStar()
    {
        Circlet();
        Sit(0.105f, 0.130f, 0);
        for (int i = 0; i < 5; i++)
        {
            float angle = i * MathF.Tau / 5;
            Strand(metal, 0.8f, (0, 0, 0, 0.015f), (-0.040f * MathF.Cos(angle), 0, 0.040f * MathF.Sin(angle), 0.002f));
        }
        Ball(gem, 0, 0.010f, 0, 0.015f, 0.010f, 0.015f);
    }

    private void BrowMoon()
    {
        Circlet();
        Sit(0.100f, 0.134f, 0);
        Strand(metal, 0.7f, [.. Enumerable.Range(0, 7).Select(i =>
        {
            float angle = (i - 3) * 0.72f;
            return (0.036f * MathF.Cos(angle), 0.002f, 0.036f * MathF.Sin(angle), 0.003f + 0.011f * MathF.Cos((i - 3) * 0.5f));
        })]);
        Ball(gem, -0.020f, 0.004f, 0, 0.012f, 0.010f, 0.012f);
    }

    /// <summary>A golden band over the brow.</summary>
    private void Circlet() =>
        parts.Add(new Wrap(
            rig, Bone.Head, HeadSpace.At(0.060f, 0.085f, 0), new Vector3(0.012f, 0.085f, 0.16f) * K, HeadSpace.Axes(-10), 0.012f)
        { Paint = metal, Layer = Layer.Charm, Blend = 0.004f, Soft = 0.006f });

    private void Tiara()
    {
        const int Points = 5;
        Circlet();
        for (int i = 0; i < Points; i++)
        {
            float side = (i - (Points - 1) / 2f) / (Points / 2f), high = 1 - 0.5f * MathF.Abs(side);
            Sit(0.058f, 0.122f - 0.045f * side * side, 0.092f * side, 34, 34 * side);
            Strand(metal, 0.6f, (0, -0.01f, 0, 0.018f), (0, 0.040f * high, 0, 0.010f), (0, 0.085f * high, 0, 0.002f));
            Ball(gem, 0.008f, 0.024f * high, 0, 0.010f, 0.016f, 0.012f);
        }
    }

    private void Crown()
    {
        Sit(0.020f, 0.118f, 0.006f, 24, 6);
        Cone(metal, 0, 0.040f, 0.072f, 0.080f, 0.006f);
        Cone(cloth, 0.020f, 0.050f, 0.070f, 0.040f, 0.02f);
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            Strand(metal, 1, (0.076f * cos, 0.030f, 0.076f * sin, 0.017f), (0.090f * cos, 0.086f, 0.090f * sin, 0.006f));
            Ball(trim, 0.091f * cos, 0.094f, 0.091f * sin, 0.013f, 0.013f, 0.013f);
            Ball(gem, 0.078f * cos, 0.018f, 0.078f * sin, 0.011f, 0.011f, 0.011f);
        }
    }

    /// <summary>Armour for the face, with a horn.</summary>
    private void Chanfron()
    {
        foreach (var (from, to, width) in new[] { (0.075f, 0.215f, 0.062f), (0.20f, 0.34f, 0.048f), (0.325f, 0.44f, 0.038f) })
        {
            Vector3 half = new Vector3((to - from) / 2, 0.085f, width) * K;
            parts.Add(new Wrap(rig, Bone.Head, HeadSpace.At(rig.Build.AlongFace((from + to) / 2), 0.11f, 0), half,
                HeadSpace.Axes(-6), 0.012f + 0.03f * (0.30f - from) * 0.3f)
            { Paint = new PlatePaint(Paint.Rgb(0xA9B8D2), Gold, half), Layer = Layer.Charm, Blend = 0.003f, Soft = 0.010f });
        }

        Circlet();
        Sit(0.135f, 0.120f, 0, -12);
        Cone(metal, 0, 0.016f, 0.028f, 0.024f);
        Cone(new RingPaint(Gold, Paint.Rgb(0xFFF0B8), 6), 0.008f, 0.150f, 0.019f, 0.002f, 0.002f);
        Ball(gem, 0.060f, -0.006f, 0, 0.016f, 0.010f, 0.014f);
    }

    /// <summary>A circlet with a wing at each temple.</summary>
    private void Wings()
    {
        BrowStar();
        PlainPaint feather = new(Vector3.Lerp(charm.Trim, Vector3.One, 0.5f), 0.45f, 0.6f);
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 4; i++)
            {
                float length = 0.19f - 0.034f * i;
                Sit(0.050f + 0.006f * i, 0.070f - 0.018f * i, side * 0.112f, 52 + 15 * i);
                Strand(i % 2 == 0 ? feather : cloth, 0.5f, (0, 0, 0, 0.016f), (0.012f, length * 0.5f, side * 0.028f, 0.026f),
                    (0.004f, length * 0.9f, side * 0.044f, 0.019f), (-0.012f, length * 1.1f, side * 0.048f, 0.003f));
            }

            Sit(0.058f, 0.076f, side * 0.116f);
            Ball(metal, 0, 0, 0, 0.024f, 0.024f, 0.014f);
            Ball(gem, 0, 0, side * 0.010f, 0.013f, 0.013f, 0.010f);
        }
    }

    private void Glasses()
    {
        Sit(0, 0, 0);
        foreach (int side in new[] { -1, 1 })
        {
            parts.Add(new Ring(rig, Bone.Head, At(0.192f, 0.018f, side * 0.112f), 0.074f * K, 0.0075f * K,
                HeadSpace.Axes(0, side * 12, side * -8))
            { Paint = metal, Layer = Layer.Charm, Blend = 0.003f });

            // The arm ends behind the ear.
            Strand(metal, 1, (0.122f, 0.038f, side * 0.120f, 0.006f), (0.055f, 0.068f, side * 0.106f, 0.006f),
                (-0.050f, 0.085f, side * 0.060f, 0.006f));
        }

        Strand(metal, 1, (0.230f, 0.080f, -0.100f, 0.007f), (0.228f, 0.112f, -0.055f, 0.007f), (0.226f, 0.122f, 0, 0.007f),
            (0.228f, 0.112f, 0.055f, 0.007f), (0.230f, 0.080f, 0.100f, 0.007f));
    }
}
