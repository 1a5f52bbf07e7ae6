using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The pyramid on which a player's record shows his place among all players.</summary>
public static class PyramidAtlas
{
    [Atlas("pyramid")]
    public static IEnumerable<Sprite> All() =>
    [
        new("pyramid", 200, 243, canvas => Pyramid(canvas, lit: true)) { Margin = 3, Detail = 3 },
        new("pyramid-empty", 200, 243, canvas => Pyramid(canvas, lit: false)) { Margin = 3, Detail = 3 },
    ];

    /// <summary>One step for each of the fifteen titles.</summary>
    private static void Pyramid(SKCanvas canvas, bool lit)
    {
        const int steps = 15;
        const float step = 16.2f, slope = 5.783f;
        for (int i = 0; i < steps; i++)
        {
            float half = 100 - i * slope, top = 243 - (i + 1) * step;
            int hue = (330 + i * 24) % 360;
            Tone tone = lit
                ? new(SKColor.FromHsl(330 + i * 24 % 360, 90, 78), SKColor.FromHsl(hue, 78, 56), SKColor.FromHsl(hue, 80, 36))
                : new(SKColor.FromHsl(hue, 26, 58), SKColor.FromHsl(hue, 24, 44), SKColor.FromHsl(hue, 26, 34));
            SKPath stair = Shapes.Poly(
                (100 - half, top + step), (100 + half, top + step), (100 + half - slope, top), (100 - half + slope, top));
            canvas.Fill(stair, tone.Light, tone.Middle, tone.Deep);
            canvas.Line(stair, 1.2f, Palette.Ink);
        }
    }
}
