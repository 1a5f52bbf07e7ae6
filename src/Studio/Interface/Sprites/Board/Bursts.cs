using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What flies when blocks are cleared. Each burst is a short animation of bits that belong to the block.</summary>
public static class Bursts
{
    private const int Frames = 8;

    /// <summary>In the order in which cleared blocks ask for them: the five elements, treats of any colour, glass.</summary>
    private static readonly (Tone Tone, Func<int, SKPath> Bit)[] Kinds =
    [
        (Palette.Fire, _ => Shapes.Emblem(Shapes.Flame)),
        (Palette.Water, _ => Shapes.Emblem(Shapes.Drop)),
        (Palette.Wind, _ => Shapes.Emblem(Shapes.Leaf)),
        (Palette.Light, _ => Shapes.Star(0, 0, 52, 0.5f, 5, 8)),
        (Palette.Earth, i => i % 2 == 0 ? Shapes.Emblem(Shapes.Stone) : Shapes.Poly((-40, 20), (-10, -44), (44, -10), (20, 40))),
        (Palette.Life, i => i % 3 == 0 ? Shapes.Emblem(Shapes.Heart) : Shapes.Circle(0, 0, 30)),
        (Palette.Glass, i => Shapes.Poly((-30, 46), (-12, -50), (34, -8 + i % 3 * 14))),
    ];

    public static IEnumerable<Sprite> All()
    {
        for (int kind = 0; kind < Kinds.Length; kind++)
        {
            var (tone, bit) = Kinds[kind];
            foreach (Sprite frame in Animation($"burst-{kind}", 80, (canvas, time) => Burst(canvas, tone, bit, time)))
                yield return frame;
        }

        foreach (Sprite frame in Animation("impact", 90, Impact))
            yield return frame;
    }

    /// <summary>What glitters on any screen.</summary>
    public static IEnumerable<Sprite> Everywhere() =>
        Animation("twinkle", 24, Twinkle).Concat(Animation("tap", 60, Tap)).Select(frame => frame with { Detail = 3 });

    /// <summary>They last a third of a second, so little detail is plenty.</summary>
    private static IEnumerable<Sprite> Animation(string name, float size, Action<SKCanvas, float> paint) => Enumerable.Range(0, Frames)
        .Select(frame =>
            Sprite.Centred($"{name}/{frame}", size, 0, canvas => paint(canvas, (frame + 0.5f) / Frames)) with { Detail = 1.5f });

    private static void Burst(SKCanvas canvas, Tone tone, Func<int, SKPath> bit, float time)
    {
        float away = 1 - MathF.Pow(1 - time, 3), left = 1 - time * time;
        canvas.Glow(0, 0, 14 + 20 * away, tone.Light.Fade(0.95f * left));
        canvas.Line(Shapes.Circle(0, 0, 6 + 28 * away), 5 * left * left + 0.1f, SKColors.White.Fade(0.9f * left));
        Random random = new(11);
        for (int i = 0; i < 10; i++)
        {
            float angle = i * MathF.Tau / 10 + random.NextSingle() * 0.4f, reach = 20 + random.NextSingle() * 15;
            float x = MathF.Cos(angle) * reach * away, y = MathF.Sin(angle) * reach * away + 6 * time * time;
            SKPath shape = bit(i);
            canvas.At(x, y, (0.10f + random.NextSingle() * 0.08f) * MathF.Sqrt(left), () =>
            {
                canvas.Line(shape, 16, Palette.Ink);
                canvas.Fill(shape, tone.Light, tone.Middle, tone.Deep);
            }, random.Next(360) + 140 * time);
        }

        for (int i = 0; i < 5; i++)
            Star(canvas, MathF.Cos(i * 1.3f + 0.5f) * 26 * away, MathF.Sin(i * 1.3f + 0.5f) * 26 * away, 5.5f * left);
    }

    /// <summary>An attack arrives.</summary>
    private static void Impact(SKCanvas canvas, float time)
    {
        float grown = 1 - MathF.Pow(1 - time, 3), left = 1 - time * time * time;
        canvas.Glow(0, 0, 44 * grown, Palette.Gold.Light.Fade(left));
        SKPath flash = Shapes.Star(0, 0, 12 + 26 * grown, 0.42f + 0.3f * time, 9, 1);
        canvas.Turned(20 * time, () =>
        {
            canvas.Line(flash, 3.6f * left, Palette.Fire.Middle.Fade(left));
            canvas.Fill(flash, SKColors.White.Fade(left), Palette.Gold.Light.Fade(left), Palette.Gold.Middle.Fade(left));
        });
        if (time > 0.3f)
            canvas.Line(Shapes.Circle(0, 0, 42 * time), 4 * left, SKColors.White.Fade(0.8f * left));
    }

    /// <summary>White, so that it takes any colour; it makes the tails of all that flies.</summary>
    private static void Twinkle(SKCanvas canvas, float time)
    {
        float size = MathF.Sin(MathF.PI * (0.25f + 0.75f * time));
        canvas.Glow(0, 0, 11 * size, SKColors.White.Fade(0.7f));
        Star(canvas, 0, 0, 11 * size);
    }

    /// <summary>Answers a finger anywhere on the screen.</summary>
    private static void Tap(SKCanvas canvas, float time)
    {
        float away = 1 - MathF.Pow(1 - time, 3), left = 1 - time;
        canvas.Line(Shapes.Circle(0, 0, 6 + 16 * away), 3.4f * left, SKColors.White.Fade(left));
        canvas.Line(Shapes.Circle(0, 0, 5 + 12 * away), 2 * left, Palette.Gold.Middle.Fade(left));
        for (int i = 0; i < 6; i++)
        {
            float angle = i * MathF.Tau / 6 - MathF.PI / 2, reach = 9 + 17 * away;
            SKPath star = Shapes.Star(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, 4.6f * MathF.Sqrt(left), 0.5f, 5, 0.6f);
            canvas.Line(star, 1.4f, Palette.Gold.Deep.Fade(left));
            canvas.Fill(star, i % 2 == 0 ? Palette.Gold.Light : SKColors.White);
        }
    }

    /// <summary>Four long points, the sign of everything that glitters.</summary>
    public static void Star(SKCanvas canvas, float x, float y, float size)
    {
        if (size <= 0)
            return;
        canvas.Fill(
            Shapes.Path(
                $"M{x} {y - size} Q{x} {y} {x + size} {y} Q{x} {y} {x} {y + size} Q{x} {y} {x - size} {y} Q{x} {y} {x} {y - size} Z"),
            SKColors.White);
        canvas.Fill(Shapes.Circle(x, y, size * 0.16f), SKColors.White);
    }
}
