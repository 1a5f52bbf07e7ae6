using SkiaSharp;

namespace Rosette.Studio;

/// <summary>A gauge is a trough and a filling of the same height; the engine sets the width of the filling.</summary>
public static class Gauges
{
    public static IEnumerable<Sprite> All()
    {
        yield return new("gauge", 40, 12, Trough) { Margin = 2, Stretch = new(8, 5, 8, 5) };
        foreach (var (name, tone) in new[]
        {
            ("stamina", Palette.Life), ("life", Palette.Fire), ("entry", Palette.Turf),
            ("experience", Palette.Sky), ("speed", Palette.Light),
            ("time", new(Palette.Rgb(0xFFFFFF), Palette.Rgb(0xFFE66A), Palette.Rgb(0xFF9A1E))),
        })
            yield return new($"gauge-{name}", 30, 9, c => Filling(c, tone)) { Stretch = new(5, 4, 5, 4) };

        yield return new("scroll-track", 6, 30, c => c.Fill(Shapes.Box(0, 0, 6, 30, 3), Palette.Ink.Fade(0.25f)))
        {
            Stretch = new(2, 5, 2, 5),
        };
        yield return new("scroll-thumb", 8, 30, c => Enamel.Draw(c, Shapes.Box(0, 0, 8, 30, 4), Palette.Gold, 0, 1))
        {
            Margin = 2, Stretch = new(3, 7, 3, 7),
        };
    }

    private static void Trough(SKCanvas canvas)
    {
        SKPath trough = Shapes.Box(0, 0, 40, 12, 6);
        canvas.Line(trough, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(trough, Palette.Gold.Light, Palette.Gold.Deep);
        SKPath hollow = Shapes.Box(1.2f, 1.2f, 37.6f, 9.6f, 4.8f);
        canvas.Fill(hollow, Palette.Rgb(0x2A0C24), Palette.Rgb(0x55264A));
    }

    public static void Filling(SKCanvas canvas, Tone tone)
    {
        SKPath bar = Shapes.Box(0, 0, 30, 9, 4.5f);
        canvas.Fill(bar, tone.Light, tone.Middle, tone.Deep);
        canvas.Fill(Shapes.Box(2, 1.2f, 26, 2.6f, 1.3f), SKColors.White.Fade(0.7f));
    }
}
