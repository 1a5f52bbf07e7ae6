using System.Numerics;

namespace Rosette.Studio;

/// <summary>The one horse with its jockey that all runners on the course share. Looks are only layers of their common skin.</summary>
public sealed class RaceModel
{
    private const int SkinWidth = 1024;

    private static readonly PlainPaint Leather = new(Paint.Rgb(0x3A2018), 0.35f, 0.6f);
    public static readonly Rig Rest = new(new Pose { Wind = 0.35f });

    /// <summary>What every horse wears in a race.</summary>
    public static readonly Tack Tack = new() { Bridle = Leather, Saddle = Leather, SaddleCloth = Vector3.Zero };

    public RaceModel(int horseTriangles = 2560, int tailTriangles = 220, int trunkTriangles = 300, int limbTriangles = 400,
        int gloveTriangles = 100)
    {
        JockeyLook rider = new();
        Sculpture tail = RaceTail.Sculpt(Coat.Bay), trunk = Trunk(rider);
        HorseSheet = new TextureSheet(Sculpt(new HorseLook { Tack = Tack }), 192);
        TrunkSheet = new TextureSheet(trunk, 290, turn: 20);
        LimbSheet = new TextureSheet(Limbs(rider), 320);
        TailSheet = new TextureSheet(tail, 192);
        AddHead(HorseSheet);
        AddRump(HorseSheet);
        AddTail(TailSheet);
        AddChest(TrunkSheet);
        AddBack(TrunkSheet);
        AddSeat(LimbSheet);

        // Straps are thinner than a cell of the mesh, so they are only painted.
        Sculpture unbridled = Sculpt(new HorseLook { Tack = Tack with { Bridle = null } });
        Horse = RaceMeshBuilder.Build(unbridled, HorseSheet, horseTriangles) + RaceMeshBuilder.Build(tail, TailSheet, tailTriangles)
            + Reins.Build(HorseSheet);
        Sculpture whole = new(JockeyBuilder.Build(rider, Rest));
        Jockey = RaceMeshBuilder.Build(trunk, TrunkSheet, trunkTriangles, 0.010f)
            + RaceMeshBuilder.Build(new(JockeyBuilder.Limbs(rider, Rest)), LimbSheet, limbTriangles, 0.010f, whole)
            + RaceMeshBuilder.Build(new(Gloves.Build(Rest, -1)), LimbSheet, gloveTriangles, 0.004f)
            + RaceMeshBuilder.Build(new(Gloves.Build(Rest, 1)), LimbSheet, gloveTriangles, 0.004f) + Whip();
        Skin = new Skin(Horse + Jockey, SkinWidth);
    }

    public TextureSheet HorseSheet { get; }
    public TextureSheet TailSheet { get; }
    public TextureSheet TrunkSheet { get; }
    public TextureSheet LimbSheet { get; }
    public RaceMesh Horse { get; }
    public RaceMesh Jockey { get; }
    public Skin Skin { get; }

    // Hollows such as nostrils and ears are too fine for the mesh, and so are single hairs.
    public static Sculpture Sculpt(HorseLook look) => new(
    [
        .. HorseBuilder.Build(look with { Rendition = Rendition.Course, Seed = 1 }, Rest).Where(shape => !shape.Carves),
        Jaw(look), Thigh(look, -1), Thigh(look, 1), Cleft(),
    ]);

    /// <summary>Fills the groove between the cheeks, which would be a hard fold along the jaw.</summary>
    private static Ellipsoid Jaw(HorseLook look) => new(
        Rest, Bone.Head, HeadSpace.At(0.125f, -0.090f, 0), new Vector3(0.130f, 0.104f, 0.070f) * HeadSpace.Scale, HeadSpace.Axes(-10))
    { Paint = new CoatPaint(look, Rest.Build), Blend = 0.03f };

    /// <summary>Runs broad down to the hock. Seen from behind in the gallop, only thin shins would come out from under the rump.</summary>
    private static Tube Thigh(HorseLook look, int side) => new(Rest, Vector3.UnitZ, 1,
        new Station(Bone.Hips, new(-0.600f, 1.20f, side * 0.135f), 0.170f, 0.100f),
        new Station(Bone.Hips, new(-0.585f, 0.95f, side * 0.142f), 0.145f, 0.086f),
        new Station(Bone.Hips, new(-0.680f, 0.70f, side * 0.135f), 0.070f, 0.054f))
    { Paint = new CoatPaint(look, Rest.Build), Blend = 0.05f };

