using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What a form is made of: fields, check boxes, and the dots below pages.</summary>
public static class Controls
{
    public static IEnumerable<Sprite> All() =>
    [
        new("field", 60, 30, canvas => Field(canvas, Palette.Rgb(0xC79B5E))) { Margin = 2, Stretch = new(10) },
        new("field-focus", 60, 30, canvas => Field(canvas, Palette.Gold.Middle)) { Margin = 2, Stretch = new(10) },
        new("check-off", 24, 24, canvas => Check(canvas, on: false)) { Margin = 2 },
        new("check-on", 24, 24, canvas => Check(canvas, on: true)) { Margin = 2 },
        Sprite.Centred("lamp/0", 8, 1, canvas => Lamp(canvas, Palette.Night.Light, rim: Palette.Cream.Middle)),
        Sprite.Centred("lamp/1", 8, 1, canvas => Lamp(canvas, Palette.Gold.Middle, rim: Palette.Gold.Light)),
    ];

    private static void Field(SKCanvas canvas, SKColor edge)
    {
        SKPath field = Shapes.Box(0, 0, 60, 30, 7);
        canvas.Line(field, 2.4f, edge);
        canvas.Fill(field, SKColors.White);
        canvas.Within(field, () => canvas.Haze(Shapes.Around(field.Moved(0, 1.6f)), 1, Palette.Rgb(0xA87A4A).Fade(0.5f)));
    }

    private static void Check(SKCanvas canvas, bool on)
    {
        SKPath box = Shapes.Box(1, 1, 22, 22, 6);
        canvas.Line(box, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(box, SKColors.White, Palette.Cream.Middle);
        canvas.Within(box, () => canvas.Haze(Shapes.Around(box.Moved(0, 1.4f)), 0.9f, Palette.Rgb(0xA87A4A).Fade(0.6f)));
        if (!on)
            return;
        SKPath tick = Shapes.Emblem(Shapes.Check, 12, 12, 15);
        canvas.Line(tick, 6, Palette.Ink);
        canvas.Line(tick, 3.8f, Palette.Turf.Light, Palette.Turf.Middle);
    }

    // The ink shows a lamp on paper, the light rim on a dark picture.
    private static void Lamp(SKCanvas canvas, SKColor color, SKColor rim)
    {
        canvas.Fill(Shapes.Circle(0, 0, 4), Palette.Ink.Fade(0.7f));
        canvas.Fill(Shapes.Circle(0, 0, 3.1f), rim);
        canvas.Fill(Shapes.Circle(0, 0, 2.4f), color);
    }
}
