using SkiaSharp;

namespace Rosette.Studio;

/// <summary>How the pieces of the title are meant to stand together.</summary>
internal static class TitleSheet
{
    private static readonly (string Name, float X, float Y)[] places =
    [
        ("title-ground", 0, 0), ("title-horse/2", 158, 214), ("title-horse/1", -22, 220), ("title-horse/0", -2, 210), ("title-logo", 10, 12), ("title-tap", 60, 506),
    ];

    public static SKBitmap Draw()
    {
        const float zoom = 3;
        SKBitmap screen = new((int)(320 * zoom), (int)(569 * zoom));
        using SKCanvas canvas = new(screen);
        canvas.Scale(zoom);
        Dictionary<string, Sprite> sprites = TitlePictures.All().Concat(RunnerPictures.Title).ToDictionary(sprite => sprite.Name);
        foreach (var (name, x, y) in places)
        {
            using SKBitmap picture = sprites[name].Render();
            Sprite sprite = sprites[name];
            canvas.DrawBitmap(picture, SKRect.Create(x - sprite.Margin, y - sprite.Margin, picture.Width / sprite.Detail, picture.Height / sprite.Detail), new SKSamplingOptions(SKFilterMode.Linear));
        }

        return screen;
    }
}
