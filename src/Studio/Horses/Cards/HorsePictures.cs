using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Poses the horses of the cards and takes their pictures.</summary>
public static class HorsePictures
{
    /// <summary>The head on its element, in the frame of its rank.</summary>
    public static SKBitmap Card(CardHorse horse, int size)
    {
        using SKBitmap head = Head(horse, size);
        return CardPainter.Portrait(head, horse, size);
    }

    /// <summary>The whole horse without a background, standing near the lower edge.</summary>
    public static SKBitmap Figure(CardHorse horse, int size)
    {
        Build build = horse.Look.Build;
        Rig rig = new(Poses.Of(horse.Bearing.Stance), build);

        // Who stands at ease turns its head to the painter: from further ahead, the eyes would sit at the edges of its face.
        float view = horse.Bearing.Stance == Stance.Standing ? 20 + horse.Bearing.View * 0.3f : 26 + horse.Bearing.View * 0.4f;
        Camera camera = Camera.Around(Outline(rig, horse.Look), view, 4, 2.55f / MathF.Sqrt(build.Height));
        using SKBitmap picture = Take(HorseBuilder.Build(horse.Look, rig), camera, size);
        return CardPainter.Outlined(picture);
    }

    /// <summary>A champion with its jockey, in full flight.</summary>
    public static SKBitmap Legend(CardHorse horse, JockeyLook jockey, int size)
    {
        PlainPaint leather = new(Paint.Rgb(0x3A2018), 0.35f, 0.6f);
        HorseLook look = horse.Look with { Tack = horse.Look.Tack with { Rug = null, Saddle = leather, SaddleCloth = jockey.BodyMain } };
        Rig rig = new(Poses.Of(Stance.Galloping), look.Build);
        Camera camera = Camera.Around([.. Outline(rig, look), rig.ToPose(Bone.RiderHead, new(0.45f, 2.26f, 0))], 38, 5, 2.6f);
        List<Shape> pair = [.. HorseBuilder.Build(look, rig), .. JockeyBuilder.Build(jockey, rig), .. JockeyBuilder.Straps(rig, leather)];
        using SKBitmap picture = Take(pair, camera, size);
        return CardPainter.Outlined(picture);
    }

    /// <summary>The points that a picture of the whole horse has to hold.</summary>
    private static List<Vector3> Outline(Rig rig, HorseLook look)
    {
        // Only a streaming tail reaches beyond the rest of the horse.
        float tail = rig.Wind > 0.8f ? 0.12f : 0.42f;
        List<Vector3> points =
        [
            rig.ToPose(Bone.Head, HeadSpace.At(0.66f, 0.04f, 0)), rig.ToPose(Bone.Head, HeadSpace.At(0.64f, -0.10f, 0)),
            rig.ToPose(Bone.TailTip, new(-0.95f, tail, 0)), rig.ToPose(Bone.TailMiddle, new(-1.0f, 1.1f, 0)),
        ];
        foreach (int side in new[] { -1, 1 })
            points.Add(Top(rig, look, side * 0.08f));
        for (int leg = 0; leg < 4; leg++)
        {
            Vector3 joint = Skeleton.Joint(Bones.Leg(leg, 3));
            points.Add(rig.ToPose(Bones.Leg(leg, 3), new(joint.X + 0.13f, 0, joint.Z)));
            points.Add(rig.ToPose(Bones.Leg(leg, 3), new(joint.X - 0.05f, 0, joint.Z)));
        }

        return points;
    }

    /// <summary>The tips of the ears, or of the hat that rises above them.</summary>
    private static Vector3 Top(Rig rig, HorseLook look, float side = 0) =>
        rig.ToPose(Bone.Head, HeadSpace.At(-0.09f, look.Charms.Any(charm => charm.IsTall) ? 0.36f : 0.27f, side));

    private static SKBitmap Head(CardHorse horse, int size)
    {
        Bearing bearing = horse.Bearing;

        // Seen more from the side, the nose would leave the frame; more from the front, the only eye would sit at the edge of the face.
        float furthest = bearing.View - 60, turn = Math.Clamp(bearing.Turn, furthest, bearing.View - 28), aside = -0.085f;

        // Who looks left makes room for the letters of the rank, and turns its nose past two of them. Beside "UL+" there is no room.
        bool looksLeft = bearing.LooksLeft && !horse.Plus;
        if (looksLeft)
            (turn, aside) = horse.Rank is HorseRank.SS or HorseRank.SL or HorseRank.UL ? (furthest, 0.135f) : (turn, 0.09f);

        // From ears to chin the head fills the frame, however it is held.
        Rig rig = new(Poses.Portrait(turn, bearing.Nod, bearing.Wind), horse.Look.Build);
        float top = Top(rig, horse.Look).Y, chin = rig.ToPose(Bone.Head, HeadSpace.At(rig.Build.AlongFace(0.6f), -0.09f, 0)).Y;
        Vector3 target = rig.ToPose(Bone.Head, HeadSpace.At(0.2f, 0.02f, 0)) + new Vector3(aside, 0, 0);
        Camera camera = new(target with { Y = (top + chin) / 2 }, bearing.View, 3, 1.22f * (top - chin));
        SKBitmap head = Take(HorseBuilder.Build(horse.Look, rig), camera, size);
        if (!looksLeft)
            return head;

        using SKBitmap original = head;
        SKBitmap mirrored = new(original.Info);
        using SKCanvas canvas = new(mirrored);
        canvas.Scale(-1, 1, size / 2f, 0);
        canvas.DrawBitmap(original, 0, 0, SKSamplingOptions.Default);
        return mirrored;
    }

    private static SKBitmap Take(List<Shape> shapes, Camera camera, int size) =>
        new RayMarcher(new Sculpture(shapes), new StudioLight()).Render(camera, size, size).ToBitmap();
}
