using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What happens to the horses above the board. Numbers count the elements: fire, water, wind, light, earth.</summary>
public static class RaceParts
{
    private static readonly Tone[] Elements = [Palette.Fire, Palette.Water, Palette.Wind, Palette.Light, Palette.Earth];

    public static IEnumerable<Sprite> All() =>
    [
        .. Elements.Select((tone, i) => new Sprite($"skill-panel/{i}", 56, 66, canvas => Panel(canvas, tone)) { Margin = 3 }),
        .. Elements.Select((tone, i) => new Sprite($"skill-ready/{i}", 50, 14, canvas => Ready(canvas, tone)) { Margin = 2 }),
        .. Elements.Select((tone, i) => Sprite.Centred($"power/{i}", 40, 0, canvas => Power(canvas, tone))),
        .. Elements.Select((tone, i) =>
            new Sprite($"gauge-rival/{i}", 30, 9, canvas => Gauges.Filling(canvas, tone)) { Stretch = new(5, 4, 5, 4) }),
        new("leader-frame", 50, 50, LeaderFrame) { Margin = 9 },
        new("bound", 50, 50, Bound) { Margin = 3 },
        Sprite.Centred("bind-ball", 24, 1, BindBall),
        Sprite.Centred("guard", 44, 2, canvas => canvas.At(0, 0, 2, () => Symbols.Shield(canvas))),
        new("band", 40, 34, Band) { Stretch = new(4, 8, 4, 8) },
        new("skip", 90, 16, canvas => Lettering.Title(canvas, "TAP TO SKIP", 45, 8, 11)),
    ];

    /// <summary>Rises behind the card of a horse whose skill is ready.</summary>
    private static void Panel(SKCanvas canvas, Tone tone)
    {
        canvas.Haze(Shapes.Box(0, 0, 56, 66, 11), 2.4f, tone.Light);
        SKPath panel = Shapes.Box(2, 2, 52, 62, 9);
        Enamel.DrawPiped(canvas, panel, tone, 1.4f, 0.3f, 2);
        canvas.Within(panel, () => Festival.Rays(canvas, 28, 33, 40, SKColors.White.Fade(0.4f), 12));
    }

    private static void Ready(SKCanvas canvas, Tone tone)
    {
        Enamel.DrawPiped(canvas, Shapes.Box(1.5f, 1.5f, 47, 11, 5.5f), tone, 1, 0.3f, 1);
        Lettering.Title(canvas, "SKILL", 25, 7, 10);
    }

    private static void Power(SKCanvas canvas, Tone tone)
    {
        canvas.Glow(0, 0, 20, tone.Light);
        canvas.Line(Shapes.Star(0, 0, 15, 0.7f, 10, 1), 2.6f, tone.Middle);
        canvas.Fill(Shapes.Star(0, 0, 15, 0.7f, 10, 1), SKColors.White.Fade(0.9f), tone.Light, tone.Middle);
    }

    /// <summary>Runs around the leader's card, since the rank and the gems of a card lie on its own frame.</summary>
    private static void LeaderFrame(SKCanvas canvas)
    {
        SKPath frame = Shapes.Box(0, 0, 50, 50, 8.2f);
        canvas.Line(frame, 4.2f, Palette.Ink);
        canvas.Line(frame, 2.6f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        canvas.At(15.4f, -6.6f, 0.8f, () => Badges.Crown(canvas, Palette.Gold));
    }

    private static void Bound(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Box(0, 0, 50, 50, 7), Palette.Night.Deep.Fade(0.45f));
        foreach (int degrees in new[] { 45, -45 })
        {
            canvas.At(25, 25, 1, () =>
            {
                for (int link = -3; link <= 3; link++)
                {
                    SKPath ring = link % 2 == 0 ? Shapes.Oval(link * 9, 0, 6, 3.6f) : Shapes.Oval(link * 9, 0, 5.4f, 1.2f);
                    canvas.Line(ring, 4.2f, Palette.Ink);
                    canvas.Line(ring, 2.2f, Palette.Silver.Light, Palette.Silver.Deep);
                }
            }, degrees);
        }

        Enamel.Draw(canvas, Shapes.Circle(25, 25, 7), Palette.Silver, 0.5f, 1.4f);
        canvas.Fill(Shapes.Circle(25, 24, 1.8f), Palette.Ink);
        canvas.Line(Shapes.Line(25, 24, 25, 28), 1.5f, Palette.Ink);
    }

    private static void BindBall(SKCanvas canvas)
    {
        canvas.Glow(0, 0, 12, Palette.Poison.Light);
        Enamel.Draw(canvas, Shapes.Circle(0, 0, 8), Palette.Poison, 0.6f, 1.6f);
        canvas.At(0, 0, 0.6f, () => Symbols.Chain(canvas));
    }

    /// <summary>Runs across the screen behind a message.</summary>
    private static void Band(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Box(0, 0, 40, 34, 0), Palette.Night.Middle.Fade(0.92f), Palette.Night.Deep.Fade(0.92f));
        foreach (float y in new[] { 1.6f, 32.4f })
            canvas.Line(Shapes.Line(-4, y, 44, y), 1.4f, Palette.Gold.Middle);
    }
}
