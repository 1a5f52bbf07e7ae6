using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The frame of every menu screen: an awning above, the tabs below.</summary>
public static class Bars
{
    public const float HeaderHeight = 50, FooterHeight = 66;

    public static IEnumerable<Sprite> All()
    {
        yield return new("header", 320, HeaderHeight, Header) { Margin = 4 };
        yield return new("purse", 60, 16, Purse) { Margin = 2, Stretch = new(9, 6, 9, 6) };
        yield return new("title-bar", 320, 44, TitleBar) { Margin = 4 };
        yield return new("footer", 320, FooterHeight, Footer) { Margin = 4 };
        yield return new("footer-tab", 52, 50, ActiveTab) { Margin = 4 };
        yield return new("tab", 80, 26, c => Tab(c, Palette.Claret, SKColors.Transparent)) { Margin = 3, Stretch = new(14, 12, 14, 8) };
        yield return new("tab-chosen", 80, 26, c => Tab(c, Palette.Gold, SKColors.White)) { Margin = 3, Stretch = new(14, 12, 14, 8) };
    }

    private static void Header(SKCanvas canvas)
    {
        Silk.Awning(canvas, 0, 38, 320, 11.5f, 20);
        SKPath band = Shapes.Box(-4, -4, 328, 44, 0);
        canvas.Haze(band.Moved(0, 1.6f), 1, Palette.Ink.Fade(0.6f));
        Silk.Draw(canvas, band, Palette.Claret, 20, 0.1f);
        Piping(canvas, 40);
    }

    private static void Purse(SKCanvas canvas)
    {
        SKPath slot = Shapes.Box(0, 0, 60, 16, 8);
        canvas.Fill(slot, Palette.Rgb(0x5A0A28), Palette.Rgb(0x74102F));
        canvas.Within(slot, () => canvas.Haze(Shapes.Around(slot.Moved(0, 1.4f)), 0.8f, Palette.Ink));
        canvas.Line(slot, 0.8f, Palette.Gold.Deep.Fade(0.7f), Palette.Gold.Light.Fade(0.8f));
    }

    /// <summary>Hangs behind the awning of the header.</summary>
    private static void TitleBar(SKCanvas canvas)
    {
        SKPath band = Shapes.Box(-4, -4, 328, 46, 0);
        canvas.Haze(band.Moved(0, 2), 1.4f, Palette.Ink.Fade(0.45f));
        canvas.Fill(band, Palette.Cream.Deep, SKColors.White, Palette.Paper, Palette.Cream.Deep);
        Piping(canvas, 42);
    }

    private static void Footer(SKCanvas canvas)
    {
        SKPath band = Shapes.Box(-4, 14, 328, 60, 0), ticker = Shapes.Box(-4, 0, 328, 18, 0);
        canvas.Haze(ticker.Moved(0, -1), 1.4f, Palette.Ink.Fade(0.5f));
        canvas.Fill(ticker, Palette.Night.Middle, Palette.Night.Deep);
        Silk.Draw(canvas, band, Palette.Claret, 20, 0.1f);
        Piping(canvas, 15);
        for (int i = 1; i < 6; i++)
        {
            canvas.Line(Shapes.Line(i * 320 / 6f, 22, i * 320 / 6f, 62), 0.9f, Palette.Ink.Fade(0.35f));
            canvas.Line(Shapes.Line(i * 320 / 6f + 0.8f, 22, i * 320 / 6f + 0.8f, 62), 0.6f, SKColors.White.Fade(0.25f));
        }
    }

    /// <summary>The tab of the screen shown: it rises out of the bar.</summary>
    private static void ActiveTab(SKCanvas canvas)
    {
        SKPath tab = Shapes.Box(0, 0, 52, 64, 9);
        canvas.Haze(tab, 1.6f, Palette.Ink.Fade(0.5f));
        canvas.Line(tab, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(tab, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        canvas.Fill(Shapes.Box(1.6f, 1.6f, 48.8f, 64, 7.6f), SKColors.White, Palette.Gold.Light, Palette.Gold.Middle);
    }

    private static void Tab(SKCanvas canvas, Tone tone, SKColor shine)
    {
        SKPath tab = Shapes.Box(0, 0, 80, 34, 9);
        canvas.Within(Shapes.Box(-3, -3, 86, 29, 0), () =>
        {
            canvas.Line(tab, 2 * Enamel.Outline, Palette.Ink);
            canvas.Fill(tab, tone.Light, tone.Middle, tone.Deep);
            canvas.Line(Shapes.Box(1, 1, 78, 34, 8), 0.9f, shine);
        });
    }

    private static void Piping(SKCanvas canvas, float y)
    {
        canvas.Line(Shapes.Line(-6, y, 326, y), 3.6f, Palette.Ink);
        canvas.Line(Shapes.Line(-6, y, 326, y), 2, Palette.Gold.Middle);
        canvas.Line(Shapes.Line(-6, y - 0.5f, 326, y - 0.5f), 0.7f, Palette.Gold.Light);
    }
}
