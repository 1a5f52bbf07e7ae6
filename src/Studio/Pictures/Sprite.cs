using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Lengths at the four edges of a picture, in units.</summary>
public sealed record Borders(float Left, float Top, float Right, float Bottom)
{
    public Borders(float all) : this(all, all, all, all) { }

    public float[] ToArray() => [Left, Top, Right, Bottom];
}

/// <summary>
/// A picture for the game. Sizes are units of the screen, which is 320 wide. The margin lies around the size and holds outline
/// and shadow, so that layouts need not think of them.
/// </summary>
public sealed record Sprite(string Name, float Width, float Height, Action<SKCanvas> Paint)
{
    /// <summary>Pixels a unit. Only pictures that fill the screen and are soft anyway may have fewer.</summary>
    public float Detail { get; init; } = 4;

    public float Margin { get; init; }

    /// <summary>How far from each edge a stretched picture keeps its drawing; null if it is never stretched.</summary>
    public Borders? Stretch { get; init; }

    /// <summary>A square picture that is painted around its middle.</summary>
    public static Sprite Centred(string name, float size, float margin, Action<SKCanvas> paint) => new(name, size, size, canvas =>
    {
        canvas.Translate(size / 2, size / 2);
        paint(canvas);
    })
    { Margin = margin };

    public SKSizeI Pixels => new(Count(Width), Count(Height));

    /// <summary>With its margin. Finer numbers than a file holds keep the colour of faint light clean, which also packs better.</summary>
    public SKBitmap Render()
    {
        SKBitmap picture = new(new SKImageInfo(Pixels.Width, Pixels.Height, SKColorType.RgbaF16, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(picture);
        canvas.Scale(Detail);
        canvas.Translate(Margin, Margin);
        Paint(canvas);
        return picture;
    }

    private int Count(float units) => (int)MathF.Ceiling((units + 2 * Margin) * Detail);
}
