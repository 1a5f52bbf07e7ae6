using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What lies behind home, menus and single horses.</summary>
internal static class Backgrounds
{
    public static void Write(Results results)
    {
        Poster.Write(results, "archives/Background/bg1.jpg", 320, 569, Home, detail: 3.375f);
        Poster.Write(results, "packaged/Background/bg0.jpg", 320, 569, Home, detail: 2.5f);

        foreach (HorseRank rank in Enum.GetValues<HorseRank>())
            Poster.Write(results, $"archives/Background/bg_{rank}.jpg", 320, 320, canvas => Rank(canvas, rank), detail: 2.5f);
        Poster.Write(results, "packaged/Background/bg_C.jpg", 320, 320, canvas => Rank(canvas, HorseRank.C), detail: 2);
    }

    /// <summary>Out of focus, so that the horse stands before it and not in it.</summary>
    private static void Home(SKCanvas canvas)
    {
        using (SKPaint soft = new() { ImageFilter = SKImageFilter.CreateBlur(0.7f, 0.7f) })
        {
            canvas.SaveLayer(soft);
            canvas.At(-20, -30, 1, () => Racecourse.Draw(canvas, 360, 620, 262));
            canvas.Restore();
        }

        Festival.Rays(canvas, 160, 205, 230, Palette.Gold.Light.Fade(0.16f), 18);
    }

    /// <summary>Sunlit silk for a foal, stars and heavenly light for a legend.</summary>
    private static void Rank(SKCanvas canvas, HorseRank rank)
    {
        // The metals of the three lowest capsules are too dull to fill a screen.
        Tone tone = rank switch
        {
            HorseRank.C => new(Palette.Rgb(0xFFF0D2), Palette.Rgb(0xFFBE8C), Palette.Rgb(0xD9734E)),
            HorseRank.B => new(Palette.Rgb(0xE6FFE0), Palette.Rgb(0x84DEB0), Palette.Rgb(0x23957E)),
            HorseRank.A => new(Palette.Rgb(0xEAF8FF), Palette.Rgb(0x9CC8F8), Palette.Rgb(0x5878CC)),
            _ => Capsules.ToneOf(rank),
        };
        canvas.Fill(Shapes.Box(0, 0, 320, 320, 0), tone.Light, tone.Middle, tone.Deep);
        for (int row = 0; row < 9; row++)
        {
            for (int i = 0; i < 10; i++)
                canvas.Fill(
                    Shapes.Diamond(i * 40 + row % 2 * 20 - 20, row * 40, 20, 40), SKColors.White.Fade(0.10f), SKColors.White.Fade(0.02f));
        }

        Festival.Rays(canvas, 160, 150, 300, SKColors.White.Fade(0.22f + 0.03f * (int)rank), 10 + 2 * (int)rank);
        canvas.Glow(160, 150, 130, SKColors.White.Fade(0.75f));
        if (rank < HorseRank.S)
            return;

        Random random = new((int)rank);
        for (int i = 0; i < 6 * (int)rank; i++)
            Bursts.Star(canvas, random.Next(320), random.Next(320), 2 + random.NextSingle() * (int)rank);
    }
}
