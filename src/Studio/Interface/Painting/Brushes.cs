using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The few strokes that every sprite is made of. Several colours run from the top of a shape to its bottom.</summary>
public static class Brushes
{
    public static void Fill(this SKCanvas canvas, SKPath shape, params SKColor[] colors) =>
        canvas.DrawPath(shape, Paint(shape, colors));

    public static void Line(this SKCanvas canvas, SKPath shape, float width, params SKColor[] colors)
    {
        SKPaint paint = Paint(shape, colors);
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin, paint.StrokeCap) =
            (SKPaintStyle.Stroke, width, SKStrokeJoin.Round, SKStrokeCap.Round);
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A fill without edges, for shadows and glows.</summary>
    public static void Haze(this SKCanvas canvas, SKPath shape, float blur, SKColor color)
    {
        SKPaint paint = Paint(shape, color);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A round glow that fades to nothing at its rim. It only lightens, so that it never looks like mist.</summary>
    public static void Glow(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        SKPaint paint = new() { IsAntialias = true, BlendMode = SKBlendMode.Screen };
        paint.Shader = SKShader.CreateRadialGradient(
            new(x, y), radius, [color, color.WithAlpha((byte)(color.Alpha / 3)), color.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Paints only inside a shape.</summary>
    public static void Within(this SKCanvas canvas, SKPath shape, Action paint)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, antialias: true);
        paint();
        canvas.Restore();
    }

    /// <summary>Moves, scales and turns what is painted; sprites use it to place icons.</summary>
    public static void At(this SKCanvas canvas, float x, float y, float scale, Action paint, float degrees = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        paint();
        canvas.Restore();
    }

    public static void Turned(this SKCanvas canvas, float degrees, Action paint) => canvas.At(0, 0, 1, paint, degrees);

    private static SKPaint Paint(SKPath shape, params SKColor[] colors)
    {
        SKPaint paint = new() { IsAntialias = true, Color = colors[0] };
        if (colors.Length == 1)
            return paint;

        SKRect box = shape.TightBounds;
        paint.Color = SKColors.White;
        paint.Shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), colors, SKShaderTileMode.Clamp);
        return paint;
    }
}
