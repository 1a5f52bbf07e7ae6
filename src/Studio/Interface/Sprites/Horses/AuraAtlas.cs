using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The parts that the auras of rare horses are put together from, each in the five elements.</summary>
public static class AuraAtlas
{
    private const int Pleats = 20;

    private static readonly Tone[] Elements = [Palette.Fire, Palette.Water, Palette.Wind, Palette.Light, Palette.Earth];

    [Atlas("auras")]
    public static IEnumerable<Sprite> All() => Elements.SelectMany(static (tone, element) => new Sprite[]
    {
        new($"aura-flame/{element}", 36, 96, canvas => Flame(canvas, tone)) { Margin = 7 },
        new($"aura-feather/{element}", 26, 110, canvas => Feather(canvas, tone)) { Margin = 5 },
        new($"aura-seal/{element}", 160, 160, canvas => canvas.At(80, 80, 1, () => Seal(canvas, tone))) { Margin = 5, Detail = 2 },
    }).Append(new("aura-ripple", 96, 96, Ripple) { Detail = 1 });

    /// <summary>Apart from the others: they are large, and only horses of eight stars have them.</summary>
    [Atlas("pleats")]
    public static IEnumerable<Sprite> Rosettes() => Elements.Select(static (tone, element) =>
        new Sprite($"aura-pleats/{element}", 180, 180, canvas => canvas.At(90, 90, 1, () => Rosette(canvas, tone)))
        {
            Margin = 5,
            Detail = 3,
        });

    /// <summary>Soft, because it grows to several times its size.</summary>
    private static void Ripple(SKCanvas canvas) =>
        canvas.Haze(Shapes.Circle(48, 48, 39).Op(Shapes.Circle(48, 48, 33), SKPathOp.Difference), 3, SKColors.White);

    private static void Flame(SKCanvas canvas, Tone tone)
    {
        SKPath flame = Shapes.Path("M18 96 C-4 88 -2 62 8 46 C9 52 11 55 13 56 C9 36 24 22 20 0 C36 20 30 36 33 52 C39 72 36 90 18 96 Z");
        canvas.Haze(flame, 3, tone.Light.Fade(0.8f));
        canvas.Fill(flame, tone.Deep, tone.Middle, tone.Middle.Fade(0.8f), tone.Light.Fade(0));
        canvas.At(7.5f, 34, 0.6f, () => canvas.Fill(flame, tone.Light, SKColors.White, SKColors.White.Fade(0)));
    }

    private static void Feather(SKCanvas canvas, Tone tone)
    {
        SKPath feather = Shapes.Path("M13 110 C4 84 -3 40 13 0 C29 40 22 84 13 110 Z");
        canvas.Haze(feather, 2.2f, SKColors.White.Fade(0.8f));
        canvas.Fill(feather, tone.Deep, tone.Middle, tone.Light, SKColors.White);
        canvas.Within(feather, () => canvas.Fill(Shapes.Box(0, 0, 13, 110, 0), SKColors.White.Fade(0.25f)));
        canvas.Line(feather, 1.2f, Palette.Gold.Light, Palette.Gold.Middle);
        canvas.Line(Shapes.Line(13, 22, 13, 106), 0.8f, SKColors.White.Fade(0.85f));
    }

    /// <summary>Two rings with stars between them. It lies on the ground.</summary>
    private static void Seal(SKCanvas canvas, Tone tone)
    {
        canvas.Fill(Shapes.Circle(0, 0, 77), Palette.Mix(tone.Light, SKColors.White, 0.6f).Fade(0.4f));
        foreach (SKPath line in new[] { Shapes.Circle(0, 0, 77), Shapes.Circle(0, 0, 56), Shapes.Star(0, 0, 54, 0.6f, 8) })
        {
            canvas.Line(line, 6, tone.Middle);
            canvas.Line(line, 2.6f, SKColors.White);
        }

        for (int star = 0; star < 12; star++)
            canvas.Turned(star * 30, () => canvas.Fill(Shapes.Star(0, -66.5f, 7), SKColors.White));
    }

    /// <summary>A ring of pleated ribbon with a gold hem.</summary>
    private static void Rosette(SKCanvas canvas, Tone tone)
    {
        SKPath pleat = Shapes.Path("M-8 -50 L-13 -78 Q-9 -87 0 -90 Q9 -87 13 -78 L8 -50 Z");
        canvas.Haze(Shapes.Circle(0, 0, 85), 3, SKColors.White.Fade(0.6f));
        for (int i = 0; i < Pleats; i++)
        {
            canvas.Turned(i * 360f / Pleats, () =>
            {
                canvas.Fill(pleat, tone.Light, tone.Middle, tone.Deep);
                canvas.Within(pleat, () => canvas.Fill(Shapes.Box(-14, -92, 14, 44, 0), SKColors.White.Fade(0.25f)));
                canvas.Line(pleat, 1.2f, Palette.Gold.Light, Palette.Gold.Deep);
            });
        }

        canvas.Fill(Shapes.Circle(0, 0, 51), Palette.Gold.Light);
        canvas.Glow(0, 0, 50, SKColors.White);
        canvas.Line(Shapes.Circle(0, 0, 51), 3, Palette.Gold.Middle);
    }
}
