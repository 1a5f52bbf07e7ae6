using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Light that runs over the board: points on their way to the horses, the ring of the special block, the suggested route.
/// </summary>
public static class BoardLights
{
    private static readonly Tone[] Colors = [Palette.Life, Palette.Fire, Palette.Water, Palette.Wind, Palette.Light, Palette.Earth];

    public static IEnumerable<Sprite> All() =>
    [
        .. Colors.Select((tone, color) => Sprite.Centred($"orb/{color}", 30, 0, canvas => Orb(canvas, tone))),
        .. new[] { Palette.Gold, Palette.Claret, Palette.Life }.Select((tone, design) => Sprite.Centred(
            $"power-ring/{design}", 92, 0, canvas => PowerRing(canvas, tone)) with { Detail = 3 }),
        RouteArrows.Sheet,
        Sprite.Centred("route-pointer", 34, 2, RoutePointer),
        Sprite.Centred("combo-shine", 96, 0, canvas => Festival.Rays(canvas, 0, 0, 48, Palette.Gold.Light.Fade(0.9f), 12)) with
        {
            Detail = 2,
        },
    ];

    private static void Orb(SKCanvas canvas, Tone tone)
    {
        canvas.Haze(Shapes.Circle(0, 0, 9), 3, tone.Middle);
        canvas.Fill(Shapes.Circle(0, 0, 8.4f), tone.Light, tone.Middle);
        canvas.Fill(Shapes.Circle(0, -0.6f, 5), SKColors.White, tone.Light);
        Bursts.Star(canvas, 0, 0, 13);
    }

    private static void PowerRing(SKCanvas canvas, Tone tone)
    {
        canvas.Line(Shapes.Circle(0, 0, 34), 9, tone.Light.Fade(0.25f));
        canvas.Line(Shapes.Circle(0, 0, 34), 4.4f, tone.Light, tone.Middle);
        canvas.Line(Shapes.Circle(0, 0, 34), 1.4f, SKColors.White);
        for (int i = 0; i < 12; i++)
        {
            canvas.Turned(i * 30, () => canvas.Fill(
                Shapes.Diamond(0, -34, i % 2 == 0 ? 2.6f : 1.7f, i % 2 == 0 ? 10 : 6), SKColors.White, tone.Light, tone.Middle));
        }
    }

    private static void RoutePointer(SKCanvas canvas)
    {
        canvas.Glow(0, 0, 17, Palette.Gold.Light);
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 7.4f), Palette.Claret, 1.6f, 0.5f, 1.4f);
        canvas.Fill(Shapes.Star(0, 0.2f, 5, 0.5f, 5, 0.6f), SKColors.White);
    }
}
