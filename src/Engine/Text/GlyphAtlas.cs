using System.Numerics;
using System.Text;

namespace Rosette.Engine;

public enum Font
{
    /// <summary>For titles, names, numbers and buttons.</summary>
    Black,

    /// <summary>For everything else.</summary>
    Bold,
}

/// <summary>A character as a signed distance field. Lengths are in em, from the pen position on the baseline.</summary>
/// <param name="Page">The texture that holds it; null for spaces.</param>
/// <param name="Reach">How far the distances reach: the widest outline.</param>
/// <param name="Sharpness">Tells the shader how steep the distances are.</param>
public readonly record struct Glyph(
    Texture? Page, Vector4 Part, float Left, float Top, float Width, float Height, float Advance, float Reach, float Sharpness);

/// <summary>The glyphs of all fonts. It measures text without a window; pages are decoded when they are first drawn.</summary>
public sealed class GlyphAtlas
{
    private readonly Dictionary<(Font, int), Glyph> glyphs = [];
    private readonly (float Ascent, float Descent, float LineHeight)[] fonts;

    /// <summary>
    /// Reads "letters.bin": little endian, the number of fonts, for each its ascent, descent and line height in em; the
    /// number of pages, for each its pixels an em and how many pixels its distances reach; the number of glyphs, for each
    /// font and page (a byte each), code point, x, y, width, height in pixels (two bytes each), left, top and advance in em.
    /// </summary>
    public GlyphAtlas(string folder)
    {
        using BinaryReader reader = new(new MemoryStream(File.ReadAllBytes(Path.Combine(folder, "letters.bin"))));
        fonts = new (float, float, float)[reader.ReadInt32()];
        for (int i = 0; i < fonts.Length; i++)
            fonts[i] = (reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

        var pages = new (Texture Texture, float Scale, float Reach)[reader.ReadInt32()];
        for (int i = 0; i < pages.Length; i++)
            pages[i] = (new(Path.Combine(folder, $"letters-{i}.png")), reader.ReadSingle(), reader.ReadSingle());

        LatinPage = pages[0].Texture;
        int count = reader.ReadInt32();
        glyphs.EnsureCapacity(count);
        for (int i = 0; i < count; i++)
        {
            var font = (Font)reader.ReadByte();
            (Texture texture, float scale, float reach) = pages[reader.ReadByte()];
            int character = reader.ReadInt32();
            (int x, int y) = (reader.ReadUInt16(), reader.ReadUInt16());
            (int width, int height) = (reader.ReadUInt16(), reader.ReadUInt16());
            (float left, float top) = (reader.ReadSingle(), reader.ReadSingle());
            float advance = reader.ReadSingle();
            glyphs[(font, character)] = new(
                width > 0 ? texture : null,
                new(x, y, x + width, y + height),
                left,
                top,
                width / scale,
                height / scale,
                advance,
                reach / scale,
                texture.Width / (2 * reach));
        }
    }

    /// <summary>The page with the Latin glyphs, which every screen needs.</summary>
    public Texture LatinPage { get; }

    public float Ascent(Font font) => fonts[(int)font].Ascent;

    public float LineHeight(Font font) => fonts[(int)font].LineHeight;

    /// <summary>The glyph in this font, else in the other one, else a box that marks it as missing.</summary>
    public Glyph Find(Font font, Rune character)
    {
        if (glyphs.TryGetValue((font, character.Value), out Glyph glyph))
            return glyph;
        if (glyphs.TryGetValue((font == Font.Bold ? Font.Black : Font.Bold, character.Value), out glyph))
            return glyph;
        return Rune.IsControl(character) ? default : glyphs[(font, '□')];
    }

    public bool Has(Rune character) =>
        glyphs.ContainsKey((Font.Bold, character.Value)) || glyphs.ContainsKey((Font.Black, character.Value));

    /// <summary>Width of a line in units.</summary>
    public float Measure(ReadOnlySpan<char> text, Font font, float size)
    {
        float width = 0;
        foreach (Rune character in text.EnumerateRunes())
            width += Find(font, character).Advance;
        return width * size;
    }
}
