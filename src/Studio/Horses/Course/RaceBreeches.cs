using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The breeches of the course's jockeys: a round seat, and thighs that come out from under it. On the way to the line one sees them from
/// behind, where plain white legs are one bent tube.
/// </summary>
public static class RaceBreeches
{
    private static readonly Vector3 Seat = new(-0.08f, 1.757f, 0);

    public static IEnumerable<Shape> Build() =>
    [
        Part(0.015f,
            new Station(Bone.RiderHips, Seat, 0.114f, 0.166f),
            new Station(Bone.RiderHips, new(0, 1.81f, 0), 0.105f, 0.130f)),
        Leg(Bone.RiderLeftThigh, -1),
        Leg(Bone.RiderRightThigh, 1),
    ];

    private static Tube Leg(Bone thigh, int side) => Part(0.03f,
        new Station(Bone.RiderHips, new(-0.03f, 1.725f, side * 0.095f), 0.088f),
        new Station(thigh, new(0.10f, 1.662f, side * 0.19f), 0.074f),
        new Station(thigh + 1, new(0.25f, 1.575f, side * 0.285f), 0.062f),
        new Station(thigh + 1, new(0.19f, 1.47f, side * 0.30f), 0.055f));

    private static Tube Part(float blend, params Station[] stations) =>
        new(RaceModel.Rest, Vector3.UnitZ, 1, stations) { Paint = new BreechesPaint(), Layer = Layer.Rider, Blend = blend };

    /// <summary>A seam parts the seat, and a soft shadow lies around the root of each thigh: the mesh is too light for folds.</summary>
    private sealed class BreechesPaint : Paint
    {
        private static readonly Vector3 AlongThigh = Vector3.Normalize(new(0.13f, -0.06f, 0.095f));

        public override Finish At(in SurfacePoint p)
        {
            float aside = MathF.Abs(p.Rest.Z), along = Vector3.Dot(p.Rest with { Z = aside } - Seat, AlongThigh);
            float fold = Smooth(0.06f, 0.10f, along) * Smooth(0.20f, 0.10f, along);
            float seam = 0.85f * Smooth(0.008f, 0.004f, aside);
            return new(Vector3.Lerp(Rgb(0xE8E3DF), Rgb(0xA69BA9), MathF.Max(fold, seam)));
        }
    }
}
