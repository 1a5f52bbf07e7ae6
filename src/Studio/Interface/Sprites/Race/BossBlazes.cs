using System.Numerics;
using SkiaSharp;
using static Rosette.Studio.Palette;

namespace Rosette.Studio;

/// <summary>
/// The comets that bosses' names stand on, one for each element. They are as wide as the screen and fly to the right. Each point of
/// a comet has a heat, which fades towards the tail and is eaten away by noise; it chooses one of five tones.
/// </summary>
public static class BossBlazes
{
    private const float Width = 320, Height = 104, Nose = 312, Girth = 47, Detail = 2;
    private const int Frames = 6;
    private const string Grains = "src/Studio/Horses/Shapes/Noise.cs";

    /// <summary>How far everything streams back in one cycle. Whatever repeats at this distance has no jump.</summary>
    private const float Flow = 90;

    private static readonly SKPath Stone = Shapes.Poly((-74, -8), (-42, -50), (30, -58), (76, 4), (38, 48), (-50, 46));

    private static readonly Blaze[] Elements =
    [
        new([0xB01428, 0xF23A1E, 0xFF861C, 0xFFC83C, 0xFFF6C4], new(30, 12), Sway: 5, Shapes.Emblem(Shapes.Drop).Scaled(0.65f, 1.5f)),
        new([0x143CC0, 0x1A74F0, 0x3FB0FF, 0x9AE6FF, 0xF4FFFF], new(44, 20), Sway: 7, Shapes.Emblem(Shapes.Drop).Scaled(0.85f, 1.25f))
        {
            Noise = static place => 1.3f * MathF.Abs(2 * Noise.Value(place) - 1),
        },
        new([0x0A6A48, 0x1CA850, 0x66D850, 0xBCF47C, 0xF8FFD8], new(40, 10), Sway: 8, Shapes.Emblem(Shapes.Leaf)) { Spin = 5 },
        new([0xE07A00, 0xFFAE0A, 0xFFD436, 0xFFF08C, 0xFFFFFF], new(40, 8), Sway: 0, Shapes.Star(0, 0, 52, 0.45f, round: 8)) { Spin = 5 },
        new([0x5A2818, 0x8E4A28, 0xC47A3C, 0xECB060, 0xFFE6AE], new(24, 15), Sway: 3, Stone) { Spin = 5 },
    ];

    // An atlas for each element: a race loads only that of its boss.
    [Atlas("comet-fire", Grains, HasFewColors = true)]
    public static IEnumerable<Sprite> Fire() => Comet(0);

    [Atlas("comet-water", Grains, HasFewColors = true)]
    public static IEnumerable<Sprite> Water() => Comet(1);

    [Atlas("comet-wind", Grains, HasFewColors = true)]
    public static IEnumerable<Sprite> Wind() => Comet(2);

    [Atlas("comet-light", Grains, HasFewColors = true)]
    public static IEnumerable<Sprite> Light() => Comet(3);

    [Atlas("comet-earth", Grains, HasFewColors = true)]
    public static IEnumerable<Sprite> Earth() => Comet(4);

    private static IEnumerable<Sprite> Comet(int element) => Enumerable.Range(0, Frames).Select(frame =>
        new Sprite($"blaze-stroke-{element}/{frame}", Width, Height, canvas => Paint(canvas, Elements[element], (float)frame / Frames))
        {
            Detail = Detail,
        });

