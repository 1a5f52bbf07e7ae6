using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What makes a screen celebrate.</summary>
public static class Festival
{
    /// <summary>Light that is added to what lies behind, so that colours grow brighter and never muddy.</summary>
    public static void Rays(SKCanvas canvas, float x, float y, float reach, SKColor color, int count)
    {
        using SKPaint light = new() { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        light.Shader = SKShader.CreateRadialGradient(
            new(x, y), reach, [color.WithAlpha(0), color, color.WithAlpha(0)], [0.04f, 0.3f, 1], SKShaderTileMode.Clamp);
        for (int i = 0; i < count; i++)
        {
            SKPoint Far(float turn) =>
                new(x + reach * MathF.Cos((i + turn) * MathF.Tau / count), y + reach * MathF.Sin((i + turn) * MathF.Tau / count));
            canvas.DrawPath(Shapes.Poly((x, y), (Far(-0.1f).X, Far(-0.1f).Y), (Far(0.4f).X, Far(0.4f).Y)), light);
        }
    }
}
