namespace Rosette.Studio;

/// <summary>
/// One thing that can be painted on the model of the course. The game adds up the layers that carry the colours of coat and silk,
/// then covers them with markings and gear; so every look is a handful of numbers.
/// </summary>
/// <param name="Weights">How strongly the layer's colour counts in each pixel, where <see cref="One"/> is wholly.</param>
public sealed record SkinLayer(string Name, int Left, int Top, int Width, int Height, byte[] Weights)
{
    /// <summary>Leaves room above, since some places are lighter than the colour they are painted with.</summary>
    public const int One = 200;

    /// <summary>Keeps only the rectangle in which the layer is seen at all.</summary>
    public static SkinLayer Of(string name, Picture picture, Func<int, float> weight)
    {
        int width = picture.Width, left = width, top = picture.Height, right = 0, bottom = 0;
        byte[] all = new byte[picture.Pixels.Length];
        for (int i = 0; i < all.Length; i++)
        {
            all[i] = (byte)Math.Clamp(weight(i) * One + 0.5f, 0, 255);
            if (all[i] == 0)
                continue;
            (left, right) = (Math.Min(left, i % width), Math.Max(right, i % width + 1));
            (top, bottom) = (Math.Min(top, i / width), Math.Max(bottom, i / width + 1));
        }

        if (right == 0)
            throw new InvalidOperationException($"Nothing is to be seen of the skin layer {name}.");
        byte[] kept = [.. Enumerable.Range(top, bottom - top).SelectMany(row => all[(row * width + left)..(row * width + right)])];
        return new SkinLayer(name, left, top, right - left, bottom - top, kept);
    }
}