    private static void Paint(SKCanvas canvas, Blaze blaze, float time)
    {
        // Twice as fine as the picture, for smooth edges.
        const float Fine = 2 * Detail;
        const int Columns = (int)(Width * Fine), Rows = (int)(Height * Fine);
        SKColor[] pixels = new SKColor[Columns * Rows];
        Parallel.For(0, pixels.Length, i =>
            pixels[i] = ColorAt(blaze, Nose - (i % Columns + 0.5f) / Fine, (i / Columns + 0.5f) / Fine - Height / 2, time));
        using SKBitmap picture = new(Columns, Rows) { Pixels = pixels };
        using SKImage image = SKImage.FromBitmap(picture);
        canvas.DrawImage(image, SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

        canvas.Translate(Nose, Height / 2);
        for (int lane = 0; lane < 6; lane++)
        {
            for (float back = (time + lane * 0.17f) % 1 * Flow; back < Nose; back += Flow)
                Throw(canvas, blaze, lane, back);
        }
    }

    /// <summary>Paints one of the things that fly along, above and below the name.</summary>
    private static void Throw(SKCanvas canvas, Blaze blaze, int lane, float back)
    {
        float size = (0.08f + 0.1f * (lane * 0.382f % 1)) * Math.Clamp((back - 60) / 60, 0, 1);
        if (size < 0.03f)
            return;

        float side = lane % 2 * 2 - 1, way = back / Nose;
        SKPath shape = new(blaze.Thrown);
        shape.Transform(SKMatrix.CreateScale(size, size)
            .PostConcat(SKMatrix.CreateRotation(blaze.Spin * (lane + side * way) - MathF.PI / 2))
            .PostConcat(SKMatrix.CreateTranslation(-back, side * (24 + 18 * (lane * 0.27f % 1) + 7 * way))));
        canvas.Line(shape, 1.2f, Ink);
        canvas.Fill(shape, Rgb(blaze.Tones[2]));
        canvas.Fill(shape.Op(shape.Moved(10 * size, -25 * size), SKPathOp.Difference), Rgb(blaze.Tones[1]));
        canvas.Fill(shape.Op(shape.Moved(0, -11 * size), SKPathOp.Difference), Rgb(blaze.Tones[0]));
        canvas.Fill(shape.Op(shape.Moved(0, 12 * size), SKPathOp.Difference), Rgb(blaze.Tones[4]));
    }

    /// <param name="back">How far behind the nose.</param>
    /// <param name="y">How far below it.</param>
    private static SKColor ColorAt(Blaze blaze, float back, float y, float time)
    {
        float heat = Heat(blaze, back, y, time);
        if (heat <= 0)
            return SKColors.Transparent;

        // The light comes from above: what falls off downwards is darker, and the upper edge shines.
        float above = Heat(blaze, back, y - 1.5f, time), below = Heat(blaze, back, y + 1.5f, time);
        float level = above < 0 ? 3.9f : Math.Clamp(4.6f * (heat + below - above), 0, 4.9f);
        int tone = (int)level;
        SKColor color = Mix(Rgb(blaze.Tones[Math.Max(0, tone - 1)]), Rgb(blaze.Tones[tone]), MathF.Min(1, (level - tone) / 0.03f));
        return color.Fade(MathF.Min(1, heat / 0.015f));
    }

    /// <summary>Below zero there is nothing.</summary>
    private static float Heat(Blaze blaze, float back, float y, float time)
    {
        if (back < 0)
            return -1;

        float way = back / Nose, front = MathF.Max(0, 1 - back / 120);
        float across = (y + blaze.Sway * way * MathF.Sin(MathF.Tau * (back / Flow / 2 - time))) / Girth;
        float body = (1 - across * across / (1 - front * front)) * (1.25f - 0.7f * way);
        float noise = float.Lerp(NoiseAt(1), NoiseAt(2), 0.35f);
        return body - noise * MathF.Min(0.95f, 0.1f + 1.3f * way) - 0.08f;

        // The noise is wound around a cylinder that turns once a cycle. The finer one is half as fast, so the flames change on their way.
        float NoiseAt(float fine)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * (fine * back / Flow - time));
            float radius = Flow / MathF.Tau / blaze.Grain.X;
            return blaze.Noise(new(radius * cos + 50, radius * sin + 50, fine * across * Girth / blaze.Grain.Y + 102));
        }
    }

    /// <param name="Tones">From the edge to the core.</param>
    /// <param name="Grain">The length and height of the noise's grains.</param>
    /// <param name="Sway">How far its tail swings.</param>
    /// <param name="Thrown">What flies along: an emblem that points up.</param>
    private sealed record Blaze(uint[] Tones, Vector2 Grain, float Sway, SKPath Thrown)
    {
        public Func<Vector3, float> Noise { get; init; } = Studio.Noise.Value;

        /// <summary>How much the things that fly along tumble. Without it they point back.</summary>
        public float Spin { get; init; }
    }
}
