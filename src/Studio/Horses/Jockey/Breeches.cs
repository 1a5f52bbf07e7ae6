using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// A round seat, and thighs that come out from under it. On the way to the line one sees them from behind, where plain white legs are one
/// bent tube.
/// </summary>
public static class Breeches
{
    public static readonly Vector3 Seat = new(-0.08f, 1.757f, 0);

    public static IEnumerable<Shape> Build(Paint cloth, Rig rig) =>
    [
        Part(cloth, rig, 0.015f,
            new Station(Bone.RiderHips, Seat, 0.114f, 0.166f),
            new Station(Bone.RiderHips, new(0, 1.81f, 0), 0.105f, 0.130f)),
        Leg(cloth, rig, Bone.RiderLeftThigh, -1),
        Leg(cloth, rig, Bone.RiderRightThigh, 1),
    ];

    private static Tube Leg(Paint cloth, Rig rig, Bone thigh, int side) => Part(cloth, rig, 0.03f,
        new Station(Bone.RiderHips, new(-0.03f, 1.725f, side * 0.095f), 0.088f),
        new Station(thigh, new(0.10f, 1.662f, side * 0.19f), 0.074f),
        new Station(thigh + 1, new(0.25f, 1.575f, side * 0.285f), 0.062f),
        new Station(thigh + 1, new(0.19f, 1.47f, side * 0.30f), 0.055f));

    private static Tube Part(Paint cloth, Rig rig, float blend, params Station[] stations) =>
        new(rig, Vector3.UnitZ, 1, stations) { Paint = cloth, Layer = Layer.Rider, Blend = blend };
}
