using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Shows each piece of harness where it belongs, on a bust of dark velvet: it leaves the piece all the colour, and nobody takes it for a
/// horse to win.
/// </summary>
public static class HarnessPainter
{
    private static readonly Coat Velvet =
        new("Bust", Paint.Rgb(0x482A46), Paint.Rgb(0x3E233D), Paint.Rgb(0x331B33), Paint.Rgb(0x482A46), Paint.Rgb(0x482A46));

    public static SKBitmap Draw(HarnessPiece piece, HarnessType type, int size)
    {
        GearPaint paint = new(Paint.Rgb(piece.Color), Paint.Rgb(piece.Second), piece.Weave, piece.Shine > 1 ? 0.2f : 0.5f, piece.Shine);
        bool alone = piece.Charm is CharmKind.Scarf or CharmKind.Plume;
        PlainPaint hood = new(Paint.Rgb(piece.Color) * 0.5f, 0.7f, 0.2f);
        Tack tack = alone ? new Tack() : type switch
        {
            HarnessType.Menko => new Tack { Hood = paint },
            HarnessType.Ear => new Tack { Ears = paint },
            HarnessType.Vandage => new Tack { Bandages = paint },
            HarnessType.ShadowRoll => new Tack { ShadowRoll = paint },
            HarnessType.Brinker => new Tack { Hood = hood, Blinkers = paint },
            HarnessType.Pacifire => new Tack(),
            HarnessType.BlowBand => new Tack { BrowBand = paint },
            _ => new Tack { CheekPieces = paint },
        };
        HorseLook look = new()
        {
            Coat = Velvet, Mane = ManeStyle.Hogged, Tack = tack,
            Charms = piece.Charm is { } charm ? [new Charm(charm, piece.Color, piece.Second)] : []
        };
        bool leg = type == HarnessType.Vandage;
        Rig rig = new(leg ? new Pose() : Poses.Portrait(-16, 2, 0.1f), new Build { Eyes = 0.05f });
        List<Shape> shapes = HorseBuilder.Build(look, rig);

        // A bust has neither eyes nor hair, and no hollow of another colour in ears and nostrils.
        shapes.RemoveAll(static shape => shape.Layer is Layer.Eye or Layer.Hair || shape is { Carves: true, Paint: not null });
        if (type == HarnessType.Pacifire)
            shapes.AddRange(Goggles.Build(rig, paint, Paint.Rgb(piece.Color)));
        using SKBitmap model = new RayMarcher(new Sculpture(shapes), new StudioLight())
            .Render(View(type, piece.Charm, rig), size, size)
            .ToBitmap();
        return Mounted(model, Blossom.ToneOf(piece.Color), size);
    }

    private static Camera View(HarnessType type, CharmKind? charm, Rig rig)
    {
        Vector3 Head(float x, float y) => rig.ToPose(Bone.Head, HeadSpace.At(x, y, 0));
        return type switch
        {
            HarnessType.Vandage => new Camera(new(0.44f, 0.34f, 0), 32, 5, 0.60f),
            HarnessType.ShadowRoll => new Camera(Head(0.33f, 0.02f), 34, 4, 0.62f),
            HarnessType.Ear when charm != CharmKind.Bell => new Camera(Head(0.03f, 0.10f), 34, 4, 0.74f),
            HarnessType.BlowBand when charm == null => new Camera(Head(0.07f, 0.10f), 40, 6, 0.42f),
            HarnessType.BlowBand => new Camera(Head(0.09f, 0.10f), 40, 6, charm == CharmKind.Plume ? 0.92f : 0.62f),
            HarnessType.Brinker => new Camera(Head(0.19f, 0.05f), 40, 4, 0.66f),
            HarnessType.Pacifire => new Camera(Head(0.165f, 0.05f), 27, 4, 0.56f),
            HarnessType.CheekPieces => new Camera(Head(0.24f, 0.01f), 22, 2, 0.70f),
            _ => new Camera(Head(0.16f, 0.03f) - new Vector3(0.04f, 0, 0), 28, 3, 1.02f),
        };
    }

    /// <summary>A dark velvet case with a golden rim.</summary>
    private static SKBitmap Mounted(SKBitmap model, Tone tone, int size)
    {
        SKBitmap picture = new(size, size);
        using SKCanvas canvas = new(picture);
        canvas.Scale(size / 100f);
        SKPath tile = Shapes.Box(3, 3, 94, 94, 20);
        canvas.Line(tile, 5.4f, Palette.Ink);
        canvas.Within(tile, () =>
        {
            canvas.Fill(tile, Palette.Night.Light, Palette.Night.Middle, Palette.Night.Deep);
            canvas.Glow(50, 42, 62, Palette.Mix(tone.Middle, Palette.Night.Light, 0.3f).Fade(0.85f));
            using SKBitmap outlined = CardPainter.Outlined(model);
            canvas.DrawBitmap(outlined, new SKRect(0, 0, 100, 100), new SKSamplingOptions(SKFilterMode.Linear));
        });
        canvas.Line(tile, 3.4f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        return picture;
    }
}
