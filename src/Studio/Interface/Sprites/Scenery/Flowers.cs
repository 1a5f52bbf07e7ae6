using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Flower beds: small ones along the rail, and a row so near that it frames the picture.</summary>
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

    /// <summary>Grass and blossoms along the lower edge, 70 units high.</summary>
    public static void Row(SKCanvas canvas, float width, float height)
    {
        Random random = new(3);
        for (int i = 0; i < 260; i++)
        {
            float x = random.NextSingle() * (width + 20) - 10;
            float high = height * (0.25f + 0.4f * random.NextSingle());
            float lean = random.Next(-9, 10);
            SKColor color = i % 3 == 0 ? Palette.Rgb(0x5FCB5A) : i % 3 == 1 ? Palette.Rgb(0x2FA24E) : Palette.Rgb(0x178049);
            canvas.Fill(
                Shapes.Path($"M{x - 2.4f} {height} Q{x} {height - high * 0.6f} {x + lean} {height - high}"
                    + $" Q{x + 3} {height - high * 0.5f} {x + 2.4f} {height} Z"),
                color);
        }

        // All stems lie under all blossoms.
        List<Action> blossoms = [];
        for (int i = 0; i < 34; i++)
        {
            float x = (i + random.NextSingle()) * width / 34;
            float y = height * (0.2f + 0.55f * random.NextSingle());
            float size = 0.8f + 0.7f * random.NextSingle();
            int turn = random.Next(60);
            Tone tone = Petals[random.Next(Petals.Length)];
            bool daisy = i % 2 == 0;
            canvas.Line(Shapes.Path($"M{x} {y} Q{x + 3} {(y + height) / 2} {x - 2} {height}"), 1.8f, Palette.Rgb(0x178049));
            blossoms.Add(() => canvas.At(x, y, size, () => Blossom(canvas, tone, daisy), turn));
        }

        foreach (Action blossom in blossoms)
            blossom();
    }

    /// <summary>A flower 16 units wide.</summary>
    public static void Blossom(SKCanvas canvas, Tone tone, bool daisy)
    {
        SKPath petals = Shapes.Circle(0, 0, 3);
        int count = daisy ? 9 : 5;
        for (int i = 0; i < count; i++)
        {
            float angle = i * MathF.Tau / count;
            petals = petals.Op(Shapes.Circle(MathF.Sin(angle) * 4.8f, -MathF.Cos(angle) * 4.8f, daisy ? 2 : 3.4f), SKPathOp.Union);
        }

        Enamel.Draw(canvas, petals, tone, 0.2f, 1.4f, 0.7f);
        canvas.Fill(Shapes.Circle(0, 0, 2.4f), Palette.Gold.Light, Palette.Gold.Deep);
    }
}
