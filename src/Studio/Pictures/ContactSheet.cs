/*
 * Draws sprites in rows on one sheet, each with its name beneath. The first pass only places them,
 * since the sheet's height is known once the last row is filled; the second renders and draws them
 * one at a time. Places are in units of the sheet, which Zoom turns into pixels.
 */
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Pictures in rows with their names.</summary>
public static class ContactSheet
{
    private const float Width = 900, Gap = 12, LabelSize = 7, Zoom = 2;

    public static SKBitmap Draw(IEnumerable<Sprite> sprites)
    {
        using SKFont font = new(Fonts.ExtraBold, LabelSize);
        List<(Sprite Sprite, SKRect Place)> placed = [];
        float x = Gap, y = Gap, row = 0;
        foreach (Sprite sprite in sprites)
        {
            // What fills a screen is shown at a third.
            float scale = sprite.Height > 300 ? 0.33f : sprite.Width > 300 ? 0.8f : 1;
            // A column is as wide as the picture or its name, whichever is wider, so that
            // neighbouring names don't overlap.
            float width = sprite.Width * scale, height = sprite.Height * scale, column = Math.Max(width, font.MeasureText(sprite.Name));
            if (x + column > Width - Gap)
                (x, y, row) = (Gap, y + row + Gap + LabelSize, 0);
            placed.Add((sprite, SKRect.Create(x + (column - width) / 2, y, width, height)));
            x += column + Gap;
            row = Math.Max(row, height);
        }

        SKBitmap sheet = new((int)(Width * Zoom), (int)((y + row + Gap + LabelSize) * Zoom));
        using SKCanvas canvas = new(sheet);
        canvas.Clear(new SKColor(0xFFE9CFA4));
        canvas.Scale(Zoom);
        using SKPaint ink = new() { IsAntialias = true, Color = Palette.Ink };
        foreach (var (sprite, place) in placed)
        {
            using SKBitmap picture = sprite.Render();
            // The place leaves out the margin that the rendered picture includes, so the picture
            // is drawn larger by it. At a detail of 2 and a scale of 0.8, one of its pixels covers
            // 0.4 units.
            float scale = place.Width / sprite.Width, pixel = scale / sprite.Detail, margin = sprite.Margin * scale;
            SKRect whole = SKRect.Create(place.Left - margin, place.Top - margin, picture.Width * pixel, picture.Height * pixel);
            canvas.DrawBitmap(picture, whole, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(sprite.Name, place.MidX, place.Bottom + LabelSize + 1, SKTextAlign.Center, font, ink);
        }

        return sheet;
    }
}
