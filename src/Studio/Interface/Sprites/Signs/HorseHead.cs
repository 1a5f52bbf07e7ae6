using SkiaSharp;

namespace Rosette.Studio;

/// <summary>A horse's head in profile, with its mane. Coins and marks show only its outline, <see cref="Shapes.HorseHead"/>.</summary>
public static class HorseHead
{
    private const string
        Mane = "M-10 -34 C-24 -36 -36 -27 -41 -12 C-44 -4 -46 1 -51 4 C-47 7 -44 7 -41 6 C-41 15 -45 22 -52 27 "
            + "C-48 30 -44 30 -40 28 C-40 37 -43 44 -49 51 C-36 51 -26 44 -23 33 C-19 20 -24 10 -20 -2 C-16 -12 -8 -20 -10 -34 Z",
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
