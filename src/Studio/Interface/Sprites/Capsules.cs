using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Capsules from the draw and from races. The upper half shows the rank of the horse inside.</summary>
public static class Capsules
{
    /// <summary>From C to UL; the same metals as the frames of the horse cards.</summary>
    public static readonly (string Rank, Tone Tone)[] Ranks =
    [
        ("c", new(Palette.Rgb(0xDDB894), Palette.Rgb(0xA67C5C), Palette.Rgb(0x664631))),
        ("b", new(Palette.Rgb(0xD6EADD), Palette.Rgb(0x86A596), Palette.Rgb(0x4C6558))),
        ("a", Palette.Silver),
        ("s", Palette.Gold),
        ("ss", new(Palette.Rgb(0xFFE0A0), Palette.Rgb(0xF5822A), Palette.Rgb(0xB8420F))),
        ("l", new(Palette.Rgb(0xF0CCFF), Palette.Rgb(0xA855EA), Palette.Rgb(0x5F1CA8))),
        ("sl", new(Palette.Rgb(0xFFC6B8), Palette.Rgb(0xF0305E), Palette.Rgb(0x9C0C40))),
        ("ul", new(Palette.Rgb(0xD0FFF4), Palette.Rgb(0x3CC8F0), Palette.Rgb(0x5A3AD0))),
    ];

    /// <summary>A glass dome with a lucky horseshoe in it, on a cup in the colour of the rank.</summary>
    public static void Ball(SKCanvas canvas, Tone cup, float radius)
    {
        canvas.At(0, 0, radius / 16, () =>
        {
            SKPath ball = Shapes.Circle(0, 0, 16);
            Enamel.Draw(canvas, ball, new(Palette.Rgb(0xF4FDFF), Palette.Rgb(0xBFE6F4), Palette.Rgb(0x7FB4D0)), 0, 2);
            canvas.At(0, -3, 0.82f, () => Treasures.GoldShoe(canvas));
            canvas.Within(ball, () =>
            {
                SKPath half = SKPath.ParseSvgPathData("M-17 2 Q0 7 17 2 V17 H-17 Z");
                canvas.Line(half, 2.2f, Palette.Ink);
                canvas.Fill(half, cup.Light, cup.Middle, cup.Deep);
                canvas.Line(SKPath.ParseSvgPathData("M-15.5 5.2 Q0 10 15.5 5.2"), 1.6f, cup.Light.Fade(0.8f));
                canvas.Haze(Shapes.Around(ball.Moved(0, -2.4f)), 1.6f, Palette.Ink.Fade(0.35f));
                canvas.Fill(SKPath.ParseSvgPathData("M-12.5 -1 C-12.5 -9 -7 -13.5 -1 -13.5 C-6 -11 -9 -7 -9.6 -1 Z"), SKColors.White.Fade(0.9f));
                canvas.Fill(Shapes.Oval(9, -7, 1.6f, 2.6f), SKColors.White.Fade(0.75f));
            });
        });
    }
}
