using SkiaSharp;

namespace Rosette.Studio;

/// <summary>A horse's head in profile, with its mane. Coins and marks show only its outline, <see cref="Shapes.HorseHead"/>.</summary>
public static class HorseHead
{
    private const string
        Mane = "M-15 -28 C-27 -28 -37 -18 -38 -9 C-44 -2 -46 8 -44 16 C-49 26 -48 40 -40 51 C-28 47 -24 35 -30 26"
            + " L-19 27 C-15 18 -18 9 -26 5 L-13 4 C-8 -6 -8 -20 -15 -28 Z",
        Forelock = "M0 -35 C10 -38 19 -29 17 -16 C13 -20 8 -21 3 -26 Z";

    public static void Draw(SKCanvas canvas, float x, float y, float size, Tone coat, Tone mane, float outline = Enamel.Outline)
    {
        float line = outline * 100 / size;
        canvas.At(x, y, size / 100, () =>
        {
            Enamel.Draw(canvas, Shapes.Emblem(Shapes.HorseHead, round: 3), coat, 0.3f, 5, line);
            foreach (string hair in new[] { Mane, Forelock })
                Enamel.Draw(canvas, Shapes.Emblem(hair, round: 3), mane, 0.2f, 4, line * 0.8f);
            canvas.Fill(Shapes.Oval(15, -3, 4.8f, 6.4f), Palette.Ink);
            canvas.Fill(Shapes.Circle(16.6f, -5.6f, 1.9f), SKColors.White);
            canvas.Fill(Shapes.Oval(40, 15, 2.4f, 3.2f), Palette.Ink);
        });
    }
}
