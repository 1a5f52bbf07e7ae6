using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The first block design: each element in its own shape, so that it is known by its outline alone.</summary>
public static class BlockElements
{
    private const float Size = 40;

    public static void Life(SKCanvas canvas)
    {
        SKPath heart = Shape(Shapes.Heart, 1.5f);
        Enamel.Draw(canvas, heart, Palette.Life, 0.8f, 3);
        canvas.Fill(Shapes.Oval(-9.5f, -9, 4, 2.7f), SKColors.White.Fade(0.85f));
    }

    public static void Fire(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shape(Shapes.Flame, 0, 41.5f), Palette.Fire, 0.35f, 3);
        canvas.Fill(Shapes.Emblem(Shapes.Flame, 0.5f, 7, 22), Palette.Rgb(0xFFF6A0), Palette.Rgb(0xFFC030), Palette.Rgb(0xFF8A1E));
    }

    public static void Water(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shape(Shapes.Drop, 0, 41.5f), Palette.Water, 0.35f, 3);
        canvas.Fill(Shapes.Oval(-6.5f, 3, 3, 5.6f), SKColors.White.Fade(0.9f));
        canvas.Fill(Shapes.Circle(-3.6f, 11.6f, 1.7f), SKColors.White.Fade(0.9f));
    }

    public static void Wind(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shape(Shapes.Leaf, 0, 40), Palette.Wind, 0.4f, 3);
        SKPath veins = Shapes.Path("M-12 11.5 C-6 5 4 -4 12 -12 M-5 4.5 L-6 -4 M1.5 -1.6 L0.5 -9.5 M-4 4 L5 5.5 M3 -3 L11 -1.5");
        canvas.Line(veins, 1.9f, Palette.Wind.Deep.Fade(0.75f));
        canvas.Line(veins.Moved(0, 0.9f), 0.8f, Palette.Wind.Light.Fade(0.9f));
    }

    public static void Light(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shapes.Star(0, 1.5f, 22.5f, 0.6f, 5, 6), Palette.Light, 0.7f, 3);
        canvas.Line(Shapes.Star(0, 2, 10, 0.6f, 5, 3), 1.6f, Palette.Light.Deep.Fade(0.6f));
        canvas.Fill(Shapes.Star(0, 2, 10, 0.6f, 5, 3), Palette.Light.Light, SKColors.White);
    }

    public static void Earth(SKCanvas canvas)
    {
        Enamel.Draw(canvas, Shape(Shapes.Stone, 5), Palette.Earth, 0.35f, 3);
        SKPath shoe = Shapes.Emblem(Shapes.Horseshoe, 0, 0.8f, 21);
        canvas.Fill(shoe.Moved(0, 0.9f), Palette.Earth.Light);
        canvas.Fill(shoe, Palette.Earth.Deep);
    }

    private static SKPath Shape(string emblem, float round = 0, float size = Size) => Shapes.Emblem(emblem, 0, 0, size, round);
}
