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
        TrunkSheet = new TextureSheet(trunk, 390, HorseSheet.Height, 290, turn: 20);
        LimbSheet = new TextureSheet(limbs, 0, HorseSheet.Height + TrunkSheet.Height, 320);

        // Straps are thinner than a cell of the mesh, so they are only painted.
        Sculpture unbridled = Sculpt(new HorseLook { Tack = Tack with { Bridle = null } });
        Horse = RaceMeshBuilder.Build(unbridled, HorseSheet, horseTriangles) + Reins.Build(HorseSheet);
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

    /// <summary>Carried down along the shoulder, with a flap of leather at its end. When the arm swings back, it rises.</summary>
    private RaceMesh Whip() => RaceMeshBuilder.Cord(
        [
            (new(0.595f, 1.835f, 0.066f), 0.012f), (new(0.613f, 1.745f, 0.100f), 0.010f), (new(0.700f, 1.530f, 0.185f), 0.007f),
            (new(0.705f, 1.515f, 0.190f), 0.018f), (new(0.735f, 1.440f, 0.210f), 0.018f),
        ],
        Bone.RiderRightHand, Bone.RiderRightHand, LimbSheet.Place(new(0.10f, 1.33f, 0.30f), 0));
}
