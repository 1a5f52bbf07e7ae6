/*
 * Turns a label's text into positioned glyphs and draws them. Lay runs its steps in a fixed order,
 * as each works on the result of the one before: Read fills the character list, Wrap covers it
 * with index ranges as lines, Truncate shortens both lists if there are too many lines, and Place
 * sets each line's squeeze and its characters' positions. PlaceOf and Draw only read that result,
 * so Lay has to come first. Positions are in units from the text's top left corner with y pointing
 * up, so baselines lie at negative y.
 */
using System.Numerics;
using System.Text;

namespace Rosette.Engine;

/// <summary>Lays out the glyphs of a label: wraps, squeezes and truncates its lines, and keeps the result.</summary>
internal sealed class TextLayout
{
    /// <summary>Letters that are squeezed further become lower, too, or they would look crushed.</summary>
    private const float Narrowest = 0.86f;

    // Of the font size.
    private const float CapitalHeight = 0.73f;

    /// <summary>
    /// Line breaks and the spaces dropped at a wrap stay in this list and count as characters, but
    /// no line covers them, so they are not drawn.
    /// </summary>
    private readonly List<Character> characters = [];
    private readonly List<Line> lines = [];

    public Vector2 Size { get; private set; }

    public int Lines => lines.Count;

    public int Characters => characters.Count;

    private float TextSize { get; set; }

    public void Lay(Label label, GlyphAtlas glyphs)
    {
        // Kept because PlaceOf and Draw get no label, and must use the size that the positions
        // were made for.
        TextSize = label.TextSize;
        characters.Clear();
        lines.Clear();
        Read(label, glyphs, label.Text);
        Wrap(label);
        if (label.MaxLines > 0 && lines.Count > label.MaxLines)
            Truncate(label, glyphs);
        Place(label, glyphs);
    }

    /// <summary>
    /// The range is clipped to the line that holds its start. A start on a line break, on a dropped
    /// space or past the end gives an empty box.
    /// </summary>
    public Box PlaceOf(int first, int count)
    {
        Line line = lines.LastOrDefault(line => line.First <= first);
        int end = Math.Min(first + count, line.End);
        if (end <= first)
            return default;

        (Character from, Character to) = (characters[first], characters[end - 1]);
        // The box reaches one em up from the baseline, whatever the glyphs' own heights, and
        // leaves out the spacing after the last one.
        return new(from.X, from.Y + TextSize, to.X + to.Glyph.Advance * TextSize * line.Squeeze, from.Y);
    }

    /// <summary>
    /// With plain set, the colours from tags are ignored, so that shadows and outlines get a single
    /// colour. Stripes, if there are some, replace both that colour and the tags'.
    /// </summary>
    public void Draw(Canvas canvas, Vector2 topLeft, Color color, float edge, Color edgeColor, bool plain, ReadOnlySpan<Color> stripes)
    {
        uint packed = color.Pack(canvas.Alpha);
        foreach (Line line in lines)
        {
            for (int i = line.First; i < line.End; i++)
            {
                Character character = characters[i];
                if (character.Glyph.Page == null)
                    continue;

                Glyph glyph = character.Glyph;
                float x = topLeft.X + character.X;
                float y = topLeft.Y + character.Y + glyph.Top * TextSize * line.Height;
                var box = new Box(
                    x + glyph.Left * TextSize * line.Squeeze,
                    y,
                    x + (glyph.Left + glyph.Width) * TextSize * line.Squeeze,
                    y - glyph.Height * TextSize * line.Height);
                uint own = character.Color is { } inline && !plain ? inline.Pack(canvas.Alpha) : packed;
                if (stripes.IsEmpty)
                    canvas.Quad(glyph.Page, box, glyph.Part, own, Outline(glyph, edge, edgeColor), glyph.Sharpness);
                else
                    DrawStriped(canvas, glyph, box, Outline(glyph, edge, edgeColor), stripes);
            }
        }
    }

    /// <summary>
    /// Cuts the quad and its part of the texture at the same shares, so the glyph keeps its shape:
    /// the second of four stripes takes 0.25 to 0.5 of both.
    /// </summary>
    private static void DrawStriped(Canvas canvas, in Glyph glyph, in Box box, uint outline, ReadOnlySpan<Color> stripes)
    {
        Vector4 part = glyph.Part;
        for (int i = 0; i < stripes.Length; i++)
        {
            (float from, float to) = ((float)i / stripes.Length, (i + 1f) / stripes.Length);
            Box stripe = box with { Top = float.Lerp(box.Top, box.Bottom, from), Bottom = float.Lerp(box.Top, box.Bottom, to) };
            Vector4 source = part with { Y = float.Lerp(part.Y, part.W, from), W = float.Lerp(part.Y, part.W, to) };
            canvas.Quad(glyph.Page!, stripe, source, stripes[i].Pack(canvas.Alpha), outline, glyph.Sharpness);
        }
    }

