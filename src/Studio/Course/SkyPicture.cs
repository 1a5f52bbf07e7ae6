using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>A third of the horizon: it is shown three times around the course.</summary>
internal static class SkyPicture
{
    private const int Width = 2048, Height = 512;

    /// <param name="festive">For event races: balloons by day, fireworks by night.</param>
    public static SKBitmap Paint(bool night, bool festive) => Paint(night, festive ? Festivity : null);

    /// <summary>The sky over the race of a draw: balloons by day, and northern lights by night.</summary>
    public static SKBitmap PaintForDraws(bool night) => Paint(night, night ? NorthernLights : Festivity);

    private static SKBitmap Paint(bool night, Action<SKCanvas, float, bool>? decorate)
    {
        SKBitmap bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKCanvas canvas = new(bitmap);
        float horizon = Height * CourseSky.Horizon;
        canvas.DrawRect(
            0, 0, Width, Height,
            night
                ? Down(horizon, Rgb(0x101A45), Rgb(0x24357A), Rgb(0x3B4E8F))
                : Down(horizon, Rgb(0x2F97F0), Rgb(0x7CC8FA), Rgb(0xD2F0FF)));
        for (int copy = -1; copy <= 0; copy++)
        {
            canvas.Save();
            canvas.Translate(copy * Width, 0);
            if (night)
            {
                Stars(canvas);
            }
            else
            {
                Sun(canvas);
                Clouds(canvas, horizon);
            }

            decorate?.Invoke(canvas, horizon, night);
            if (night)
                Moon(canvas);
            Hills(canvas, horizon, night);
            canvas.Restore();
        }

        return bitmap;
    }

    private static void Festivity(SKCanvas canvas, float horizon, bool night)
    {
        Random random = new(17);
        Tone[] tones = [Palette.Claret, Palette.Gold, Palette.Sky, Palette.Life, Palette.Turf];
        for (int i = 0; i < 10; i++)
        {
            float x = 100 + i * Width / 10f + random.Between(-50, 50), y = random.Between(90, horizon - 150);
            Tone tone = tones[i % tones.Length];
            canvas.At(x, y, random.Between(0.6f, 1.2f), () =>
            {
                if (night)
                    Firework(canvas, tone);
                else
                    Balloon(canvas, tone);
            });
        }
    }

    /// <summary>Wavy bands that fade upwards. Each has whole waves, so that the picture joins up with itself.</summary>
    private static void NorthernLights(SKCanvas canvas, float horizon, bool night)
    {
        const int Step = 2;
        uint[] colors = [0x46F0B4, 0x5AB4FF, 0xC878FF];
        foreach ((int band, uint color) in colors.Index())
        {
            for (int x = 0; x < Width; x += Step)
            {
                float turn = x * MathF.Tau / Width + band;
                float hem = horizon - 130 - 80 * band + 30 * MathF.Sin(turn * (5 + band)) + 10 * MathF.Sin(turn * 13);
                float height = 105 + 22 * MathF.Sin(turn * 17) + 8 * MathF.Sin(turn * 61);
                byte strength = (byte)(85 + 35 * MathF.Sin(turn * 7) + 10 * MathF.Sin(turn * 83));
                using SKShader light = SKShader.CreateLinearGradient(
                    new(0, hem - height), new(0, hem),
                    [Rgb(color, 0), Rgb(color, strength), Rgb(color, 0)], [0, 0.85f, 1], SKShaderTileMode.Clamp);
                using SKPaint paint = new() { Shader = light };
                canvas.DrawRect(x, hem - height, Step, height, paint);
            }
        }
    }

    private static void Firework(SKCanvas canvas, Tone tone)
    {
        canvas.Glow(0, 0, 90, tone.Middle.Fade(0.5f));
        for (int ring = 1; ring <= 3; ring++)
        {
            for (int i = 0; i < 18; i++)
            {
                canvas.Turned(i * 20 + ring * 10, () =>
                    canvas.Line(Shapes.Line(0, -ring * 20, 0, -ring * 20 - 11), 3.4f, ring == 3 ? tone.Light : tone.Middle));
            }
        }
    }

    private static void Balloon(SKCanvas canvas, Tone tone)
    {
        SKPath hull = Shapes.Path("M0 -52 C34 -52 40 -22 32 -4 C26 10 12 20 8 28 H-8 C-12 20 -26 10 -32 -4 C-40 -22 -34 -52 0 -52 Z");
        canvas.Fill(hull, tone.Light, tone.Middle, tone.Deep);
        canvas.Within(hull, () =>
        {
            canvas.Fill(Shapes.Oval(0, -12, 11, 46), SKColors.White.Fade(0.85f));
            foreach (int side in new[] { -1, 1 })
                canvas.Line(Shapes.Path($"M{side * 4} 30 Q{side * 30} -6 {side * 22} -50"), 5, SKColors.White.Fade(0.85f));
        });
        canvas.Line(Shapes.Path("M-7 28 L-5 40 M7 28 L5 40"), 1.2f, Palette.Ink);
        canvas.Fill(Shapes.Box(-6, 39, 12, 9, 2), Palette.Earth.Middle, Palette.Earth.Deep);
    }

