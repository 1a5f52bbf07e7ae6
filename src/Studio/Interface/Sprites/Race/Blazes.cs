using SkiaSharp;
using static Rosette.Studio.Palette;

namespace Rosette.Studio;

/// <summary>
/// The flames of an attack on the course: for each element a comet that flies to the right, and what it throws off. A comet is a
/// stream of shapes that shrink on their way back, painted in three tones inside each other.
/// </summary>
public static class Blazes
{
    private const float Width = 80, Height = 36, Nose = 66, Girth = 12;
    private const int Frames = 6, ShapesOfAStream = 3;

    private const string BowWave = "M0 0 Q-5 -11.5 -36 -15 L-27 -9 L-44 0 L-27 9 L-36 15 Q-5 11.5 0 0 Z";

    private static readonly Blaze[] Elements =
    [
        new([0xF23A1E, 0xFF9420, 0xFFF0A0], Streams: 12, Wave: 3, (size, _) => Tongue(size, size * 2.1f + 6)),
        new([0x1668E8, 0x3FB8FF, 0xE4FBFF], Streams: 13, Wave: 4.5f, (size, way) => Tongue(size, size * (1.9f - way))),
        new([0x14A04C, 0x7EE85A, 0xF2FFD0], Streams: 11, Wave: 5.5f, (size, way) =>
            Tongue(size * (1 - 0.55f * MathF.Sqrt(way)), 5 + 30 * (1 - way))),
        new([0xFFA800, 0xFFE23C, 0xFFFFFF], Streams: 11, Wave: 0, (size, _) => Ray(size * 3 + 10, size)),
        new([0x8A4420, 0xDC9444, 0xFFE2A8], Streams: 14, Wave: 1, (size, _) => Stone(size * 1.1f)),
    ];

    [Atlas("blazes")]
    public static IEnumerable<Sprite> All() =>
    [
        .. Elements.SelectMany((blaze, element) => Enumerable.Range(0, Frames).Select(frame =>
            new Sprite($"blaze-{element}/{frame}", Width, Height, canvas => Comet(canvas, blaze, (float)frame / Frames)) { Detail = 3 })),
        Mote(0, Tongue(3.4f, 9).Moved(2.5f, 0), Fire with { Light = Gold.Light, Middle = Rgb(0xFF8A20) }),
        Mote(1, Tongue(3.8f, 8).Moved(2, 0), Water),
        Mote(2, Shapes.Path("M-6 0 Q0 -6.5 6 0 Q0 6.5 -6 0 Z"), Wind),
        Mote(3, Shapes.Star(0, 0, 6.2f, 0.45f), Light with { Light = SKColors.White }),
        Mote(4, Stone(5), Earth),
        Sprite.Centred("blaze-glow", 12, 0, canvas => canvas.Glow(0, 0, 6, SKColors.White)),
    ];

    private static void Comet(SKCanvas canvas, Blaze blaze, float time)
    {
        canvas.Translate(0, Height / 2);
        Layer(Rgb(blaze.Tones[1]).Fade(0.7f), scale: 1.03f, blur: 1.3f);
        Layer(Rgb(blaze.Tones[0]), scale: 1);
        Layer(Rgb(blaze.Tones[1]), scale: 0.8f, blur: 0.45f);
        Layer(Rgb(blaze.Tones[2]), scale: 0.52f, blur: 0.7f);

        void Layer(SKColor color, float scale, float blur = 0.1f)
        {
            using SKPaint paint = new() { Color = color, IsAntialias = true };
            using SKPaint soft = new() { ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
            canvas.SaveLayer(soft);
            canvas.DrawPath(Shapes.Path(BowWave).Scaled(scale, scale).Moved(Nose + 3 + 8 * scale, 0), paint);
            for (int stream = 0; stream < blaze.Streams; stream++)
                Stream(canvas, paint, blaze, stream, time, scale);
            canvas.Restore();
        }
    }

    private static void Stream(SKCanvas canvas, SKPaint paint, Blaze blaze, int stream, float time, float scale)
    {
        float side = 2f * stream / (blaze.Streams - 1) - 1, chance = stream * 0.618f % 1;
        for (int shape = 0; shape < ShapesOfAStream; shape++)
        {
            float way = (shape + (time + chance) % 1) / ShapesOfAStream;
            float size = (8.5f - 3.5f * MathF.Abs(side)) * MathF.Min(1, way * 6) * (1 - way) - (1 - scale) * 7;
            if (size < 0.3f)
                continue;

            SKPoint at = Place(way), next = Place(way + 0.1f);
            canvas.Save();
            canvas.Translate(at);
            canvas.RotateRadians(0.6f * MathF.Atan2(at.Y - next.Y, at.X - next.X));
            canvas.DrawPath(blaze.Shape(size, way), paint);
            canvas.Restore();
        }

        SKPoint Place(float way) => new(
            Nose - way * (60 - 12 * MathF.Abs(side) - 8 * (stream % 2)),
            side * scale * Girth * MathF.Pow(MathF.Min(1, way * 2.2f), 0.6f)
                + blaze.Wave * way * 0.7f * MathF.Sin(way * 8 + stream * 2.4f));
    }

    /// <summary>Round in front, and drawn out to a point behind.</summary>
    private static SKPath Tongue(float radius, float length) =>
        Shapes.Path($"M0 {-radius} A{radius} {radius} 0 0 1 0 {radius}"
            + $" Q{-length * 0.35f} {radius} {-length} 0 Q{-length * 0.35f} {-radius} 0 {-radius} Z");

    /// <summary>Pointed at both ends.</summary>
    private static SKPath Ray(float length, float radius) =>
        Shapes.Path($"M{-0.75f * length} 0 Q0 {-1.6f * radius} {0.25f * length} 0 Q0 {1.6f * radius} {-0.75f * length} 0 Z");

    private static SKPath Stone(float size) =>
        Shapes.Poly((-1.1f, -0.3f), (-0.4f, -1), (0.6f, -0.85f), (1.05f, 0.1f), (0.4f, 0.95f), (-0.7f, 0.8f)).Scaled(size, size);

    private static Sprite Mote(int element, SKPath shape, Tone tone) =>
        Sprite.Centred($"blaze-mote/{element}", 14, 1, canvas => Enamel.Draw(canvas, shape, tone, depth: 1.2f, outline: 0.4f));

    /// <param name="Tones">From the outside to the core.</param>
    /// <param name="Wave">How far its streams swing.</param>
    /// <param name="Shape">What a stream is made of, by its size and the share of the way that it has gone.</param>
    private sealed record Blaze(uint[] Tones, int Streams, float Wave, Func<float, float, SKPath> Shape);
}
