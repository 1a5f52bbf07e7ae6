using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The landscape behind home, title and race. It is calm and light, so that horses stand out against it.</summary>
public static class Racecourse
{
    /// <summary>Sky, hills, stands, trees, rails and mown turf. The horizon is where the turf begins.</summary>
    public static void Draw(SKCanvas canvas, float width, float height, float horizon, bool dusk = false)
    {
        SKColor[] sky = dusk
            ? [Palette.Rgb(0x2B2F86), Palette.Rgb(0x7A4BB4), Palette.Rgb(0xE8688E), Palette.Rgb(0xFFB878), Palette.Rgb(0xFFE9B0)]
            : [Palette.Rgb(0x1E86EA), Palette.Rgb(0x5FBDFA), Palette.Rgb(0xB8EAFF), Palette.Rgb(0xFFF6D8)];
        canvas.Fill(Shapes.Box(0, 0, width, horizon + 2, 0), sky);
        canvas.Glow(width * (dusk ? 0.72f : 0.86f), horizon * (dusk ? 0.94f : 0.30f), dusk ? 150 : 110, Palette.Rgb(0xFFFBD8).Fade(0.85f));
        if (dusk)
            Stars(canvas, width, horizon);

        using SKPaint light = new() { ColorFilter = dusk ? SKColorFilter.CreateColorMatrix(Evening) : null };
        canvas.SaveLayer(light);
        Land(canvas, width, height, horizon);
        canvas.Restore();
        if (dusk)
            Lamps(canvas, width, horizon);
    }

    /// <summary>Everything takes on some plum, and what was white glows like the sky.</summary>
    private static readonly float[] Evening =
    [
        0.82f, -0.06f, 0.02f, 0, 0.03f,
        0.02f, 0.60f, 0, 0, 0.03f,
        0.02f, 0.02f, 0.72f, 0, 0.10f,
        0, 0, 0, 1, 0,
    ];

    /// <summary>All but the sky.</summary>
    /// <param name="isBuilt">With the stands and the winning post.</param>
    public static void Land(SKCanvas canvas, float width, float height, float horizon, bool isBuilt = true)
    {
        foreach (var (x, y, size) in new[] { (0.12f, 0.42f, 1.1f), (0.66f, 0.55f, 0.8f), (0.98f, 0.36f, 1.3f), (0.42f, 0.25f, 0.6f) })
            Cloud(canvas, width * x, horizon * y, size);
        Hill(canvas, width, horizon, 62, 0.8f, Palette.Rgb(0xA9DDE0), Palette.Rgb(0x8FD3C4));
        Hill(canvas, width, horizon, 40, 2.6f, Palette.Rgb(0x86D29A), Palette.Rgb(0x5FBF7E));
        for (int i = 0; i < 40; i++)
            Tree(canvas, i * width / 38, horizon - 5, 6 + i * 7 % 5);
        if (isBuilt)
        {
            Stands.Pavilion(canvas, width * 0.60f, horizon - 6, 0.8f);
            Stands.Grandstand(canvas, width * 0.06f, horizon - 7, 1);
        }

        for (int i = 0; i < 14; i++)
            Tree(canvas, width * 0.5f + i * 13, horizon - 2, i is > 2 and < 8 ? 4 + i % 3 : 8 + i * 5 % 6);
        Turf(canvas, width, height, horizon);
        if (isBuilt)
            Stands.WinningPost(canvas, width * 0.88f, horizon + 8);
        Rail(canvas, width, horizon + 5, 9, 26);
        for (float x = 8; x < width; x += 34)
            Flowers.Bed(canvas, x, horizon + 18, 0.5f, (int)x);
    }

    private static void Hill(SKCanvas canvas, float width, float horizon, float top, float phase, SKColor light, SKColor deep)
    {
        (float, float)[] ridge =
        [
            .. from i in Enumerable.Range(0, 41)
               let rise = 0.62f + 0.25f * MathF.Sin(i * 0.16f + phase) + 0.13f * MathF.Sin(i * 0.37f + phase * 3)
               select (i * width / 40, horizon - top * rise),
        ];
        canvas.Fill(Shapes.Poly([(0, horizon), .. ridge, (width, horizon)]), light, deep);
    }

