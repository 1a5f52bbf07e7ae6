using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Bits for particles, trails, shadows and light. Most are white, so that they take any colour.</summary>
public static class Sparks
{
    public static IEnumerable<Sprite> All() =>
    [
        new("white", 2, 2, canvas => canvas.Clear(SKColors.White)),
        Sprite.Centred("glow", 64, 0, canvas => Soft(canvas, 32, SKColors.White)) with { Detail = 2 },
        Sprite.Centred("shadow", 64, 0, canvas => Soft(canvas, 32, Palette.Ink)) with { Detail = 2 },
        Sprite.Centred("ring", 64, 0, canvas => canvas.Line(Shapes.Circle(0, 0, 29), 4, SKColors.White)) with { Detail = 2 },
        Sprite.Centred("spark", 16, 0, canvas => Bursts.Star(canvas, 0, 0, 8)),
        Sprite.Centred("smoke", 40, 0, Smoke) with { Detail = 2 },
        new("streak", 64, 6, canvas => canvas.Fill(Shapes.Path("M0 3 C30 0.6 60 0.8 64 3 C60 5.2 30 5.4 0 3 Z"), SKColors.White))
        {
            Detail = 2,
        },
        .. new[] { Palette.Gold, Palette.Life, Palette.Sky, Palette.Turf, Palette.Cream }
            .Select((tone, i) =>
                new Sprite($"confetti/{i}", 6, 10, canvas => canvas.Fill(Shapes.Box(0, 0, 6, 10, 1), tone.Light, tone.Middle))
                {
                    // Nothing else smooths the edges of paper that spins.
                    Margin = 1,
                }),
        .. new[] { Palette.Life, Palette.Cream, Palette.Light }
            .Select((tone, i) => Sprite.Centred($"petal/{i}", 14, 1, canvas =>
                Enamel.Draw(canvas, Shapes.Path("M0 -6 C5 -4 5 3 0 6 C-5 3 -5 -4 0 -6 Z"), tone, 0.4f, 0.6f, 0.6f))),
        .. Bursts.Everywhere(),
        .. Enumerable.Range(0, 8).Select(frame => new Sprite($"flame/{frame}", 40, 56, canvas => Flame(canvas, frame / 8f)) { Detail = 2 }),
    ];

    private static void Soft(SKCanvas canvas, float radius, SKColor color)
    {
        using SKPaint paint = new();
        paint.Shader = SKShader.CreateRadialGradient(
            default, radius,
            [color, color.Fade(0.75f), color.Fade(0.28f), color.Fade(0.06f), color.Fade(0)],
            [0, 0.25f, 0.55f, 0.8f, 1],
            SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, radius, paint);
    }

    private static void Smoke(SKCanvas canvas)
    {
        foreach (var (x, y, size) in new[] { (-5f, 3f, 11f), (6f, 4f, 10f), (0f, -4f, 12f) })
            canvas.At(x, y, 1, () => Soft(canvas, size, SKColors.White.Fade(0.8f)));
    }

    /// <summary>Burns in a loop, white at the root, so that it takes the colour of its element.</summary>
    private static void Flame(SKCanvas canvas, float time)
    {
        for (int tongue = 0; tongue < 3; tongue++)
        {
            float phase = time * MathF.Tau + tongue * 2.1f, lean = 4 * MathF.Sin(phase), high = 40 + 9 * MathF.Sin(phase * 2 + tongue);
            float x = 20 + (tongue - 1) * 8;
            float tip = x + lean, top = 54 - high, waist = 54 - high * 0.6f, hip = 54 - high * 0.4f;
            SKPath flame = Shapes.Path(
                $"M{x - 8} 54 C{x - 11} {hip} {tip - 3} {waist} {tip} {top} C{tip + 4} {waist} {x + 11} {hip} {x + 8} 54 Z");
            canvas.Haze(flame, 2.2f, SKColors.White.Fade(0.5f));
            canvas.Fill(flame, SKColors.White.Fade(0.15f), SKColors.White.Fade(0.6f), SKColors.White.Fade(0.95f));
        }
    }
}
