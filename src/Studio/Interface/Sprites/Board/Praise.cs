using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Words for a good turn, and the celebration of an empty board.</summary>
public static class Praise
{
    /// <summary>From three combos to twenty-one.</summary>
    private static readonly (string Word, SKColor[] Filling)[] Cheers =
    [
        ("GOOD!", [SKColors.White, Palette.Turf.Light]),
        ("GREAT!", [SKColors.White, Palette.Sky.Light]),
        ("PERFECT!", [SKColors.White, Palette.Gold.Light, Palette.Gold.Middle]),
        ("AMAZING!", [SKColors.White, Palette.Gold.Light, Palette.Fire.Light]),
        ("FANTASTIC!", [SKColors.White, Palette.Life.Light, Palette.Life.Middle]),
        ("UNBELIEVABLE!", [SKColors.White, Palette.Poison.Light, Palette.Water.Light]),
        ("OH MY GOD!", [Palette.Rgb(0xFF8A94), Palette.Rgb(0xFFE36A), Palette.Rgb(0x8CF0A8), Palette.Rgb(0x7AD6FF)]),
    ];

    public static IEnumerable<Sprite> All() =>
    [
        .. Cheers.Select((word, rank) =>
            new Sprite($"praise/{rank}", 300, 62, canvas => Word(canvas, word.Word, rank, word.Filling)) { Detail = 3 }),
        new("praise-shine", 300, 160, canvas => Shine(canvas, 300, 160)) { Detail = 2 },
        new("all-clear", 280, 90, AllClear) { Detail = 3, Margin = 4 },
        new("all-clear-shine", 300, 160, canvas => Shine(canvas, 300, 160)) { Detail = 2 },
        Sprite.Centred("all-clear-star", 44, 3, canvas =>
            Enamel.DrawPiped(canvas, Shapes.Star(0, 1, 18, 0.56f, 5, 4), Palette.Gold, 1.6f, 0.6f, 2)),
    ];

    private static void Word(SKCanvas canvas, string text, int rank, SKColor[] filling)
    {
        float size = Math.Min(34 + rank * 1.5f, 34 * 268 / Lettering.Width(text, 34));
        canvas.Translate(150, 31);
        if (rank > 2)
            canvas.Haze(Shapes.Oval(0, 0, Lettering.Width(text, size) / 2, 14), 9, Palette.Gold.Light.Fade(0.8f));
        Lettering.Word(canvas, text, 0, 0, size, SKTextAlign.Center, filling);
    }

    private static void Shine(SKCanvas canvas, float width, float height)
    {
        canvas.Translate(width / 2, height / 2);
        canvas.Scale(1, height / width);
        Festival.Rays(canvas, 0, 0, width / 2, Palette.Gold.Light.Fade(0.85f), 22);
        canvas.Glow(0, 0, width / 2.6f, Palette.Gold.Light.Fade(0.8f));
    }

    private static void AllClear(SKCanvas canvas)
    {
        canvas.At(140, 45, 1, () =>
        {
            foreach (int side in new[] { -1, 1 })
            {
                SKPath tail = Shapes.Poly((side * 90, -6), (side * 138, -6), (side * 126, 12), (side * 138, 30), (side * 90, 30));
                canvas.Line(tail, 2 * Enamel.Outline, Palette.Ink);
                canvas.Fill(tail, Palette.Claret.Middle, Palette.Claret.Deep);
            }

            SKPath band = Shapes.Box(-112, -18, 224, 38, 5);
            canvas.Haze(band.Moved(0, 3), 2, Palette.Ink.Fade(0.5f));
            canvas.Line(band, 2 * Enamel.Outline, Palette.Ink);
            Silk.Draw(canvas, band, Palette.Claret, 16, 0.12f);
            canvas.Line(Shapes.Path("M-110 -13.5 H110 M-110 15.5 H110"), 1.3f, Palette.Gold.Light, Palette.Gold.Middle);
            Lettering.Word(canvas, "ALL CLEAR!", 0, -4, 43);
        });
    }
}
