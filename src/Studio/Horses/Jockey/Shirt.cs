using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// A jockey's silks. On the course the sleeves are parts of their own and turn stiffly, as far as the winner's wave. So each begins at its
/// joint and inside broad shoulders, where its round end is never seen.
/// </summary>
public static class Shirt
{
    public static IEnumerable<Shape> Sleeves(JockeyLook look, Rig rig) =>
        [Sleeve(look, rig, Bone.RiderLeftArm, -1), Sleeve(look, rig, Bone.RiderRightArm, 1)];

    public static Tube Body(JockeyLook look, Rig rig)
    {
        // The shoulders don't widen the pattern.
        Func<float, float, float> design = SilkDesigns.Body[look.Body];
        BodySilk silk = new((along, side) => design(along, side * (1 - 0.2f * along * along)), look.BodyMain, look.BodySecond);
        return Part(rig, silk,
            new Station(Bone.RiderHips, new(-0.02f, 1.82f, 0), 0.120f, 0.142f),
            new Station(Bone.RiderChest, new(0.13f, 1.91f, 0), 0.122f, 0.158f),
            new Station(Bone.RiderChest, new(0.29f, 1.955f, 0), 0.110f, 0.190f));
    }

    private static Tube Sleeve(JockeyLook look, Rig rig, Bone arm, int side) => Part(
        rig, new SleeveSilk(SilkDesigns.Sleeve[look.Sleeve], look.SleeveMain, look.SleeveSecond),
        new Station(arm, new(0.30f, 1.94f, side * 0.118f), 0.052f),
        new Station(arm, new(0.335f, 1.84f, side * 0.186f), 0.061f),
        new Station(arm + 1, new(0.37f, 1.735f, side * 0.20f), 0.052f),
        new Station(arm + 1, new(0.48f, 1.755f, side * 0.14f), 0.042f),
        new Station(arm + 1, new(0.56f, 1.785f, side * 0.085f), 0.034f));

    private static Tube Part(Rig rig, Paint silk, params Station[] stations) =>
        new(rig, Vector3.UnitZ, 1, stations) { Paint = silk, Layer = Layer.Rider, Blend = 0.013f };
}
