using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What lies behind everything else: silk for menus, a gala for draws and winners, the board of the puzzle.</summary>
public static class Grounds
{
    [Atlas("grounds")]
    public static IEnumerable<Sprite> All()
    {
        yield return new("ground-menu", 320, 569, Menu) { Detail = 3 };
        yield return new("ground-course", 320, 569, c => Racecourse.Draw(c, 320, 569, 262)) { Detail = 3 };
        yield return new("ground-dusk", 320, 569, c => Racecourse.Draw(c, 320, 569, 262, dusk: true)) { Detail = 3 };
        yield return new("ground-gala", 320, 569, Gala) { Detail = 3 };
        yield return new("board", 320, 264, c => Board(c, Palette.Rgb(0x4A1D4A), Palette.Rgb(0x2A0E30)));
        yield return new("board-dirt", 320, 264, c => Board(c, Palette.Rgb(0x5C2A34), Palette.Rgb(0x32101C)));
        yield return new("podium", 240, 54, Podium) { Margin = 6 };
        yield return new("rays", 320, 320, c => Festival.Rays(c, 160, 160, 160, SKColors.White.Fade(0.55f), 18));
    }

    private static void Menu(SKCanvas canvas)
    {
        SKPath page = Shapes.Box(0, 0, 320, 569, 0);
        canvas.Fill(page, Palette.Rgb(0xFFE9B8), Palette.Rgb(0xFFD48E), Palette.Rgb(0xFFBE7A));
        for (int row = 0; row < 16; row++)
        {
            for (int i = 0; i < 10; i++)
                canvas.Fill(
                    Shapes.Diamond(i * 40 + row % 2 * 20 - 20, row * 40, 20, 40), SKColors.White.Fade(0.22f), SKColors.White.Fade(0.04f));
        }

        // The country is printed on the silk's hem, where a short list leaves the screen free. Between the rows of a long one,
        // a flag pole would look like a stray line and the clock like a timer.
        using SKPaint print = new() { Color = SKColors.White.Fade(0.42f) };
        canvas.SaveLayer(print);
        canvas.Translate(0, 290);
        Racecourse.Land(canvas, 320, 279, horizon: 160, isBuilt: false);
        canvas.Restore();
    }

    private static void Gala(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Box(0, 0, 320, 569, 0), Palette.Rgb(0x48107A), Palette.Rgb(0xB01A78), Palette.Rgb(0xF04858));
        Festival.Rays(canvas, 160, 200, 480, Palette.Rgb(0xFF8A3C).Fade(0.42f), 20);
        canvas.Glow(160, 200, 230, Palette.Rgb(0xFFB03C).Fade(0.55f));
        canvas.Glow(160, 200, 130, Palette.Rgb(0xFFF0A0).Fade(0.7f));
    }

    /// <summary>The board is dark and quiet, because the blocks are bright.</summary>
    private static void Board(SKCanvas canvas, SKColor above, SKColor below)
    {
        canvas.Fill(Shapes.Box(0, 0, 320, 264, 0), above, below);
        for (int row = 0; row < 6; row++)
        {
            for (int column = 0; column < 7; column++)
            {
                SKPath cell = Shapes.Box(6 + column * 44 + 0.8f, row * 44 + 0.8f, 42.4f, 42.4f, 7);
                canvas.Fill(cell, SKColors.White.Fade((row + column) % 2 == 0 ? 0.13f : 0.06f));
            }
        }

        canvas.Fill(Shapes.Box(0, 0, 320, 7, 0), Palette.Ink.Fade(0.75f), Palette.Ink.Fade(0));
    }

    /// <summary>The winner's stand under a horse shown on its own.</summary>
    private static void Podium(SKCanvas canvas)
    {
        SKPath top = Shapes.Oval(120, 21, 118, 20), side = Shapes.Path("M2 21 V33 A118 20 0 0 0 238 33 V21 Z");
        canvas.Haze(Shapes.Oval(120, 40, 116, 15), 3, Palette.Ink.Fade(0.6f));
        canvas.Line(side, 2 * Enamel.Outline, Palette.Ink);
        canvas.Fill(side, Palette.Claret.Middle, Palette.Claret.Deep);
        canvas.Within(side, () =>
        {
            for (int i = 0; i < 17; i += 2)
                canvas.Fill(Shapes.Box(2 + i * 14, 15, 14, 45, 0), Palette.Paper.Fade(0.92f), Palette.Cream.Deep);
        });
        canvas.Line(top, 4.4f, Palette.Ink);
        canvas.Line(top, 2.6f, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        canvas.Fill(top, Palette.Turf.Deep, Palette.Turf.Middle, Palette.Turf.Light);
    }
}
