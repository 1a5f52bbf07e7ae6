using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Flower beds along the rail, and single blossoms.</summary>
public static class Flowers
{
    private static readonly Tone[] Petals = [Palette.Claret, Palette.Life, Palette.Cream, Palette.Gold, Palette.Poison, Palette.Sky];

    /// <summary>A round cushion of flowers, 30 units wide.</summary>
    public static void Bed(SKCanvas canvas, float x, float ground, float size, int seed) => canvas.At(x, ground, size, () =>
    {
        canvas.Fill(Shapes.Oval(2, 1, 17, 3), Palette.Ink.Fade(0.2f));
        canvas.Fill(Shapes.Path("M-15 0 C-16 -10 -6 -12 0 -12 C6 -12 16 -10 15 0 Z"), Palette.Rgb(0x3FAE52), Palette.Rgb(0x14704A));
        Random random = new(seed);
        Tone tone = Petals[seed % Petals.Length];
        for (int i = 0; i < 16; i++)
        {
            float across = random.NextSingle() * 2 - 1, up = random.NextSingle() * MathF.Sqrt(1 - across * across);
            canvas.Fill(Shapes.Circle(across * 13, -1.5f - up * 9.5f, 1.9f), tone.Light, tone.Middle);
        }
    });

    /// <summary>A flower 16 units wide.</summary>
    public static void Blossom(SKCanvas canvas, Tone tone)
    {
        SKPath petals = Shapes.Circle(0, 0, 3);
        for (int i = 0; i < 5; i++)
        {
            float angle = i * MathF.Tau / 5;
            petals = petals.Op(Shapes.Circle(MathF.Sin(angle) * 4.8f, -MathF.Cos(angle) * 4.8f, 3.4f), SKPathOp.Union);
        }

        Enamel.Draw(canvas, petals, tone, 0.2f, 1.4f, 0.7f);
        canvas.Fill(Shapes.Circle(0, 0, 2.4f), Palette.Gold.Light, Palette.Gold.Deep);
    }
}
