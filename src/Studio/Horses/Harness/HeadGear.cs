using System.Numerics;

namespace Rosette.Studio;

/// <summary>Harness that only the pictures of harness show, or that they show larger than a horse on a card wears it.</summary>
internal static class HeadGear
{
    private const float K = HeadSpace.Scale;

    public static Wrap BrowBand(Rig rig, Paint paint) => Band(rig, paint, (0.082f, 0.17f), (0.052f, 0), 0.034f);

    /// <summary>The point of a bonnet on the forehead, which holds the ears together.</summary>
    public static Wrap Bonnet(Rig rig, Paint cloth) =>
        new(rig, Bone.Head, HeadSpace.At(0.075f, 0.12f, 0), new Vector3(0.085f, 0.06f, 0.085f) * K, HeadSpace.Axes(0, 45), 0.006f)
        {
            Paint = cloth, Layer = Layer.Tack, Blend = 0.003f,
        };

    public static IEnumerable<Shape> Blinkers(Rig rig, Paint leather) =>
        new[] { -1, 1 }.Select(side => new BlinkerSolid(
            rig, HeadSpace.At(0.090f, 0.008f, side * 0.135f), 0.074f * K, HeadSpace.Axes(24, side * -30))
        { Paint = leather, Layer = Layer.Tack, Blend = 0.010f });

    /// <summary>Racing goggles: coloured lenses in rims, a bridge over the nose and a strap behind the ears.</summary>
    public static IEnumerable<Shape> Goggles(Rig rig, Paint rim, Vector3 glass)
    {
        PlainPaint leather = new(Paint.Rgb(0x7A4322), 0.5f, 0.6f);
        yield return Band(rig, leather, (0.135f, 0.030f), (-0.090f, 0.075f), 0.019f);
        yield return Band(rig, leather, (0.190f, 0.098f), (0.190f, 0.170f), 0.016f);
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 At(float z) => HeadSpace.At(0.187f, 0.020f, side * z);
            Matrix4x4 axes = HeadSpace.Axes(0, side * 12);
            yield return new Ellipsoid(rig, Bone.Head, At(0.078f), new Vector3(0.080f, 0.078f, 0.048f) * K, axes)
            {
                Paint = new LensPaint(glass, 0.080f * K), Layer = Layer.Charm, Blend = 0.001f,
            };
            yield return new Ring(rig, Bone.Head, At(0.092f), 0.079f * K, 0.0155f * K, axes)
            {
                Paint = rim, Layer = Layer.Tack, Blend = 0.003f,
            };
        }
    }

    /// <summary>Leather on the skin between two points of the head's side view.</summary>
    private static Wrap Band(Rig rig, Paint leather, (float X, float Y) from, (float X, float Y) to, float width)
    {
        Vector2 way = new(to.X - from.X, to.Y - from.Y);
        Vector3 middle = HeadSpace.At((from.X + to.X) / 2, (from.Y + to.Y) / 2, 0);
        Matrix4x4 axes = HeadSpace.Axes(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        return new(rig, Bone.Head, middle, new Vector3(way.Length() / 2, width, 0.16f) * K, axes, 0.011f)
        {
            Paint = leather, Layer = Layer.Tack, Blend = 0.004f,
        };
    }

    /// <summary>Glass that mirrors the sky above and a window in it.</summary>
    private sealed class LensPaint(Vector3 glass, float radius) : Paint
    {
        public override Finish At(in SurfacePoint point)
        {
            Vector2 place = new Vector2(point.Along, point.Around) / radius;
            Vector3 sky = Vector3.Lerp(glass, Vector3.One, 0.35f);
            Vector3 color = Vector3.Lerp(glass * 0.25f, sky, Smooth(-0.8f, 0.8f, place.Y - place.X * 0.3f));
            float slope = place.X * 0.7f + place.Y * 0.7f;
            float pane = Smooth(0.16f, 0.22f, slope) * Smooth(0.48f, 0.42f, slope);
            float next = Smooth(0.56f, 0.60f, slope) * Smooth(0.70f, 0.66f, slope);
            float window = (pane + next) * Smooth(0.85f, 0.75f, place.Length());
            return new Finish(Vector3.Lerp(color, Vector3.One, 0.8f * window), 0.15f, 0.8f, 0.5f * window);
        }
    }
}
