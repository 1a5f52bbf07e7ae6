using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Linear colour times coverage, with coverage in W.</summary>
public sealed class Picture(int width, int height)
{
    public int Width => width;
    public int Height => height;
    public Vector4[] Pixels { get; } = new Vector4[width * height];

    public SKBitmap ToBitmap()
    {
        SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Span<byte> bytes = bitmap.GetPixelSpan();
        for (int i = 0; i < Pixels.Length; i++)
        {
            Vector4 p = Pixels[i];
            if (p.W <= 0)
                continue;
            Vector3 c = new Vector3(p.X, p.Y, p.Z) / p.W;
            for (int k = 0; k < 3; k++)
                bytes[i * 4 + k] = (byte)(Math.Clamp(c[k], 0, 1) * 255 + 0.5f);
            bytes[i * 4 + 3] = (byte)(Math.Clamp(p.W, 0, 1) * 255 + 0.5f);
        }
        return bitmap;
    }
}
