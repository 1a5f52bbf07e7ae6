using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Paper to read from, printed like a race card, and the cloth that names it.</summary>
public static class Panels
{
    public static IEnumerable<Sprite> All()
    {
        yield return new("panel", 60, 60, c => Paper(c, 60, 60, 11)) { Margin = 5, Stretch = new(16) };
        yield return new("panel-inset", 40, 40, c => Inset(c, 40, 40)) { Margin = 1, Stretch = new(12) };
        yield return new("panel-night", 40, 40, c => Night(c, 40, 40)) { Margin = 2, Stretch = new(12) };
        yield return new("window", 90, 90, Window) { Margin = 6, Stretch = new(20, 42, 20, 20) };
        yield return new("ribbon", 120, 34, Ribbon) { Margin = 4, Stretch = new(34, 12, 34, 12) };
        yield return new("name-plate", 90, 30, NamePlate) { Margin = 4, Stretch = new(20, 12, 20, 12) };
        yield return new("speech", 70, 48, c => Speech(c, 70, 40)) { Margin = 4, Stretch = new(34, 14, 16, 22) };
    }

    /// <summary>A thin printed line runs inside the edge, as on the cards sold at the course.</summary>
    public static void Paper(SKCanvas canvas, float width, float height, float radius)
    {
        SKPath sheet = Shapes.Box(0, 0, width, height, radius);
        canvas.Haze(sheet.Moved(0, 2), 1.8f, Palette.Ink.Fade(0.4f));
        canvas.Line(sheet, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(sheet, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        SKPath page = Shapes.Box(1.6f, 1.6f, width - 3.2f, height - 3.2f, radius - 1.6f);
        canvas.Fill(page, Palette.Rgb(0xFFFCF2), Palette.Paper);
        canvas.Line(Shapes.Box(4, 4, width - 8, height - 8, radius - 3.6f), 0.6f, Palette.Gold.Deep.Fade(0.5f));
    }

    private static void Inset(SKCanvas canvas, float width, float height)
    {
        SKPath hollow = Shapes.Box(0, 0, width, height, 7);
        canvas.Fill(hollow.Moved(0, 0.8f), SKColors.White);
        canvas.Fill(hollow, Palette.Rgb(0xF3DFB6));
        canvas.Within(hollow, () =>
            canvas.Haze(Shapes.Around(Shapes.Box(0.5f, 1.4f, width - 1, height + 4, 6.5f)), 0.8f, Palette.Rgb(0xA87A4A).Fade(0.65f)));
    }

    /// <summary>A dark pane for texts above moving pictures.</summary>
    private static void Night(SKCanvas canvas, float width, float height)
    {
        SKPath pane = Shapes.Box(0, 0, width, height, 9);
        canvas.Fill(pane, Palette.Night.Middle.Fade(0.9f), Palette.Night.Deep.Fade(0.9f));
        canvas.Line(
            Shapes.Box(0.4f, 0.4f, width - 0.8f, height - 0.8f, 8.6f), 0.8f, Palette.Gold.Middle.Fade(0.75f), Palette.Gold.Deep.Fade(0.3f));
    }

    private static void Window(SKCanvas canvas)
    {
        SKPath frame = Shapes.Box(0, 0, 90, 90, 15);
        canvas.Haze(frame.Moved(0, 3), 2.4f, Palette.Ink.Fade(0.6f));
        canvas.Line(frame, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(frame, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        SKPath cloth = Shapes.Box(1.8f, 1.8f, 86.4f, 86.4f, 13.2f);
        canvas.Fill(cloth, Palette.Claret.Light, Palette.Claret.Middle, Palette.Claret.Middle, Palette.Claret.Deep);
        canvas.Fill(Shapes.Box(5.4f, 4, 79.2f, 11, 5.5f), SKColors.White.Fade(0.3f), SKColors.White.Fade(0.03f));
        SKPath page = Shapes.Box(6, 32, 78, 52, 9.5f);
        canvas.Line(page, 2, Palette.Ink.Fade(0.65f));
        canvas.Fill(page, Palette.Rgb(0xFFFCF2), Palette.Paper);
        canvas.Within(page, () => canvas.Haze(Shapes.Around(page.Moved(0, 1.6f)), 1.2f, Palette.Rgb(0xC89A62).Fade(0.7f)));
    }

    /// <summary>The swallow-tailed ribbon of a rosette, for headlines.</summary>
    private static void Ribbon(SKCanvas canvas)
    {
        foreach (int side in new[] { -1, 1 })
        {
            canvas.At(60, 0, 1, () =>
            {
                SKPath tail = Shapes.Poly((side * 38, 9), (side * 60, 9), (side * 53, 21), (side * 60, 33), (side * 38, 33));
                canvas.Haze(tail.Moved(0, 1.4f), 1, Palette.Ink.Fade(0.4f));
                canvas.Line(tail, 2 * Enamel.Outline, Palette.Ink);
                canvas.Fill(tail, Palette.Claret.Middle, Palette.Claret.Deep);
                canvas.Fill(Shapes.Poly((side * 38, 28), (side * 46, 28), (side * 38, 33)), Palette.Ink);
            });
        }

        SKPath band = Shapes.Box(14, 1, 92, 27, 3);
        canvas.Haze(band.Moved(0, 1.8f), 1.2f, Palette.Ink.Fade(0.5f));
        canvas.Line(band, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(band, Palette.Claret.Light, Palette.Claret.Middle, Palette.Claret.Middle, Palette.Claret.Deep);
        canvas.Line(Shapes.Path("M15 4 H105 M15 25 H105"), 1.1f, Palette.Gold.Light, Palette.Gold.Middle);
        canvas.Fill(Shapes.Box(15, 5.4f, 90, 8, 0), SKColors.White.Fade(0.25f), SKColors.White.Fade(0.02f));
    }

    private static void NamePlate(SKCanvas canvas)
    {
        SKPath plate = Shapes.Path("M12 0 H78 L90 15 L78 30 H12 L0 15 Z");
        Enamel.DrawPiped(canvas, Shapes.Soften(plate, 5), Palette.Claret, 1.5f, 0, 1.8f);
        canvas.Fill(Shapes.Box(12, 2.6f, 66, 9, 4), SKColors.White.Fade(0.35f), SKColors.White.Fade(0.05f));
    }

    private static void Speech(SKCanvas canvas, float width, float height)
    {
        SKPath bubble = Shapes.Box(0, 0, width, height, 12)
            .Op(Shapes.Soften(Shapes.Poly((16, height - 4), (30, height - 4), (17, height + 8)), 1), SKPathOp.Union);
        canvas.Haze(bubble.Moved(0, 1.8f), 1.4f, Palette.Ink.Fade(0.4f));
        canvas.Line(bubble, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(bubble, SKColors.White, Palette.Rgb(0xFFFBF0));
    }
}