    private static void Cloud(SKCanvas canvas, float x, float y, float size) => canvas.At(x, y, size, () =>
    {
        SKPath cloud = Shapes.Oval(0, 0, 30, 8);
        foreach (var (dx, dy, r) in new[] { (-14f, -5f, 10f), (1f, -10f, 13f), (15f, -4f, 9f) })
            cloud = cloud.Op(Shapes.Circle(dx, dy, r), SKPathOp.Union);
        canvas.Fill(cloud, SKColors.White, SKColors.White, Palette.Rgb(0xD8EEFF));
    });

    private static void Tree(SKCanvas canvas, float x, float y, float radius)
    {
        canvas.Fill(
            Shapes.Oval(x, y - radius * 0.6f, radius, radius * 1.05f), Palette.Rgb(0x59C45E), Palette.Rgb(0x1E8A54), Palette.Rgb(0x14704A));
        canvas.Fill(Shapes.Oval(x - radius * 0.25f, y - radius * 1.05f, radius * 0.5f, radius * 0.4f), Palette.Rgb(0x8BDE72).Fade(0.6f));
    }

    /// <summary>Mown in two directions. The stripes meet far behind the stand, which gives the field its depth.</summary>
    private static void Turf(SKCanvas canvas, float width, float height, float horizon)
    {
        SKPath field = Shapes.Box(0, horizon, width, height - horizon, 0);
        canvas.Fill(field, Palette.Rgb(0x8CDD5E), Palette.Rgb(0x52C24E), Palette.Rgb(0x2E9E48), Palette.Rgb(0x24883F));
        canvas.Within(field, () =>
        {
            float y = horizon, band = 5;
            for (int i = 0; y < height; i++, y += band, band *= 1.35f)
            {
                if (i % 2 == 0)
                    canvas.Fill(Shapes.Box(0, y, width, band, 0), SKColors.White.Fade(0.10f));
            }

            // One stripe lies in the middle: an edge there would stand upright, like a seam.
            float eye = horizon - 60, far = height + 40;
            for (float i = -8.5f; i < 10; i += 2)
                canvas.Fill(
                    Shapes.Poly((width / 2, eye), (width / 2 + i * 62, far), (width / 2 + (i + 1) * 62, far)), SKColors.White.Fade(0.08f));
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

    private static void Stars(SKCanvas canvas, float width, float horizon)
    {
        Random random = new(9);
        for (int i = 0; i < 40; i++)
        {
            float x = random.NextSingle() * width, y = random.NextSingle() * horizon * 0.45f, size = 0.4f + random.NextSingle() * 0.7f;
            canvas.Fill(Shapes.Circle(x, y, size), SKColors.White.Fade(0.8f));
        }
    }

    /// <summary>Strings of lamps over the stands, and a warm shine on the turf below them.</summary>
    private static void Lamps(SKCanvas canvas, float width, float horizon)
    {
        foreach (var (from, to, top) in new[] { (0.05f, 0.47f, 66f), (0.58f, 0.90f, 58f) })
        {
            for (int i = 0; i <= 14; i++)
            {
                float share = i / 14f, sag = MathF.Sin(share * MathF.PI * 3);
                float x = width * (from + (to - from) * share), y = horizon - top + 14 * sag * sag;
                canvas.Glow(x, y, 7, Palette.Gold.Middle.Fade(0.8f));
                canvas.Fill(Shapes.Circle(x, y, 1.3f), Palette.Gold.Light);
            }

            canvas.At(width * (from + to) / 2, horizon + 16, 1, () =>
            {
                canvas.Scale(1, 0.16f);
                canvas.Glow(0, 0, width * (to - from) * 0.8f, Palette.Gold.Middle.Fade(0.6f));
            });
        }
    }
}
