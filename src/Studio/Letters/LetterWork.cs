using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The letters of the game on a few pages of distances. Each page holds one group of alphabets, so that a game in one language
/// loads one or two of them. The reader is GlyphAtlas in the engine.
/// </summary>
public static class LetterWork
{
    private const int PageSize = 2048, Gap = 1;

    /// <summary>One page or more with the same scale.</summary>
    /// <param name="Size">Pixels an em.</param>
    /// <param name="Reach">How many pixels the distances reach, which is also the widest outline.</param>
    /// <param name="Weights">Which fonts the letters are drawn in.</param>
    private sealed record Group(string Name, int Size, int Reach, int[] Weights, params (int First, int Last)[] Letters);

    private sealed record Glyph(int Font, int Letter, Group Group, float Advance, GlyphField? Field)
    {
        public int Page { get; set; }
        public int X { get; set; }
        public int Y { get; set; }
    }

    private static readonly Group[] Groups =
    [
        new(
            "latin", 56, 12, [0, 1], (0x20, 0x7E), (0xA0, 0x17F), (0x18F, 0x18F), (0x192, 0x192), (0x1A0, 0x1A1),
            (0x1AF, 0x1B0), (0x1CD, 0x1DC), (0x218, 0x21B), (0x1E80, 0x1E85), (0x1E9E, 0x1E9E), (0x2010, 0x2044),
            (0x20AC, 0x20AC), (0x2116, 0x2122), (0x2190, 0x2193), (0x21D2, 0x21D2), (0x2212, 0x2212), (0x221E, 0x221E),
            (0x25A1, 0x25A1), (0x25B2, 0x25CF), (0x2605, 0x2606), (0x2660, 0x266F), (0x2713, 0x2717)),
        new("other", 48, 10, [0, 1], (0x370, 0x52F), (0x3000, 0x30FF), (0x1EA0, 0x1EF9), (0xFF01, 0xFF9F)),
        new("kanji", 32, 5, [1], (0x4E00, 0x9FFF)),
    ];

    private static SKTypeface[] Typefaces => [Fonts.Black, Fonts.ExtraBold];

    public static IEnumerable<Job> Jobs => [new("letters", ["src/Studio/Letters", PictureFile.Source], Make)];

    private static void Make(Results results)
    {
        SKTypeface[] typefaces = Typefaces;
        List<(Group Group, byte[] Pixels, int Height)> pages = [];
        List<Glyph> all = [];
        foreach (Group group in Groups)
        {
            Glyph[] glyphs =
            [
                .. group.Weights
                    .SelectMany(font => Letters(group).Select(letter => (font, letter)))
                    .AsParallel().AsOrdered()
                    .Select(one => Draw(typefaces[one.font], one.font, one.letter, group))
                    .OfType<Glyph>(),
            ];
            pages.AddRange(Pack(group, glyphs, pages.Count));
            all.AddRange(glyphs);
        }

        for (int page = 0; page < pages.Count; page++)
        {
            using SKBitmap picture = new(new SKImageInfo(PageSize, pages[page].Height, SKColorType.Gray8, SKAlphaType.Opaque));
            System.Runtime.InteropServices.Marshal.Copy(pages[page].Pixels, 0, picture.GetPixels(), PageSize * pages[page].Height);
            results.Write($"letters/letters-{page}.png", picture);
        }

        results.Write("letters/LICENSE.txt", Fonts.License);
        results.Write("letters/letters.bin", Table(typefaces, [.. pages.Select(page => page.Group)], all));
    }

    private static IEnumerable<int> Letters(Group group) =>
        group.Letters.SelectMany(range => Enumerable.Range(range.First, range.Last - range.First + 1));

    private static Glyph? Draw(SKTypeface typeface, int font, int letter, Group group)
    {
        using SKFont pen = new(typeface, group.Size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        ushort glyph = pen.GetGlyph(letter);
        if (glyph == 0)
            return null;

        using SKPath? outline = pen.GetGlyphPath(glyph);
        float advance = pen.GetGlyphWidths([glyph])[0] / group.Size;
        return new(font, letter, group, advance, outline is { IsEmpty: false } ? GlyphField.Of(outline, group.Reach) : null);
    }

    /// <summary>In rows, the highest letters first.</summary>
    private static IEnumerable<(Group, byte[], int)> Pack(Group group, Glyph[] glyphs, int firstPage)
    {
        byte[] pixels = new byte[PageSize * PageSize];
        int page = firstPage, x = 0, y = 0, row = 0;
        foreach (Glyph glyph in glyphs.Where(glyph => glyph.Field != null).OrderByDescending(glyph => glyph.Field!.Height))
        {
            GlyphField field = glyph.Field!;
            if (x + field.Width > PageSize)
                (x, y, row) = (0, y + row + Gap, 0);
            if (y + field.Height > PageSize)
            {
                yield return (group, pixels, PageSize);
                pixels = new byte[PageSize * PageSize];
                (page, x, y, row) = (page + 1, 0, 0, 0);
            }

            for (int line = 0; line < field.Height; line++)
                Array.Copy(field.Distances, line * field.Width, pixels, (y + line) * PageSize + x, field.Width);
            (glyph.Page, glyph.X, glyph.Y) = (page, x, y);
            x += field.Width + Gap;
            row = Math.Max(row, field.Height);
        }

        yield return (group, pixels, (y + row + 3) / 4 * 4);
    }

    /// <summary>
    /// Little endian: the number of fonts, and for each its ascent, descent and line height in em; the number of pages, and for each
    /// its pixels an em and its reach; the number of glyphs, and for each font, page (one byte each), code point, x, y, width, height
    /// in pixels (two bytes each), then from the pen to the left edge, from the base line up to the upper edge, and advance, in em.
    /// </summary>
    private static byte[] Table(SKTypeface[] typefaces, Group[] pages, List<Glyph> glyphs)
    {
        using MemoryStream file = new();
        using BinaryWriter writer = new(file);
        writer.Write(typefaces.Length);
        foreach (SKTypeface typeface in typefaces)
        {
            using SKFont font = new(typeface, 1) { LinearMetrics = true };
            writer.Write(-font.Metrics.Ascent);
            writer.Write(font.Metrics.Descent);
            writer.Write(font.Spacing);
        }

        writer.Write(pages.Length);
        foreach (Group page in pages)
        {
            writer.Write((float)page.Size);
            writer.Write((float)page.Reach);
        }

        writer.Write(glyphs.Count);
        foreach (Glyph glyph in glyphs)
        {
            writer.Write((byte)glyph.Font);
            writer.Write((byte)glyph.Page);
            writer.Write(glyph.Letter);
            writer.Write((ushort)glyph.X);
            writer.Write((ushort)glyph.Y);
            writer.Write((ushort)(glyph.Field?.Width ?? 0));
            writer.Write((ushort)(glyph.Field?.Height ?? 0));
            writer.Write((glyph.Field?.Left ?? 0) / (float)glyph.Group.Size);
            writer.Write((glyph.Field?.Top ?? 0) / (float)glyph.Group.Size);
            writer.Write(glyph.Advance);
        }

        return file.ToArray();
    }
}
