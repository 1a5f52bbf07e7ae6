using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The title screen in the pieces that slide and swing into place. They lie on pages of their own, because a player waits for them.
/// </summary>
public static class TitlePictures
{
    [Atlas("title")]
    public static IEnumerable<Sprite> All() =>
    [
        new("title-ground", 320, 569, Ground) { Detail = 3 },
        new("title-rosette", 116, 132, Rosette) { Margin = 6 },
        new("title-logo", 300, 200, Logo) { Margin = 4 },
        new("title-tap", 200, 36, canvas => Lettering.Word(canvas, "TAP TO START", 100, 17, 22)),
    ];

    private static void Ground(SKCanvas canvas)
    {
        Racecourse.Draw(canvas, 320, 569, 288);
        Festival.Rays(canvas, 160, 250, 420, Palette.Rgb(0xFFE9A0).Fade(0.3f), 22);
        canvas.Glow(160, 260, 150, Palette.Rgb(0xFFF3B8).Fade(0.8f));
        canvas.Fill(Shapes.Box(0, 450, 320, 119, 0), Palette.Rgb(0x0B5A38).Fade(0), Palette.Rgb(0x0B5A38).Fade(0.9f));
    }

    /// <summary>A horseshoe in the winner's rosette.</summary>
    private static void Rosette(SKCanvas canvas)
    {
        canvas.At(-1.4f, 0, 2.7f, () => Honours.Plate(canvas, Palette.Claret, Palette.Night, 0));
        canvas.At(58, 55, 1.95f, () => Treasures.GoldShoe(canvas));
    }

    private static void Ribbon(SKCanvas canvas)
    {
        foreach (int side in new[] { -1, 1 })
        {
            canvas.At(140, 0, 1, () =>
            {
                SKPath tail = Shapes.Poly((side * 112, 12), (side * 139, 12), (side * 132, 33), (side * 139, 54), (side * 112, 54));
                canvas.Line(tail, 2.6f, Palette.Ink);
                canvas.Fill(tail, Palette.Claret.Middle, Palette.Claret.Deep);
                canvas.Fill(Shapes.Poly((side * 112, 46), (side * 124, 46), (side * 112, 54)), Palette.Ink);
            });
        }

        SKPath band = Shapes.Box(16, 1, 248, 45, 4);
        canvas.Haze(band.Moved(0, 3), 2, Palette.Ink.Fade(0.5f));
        canvas.Line(band, 2.6f, Palette.Ink);
        Silk.Draw(canvas, band, Palette.Claret, 18, 0.12f);
        canvas.Line(Shapes.Path("M18 6 H262 M18 41 H262"), 1.5f, Palette.Gold.Light, Palette.Gold.Middle);
    }

    private static void Logo(SKCanvas canvas)
    {
        canvas.At(92, 4, 1, () => Rosette(canvas));
        canvas.At(10, 122, 1, () => Ribbon(canvas));

        Lettering.Logo(canvas, "ROSETTE", 150, 104, 57);
        Lettering.Logo(canvas, "RACING", 150, 148, 30);
    }
}
