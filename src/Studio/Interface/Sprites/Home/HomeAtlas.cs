using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The frame of the home screen's banners, and the stamp for days and missions that are done.</summary>
public static class HomeAtlas
{
    [Atlas("home")]
    public static IEnumerable<Sprite> All() =>
    [
        new("banner-frame", 40, 40, BannerFrame) { Margin = 2, Stretch = new(12) },
        Sprite.Centred("stamp-done", 36, 2, Stamp),
    ];

    /// <summary>Hollow, and thick enough to hide the square corners of a picture that lies three units inside it.</summary>
    private static void BannerFrame(SKCanvas canvas)
    {
        SKPath rim = Shapes.Box(2, 2, 36, 36, 6);
        canvas.Line(rim, 4.8f, Palette.Ink);
        canvas.Line(rim, 2.6f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
    }

    private static void Stamp(SKCanvas canvas)
    {
        Enamel.DrawPiped(canvas, Shapes.Star(0, 0, 16.5f, 0.84f, 12, 0.8f), Palette.Claret, 1.2f, 0.3f, 1.4f);
        canvas.Line(Shapes.Circle(0, 0, 10.4f), 0.9f, Palette.Gold.Middle);
        SKPath tick = Shapes.Path("M-5.4 0.2 L-1.6 4.2 L5.6 -4.2");
        canvas.Line(tick, 5, Palette.Claret.Deep);
        canvas.Line(tick, 3.2f, SKColors.White);
    }
}
