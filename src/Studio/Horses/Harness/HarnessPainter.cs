using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Shows each piece of harness where it belongs, in full colour on a horse printed in blue and white, as in a saddler's catalogue:
/// nobody takes it for a horse to win.
/// </summary>
public static class HarnessPainter
{
    public static SKBitmap Draw(HarnessPiece piece, HarnessType type, int size)
    {
        Charm[] charms = piece.Charm is { } charm ? [new Charm(charm, piece.Color, piece.Second)] : [];
        Rig rig = new(type == HarnessType.Vandage ? new Pose() : Poses.Portrait(-8, -4, 0.1f), Build.Thoroughbred);
        List<Shape> shapes = Dressed(piece, type, charms, rig);
        Camera camera = View(type, charms, rig);
        SKBitmap Take(IEnumerable<Shape> shapes, Layer first) =>
            new RayMarcher(new Sculpture(shapes), new StudioLight()) { First = first }.Render(camera, size, size).ToBitmap();

        // The mane is part of the print: harness lies over it.
        using SKBitmap horse = Take(shapes, Layer.Flesh);
        using SKBitmap gear = Take(shapes.Where(static shape => shape.Layer != Layer.Hair), Layer.Tack);
        return Mounted(horse, gear, size);
    }

    private static List<Shape> Dressed(HarnessPiece piece, HarnessType type, Charm[] charms, Rig rig)
    {
        Vector3 color = Paint.Rgb(piece.Color);
        GearPaint paint = new(color, Paint.Rgb(piece.Second), piece.Weave, piece.Shine > 1 ? 0.2f : 0.5f, piece.Shine)
        {
            FromPainter = type is HarnessType.Vandage or HarnessType.Brinker,
        };
        PlainPaint plain = new(color * 0.45f, 0.5f, 0.5f);
        Tack tack = type switch
        {
            HarnessType.Menko when piece.Charm == null => new() { Hood = paint, Ears = paint },
            HarnessType.Ear => new() { Ears = paint },
            HarnessType.Vandage => new() { Bandages = paint },
            HarnessType.ShadowRoll => new() { Bridle = plain, ShadowRoll = paint },
            HarnessType.Brinker or HarnessType.BlowBand => new() { Bridle = plain },
            HarnessType.CheekPieces => new() { Bridle = plain, CheekPieces = paint },
            _ => new(),
        };
        IEnumerable<Shape> more = type switch
        {
            HarnessType.Ear => [HeadGear.Bonnet(rig, paint)],
            HarnessType.Brinker => HeadGear.Blinkers(rig, paint),
            HarnessType.BlowBand => [HeadGear.BrowBand(rig, paint)],
            HarnessType.Pacifire => HeadGear.Goggles(rig, paint, color),
            _ => [],
        };
        return
        [
            .. HorseBuilder.Build(new HorseLook { Coat = Coat.White, Mane = ManeStyle.Short, Tack = tack, Charms = charms }, rig),
            .. more,
        ];
    }

    /// <summary>Sees both forelegs or the whole head, from further away if it wears something on the neck or high above the ears.</summary>
    private static Camera View(HarnessType type, Charm[] charms, Rig rig)
    {
        if (type == HarnessType.Vandage)
            return new(new(0.42f, 0.25f, 0), 30, 4, 0.62f);

        bool needsRoom = charms.Any(static charm => charm.IsOnNeck || charm.IsTall);
        return new(rig.ToPose(Bone.Head, HeadSpace.At(0.20f, 0.06f, 0)), 30, 4, needsRoom ? 1.16f : 0.98f);
    }

    /// <summary>A clear sky in a golden rim.</summary>
    private static SKBitmap Mounted(SKBitmap horse, SKBitmap gear, int size)
    {
        SKBitmap picture = new(size, size);
        using SKCanvas canvas = new(picture);
        canvas.Scale(size / 100f);
        SKPath tile = Shapes.Box(3, 3, 94, 94, 20);
        canvas.Line(tile, 5.4f, Palette.Ink);
        canvas.Within(tile, () =>
        {
            SKRect box = new(0, 0, 100, 100);
            SKSamplingOptions smooth = new(SKFilterMode.Linear);
            using SKBitmap outlinedHorse = CardPainter.Outlined(horse);
            using SKBitmap outlinedGear = CardPainter.Outlined(gear);
            using SKPaint blueAndWhite = new() { ColorFilter = SKColorFilter.CreateLighting(new(255, 216, 120), new(14, 54, 140)) };
            canvas.Fill(tile, Palette.Sky.Middle, Palette.Sky.Deep);
            canvas.DrawBitmap(outlinedHorse, box, smooth, blueAndWhite);
            canvas.DrawBitmap(outlinedGear, box, smooth);
        });
        canvas.Line(tile, 3.4f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        return picture;
    }
}
