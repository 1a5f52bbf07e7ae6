using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Satin with a harlequin pattern, the cloth of jockeys. It lies under everything that frames a screen.</summary>
public static class Silk
{
    public static void Draw(SKCanvas canvas, SKPath shape, Tone tone, float size = 16, float contrast = 0.16f)
    {
        canvas.Fill(shape, tone.Light, tone.Middle, tone.Middle, tone.Deep);
        canvas.Within(shape, () =>
        {
            SKRect box = shape.Bounds;
            for (int row = 0; row * size * 0.75f < box.Height + size; row++)
            {
                for (int i = 0; i * size < box.Width + size; i++)
                {
                    float x = box.Left + i * size + row % 2 * size / 2, y = box.Top + row * size * 0.75f;
                    canvas.Fill(
                        Shapes.Diamond(x, y, size / 2, size * 0.75f), SKColors.White.Fade(contrast), SKColors.White.Fade(contrast * 0.2f));
                }
            }
        });
    }

    /// <summary>The striped, scalloped edge of a grandstand awning. It hangs below every header.</summary>
    public static void Awning(SKCanvas canvas, float x, float y, float width, float depth, int scallops)
    {
        float step = width / scallops;
        for (int shadow = 1; shadow >= 0; shadow--)
        {
            for (int i = 0; i < scallops; i++)
            {
                float left = x + i * step, r = step / 2;
                SKPath flap = Shapes.Path(
                    $"M{left} {y} H{left + step} V{y + depth - r * 0.8f} A{r} {r * 0.8f} 0 0 1 {left} {y + depth - r * 0.8f} Z");
                if (shadow == 1)
                {
                    canvas.Haze(flap.Moved(0, 2), 1.3f, Palette.Ink.Fade(0.5f));
                    canvas.Line(flap, 1.8f, Palette.Ink);
                    continue;
                }

                Tone tone = i % 2 == 0 ? Palette.Cream : Palette.Claret;
                canvas.Fill(flap, Palette.Mix(tone.Deep, Palette.Ink, 0.25f), tone.Middle, tone.Light);
            }
        }
    }
}
