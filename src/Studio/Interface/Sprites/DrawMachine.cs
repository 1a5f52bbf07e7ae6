using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The capsule machine of the fair, and its gold and platinum sisters. The handle turns on its own.</summary>
public static class DrawMachine
{
    [Atlas("draw")]
    public static IEnumerable<Sprite> All() =>
    [
        MachineIn("draw-machine", Palette.Claret, Palette.Gold, Treasures.GoldShoe),
        Sprite.Centred("draw-handle", 54, 3, Handle),
    ];

    // Each in an atlas of its own: a draw shows only one.
    [Atlas("draw-gold")]
    public static IEnumerable<Sprite> Gold() => [MachineIn("draw-machine-gold", Palette.Gold, Palette.Cream, Treasures.GoldShoe)];

    [Atlas("draw-platinum")]
    public static IEnumerable<Sprite> Platinum() =>
        [MachineIn("draw-machine-platinum", Palette.Platinum, Palette.Silver, Treasures.PlatinumShoe)];

    private static Sprite MachineIn(string name, Tone cabinet, Tone trim, Action<SKCanvas> emblem) =>
        new(name, 200, 270, canvas => Machine(canvas, cabinet, trim, emblem)) { Margin = 6 };

    private static void Machine(SKCanvas canvas, Tone cabinet, Tone trim, Action<SKCanvas> emblem)
    {
        canvas.Haze(Shapes.Oval(100, 264, 88, 7), 4, Palette.Ink.Fade(0.6f));
        Globe(canvas);
        Enamel.DrawPiped(
            canvas, Shapes.Soften(Shapes.Poly((28, 158), (172, 158), (184, 262), (16, 262)), 8), cabinet, 2.4f, 0.25f, 5);
        canvas.Fill(Shapes.Box(32, 172, 136, 9, 4), SKColors.White.Fade(0.25f), SKColors.White.Fade(0.03f));

        // Where the handle sits, and where capsules roll out.
        Enamel.DrawPiped(canvas, Shapes.Circle(66, 212, 24), trim, 1.6f, 0.3f, 2);
        SKPath chute = Shapes.Path("M112 246 V212 C112 196 154 196 154 212 V246 Z");
        Enamel.DrawPiped(canvas, chute, Palette.Night, 2, 0, 3);
        canvas.Within(chute, () => canvas.Fill(Shapes.Oval(133, 248, 24, 10), Palette.Gold.Light.Fade(0.5f)));

        Enamel.DrawPiped(canvas, Shapes.Box(20, 146, 160, 18, 7), trim, 1, 0.4f, 2);
        Silk.Awning(canvas, 51, 14, 98, 15, 7);
        Enamel.DrawPiped(canvas, Shapes.Soften(Shapes.Poly((46, 18), (154, 18), (136, 2), (64, 2)), 4), cabinet, 1.4f, 0.3f, 2);
        canvas.At(100, 10, 0.62f, () => emblem(canvas));
    }

    private static void Globe(SKCanvas canvas)
    {
        SKPath globe = Shapes.Circle(100, 88, 74);
        Enamel.Draw(canvas, globe, new(Palette.Rgb(0xF4FDFF), Palette.Rgb(0xC8ECF8), Palette.Rgb(0x86B8D4)), 0, 4, 2);
        canvas.Within(globe, () =>
        {
            Random random = new(12);
            HorseRank[] ranks = Enum.GetValues<HorseRank>();
            for (int row = 0; row < 5; row++)
            {
                for (int i = 0; i < 8; i++)
                {
                    float x = 22 + i * 23 + row % 2 * 11 + random.Next(-3, 4), y = 66 + row * 20 + random.Next(-3, 4);
                    canvas.At(
                        x, y, 0.82f,
                        () => Capsules.Ball(canvas, Capsules.ToneOf(ranks[random.Next(ranks.Length)]), 16),
                        random.Next(-50, 50));
                }
            }

            canvas.Haze(Shapes.Around(globe.Moved(0, -8)), 7, Palette.Ink.Fade(0.3f));
        });
        canvas.Fill(Shapes.Path("M40 84 C40 48 66 26 96 24 C74 36 56 56 55 84 Z"), SKColors.White.Fade(0.7f));
        canvas.Fill(Shapes.Oval(146, 52, 6, 11), SKColors.White.Fade(0.65f));
    }

    private static void Handle(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Box(-24, -7, 48, 14, 7), Palette.Claret, 0.5f, 2.4f);
        Enamel.DrawPiped(canvas, Shapes.Circle(0, 0, 9), Palette.Gold, 1.2f, 0.5f, 1.6f);
    }
}
