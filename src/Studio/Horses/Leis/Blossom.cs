using SkiaSharp;

namespace Rosette.Studio;

public enum Petal { Round, Pointed, Heart, Slim, Ruffled, Drop, Leaf, Bell }

/// <summary>One flower of a garland, drawn in a circle of radius 1: rings of petals around a heart.</summary>
/// <param name="Rings">More rings make it fuller, up to a ball of petals.</param>
/// <param name="Wide">Width of the petals: above 1 they overlap.</param>
public sealed record Blossom(Petal Petal, int Petals, uint Color, uint Heart, int Rings = 1, float Wide = 1, float HeartSize = 0.28f)
{
    /// <summary>A second colour near the heart.</summary>
    public uint? Throat { get; init; }

    private string Outline => Petal switch
    {
        Petal.Round => "M0 0 C-0.40 -0.15 -0.62 -1 0 -1 C0.62 -1 0.40 -0.15 0 0 Z",
        Petal.Pointed => "M0 0 C-0.50 -0.30 -0.36 -0.74 0 -1.02 C0.36 -0.74 0.50 -0.30 0 0 Z",
        Petal.Heart => "M0 0 C-0.34 -0.25 -0.66 -0.72 -0.36 -0.95 C-0.20 -1.06 -0.05 -0.97 0 -0.84"
            + " C0.05 -0.97 0.20 -1.06 0.36 -0.95 C0.66 -0.72 0.34 -0.25 0 0 Z",
        Petal.Slim => "M0 0 C-0.16 -0.30 -0.24 -0.98 0 -1 C0.24 -0.98 0.16 -0.30 0 0 Z",
        Petal.Ruffled => "M0 0 C-0.42 -0.20 -0.62 -0.62 -0.46 -0.84 L-0.30 -0.80 L-0.20 -0.98"
            + " L-0.04 -0.88 L0.10 -1.02 L0.22 -0.86 L0.38 -0.90 C0.62 -0.62 0.42 -0.20 0 0 Z",
        Petal.Drop => "M0 0 C-0.14 -0.30 -0.44 -0.60 -0.34 -0.84 C-0.24 -1.04 0.24 -1.04 0.34 -0.84 C0.44 -0.60 0.14 -0.30 0 0 Z",
        Petal.Leaf => "M0 0 C-0.22 -0.10 -0.40 -0.22 -0.26 -0.36 C-0.52 -0.42 -0.48 -0.64 -0.26 -0.64 C-0.36 -0.86 -0.12 -0.96 0 -1.04"
            + " C0.12 -0.96 0.36 -0.86 0.26 -0.64 C0.48 -0.64 0.52 -0.42 0.26 -0.36 C0.40 -0.22 0.22 -0.10 0 0 Z",
        _ => "M0 0.02 C-0.16 -0.06 -0.30 -0.34 -0.32 -0.62 C-0.34 -0.80 -0.48 -0.86 -0.50 -0.98 L-0.24 -0.90 L0 -1.04"
            + " L0.24 -0.90 L0.50 -0.98 C0.48 -0.86 0.34 -0.80 0.32 -0.62 C0.30 -0.34 0.16 -0.06 0 0.02 Z",
    };

    public void Draw(SKCanvas canvas, float x, float y, float size, float turn)
    {
        Tone tone = ToneOf(Color);
        using SKPath petal = SKPath.ParseSvgPathData(Outline);
        petal.Transform(SKMatrix.CreateScale(Wide, 1));
        canvas.At(x, y, size, () =>
        {
            // First one dark shape under all petals: the outline of the whole flower.
            Ring(canvas, petal, 1, 0, path => canvas.Line(path, 0.06f + 1.1f / size, Palette.Ink));
            for (int ring = 0; ring < Rings; ring++)
            {
                float scale = 1 - ring * 0.80f / Rings;
                SKColor deep = Palette.Mix(tone.Deep, tone.Middle, ring * 0.3f);
                Ring(canvas, petal, scale, ring * 0.5f, path =>
                {
                    canvas.Line(path, 0.05f, deep);
                    canvas.DrawPath(path, Shading(tone, scale));
                });
            }

            if (HeartSize <= 0)
                return;
            Tone heart = ToneOf(Heart);
            canvas.Fill(Shapes.Circle(0, 0.02f, HeartSize + 0.06f), Palette.Mix(heart.Deep, Palette.Ink, 0.4f));
            canvas.Fill(Shapes.Circle(0, 0, HeartSize), heart.Light, heart.Middle, heart.Deep);
            for (int i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
                canvas.Fill(Shapes.Circle(cos * HeartSize * 0.62f, sin * HeartSize * 0.62f, HeartSize * 0.16f), heart.Light.Fade(0.8f));
            }
        }, turn);
    }

    private void Ring(SKCanvas canvas, SKPath petal, float scale, float shift, Action<SKPath> paint)
    {
        for (int i = 0; i < Petals; i++)
        {
            canvas.Save();
            canvas.RotateDegrees((i + shift) * 360f / Petals);
            canvas.Scale(scale);
            paint(petal);
            canvas.Restore();
        }
    }

    /// <summary>Petals are deep at the heart and light at their tips.</summary>
    private SKPaint Shading(Tone tone, float scale)
    {
        SKColor throat = Throat is { } inner ? Palette.Rgb(inner) : tone.Deep;
        SKPaint paint = new() { IsAntialias = true };
        paint.Shader = SKShader.CreateRadialGradient(
            new(0, 0), 1,
            [throat, Palette.Mix(throat, tone.Middle, Throat is null ? 0.7f : 0.25f), tone.Middle, tone.Light],
            [0, 0.35f / scale, 0.62f, 1],
            SKShaderTileMode.Clamp);
        return paint;
    }

    public static Tone ToneOf(uint rgb)
    {
        SKColor color = Palette.Rgb(rgb);
        return new Tone(Palette.Mix(color, SKColors.White, 0.55f), color, Palette.Mix(color, Palette.Ink, 0.45f));
    }
}
