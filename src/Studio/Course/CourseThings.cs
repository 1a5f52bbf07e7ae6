using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>Single things beside the track.</summary>
internal static class CourseThings
{
    private static readonly (uint Plate, uint Ink)[] Plates =
    [
        (0xFFFFFF, 0x222222), (0x222222, 0xFFFFFF), (0xE33B35, 0xFFFFFF), (0x2F6FE0, 0xFFFFFF),
        (0xFFD23F, 0x222222), (0x2FA04F, 0xFFFFFF), (0xFF9438, 0x222222), (0xFF8FC0, 0x222222),
    ];

    public static void Tree(SKCanvas canvas, uint dark, uint light, int seed)
    {
        Random random = new(seed + 20);
        canvas.DrawRoundRect(67, 110, 16, 70, 5, 5, Fill(0x8A5A38));
        canvas.DrawRect(76, 110, 7, 70, Fill(0x6E4428));
        SKColor Mix(float t)
        {
            SKColor a = Rgb(dark), b = Rgb(light);
            return new(
                (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t));
        }
        (float X, float Y, float R)[] crown = [(75, 50, 44), (42, 84, 36), (108, 84, 36), (75, 98, 40), (50, 50, 32), (102, 54, 32)];
        foreach (var (x, y, r) in crown)
            canvas.DrawCircle(x + 2, y + 5, r, Fill(Mix(0)));
        foreach (var (x, y, r) in crown)
            canvas.DrawCircle(x - 3, y - 3, r * 0.84f, Fill(Mix(0.38f)));
        foreach (var (x, y, r) in crown)
            canvas.DrawCircle(x - 9, y - 10, r * 0.56f, Fill(Mix(0.72f)));
        for (int i = 0; i < 26; i++)
        {
            var (x, y, r) = crown[random.Next(crown.Length)];
            float a = random.Between(0, MathF.Tau), d = random.Between(0.2f, 0.8f) * r;
            canvas.DrawCircle(
                x + MathF.Cos(a) * d, y + MathF.Sin(a) * d, random.Between(3, 6), Fill(Mix(random.Between(0.2f, 1)).WithAlpha(200)));
        }
    }

    public static void Disc(SKCanvas canvas)
    {
        canvas.DrawCircle(42, 42, 41, Fill(0xFFFFFF));
        canvas.DrawCircle(42, 42, 34, Fill(0xF0524A));
        canvas.DrawArc(new SKRect(25, 22, 59, 62), 125, 290, false, Line(0xFFE08A, 9));
    }

    public static void Lamps(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, 96, 64, 6, 6, Fill(0x55637A));
        for (int i = 0; i < 12; i++)
            canvas.DrawCircle(12 + i % 4 * 24, 12 + i / 4 * 20, 9, Fill(0xFFFBE0));
    }

    public static void Screen(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, 128, 76, 6, 6, Fill(0x3A4A66));
        canvas.DrawRect(6, 6, 116, 64, Fill(0x1F2F58));
        for (int row = 0; row < 4; row++)
        {
            canvas.DrawRoundRect(12, 12 + row * 14, 12, 10, 2, 2, Fill(new[] { 0xFFD23Fu, 0xE33B35u, 0x38A8F0u, 0xFFFFFFu }[row]));
            canvas.DrawRoundRect(30, 13 + row * 14, 62 - row * 9, 8, 2, 2, Fill(0xA8D4FF));
            canvas.DrawRoundRect(102, 13 + row * 14, 14, 8, 2, 2, Fill(0xFFE9A0));
        }
    }

    /// <summary>The cloth alone. It starts in the middle of the picture, so that it flies from its pole in every view.</summary>
    public static void Flag(SKCanvas canvas, uint color) =>
        canvas.Shape(Fill(color), new(41, 1), new(79, 7), new(69, 16), new(79, 26), new(41, 30));

    /// <summary>A stall of the starting gate.</summary>
    public static void Number(SKCanvas canvas, int number)
    {
        canvas.DrawRoundRect(0, 0, 44, 44, 8, 8, Fill(0xFFFFFF));
        canvas.DrawRoundRect(3, 3, 38, 38, 6, 6, Fill(Plates[number - 1].Plate));
        canvas.DrawPath(Lettering.Outline($"{number}", 22, 22, 36), Fill(Plates[number - 1].Ink));
    }

    /// <summary>A lump of earth, lit from above.</summary>
    public static void Clod(SKCanvas canvas, uint color)
    {
        using SKPath lump = SKPath.ParseSvgPathData("M1 13 L5 4 L12 5 L17 1 L23 9 L20 17 L14 18 L9 23 Z");
        using SKPath top = SKPath.ParseSvgPathData("M4 12 L7 6 L13 7 L17 4 L20 9 L14 12 L9 11 Z");
        using SKPathEffect soft = SKPathEffect.CreateCorner(4);
        foreach ((SKPath path, SKColor light) in new[] { (lump, Rgb(color)), (lump, Rgb(0, 70)), (top, Rgb(0xFFE9C8, 90)) })
        {
            using SKPaint paint = Fill(light);
            paint.PathEffect = soft;
            canvas.DrawPath(path, paint);
        }
    }

    public static void Soft(SKCanvas canvas, float size, params SKColor[] colors) =>
        canvas.DrawRect(0, 0, size, size, Glow(size / 2, size / 2, size / 2 - 1, colors));
}
