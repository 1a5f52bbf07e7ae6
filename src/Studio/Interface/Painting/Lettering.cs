using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Words that are part of a picture. All other text is written by the game itself.</summary>
public static class Lettering
{
    private static readonly SKColor[] Gold = [Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep];

    public static float Width(string text, float size) => Font(size).MeasureText(text);

    /// <param name="y">The middle of the capital letters, so that words centre on plates.</param>
    public static SKPath Outline(string text, float x, float y, float size, SKTextAlign align = SKTextAlign.Center)
    {
        using SKFont font = Font(size);
        float width = font.MeasureText(text);
        float left = align switch { SKTextAlign.Center => x - width / 2, SKTextAlign.Right => x - width, _ => x };
        return font.GetTextPath(text, new SKPoint(left, y + size * 0.365f));
    }

    /// <summary>Light letters with an outline of ink, for cloth and pictures.</summary>
    public static void Title(
        SKCanvas canvas, string text, float x, float y, float size, SKTextAlign align = SKTextAlign.Center, params SKColor[] filling)
    {
        SKPath path = Outline(text, x, y, size, align);
        canvas.Line(path.Moved(0, size * 0.05f), size * 0.26f, Palette.Ink);
        canvas.Line(path, size * 0.26f, Palette.Ink);
        canvas.Fill(path, filling.Length > 0 ? filling : [SKColors.White]);
    }

    /// <summary>Large letters with a rim of gold and a seam of claret.</summary>
    public static void Word(
        SKCanvas canvas, string text, float x, float y, float size, SKTextAlign align = SKTextAlign.Center, params SKColor[] filling)
    {
        SKPath path = Outline(text, x, y, size, align);
        Rim(canvas, path, size);
        Face(canvas, path, size, filling);
    }

    /// <summary>A <see cref="Word"/> whose letters lie on one piece of gold, so that nothing shows between them.</summary>
    public static void Logo(SKCanvas canvas, string text, float x, float y, float size)
    {
        SKPath path = Outline(text, x, y, size);
        SKRect box = SKRect.Inflate(path.TightBounds, 0, size * -0.05f);
        SKPath piece = path.Op(Shapes.Box(box.Left, box.Top, box.Width, box.Height, 0), SKPathOp.Union);
        Rim(canvas, piece, size);
        canvas.Fill(piece, Gold);
        Face(canvas, path, size);
    }

    private static void Rim(SKCanvas canvas, SKPath path, float size)
    {
        canvas.Line(path.Moved(0, size * 0.07f), size * 0.36f, Palette.Ink);
        canvas.Line(path, size * 0.36f, Palette.Ink);
        canvas.Line(path, size * 0.25f, Gold);
    }

    private static void Face(SKCanvas canvas, SKPath path, float size, params SKColor[] filling)
    {
        canvas.Line(path, size * 0.11f, Palette.Claret.Deep);
        canvas.Fill(path, filling.Length > 0 ? filling : [SKColors.White, SKColors.White, Palette.Gold.Light]);
    }

    private static SKFont Font(float size) =>
        new(Fonts.Black, size) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
}
