namespace Rosette.Studio;

/// <summary>
/// One thing that can be painted on the model of the course. The game adds up the layers that carry the colours of coat and silk,
/// then covers them with markings and gear; so every look is a handful of numbers.
/// </summary>
public sealed record SkinLayer(string Name, SkinPatch[] Patches)
{
    /// <summary>Leaves room above, since some places are lighter than the colour they are painted with.</summary>
    public const int One = 200;

    /// <param name="weight">How strongly the layer's colour counts in a pixel.</param>
    public static SkinLayer Of(string name, Skin skin, Func<int, float> weight)
    {
        var seen = Enumerable.Range(0, skin.Width * skin.Height)
            .Select(i => (Pixel: i, Weight: (byte)Math.Clamp(weight(i) * One + 0.5f, 0, 255)))
            .Where(pixel => pixel.Weight > 0)
            .GroupBy(pixel => skin.At(pixel.Pixel)!.Value.View, pixel => (pixel.Pixel % skin.Width, pixel.Pixel / skin.Width, pixel.Weight))
            .ToList();
        if (seen is [])
            throw new InvalidOperationException($"Nothing is to be seen of the skin layer {name}.");
        return new SkinLayer(name, [.. seen.Select(view => SkinPatch.Around([.. view]))]);
    }
}

/// <summary>The rectangle of the skin in which a layer is seen on one view.</summary>
/// <param name="Weights">How strongly the layer's colour counts in each pixel, where <see cref="SkinLayer.One"/> is wholly.</param>
public sealed record SkinPatch(int Left, int Top, int Width, int Height, byte[] Weights)
{
    public static SkinPatch Around((int X, int Y, byte Weight)[] pixels)
    {
        int left = pixels.Min(pixel => pixel.X), top = pixels.Min(pixel => pixel.Y);
        int width = pixels.Max(pixel => pixel.X) - left + 1, height = pixels.Max(pixel => pixel.Y) - top + 1;
        byte[] weights = new byte[width * height];
        foreach ((int x, int y, byte weight) in pixels)
            weights[(y - top) * width + x - left] = weight;
        return new(left, top, width, height, weights);
    }
}