    // The shader reads the outline's width from the colour's alpha: 1 is the whole reach of the distance field.
    private uint Outline(Glyph glyph, float edge, Color color) =>
        edge <= 0 ? 0 : color.Pack() & 0xffffff | (uint)Math.Clamp(edge / TextSize / glyph.Reach * 255, 1, 255) << 24;

    /// <summary>
    /// Appends without clearing, so Truncate can use it for the suffix. The colour starts at null
    /// each time, so a suffix doesn't take over the colour of the text before it.
    /// </summary>
    private void Read(Label label, GlyphAtlas glyphs, string text)
    {
        Color? color = null;
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '[' && !label.IsPlain && ReadColor(text.AsSpan(i), ref color, out int length))
            {
                i += length;
                continue;
            }

            // A lone surrogate decodes to the replacement character and uses up one char, so the
            // loop still moves on.
            Rune.DecodeFromUtf16(text.AsSpan(i), out Rune rune, out int used);
            i += used;
            if (rune.Value != '\r')
                characters.Add(new(rune, glyphs.Find(label.Font, rune), color));
        }
    }

    /// <summary>
    /// On false the colour is unchanged and the caller reads the bracket as ordinary text, so a
    /// malformed tag stays visible.
    /// </summary>
    private static bool ReadColor(ReadOnlySpan<char> text, ref Color? color, out int length)
    {
        length = 0;
        if (text.StartsWith("[-]"))
        {
            color = null;
            length = 3;
            return true;
        }

        if (text.Length < 9 || text[1] != '#' || text[8] != ']' || !Color.TryParse(text[2..8], out Color read))
            return false;

        color = read;
        length = 9;
        return true;
    }

    private void Wrap(Label label)
    {
        int first = 0;
        // Runs one past the last character to close the last paragraph. Empty text thus still
        // gives one line, and "a\n" gives two.
        for (int end = 0; end <= characters.Count; end++)
        {
            if (end < characters.Count && characters[end].Rune.Value != '\n')
                continue;

            bool isBalanced = label.WrapWidth > 0 && (label.IsBalanced || AlignOf(label) == Align.Center);
            Break(label, first, end, isBalanced ? BalancedWidth(label, first, end) : label.WrapWidth);
            first = end + 1;
        }
    }

    // The narrowest width that costs a paragraph no further line and cuts no word, so that no word stands alone under a full line.
    private float BalancedWidth(Label label, int first, int end)
    {
        int before = lines.Count;
        (float tooNarrow, float enough) = (0, label.WrapWidth);
        int fewest = LinesAt(enough);

        // Lines that will be cut off need all the room they can get.
        if (label.MaxLines > 0 && before + fewest > label.MaxLines)
            return enough;

        // Halves the range until it is within one unit; "enough" is at each step a width that
        // gives the fewest lines. If a word has to be cut even at full width, the count is 0 and
        // the search is skipped.
        while (fewest > 1 && enough - tooNarrow > 1)
        {
            float middle = (tooNarrow + enough) / 2;
            if (LinesAt(middle) == fewest)
                enough = middle;
            else
                tooNarrow = middle;
        }

        return enough;

        // None if a word has to be cut.
        int LinesAt(float room)
        {
            // Break adds real lines, so the trial's lines are removed again.
            int count = Break(label, first, end, room) ? lines.Count - before : 0;
            lines.RemoveRange(before, lines.Count - before);
            return count;
        }
    }

    // Adds the lines of one paragraph, and tells whether all its words have stayed whole.
    private bool Break(Label label, int first, int end, float room)
    {
        bool areWordsWhole = true;
        int lastBreak = -1;
        float width = 0;
        for (int i = first; i < end; i++)
        {
            width += Advance(label, i);
            // White space may hang over the edge. A line takes at least one character, however
            // narrow the room.
            bool isTooWide = room > 0 && width > room && i > first && !Rune.IsWhiteSpace(characters[i].Rune);
            bool isBetweenWords = lastBreak > first;
            areWordsWhole &= isBetweenWords || !isTooWide;
            if (isTooWide && (isBetweenWords || label.MaxWidth == 0))
            {
                // With advances of 10 and room for 40, "aa bb" overflows at the last b: the line
                // becomes 0 to 2 without its space, and the next starts at 3. Without a break in
                // this line the word is cut at i, or with a MaxWidth left whole for Place to
                // squeeze.
                int next = isBetweenWords ? lastBreak : i;
                int last = next;
                while (last > first && Rune.IsWhiteSpace(characters[last - 1].Rune))
                    last--;
                lines.Add(new(first, last));
                first = next;
                // Width leaves out the last spacing, but the running sum includes it.
                width = Width(label, next, i + 1) + label.Spacing;
            }

            // Noted after the overflow test, so a hyphen that doesn't fit moves down with its
            // word.
            if (BreaksAfter(characters[i].Rune))
                lastBreak = i + 1;
        }

        lines.Add(new(first, end));
        return areWordsWhole;
    }

    // Lines may break after spaces and hyphens, and in Japanese after every character, but not after a non-breaking space.
    private static bool BreaksAfter(Rune rune) =>
        rune.Value != '\u00A0' && (Rune.IsWhiteSpace(rune) || rune.Value is '-' or >= 0x3000 and < 0xFF66);

    /// <summary>
    /// Drops all characters after the last line allowed, so that the suffix directly follows it and
    /// one range covers both.
    /// </summary>
    private void Truncate(Label label, GlyphAtlas glyphs)
    {
        Line last = lines[label.MaxLines - 1];
        lines.RemoveRange(label.MaxLines, lines.Count - label.MaxLines);
        characters.RemoveRange(last.End, characters.Count - last.End);
        int suffix = characters.Count;
        Read(label, glyphs, label.Suffix);

        float room = label.WrapWidth > 0 ? label.WrapWidth : label.MaxWidth > 0 ? label.MaxWidth : float.PositiveInfinity;
        // Removes characters before the suffix until the line fits and no space precedes the
        // suffix. The suffix itself stays whole, even if it alone is too wide.
        while (suffix > last.First && (Width(label, last.First, characters.Count) > room || Rune.IsWhiteSpace(characters[suffix - 1].Rune)))
            characters.RemoveAt(--suffix);
        lines[^1] = last with { End = characters.Count };
    }

    private void Place(Label label, GlyphAtlas glyphs)
    {
        (float ascent, float height) = (glyphs.Ascent(label.Font) * TextSize, glyphs.LineHeight(label.Font) * TextSize);
        float distance = height * label.LineHeight;
        float widest = 0;
        for (int i = 0; i < lines.Count; i++)
        {
            float width = Width(label, lines[i].First, lines[i].End);
            float squeeze = label.MaxWidth > 0 && width > label.MaxWidth ? label.MaxWidth / width : 1;
            lines[i] = lines[i] with { Width = width * squeeze, Squeeze = squeeze };
            widest = MathF.Max(widest, lines[i].Width);
        }

        Align align = AlignOf(label);
        for (int i = 0; i < lines.Count; i++)
        {
            // The enum's values 0, 1 and 2 give none, half or all of the free room: a line of 60
            // under a widest of 100 starts at 0, 20 or 40.
            float x = (widest - lines[i].Width) * (int)align / 2;
            // Lifts lowered letters by half the capital height they lose, which keeps them centred
            // on where full capitals would be.
            float rise = (1 - lines[i].Height) * CapitalHeight / 2 * TextSize;
            for (int j = lines[i].First; j < lines[i].End; j++)
            {
                characters[j] = characters[j] with { X = x, Y = rise - ascent - i * distance };
                x += Advance(label, j) * lines[i].Squeeze;
            }
        }

        // The label's line height scales only the distance between lines, so a single line keeps
        // the font's own height.
        Size = new(widest, height + (lines.Count - 1) * distance);
    }

    private static Align AlignOf(Label label) => label.Align ?? label.Anchor switch
    {
        Anchor.TopLeft or Anchor.Left or Anchor.BottomLeft => Align.Left,
        Anchor.TopRight or Anchor.Right or Anchor.BottomRight => Align.Right,
        _ => Align.Center,
    };

    private float Advance(Label label, int character) => characters[character].Glyph.Advance * TextSize + label.Spacing;

    /// <summary>
    /// Spacing counts only between glyphs: three advances of 10 with a spacing of 2 make 34. An
    /// empty range is 0.
    /// </summary>
    private float Width(Label label, int first, int end)
    {
        float width = end > first ? -label.Spacing : 0;
        for (int i = first; i < end; i++)
            width += Advance(label, i);
        return width;
    }

    private readonly record struct Character(Rune Rune, Glyph Glyph, Color? Color, float X = 0, float Y = 0);

    /// <summary>
    /// End is exclusive. Width and Squeeze hold their defaults until Place sets them.
    /// </summary>
    private readonly record struct Line(int First, int End, float Width = 0, float Squeeze = 1)
    {
        /// <summary>
        /// Stays 1 down to a squeeze of 0.86, then shrinks in proportion: a squeeze of 0.43 gives
        /// half the height.
        /// </summary>
        public float Height => MathF.Min(1, Squeeze / Narrowest);
    }
}
