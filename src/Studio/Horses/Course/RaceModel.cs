using System.Numerics;

namespace Rosette.Studio;

/// <summary>The one horse with its jockey that all runners on the course share. Looks are only layers of their common skin.</summary>
public sealed class RaceModel
{
    public const int HorseWidth = 1024, HorseHeight = 640, JockeyWidth = 512, JockeyHeight = 320;

    private static readonly PlainPaint Leather = new(Paint.Rgb(0x3A2018), 0.35f, 0.6f);
    private static readonly Rig Rest = new(new Pose { Wind = 0.35f });

    /// <summary>What every horse wears in a race.</summary>
    public static readonly Tack Tack = new() { Bridle = Leather, Saddle = Leather, SaddleCloth = Vector3.Zero };

    public RaceModel(int horseTriangles = 2300, int jockeyTriangles = 760)
    {
        Sculpture horse = Sculpt(new HorseLook { Tack = Tack }), jockey = Sculpt(new JockeyLook());
        (HorseSheet, JockeySheet) = (new TextureSheet(horse), new TextureSheet(jockey));
        Vector2 sheet = new(HorseWidth, HorseHeight + JockeyHeight);
        Horse = (RaceMeshBuilder.Build(horse, HorseSheet, horseTriangles) + Reins()).Pictured(Vector2.Zero,
            new Vector2(HorseWidth, HorseHeight) / sheet);
        Jockey = (RaceMeshBuilder.Build(jockey, JockeySheet, jockeyTriangles, 0.010f) + Whip())
            .Pictured(new Vector2(0, HorseHeight) / sheet, new Vector2(JockeyWidth, JockeyHeight) / sheet);
    }

    public TextureSheet HorseSheet { get; }
    public TextureSheet JockeySheet { get; }
    public RaceMesh Horse { get; }
    public RaceMesh Jockey { get; }

    // Hollows such as nostrils and ears are too fine for the mesh, and so are single hairs.
    public static Sculpture Sculpt(HorseLook look) => new(HorseBuilder.Build(look with { IsPlain = true, Seed = 1 },
        Rest).Where(shape => !shape.Carves));
    public static Sculpture Sculpt(JockeyLook look) => new(JockeyBuilder.Build(look, Rest));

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
        Bone.RiderRightHand, Bone.RiderRightHand, JockeySheet.Place(new(0.10f, 1.33f, 0.30f), 0));
}
