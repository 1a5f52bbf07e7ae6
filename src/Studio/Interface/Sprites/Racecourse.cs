using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The landscape behind home, title and race. It is calm and light, so that horses stand out against it.</summary>
public static class Racecourse
{
    /// <summary>A racecourse: sky, hills, stand, trees, rails and mown turf. The horizon is where the turf begins.</summary>
    public static void Draw(SKCanvas canvas, float width, float height, float horizon)
    {
        canvas.Fill(Shapes.Box(0, 0, width, horizon + 2, 0), Palette.Rgb(0x1E86EA), Palette.Rgb(0x5FBDFA), Palette.Rgb(0xB8EAFF), Palette.Rgb(0xFFF6D8));
        canvas.Glow(width * 0.86f, horizon * 0.30f, 110, Palette.Rgb(0xFFFBD8).Fade(0.85f));
        foreach (var (x, y, size) in new[] { (0.12f, 0.42f, 1.1f), (0.66f, 0.55f, 0.8f), (0.98f, 0.36f, 1.3f), (0.42f, 0.25f, 0.6f) })
            Cloud(canvas, width * x, horizon * y, size);
        Hill(canvas, width, horizon, 62, 0.8f, Palette.Rgb(0xA9DDE0), Palette.Rgb(0x8FD3C4));
        Hill(canvas, width, horizon, 40, 2.6f, Palette.Rgb(0x86D29A), Palette.Rgb(0x5FBF7E));
        for (int i = 0; i < 40; i++)
            Tree(canvas, i * width / 38, horizon - 5, 6 + i * 7 % 5);
        Stand(canvas, width * 0.06f, horizon - 7, 1);
        for (int i = 0; i < 14; i++)
            Tree(canvas, width * 0.5f + i * 13, horizon - 2, 8 + i * 5 % 6);
        Turf(canvas, width, height, horizon);
        WinningPost(canvas, width * 0.88f, horizon + 8);
        Rail(canvas, width, horizon + 5, 9, 26);
    }

    private static void Hill(SKCanvas canvas, float width, float horizon, float top, float phase, SKColor light, SKColor deep)
    {
        (float, float)[] ridge = [.. Enumerable.Range(0, 41).Select(i => (
            i * width / 40, horizon - top * (0.62f + 0.25f * MathF.Sin(i * 0.16f + phase) + 0.13f * MathF.Sin(i * 0.37f + phase * 3))))];
        canvas.Fill(Shapes.Poly([(0, horizon), .. ridge, (width, horizon)]), light, deep);
    }

    private static void WinningPost(SKCanvas canvas, float x, float ground)
    {
        canvas.Line(Shapes.Line(x, ground, x, ground - 40), 3.4f, Palette.Rgb(0x9C2038));
        for (int i = 0; i < 4; i++)
            canvas.Line(Shapes.Line(x, ground - 4 - i * 9, x, ground - 7 - i * 9), 3.4f, SKColors.White);
        canvas.Fill(Shapes.Circle(x, ground - 47, 10), Palette.Claret.Light, Palette.Claret.Middle);
        canvas.Fill(Shapes.Circle(x, ground - 47, 6.6f), SKColors.White);
        canvas.Fill(Shapes.Circle(x, ground - 47, 3.2f), Palette.Claret.Middle);
    }

    private static void Cloud(SKCanvas canvas, float x, float y, float size) => canvas.At(x, y, size, () =>
    {
        SKPath cloud = Shapes.Oval(0, 0, 30, 8);
        foreach (var (dx, dy, r) in new[] { (-14f, -5f, 10f), (1f, -10f, 13f), (15f, -4f, 9f) })
            cloud = cloud.Op(Shapes.Circle(dx, dy, r), SKPathOp.Union);
        canvas.Fill(cloud, SKColors.White, SKColors.White, Palette.Rgb(0xD8EEFF));
    });