    private static void Clouds(SKCanvas canvas, float horizon)
    {
        Random random = new(8);
        for (int i = 0; i < 9; i++)
        {
            float x = i * Width / 9f + random.Between(0, 80), y = random.Between(
                130, horizon - 110), size = random.Between(0.7f, 1.3f) * (0.5f + y / horizon * 0.5f);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(size);
            (float X, float Y, float R)[] puffs = [(0, 0, 34), (38, -16, 42), (84, -6, 38), (122, 6, 26), (-32, 8, 22), (60, 8, 34)];
            canvas.ClipRect(new SKRect(-80, -90, 180, 26), antialias: true);
            foreach (var (px, py, r) in puffs)
                canvas.DrawCircle(px, py + 5, r, Fill(0xC9E6FA));
            foreach (var (px, py, r) in puffs)
                canvas.DrawCircle(px - 2, py - 3, r * 0.92f, Fill(0xFFFFFF));
            canvas.Restore();
        }
    }

    private static void Stars(SKCanvas canvas)
    {
        Random random = new(4);
        for (int i = 0; i < 260; i++)
            canvas.DrawCircle(
                random.Between(0, Width), random.Between(0, 330), random.Between(0.8f, 2.4f), Fill(0xFFFFFF, (byte)random.Next(90, 255)));
    }

    private static void Moon(SKCanvas canvas) => canvas.At(Width * CourseSky.Light.X, Height * CourseSky.Light.Y, 1, () =>
    {
        canvas.Glow(0, 0, 90, Rgb(0xFFF3C4, 120));
        canvas.DrawCircle(0, 0, 34, Fill(0xFFF6D8));
        canvas.DrawCircle(-12, -8, 7, Fill(0xF0E2B4));
        canvas.DrawCircle(12, 12, 5, Fill(0xF0E2B4));
    });

    private static void Sun(SKCanvas canvas) => canvas.At(Width * CourseSky.Light.X, Height * CourseSky.Light.Y, 1, () =>
    {
        canvas.Glow(0, 0, 190, Rgb(0xFFF8D0, 150));
        canvas.DrawCircle(0, 0, 38, Fill(0xFFF3A8));
        canvas.DrawCircle(0, 0, 32, Fill(0xFFFBDC));
    });

    /// <summary>Hills, a town, and trees where the ground meets the sky.</summary>
    private static void Hills(SKCanvas canvas, float horizon, bool night)
    {
        Ridge(58, 26, 3, night ? 0x2C3C7Cu : 0xA5D6EEu);
        Ridge(36, 18, 5, night ? 0x24346Cu : 0x8CCBC8u);
        Random random = new(12);
        for (int i = 0; i < 26; i++)
        {
            float x = 900 + i * 24 + random.Between(-6, 6);
            float w = random.Between(18, 34);
            float h = random.Between(22, 76) * (1 - MathF.Abs(i - 13) / 20f);
            canvas.DrawRect(
                x, horizon - h, w, h, Fill(night ? random.Pick(0x1D2A5Cu, 0x26346Bu) : random.Pick(0xC6E0EFu, 0xDCECF4u, 0xB4D3E6u)));
            for (float y = horizon - h + 5; y < horizon - 8; y += 8)
            {
                for (float wx = x + 4; wx < x + w - 4; wx += 7)
                {
                    if (random.NextSingle() < (night ? 0.6f : 0.9f))
                        canvas.DrawRect(wx, y, 3, 4, Fill(night ? random.Pick(0xFFE08Au, 0xFFC46Bu) : 0xF4FBFFu));
                }
            }
        }
        for (int i = 0; i < 64; i++)
        {
            float x = i * 32 + random.Between(-8, 8), r = random.Between(13, 22);
            canvas.DrawCircle(x, horizon - 4, r, Fill(night ? 0x1B3A50u : 0x6DB987u));
            canvas.DrawCircle(x - 3, horizon - 8, r * 0.7f, Fill(night ? 0x234A5Cu : 0x86CC92u));
        }
        // The same misty green that the ground takes on far away, so its end does not show.
        canvas.DrawRect(0, horizon, Width, Height, Fill(night ? 0x2B4170u : 0xACDCB7u));

        void Ridge(float height, float wave, int waves, uint color)
        {
            SKPoint[] points = [.. Enumerable.Range(0, 129).Select(i =>
            {
                float t = i / 128f * MathF.Tau;
                return new SKPoint(
                    i * Width / 128f, horizon - height - wave * MathF.Sin(t * waves) - wave * 0.5f * MathF.Sin(t * (waves * 2 + 1) + 1));
            }), new(Width, Height), new(0, Height)];
            canvas.Shape(Fill(color), points);
        }
    }
}
