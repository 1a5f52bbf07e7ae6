using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Short words for the painters.</summary>
internal static class Brush
{
    public static SKColor Rgb(uint rgb, byte alpha = 255) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);

    public static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };
    public static SKPaint Fill(uint rgb, byte alpha = 255) => Fill(Rgb(rgb, alpha));
    public static SKPaint Line(uint rgb, float width) =>
        new()
        {
            Color = Rgb(rgb),
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };

    public static SKPaint Down(float height, params SKColor[] colors) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, height), colors, SKShaderTileMode.Clamp),
    };

    public static SKPaint Glow(float x, float y, float radius, params SKColor[] colors) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius, colors, SKShaderTileMode.Clamp),
    };

    public static void Shape(this SKCanvas canvas, SKPaint paint, params SKPoint[] corners)
    {
        using SKPathBuilder path = new();
        path.AddPoly(corners, true);
        using SKPath shape = path.Detach();
        canvas.DrawPath(shape, paint);
    }

    public static float Between(this Random random, float low, float high) => low + (high - low) * random.NextSingle();
    public static T Pick<T>(this Random random, params T[] choices) => choices[random.Next(choices.Length)];
}
