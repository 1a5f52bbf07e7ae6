using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What the player earns and spends. Drawn 24 units wide; the engine scales them into text lines.</summary>
public static class Treasures
{
    public static void GoldShoe(SKCanvas canvas) => Shoe(canvas, Palette.Gold);
    public static void PlatinumShoe(SKCanvas canvas) => Shoe(canvas, Palette.Platinum);
    public static void SilverShoe(SKCanvas canvas) => Shoe(canvas, Palette.Silver);

    private static void Shoe(SKCanvas canvas, Tone metal)
    {
        SKPath shoe = Shapes.Emblem(
            "M-34 48 C-58 14 -52 -48 0 -48 C52 -48 58 14 34 48 L12 43 C30 12 26 -16 0 -17 C-26 -16 -30 12 -12 43 Z", 0, 0, 23, 0.8f);
        Enamel.Draw(canvas, shoe, metal, 0.7f, 1.6f);
        // Nail holes make it a horseshoe at any size.
        foreach (var (x, y) in new[] { (-8.3f, -1f), (-6.2f, -5.4f), (8.3f, -1f), (6.2f, -5.4f), (-7.6f, 4f), (7.6f, 4f) })
            canvas.Fill(Shapes.Circle(x, y, 0.95f), Palette.Ink.Fade(0.75f));
    }

    public static void Coin(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Circle(0, 0, 10.4f), Palette.Gold, 0, 1.8f);
        canvas.Line(Shapes.Circle(0, -0.2f, 8), 1.1f, Palette.Gold.Deep, Palette.Gold.Light);
        SKPath horse = Shapes.Emblem(Shapes.HorseHead, 0.3f, 0, 12.5f);
        canvas.Fill(horse.Moved(0, 0.7f), Palette.Gold.Light);
        canvas.Fill(horse, Palette.Rgb(0xB5620C));
    }

    public static void Carrot(SKCanvas canvas) => canvas.Turned(32, () =>
    {
        Tone orange = new(Palette.Rgb(0xFFC27A), Palette.Rgb(0xFF7F1E), Palette.Rgb(0xC8410C));
        foreach (var (angle, length) in new[] { (-28f, 8f), (28f, 8f), (0f, 10f) })
            canvas.At(0, -5, 1, () => Enamel.Draw(canvas, Shapes.Oval(0, -length / 2, 2, length / 2), Palette.Wind, 0.2f, 0.8f), angle);
        Enamel.Draw(
            canvas, Shapes.Path("M-5.6 -3 C-5.6 -7.6 5.6 -7.6 5.6 -3 C5.4 4 2.6 10 0 13 C-2.6 10 -5.4 4 -5.6 -3 Z"), orange, 0.4f, 1.6f);
        canvas.Line(Shapes.Path("M-4.6 0.5 h3 M4.2 3.4 h-2.6 M-2.8 6.6 h1.8"), 1, orange.Deep);
    });

    public static void Ticket(SKCanvas canvas) => Ticket(canvas, Palette.Claret);

    public static void Ticket(SKCanvas canvas, Tone tone) => canvas.Turned(-14, () =>
    {
        SKPath ticket = Shapes.Path("M-12 -7.5 H12 V-2.4 A2.4 2.4 0 0 0 12 2.4 V7.5 H-12 V2.4 A2.4 2.4 0 0 0 -12 -2.4 Z");
        Enamel.Draw(canvas, ticket, tone, 0.3f, 1.6f);
        canvas.Line(Shapes.Box(-8.2f, -5.2f, 16.4f, 10.4f, 1.2f), 0.9f, Palette.Gold.Light, Palette.Gold.Middle);
        canvas.Fill(Shapes.Star(0, 0.3f, 4.6f, 0.5f, 5, 0.6f), Palette.Gold.Light, Palette.Gold.Middle);
    });

    /// <summary>Entry points: what a race costs.</summary>
    public static void Energy(SKCanvas canvas) =>
        Enamel.Draw(canvas, Shapes.Emblem(Shapes.Bolt, 0, 0, 23, 1), Palette.Turf, 0.4f, 1.6f);
}