    /// <summary>Parts the buttocks and thighs from below the tail to the groin.</summary>
    private static Ellipsoid Cleft() => new(
        Rest, Bone.Hips, new(-0.793f, 1.053f, 0), new(0.32f, 0.20f, 0.028f), Matrix4x4.CreateRotationZ(-0.82f))
    { Paint = null, Blend = 0.06f, Carves = true };

    public static Sculpture Trunk(JockeyLook look) => new(JockeyBuilder.Trunk(look, Rest));

    public static Sculpture Limbs(JockeyLook look) => new(
        [.. JockeyBuilder.Limbs(look with { Breeches = new SeatPaint() }, Rest), .. Gloves.Build(Rest, -1), .. Gloves.Build(Rest, 1)]);

    /// <summary>The face from before, for its markings, and both sides of the head as large as a close-up needs them.</summary>
    private static void AddHead(TextureSheet sheet)
    {
        Vector3 up = Vector3.Normalize(HeadSpace.At(0, 1, 0) - HeadSpace.At(0, 0, 0));
        sheet.Add(HeadSpace.At(0.30f, 0, 0), up, -Vector3.UnitZ, 384, 128, 320, (middle, normal) =>
            HeadSpace.ToLocal(middle) is { X: > 0.06f and < 0.75f, Y: > 0.02f, Z: > -0.055f and < 0.055f }

            // Seen from the front, the forelock lies over the brow band, which is whole from the side.
            && Vector3.Dot(normal, up) > 0.7f);
        foreach (int side in new[] { 1, -1 })
        {
            sheet.Add(HeadSpace.At(0.212f, -0.030f, 0), Vector3.UnitZ * side, up, 388, 166, 400, (middle, _) =>
                middle.Z >= 0 == side > 0);
        }
    }

    /// <summary>From the sides, dapples run into streaks on the rump.</summary>
    private static void AddRump(TextureSheet sheet) =>
        sheet.Add(new(-0.70f, 1.13f, 0), -Vector3.UnitX, Vector3.UnitY, 104, 184, 200, (middle, normal) =>
            middle.X < -0.5f && normal.X < -0.7f);

    /// <summary>From the sides, the strands run together on the back of the tail.</summary>
    private static void AddTail(TextureSheet sheet) =>
        sheet.Add(new(-0.90f, 0.94f, 0), -Vector3.UnitX, Vector3.UnitY, 64, 240, 200, (_, normal) => normal.X < -0.6f);

    /// <summary>The breeches with their seam.</summary>
    private static void AddSeat(TextureSheet sheet) =>
        sheet.Add(new(-0.15f, 1.75f, 0), -Vector3.UnitX, Vector3.UnitY, 100, 90, 250, (middle, normal) =>
            middle is { X: < 0, Y: > 1.6f } && normal.X < -0.35f);

    /// <summary>From the side the chin hides the jockey's chest, and its stripes run together.</summary>
    private static void AddChest(TextureSheet sheet)
    {
        Vector3 ahead = Vector3.Normalize(new(0.8f, -0.6f, 0));
        sheet.Add(new(0.36f, 1.892f, 0), ahead, new(-ahead.Y, ahead.X, 0), 110, 76, 290, (middle, normal) =>
            Vector3.Dot(normal, ahead) > 0.5f && middle.Y < 2);
    }

    /// <summary>From the sides, stripes break along the spine.</summary>
    private static void AddBack(TextureSheet sheet)
    {
        Vector3 back = Vector3.Normalize(new(-0.4f, 0.9f, 0));
        sheet.Add(new(0.12f, 1.90f, 0), back, Vector3.UnitZ, 140, 76, 200, (middle, normal) =>
            Vector3.Dot(normal, back) > 0.5f && middle.X < 0.3f);
    }

    /// <summary>
    /// Carried down along the shoulder, with a flap of leather at its end. When the arm swings back, it rises. It is so short that it never
    /// shows under the neck from the other side.
    /// </summary>
    private RaceMesh Whip() => RaceMeshBuilder.Cord(
        [
            (new(0.618f, 1.790f, 0.068f), 0.010f), (new(0.600f, 1.590f, 0.235f), 0.007f),
            (new(0.600f, 1.576f, 0.240f), 0.018f), (new(0.602f, 1.515f, 0.265f), 0.018f),
        ],
        Bone.RiderRightHand, Bone.RiderRightHand, LimbSheet.Right.Place(new(0.10f, 1.33f, 0.30f)));
}
