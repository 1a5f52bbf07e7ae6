using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Rows of lists. The coloured end says what kind of race or thing the row stands for.</summary>
public static class Rows
{
    public static IEnumerable<Sprite> All()
    {
        foreach (var (name, tone) in new[]
        {
            ("normal", Palette.Turf), ("allies", Palette.Sky), ("ranking", Palette.Gold),
            ("ticket", Palette.Claret), ("legend", Palette.Poison),
        })
        {
            yield return new($"row-{name}", 120, 56, c => Row(c, tone, SKColors.White, Palette.Paper))
            {
                Margin = 4, Stretch = new(62, 12, 14, 12),
            };
        }

        yield return new("row-closed", 120, 56, c => Row(c, Palette.Ash, Palette.Rgb(0xDCCFC4), Palette.Rgb(0xCBBBB0)))
        {
            Margin = 4, Stretch = new(62, 12, 14, 12),
        };
        yield return new("row", 60, 44, c => Plain(c, SKColors.White, Palette.Paper)) { Margin = 4, Stretch = new(14) };
        yield return new("row-pressed", 60, 44, c => Plain(c, Palette.Gold.Light, Palette.Gold.Middle)) { Margin = 4, Stretch = new(14) };
    }

    private static void Row(SKCanvas canvas, Tone tone, SKColor top, SKColor bottom)
    {
        Plain(canvas, top, bottom, 120, 56);

        // On tall rows the middle is stretched: the edge enters it upright, and only stripes keep their shape.
        SKPath cloth = Shapes.Path(
            "M10 1.6 H51 V12 L58.6 28 L51 44 V54.4 H10 A8.4 8.4 0 0 1 1.6 46 V10 A8.4 8.4 0 0 1 10 1.6 Z");
        canvas.Line(cloth, 1.6f, Palette.Ink.Fade(0.6f));
        canvas.Fill(cloth, tone.Light, tone.Middle, tone.Middle, tone.Deep);
        canvas.Within(cloth, () =>
        {
            for (int x = 0; x < 60; x += 14)
                canvas.Fill(Shapes.Box(x, 0, 7, 56, 0), SKColors.White.Fade(0.14f));
        });
        canvas.Line(Shapes.Path("M51 2 V12 L58.6 28 L51 44 V54"), 1.8f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
    }

    private static void Plain(SKCanvas canvas, SKColor top, SKColor bottom, float width = 60, float height = 44)
    {
        SKPath row = Shapes.Box(0, 0, width, height, 10);
        canvas.Haze(row.Moved(0, 1.8f), 1.4f, Palette.Ink.Fade(0.35f));
        canvas.Line(row, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(row, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        canvas.Fill(Shapes.Box(1.6f, 1.6f, width - 3.2f, height - 3.2f, 8.4f), top, bottom);
    }
}
