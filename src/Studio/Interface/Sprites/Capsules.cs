using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Capsules from the draw and from races: a glass dome with a lucky horseshoe on a cup in the colour of the rank. The three highest
/// ranks are known by their shape. They are numbered like the ranks, from C to UL; lid and cup fly apart when one is opened.
/// </summary>
public static class Capsules
{
    private const float Radius = 16;

    public static IEnumerable<Sprite> All() => Enum.GetValues<HorseRank>().SelectMany(rank => new[]
    {
        Sprite.Centred($"capsule/{rank - HorseRank.C}", 44, 4, canvas => Whole(canvas, rank)),
        Sprite.Centred(
            $"capsule-lid/{rank - HorseRank.C}", 44, 4,
            canvas => canvas.Within(Shapes.Path("M-24 -26 H24 V2 Q0 7 -24 2 Z"), () => Whole(canvas, rank, empty: true))),
        Sprite.Centred($"capsule-cup/{rank - HorseRank.C}", 44, 4, canvas => Cup(canvas, rank)),
    });

    /// <summary>The same metals as the frames of the horse cards.</summary>
    public static Tone ToneOf(HorseRank rank) => rank switch
    {
        HorseRank.C => new(Palette.Rgb(0xDDB894), Palette.Rgb(0xA67C5C), Palette.Rgb(0x664631)),
        HorseRank.B => new(Palette.Rgb(0xD6EADD), Palette.Rgb(0x86A596), Palette.Rgb(0x4C6558)),
        HorseRank.A => Palette.Silver,
        HorseRank.S => Palette.Gold,
        HorseRank.SS => new(Palette.Rgb(0xFFE0A0), Palette.Rgb(0xF5822A), Palette.Rgb(0xB8420F)),
        HorseRank.L => new(Palette.Rgb(0xF0CCFF), Palette.Rgb(0xA855EA), Palette.Rgb(0x5F1CA8)),
        HorseRank.SL => new(Palette.Rgb(0xFFC6B8), Palette.Rgb(0xF0305E), Palette.Rgb(0x9C0C40)),
        _ => new(Palette.Rgb(0xD0FFF4), Palette.Rgb(0x3CC8F0), Palette.Rgb(0x5A3AD0)),
    };

    /// <summary>The plain one, for icons.</summary>
    public static void Ball(SKCanvas canvas, Tone cup, float radius) =>
        canvas.At(0, 0, radius / Radius, () => Draw(canvas, Shapes.Circle(0, 0, Radius), cup, empty: false));

    private static void Whole(SKCanvas canvas, HorseRank rank, bool empty = false)
    {
        if (rank == HorseRank.UL)
            Wings(canvas);
        Draw(canvas, Shape(rank), ToneOf(rank), empty);
        if (rank == HorseRank.L)
            Studs(canvas);
        if (rank == HorseRank.UL)
            canvas.At(-9.6f, -24.4f, 0.8f, () => Badges.Crown(canvas, Palette.Gold));
    }

    private static SKPath Shape(HorseRank rank) => rank switch
    {
        HorseRank.L => Shapes.Path(
            "M0 -19.6 C9 -19.6 15.6 -8 15.6 1.6 C15.6 10.6 9 16.6 0 16.6 C-9 16.6 -15.6 10.6 -15.6 1.6 C-15.6 -8 -9 -19.6 0 -19.6 Z"),
        HorseRank.SL => Shapes.Soften(Shapes.Poly((0, -19), (15.4f, -10), (17, 6), (9, 17), (-9, 17), (-17, 6), (-15.4f, -10)), 3),
        _ => Shapes.Circle(0, 0, Radius),
    };

    private static void Draw(SKCanvas canvas, SKPath body, Tone cup, bool empty)
    {
        Enamel.Draw(canvas, body, new(Palette.Rgb(0xF4FDFF), Palette.Rgb(0xBFE6F4), Palette.Rgb(0x7FB4D0)), 0, 2);

        // Before the horseshoe, for its outline would break where the glass mirrors the light.
        canvas.Fill(Shapes.Path("M-12.5 -1 C-12.5 -9 -7 -13.5 -1 -13.5 C-6 -11 -9 -7 -9.6 -1 Z"), SKColors.White.Fade(0.9f));
        canvas.Fill(Shapes.Oval(9, -7, 1.6f, 2.6f), SKColors.White.Fade(0.75f));
        if (!empty)
            canvas.At(0, -3, 0.82f, () => Treasures.GoldShoe(canvas));
        canvas.Within(body, () =>
        {
            SKPath half = Shapes.Path("M-18 2 Q0 7 18 2 V18 H-18 Z");
            canvas.Line(half, 2.2f, Palette.Ink);
            canvas.Fill(half, cup.Light, cup.Middle, cup.Deep);
            canvas.Line(Shapes.Path("M-15.5 5.2 Q0 10 15.5 5.2"), 1.6f, cup.Light.Fade(0.8f));
            canvas.Haze(Shapes.Around(body.Moved(0, -2.4f)), 1.6f, Palette.Ink.Fade(0.35f));
        });
    }

    /// <summary>Open, with light coming out.</summary>
    private static void Cup(SKCanvas canvas, HorseRank rank)
    {
        canvas.Within(Shapes.Path("M-24 2 Q0 7 24 2 V24 H-24 Z"), () => Whole(canvas, rank, empty: true));
        SKPath rim = Shapes.Oval(0, 3.4f, 15, 3.4f);
        canvas.Line(rim, 2.2f, Palette.Ink);
        canvas.Fill(rim, Palette.Gold.Light, SKColors.White);
    }

    private static void Studs(SKCanvas canvas)
    {
        for (int i = -2; i <= 2; i++)
        {
            SKPath stud = Shapes.Diamond(i * 6, 4.6f - i * i * 0.55f, 2, 2.4f);
            canvas.Line(stud, 1.4f, Palette.Ink);
            canvas.Fill(stud, Palette.Gold.Light, Palette.Gold.Deep);
        }
    }

    private static void Wings(SKCanvas canvas)
    {
        SKPath wing = Shapes.Path("M10 5 C16 -10 22 -13 21.5 -6 C22 -3 21 -1 20 0 C20 3 18 5 16 5 C15 8 12 9 10 5 Z");
        foreach (float side in new[] { -1f, 1 })
        {
            SKPath turned = new(wing);
            turned.Transform(SKMatrix.CreateScale(side, 1));
            Enamel.Draw(canvas, turned, Palette.Cream, 0, 1);
        }
    }
}
