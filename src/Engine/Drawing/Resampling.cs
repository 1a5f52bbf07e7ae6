namespace Rosette.Engine;

/// <summary>Makes textures of another size.</summary>
public static class Resampling
{
    private const int Channels = 4;
    private const int SmallSide = 64;
    private const int LargeSide = 128;

    /// <summary>A transparent square of 64 or, if need be, 128 pixels, with the colour picture scaled into its lower left corner.</summary>
    public static Texture ResizeTexture(this Texture source, int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(Math.Max(width, height), LargeSide);
        int side = Math.Max(width, height) > SmallSide ? LargeSide : SmallSide;
        return new(side, side, square =>
        {
            using Mipmaps pixels = source.Read();
            square.Clear();
            for (int y = 0; y < height; y++)
            {
                for (int x = 0; x < width; x++)
                {
                    Span<byte> target = square.Slice(((side - height + y) * side + x) * Channels, Channels);
                    Sample(pixels, (x + 0.5f) / width, (y + 0.5f) / height, target);
                }
            }
        });
    }

    // Blends the four pixels around a point, whose coordinates go from 0 to 1.
    private static void Sample(Mipmaps image, float u, float v, Span<byte> color)
    {
        (int width, int height) = (image.Width(0), image.Height(0));
        float x = Math.Clamp(u * width - 0.5f, 0, width - 1);
        float y = Math.Clamp(v * height - 0.5f, 0, height - 1);
        int left = (int)x * Channels;
        int right = Math.Min((int)x + 1, width - 1) * Channels;
        ReadOnlySpan<byte> upper = image.Level(0)[((int)y * width * Channels)..];
        ReadOnlySpan<byte> lower = image.Level(0)[(Math.Min((int)y + 1, height - 1) * width * Channels)..];
        for (int i = 0; i < Channels; i++)
        {
            float above = float.Lerp(upper[left + i], upper[right + i], x % 1);
            float below = float.Lerp(lower[left + i], lower[right + i], x % 1);
            color[i] = (byte)MathF.Round(float.Lerp(above, below, y % 1));
        }
    }
}
