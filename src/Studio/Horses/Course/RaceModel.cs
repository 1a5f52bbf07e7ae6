using System.Numerics;

namespace Rosette.Studio;

/// <summary>The one horse with its jockey that all runners on the course share. Looks are only layers of their common skin.</summary>
public sealed class RaceModel
{
    /// <summary>The size of the common skin in pixels.</summary>
    public static readonly Vector2 Skin = new(1024);

    private static readonly PlainPaint Leather = new(Paint.Rgb(0x3A2018), 0.35f, 0.6f);
    private static readonly Rig Rest = new(new Pose { Wind = 0.35f });

    /// <summary>What every horse wears in a race.</summary>
    public static readonly Tack Tack = new() { Bridle = Leather, Saddle = Leather, SaddleCloth = Vector3.Zero };

    public RaceModel(int horseTriangles = 2300, int trunkTriangles = 300, int limbTriangles = 460)
    {
        Sculpture trunk = SculptTrunk(new JockeyLook()), limbs = SculptLimbs(new JockeyLook());
        HorseSheet = new TextureSheet(Sculpt(new HorseLook { Tack = Tack }), 0, 0, 192, hasFace: true);
        TrunkSheet = new TextureSheet(trunk, 400, HorseSheet.Height, 320);
        LimbSheet = new TextureSheet(limbs, 0, HorseSheet.Height + TrunkSheet.Height, 320);

        // Straps are thinner than a cell of the mesh, so they are only painted.
        Sculpture unbridled = Sculpt(new HorseLook { Tack = Tack with { Bridle = null } });
        Horse = RaceMeshBuilder.Build(unbridled, HorseSheet, horseTriangles) + Reins();
        Jockey = RaceMeshBuilder.Build(trunk, TrunkSheet, trunkTriangles, 0.010f)
            + RaceMeshBuilder.Build(limbs, LimbSheet, limbTriangles, 0.010f) + Whip();
    }

    public TextureSheet HorseSheet { get; }
    public TextureSheet TrunkSheet { get; }
    public TextureSheet LimbSheet { get; }
    public RaceMesh Horse { get; }
    public RaceMesh Jockey { get; }

    // Hollows such as nostrils and ears are too fine for the mesh, and so are single hairs.
    public static Sculpture Sculpt(HorseLook look) => new(HorseBuilder.Build(look with { IsPlain = true, Seed = 1 },
        Rest).Where(shape => !shape.Carves));

    // Neither hides the other, or it would leave its colours there.
    public static Sculpture SculptTrunk(JockeyLook look) => new(JockeyBuilder.Trunk(look, Rest));
    public static Sculpture SculptLimbs(JockeyLook look) => new(JockeyBuilder.Limbs(look, Rest));

    /// <summary>From the bit to the withers. They end before the hands, so that an arm may let go of them.</summary>
    private RaceMesh Reins()
    {
        Vector2 color = HorseSheet.Place(HeadSpace.At(0.28f, -0.047f, 0.08f), 0);
        RaceMesh reins = new([], []);
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 bit = HeadSpace.At(0.474f, -0.060f, side * 0.066f), hands = new(0.60f, 1.765f, side * 0.060f);
            Vector3[] way = [.. Enumerable.Range(0, 7).Select(i => Vector3.Lerp(bit, hands, i / 6f) + new Vector3(0, -0.05f,
                side * 0.07f) * MathF.Sin(i * MathF.PI / 6))];
            reins += RaceMeshBuilder.Cord(way, 0.008f, Bone.Head, Bone.NeckLow, color);
        }

        return reins;
    }

    /// <summary>Carried upright beside the neck; when the arm swings back, it reaches beyond the hand.</summary>
    private RaceMesh Whip() => RaceMeshBuilder.Cord(
        [new(0.57f, 1.77f, 0.085f), new(0.66f, 1.85f, 0.11f), new(0.78f, 1.97f, 0.16f), new(0.90f, 2.12f, 0.22f)], 0.010f,
        Bone.RiderRightHand, Bone.RiderRightHand, LimbSheet.Place(new(0.10f, 1.33f, 0.30f), 0));
}
