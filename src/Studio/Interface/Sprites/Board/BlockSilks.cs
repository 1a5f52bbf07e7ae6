using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The second block design: jockeys' silks on round buttons. Here the pattern tells the elements apart.</summary>
public static class BlockSilks
{
    private const float Radius = 18.2f;

    public static void Life(SKCanvas canvas) => Button(canvas, Palette.Life, white =>
        canvas.Fill(Shapes.Emblem(Shapes.Heart, 0, 0.8f, 24, 4), white));

    public static void Fire(SKCanvas canvas) => Button(canvas, Palette.Fire, white =>
    {
        for (int i = -1; i <= 1; i++)
            canvas.Line(Shapes.Path($"M-20 {i * 11 + 5} L0 {i * 11 - 6} L20 {i * 11 + 5}"), 3.9f, white);
    });

    public static void Water(SKCanvas canvas) => Button(canvas, Palette.Water, white =>
    {
        for (int i = -1; i <= 1; i++)
            canvas.Line(Shapes.Path($"M-24 {i * 11} q4 -6 8 0 t8 0 t8 0 t8 0 t8 0 t8 0"), 3.4f, white);
    });

    public static void Wind(SKCanvas canvas) => Button(canvas, Palette.Wind, white =>
        canvas.Turned(45, () => { for (int i = -1; i <= 1; i++) canvas.Line(Shapes.Line(i * 11.5f, -22, i * 11.5f, 22), 3.9f, white); }));

    public static void Light(SKCanvas canvas) => Button(canvas, Palette.Light, white =>
    {
        // White on yellow needs an edge.
        foreach (var (x, y) in new[] { (0, 0), (-11, -6), (11, -6), (0, -12.5f), (-11, 6.5f), (11, 6.5f), (0, 12.5f) })
        {
            canvas.Fill(Shapes.Circle(x, y, 4), Palette.Light.Deep);
            canvas.Fill(Shapes.Circle(x, y, 3.1f), white);
        }
    });

    public static void Earth(SKCanvas canvas) => Button(canvas, Palette.Earth, white =>
    {
        for (int x = -2; x <= 2; x++)
        {
            for (int y = -2; y <= 2; y++)
            {
                if ((x + y) % 2 == 0)
                    canvas.Fill(Shapes.Diamond(x * 8.5f, y * 8.5f, 4.3f, 5.2f), white);
            }
        }
    });

    private static void Button(SKCanvas canvas, Tone tone, Action<SKColor> pattern)
    {
        SKPath disc = Shapes.Circle(0, 0, Radius);
        Enamel.DrawPiped(canvas, disc, tone, 1.7f, 0, 3);
        canvas.Within(disc, () =>
        {
            pattern(Palette.Paper);
            // The fold of the cloth: bright above, in its own shadow below.
            canvas.Haze(Shapes.Around(disc.Moved(0, -4)), 2.4f, tone.Deep.Fade(0.75f));
            canvas.Fill(Shapes.Oval(0, -15, 16, 11), SKColors.White.Fade(0.65f), SKColors.White.Fade(0.05f));
        });
    }
}
