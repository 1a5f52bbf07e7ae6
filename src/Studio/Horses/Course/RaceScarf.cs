using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The scarf of the course: a narrow band close behind the jaw, knotted below it, with two ends in the wind. Lower and broader, as on the
/// cards, it would lie at the jockey's hands in a race and look like a sleeve.
/// </summary>
public static class RaceScarf
{
    private static readonly Vector3 Knot = new(0.905f, 1.565f, 0);

    public static List<Shape> Build(Charm charm)
    {
        ScarfPaint wool = new(charm.Color, charm.Trim);
        Matrix4x4 slope = Matrix4x4.CreateRotationZ(-1.05f);
        return
        [
            new Wrap(RaceModel.Rest, Bone.NeckHigh, new(0.785f, 1.775f, 0), new(0.28f, 0.032f, 0.3f), slope, 0.028f)
            { Paint = wool, Layer = Layer.Charm, Blend = 0.006f, Soft = 0.022f },
            new Ellipsoid(RaceModel.Rest, Bone.NeckHigh, Knot, new(0.056f, 0.052f, 0.056f), Matrix4x4.Identity)
            { Paint = new PlainPaint(charm.Color, 0.7f, 0.2f), Layer = Layer.Charm, Blend = 0.010f },
            End(wool, new(-0.16f, -0.28f, 0.10f)),
            End(wool, new(-0.05f, -0.28f, -0.08f)),
        ];
    }

    /// <summary>Its tip flutters with the mane.</summary>
    private static Tube End(Paint wool, Vector3 way) => new(RaceModel.Rest, Vector3.Normalize(new(1, -0.5f, 0)), 1,
        new Station(Bone.NeckHigh, Knot, 0.012f, 0.020f),
        new Station(Bone.NeckHigh, Knot + way * 0.5f + new Vector3(0.03f, 0, 0), 0.012f, 0.036f),
        new Station(Bone.Mane, Knot + way, 0.010f, 0.050f))
    { Paint = wool, Layer = Layer.Charm, Blend = 0.008f };
}
