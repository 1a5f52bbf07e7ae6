namespace Rosette.Engine;

/// <summary>Plain pixels: four bytes each, colours multiplied by alpha, or one byte each for letters.</summary>
public sealed record Pixels(int Width, int Height, int Channels, byte[] Data)
{
    public static Pixels Premultiplied(int width, int height, byte[] rgba)
    {
        for (int i = 0; i < rgba.Length; i += 4)
        {
            int alpha = rgba[i + 3];
            if (alpha == 255)
                continue;

            rgba[i] = (byte)((rgba[i] * alpha + 127) / 255);
            rgba[i + 1] = (byte)((rgba[i + 1] * alpha + 127) / 255);
            rgba[i + 2] = (byte)((rgba[i + 2] * alpha + 127) / 255);
        }

        return new(width, height, 4, rgba);
    }

    /// <summary>
    /// The picture and its halves down to a single pixel. Pictures are drawn smaller than they were made, and thin lines
    /// would break up. Distances don't, so letters stay alone.
    /// </summary>
    public Pixels[] WithSmaller()
    {
        List<Pixels> all = [this];
        while (Channels == 4 && (all[^1].Width > 1 || all[^1].Height > 1))
            all.Add(all[^1].Half());
        return [.. all];
    }

    private Pixels Half()
    {
        int width = Math.Max(1, Width / 2);
        int height = Math.Max(1, Height / 2);
        byte[] half = new byte[width * height * Channels];
        int right = Width > 1 ? Channels : 0;
        int below = Height > 1 ? Width * Channels : 0;
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int from = (y * 2 * Width + x * 2) * Channels;
                int to = (y * width + x) * Channels;
                for (int c = 0; c < Channels; c++, from++, to++)
                    half[to] = (byte)((Data[from] + Data[from + right] + Data[from + below] + Data[from + right + below] + 2) / 4);
            }
        }

        return new(width, height, Channels, half);
    }
}