    private static void Stand(SKCanvas canvas, float x, float ground, float size) => canvas.At(x, ground, size, () =>
    {
        canvas.Fill(Shapes.Box(4, -44, 122, 46, 2), Palette.Rgb(0xF8E9CC), Palette.Rgb(0xD9BE98));
        Random crowd = new(4);
        SKColor[] hats = [Palette.Claret.Middle, Palette.Paper, Palette.Gold.Middle, Palette.Sky.Middle, Palette.Ink, Palette.Life.Middle, Palette.Turf.Middle];
        for (int row = 0; row < 4; row++)
        {
            canvas.Fill(Shapes.Box(8, -39 + row * 9.5f, 114, 7.4f, 1), Palette.Rgb(0x6B4A66), Palette.Rgb(0x93708A));
            for (int i = 0; i < 26; i++)
                canvas.Fill(
                    Shapes.Circle(11 + i * 4.3f + crowd.NextSingle(), -34.4f + row * 9.5f - crowd.NextSingle() * 1.4f, 1.7f), hats[crowd.Next(hats.Length)]);
        }
        canvas.Fill(Shapes.Path("M-2 -42 L8 -58 H122 L132 -42 Z"), Palette.Claret.Light, Palette.Claret.Middle);
        for (int i = 0; i < 13; i += 2)
        {
            float Top(int stripe) => 8 + stripe * 114 / 13f;
            float Bottom(int stripe) => -2 + stripe * 134 / 13f;
            canvas.Fill(Shapes.Poly((Top(i), -58), (Top(i + 1), -58), (Bottom(i + 1), -42), (Bottom(i), -42)), Palette.Paper);
        }
        for (int i = 0; i < 4; i++)
        {
            float pole = 16 + i * 33;
            canvas.Line(Shapes.Line(pole, -58, pole, -74), 1.2f, Palette.Ink);
            canvas.Fill(Shapes.Path($"M{pole} -74 q5 -2.4 8 0 t6 0 v7 q-3 2.4 -6 0 t-8 0 Z"), i % 2 == 0 ? Palette.Gold.Middle : Palette.Claret.Middle);
        }
    });

    private static void Tree(SKCanvas canvas, float x, float y, float radius) =>
        canvas.Fill(Shapes.Oval(x, y - radius * 0.6f, radius, radius * 1.05f), Palette.Rgb(0x59C45E), Palette.Rgb(0x1E8A54), Palette.Rgb(0x14704A));

    /// <summary>Mown in two directions. The stripes meet far behind the stand, which gives the field its depth.</summary>
    private static void Turf(SKCanvas canvas, float width, float height, float horizon)
    {
        SKPath field = Shapes.Box(0, horizon, width, height - horizon, 0);
        canvas.Fill(field, Palette.Rgb(0x8CDD5E), Palette.Rgb(0x52C24E), Palette.Rgb(0x2E9E48), Palette.Rgb(0x24883F));
        canvas.Within(field, () =>
        {
            float y = horizon, band = 5;
            for (int i = 0; y < height; i++, y += band, band *= 1.35f)
                if (i % 2 == 0)
                    canvas.Fill(Shapes.Box(0, y, width, band, 0), SKColors.White.Fade(0.10f));
            float eye = horizon - 60, far = height + 40;
            for (int i = -9; i < 10; i += 2)
                canvas.Fill(Shapes.Poly((width / 2, eye), (width / 2 + i * 62, far), (width / 2 + (i + 1) * 62, far)), SKColors.White.Fade(0.08f));
        });
    }

    private static void Rail(SKCanvas canvas, float width, float y, float height, float gap)
    {
        for (float x = gap / 2; x < width; x += gap)
        {
            canvas.Fill(Shapes.Oval(x + 3, y + height, 6, 1.2f), Palette.Ink.Fade(0.25f));
            canvas.Line(Shapes.Line(x, y, x, y + height), 2, Palette.Rgb(0xC8D4E4));
        }
        canvas.Line(Shapes.Line(-4, y + 1.4f, width + 4, y + 1.4f), 3.4f, Palette.Rgb(0x9FB4CC));
        canvas.Line(Shapes.Line(-4, y, width + 4, y), 3, SKColors.White);
    }
}
