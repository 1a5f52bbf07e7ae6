using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What frames a race: the cloth under the team, and the small parts of the rivals' gauges.</summary>
public static class RaceHudAtlas
{
    private const float ClothHeight = 68;
    private const float BandHeight = 92;

    [Atlas("race-hud")]
    public static IEnumerable<Sprite> All() =>
    [
        new("team-band", 320, BandHeight, TeamBand) { Margin = 4 },
        new("count-calm", 18, 18, canvas => Enamel.DrawPiped(canvas, Shapes.Circle(9, 9, 7.4f), Palette.Night, 1.1f, 0.4f, 1))
        {
            Margin = 2,
        },
        new("gauge-arrow", 10, 5, GaugeArrow) { Margin = 1 },
        new("gauge-pale", 30, 9, canvas => canvas.Fill(Shapes.Box(0, 0, 30, 9, 4.5f), SKColors.White)) { Stretch = new(5, 4, 5, 4) },
        new("gauge-alarm", 40, 30, Alarm) { Margin = 7, Stretch = new(12) },
        new("beats", 3, 5, canvas => canvas.Fill(Shapes.Poly((0, 0), (3, 2.5f), (0, 5)), Palette.Gold.Light, Palette.Gold.Middle))
        {
            Margin = 1,
        },
        Sprite.Centred("danger", 22, 2, Danger),
        new("you", 28, 18, canvas => You(canvas, top: 0, tail: (10, 18))) { Margin = 3 },
        new("you-below", 28, 18, canvas => You(canvas, top: 5, tail: (8, 0))) { Margin = 3 },
        new("hurt", 64, 64, Hurt),
    ];

    /// <summary>Claret silk under the cards, and a dark strip for the stamina.</summary>
    private static void TeamBand(SKCanvas canvas)
    {
        SKPath cloth = Shapes.Box(-4, 1, 328, ClothHeight - 1, 0);
        canvas.Fill(Shapes.Box(-4, ClothHeight - 2, 328, BandHeight - ClothHeight + 2, 0), Palette.Night.Deep, Palette.Rgb(0x34122F));
        canvas.Haze(cloth.Moved(0, -1), 1.2f, Palette.Ink.Fade(0.5f));
        Silk.Draw(canvas, cloth, Palette.Claret, 20, 0.1f);
        canvas.Line(Shapes.Line(-6, 1.6f, 326, 1.6f), 3.6f, Palette.Ink);
        canvas.Line(Shapes.Line(-6, 1.6f, 326, 1.6f), 2, Palette.Gold.Middle);
        canvas.Line(Shapes.Line(-6, 1.1f, 326, 1.1f), 0.7f, Palette.Gold.Light);
    }

    private static void GaugeArrow(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Poly((0, 0), (10, 0), (5, 5)), Palette.Night.Deep.Fade(0.9f));
        canvas.Line(Shapes.Path("M0 0.6 L5 5 L10 0.6"), 0.7f, Palette.Gold.Deep.Fade(0.6f));
    }

    /// <summary>Lies over the plate of a rival who is about to strike: claret, with a halo.</summary>
    private static void Alarm(SKCanvas canvas)
    {
        SKPath plate = Shapes.Box(0, 0, 40, 30, 9);
        canvas.Haze(Shapes.Box(-2, -2, 44, 34, 11), 2, Palette.Fire.Middle);
        canvas.Fill(plate, Palette.Claret.Middle, Palette.Claret.Deep);
        canvas.Line(plate, 1.2f, Palette.Gold.Light, Palette.Gold.Middle);
    }

    private static void Danger(SKCanvas canvas)
    {
        Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 11, 0.72f, 9, 0.6f), Palette.Fire, 0.9f, 0.3f, 1);
        canvas.Fill(Shapes.Soften(Shapes.Poly((-1.9f, -5.6f), (1.9f, -5.6f), (1, 1.8f), (-1, 1.8f)), 0.8f), SKColors.White);
        canvas.Fill(Shapes.Circle(0, 4.2f, 1.4f), SKColors.White);
    }

    /// <summary>The tag over the player's jockey, or below the horse, in the pink of the silks.</summary>
    private static void You(SKCanvas canvas, float top, (float Root, float Tip) tail)
    {
        SKPath arrow = Shapes.Soften(Shapes.Poly((9, tail.Root), (19, tail.Root), (14, tail.Tip)), 0.8f);
        Enamel.DrawPiped(canvas, Shapes.Box(0, top, 28, 13, 5.5f).Op(arrow, SKPathOp.Union), Palette.Life, 0.9f, 0.3f, 1.2f);
        Lettering.Title(canvas, "YOU", 14, top + 6.6f, 9.5f);
    }

    /// <summary>White at the edges and clear in the middle, to be tinted and stretched over the course.</summary>
    private static void Hurt(SKCanvas canvas) => canvas.Haze(Shapes.Around(Shapes.Box(3, 4, 58, 56, 20)), 5, SKColors.White);
}
