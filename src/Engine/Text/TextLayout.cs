using System.Numerics;
using System.Text;

namespace Rosette.Engine;

/// <summary>Places the letters of a label: breaks lines, squeezes and cuts them, and remembers the result.</summary>
internal sealed class TextLayout
{
    private readonly List<Letter> letters = [];
    private readonly List<Line> lines = [];

    public Vector2 Size { get; private set; }

    public int Lines => lines.Count;

    private float TextSize { get; set; }

    public void Lay(Label label, LetterSheet sheet)
    {
        TextSize = label.TextSize;
        letters.Clear();
        lines.Clear();
        Read(label, sheet, label.Text);
        Break(label);
        if (label.MaxLines > 0 && lines.Count > label.MaxLines)
            Cut(label, sheet);
        Place(label, sheet);
    }

    public Box PlaceOf(int first, int count)
    {
        Line line = lines.LastOrDefault(line => line.First <= first);
        int end = Math.Min(first + count, line.End);
        if (end <= first)
            return default;

        (Letter from, Letter to) = (letters[first], letters[end - 1]);
        return new(from.X, from.Y + TextSize, to.X + to.Glyph.Advance * TextSize * line.Squeeze, from.Y);
    }

    public void Draw(Canvas canvas, Vector2 topLeft, Color color, float edge, Color edgeColor, bool plain)
    {
        uint ink = color.Pack(canvas.Alpha);
        foreach (Line line in lines)
        {
            for (int i = line.First; i < line.End; i++)
            {
                Letter letter = letters[i];
                if (letter.Glyph.Page == null)
                    continue;

                Glyph glyph = letter.Glyph;
                float x = topLeft.X + letter.X;
                float y = topLeft.Y + letter.Y + glyph.Top * TextSize;
                var box = new Box(x + glyph.Left * TextSize * line.Squeeze, y, x + (glyph.Left + glyph.Width) * TextSize * line.Squeeze, y - glyph.Height * TextSize);
                uint own = letter.Color is { } inline && !plain ? inline.Pack(canvas.Alpha) : ink;
                canvas.Quad(glyph.Page, box, glyph.Part, own, Outline(glyph, edge, edgeColor), glyph.Sharpness);
            }
        }
    }

    // The shader reads the outline's width from the colour's alpha: 1 is as far as the distances reach.
    private uint Outline(Glyph glyph, float edge, Color color) =>
        edge <= 0 ? 0 : color.Pack() & 0xffffff | (uint)Math.Clamp(edge / TextSize / glyph.Reach * 255, 1, 255) << 24;

    private void Read(Label label, LetterSheet sheet, string text)
    {
        Color? color = null;
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '[' && !label.IsPlain && ReadColor(text.AsSpan(i), ref color, out int length))
            {
                i += length;
                continue;
            }

            Rune.DecodeFromUtf16(text.AsSpan(i), out Rune rune, out int used);
            i += used;
            if (rune.Value != '\r')
                letters.Add(new(rune, sheet.Find(label.Font, rune), color));
        }
    }

    private static bool ReadColor(ReadOnlySpan<char> text, ref Color? color, out int length)
    {
        length = 0;
        if (text.StartsWith("[-]"))
        {
            (color, length) = (null, 3);
            return true;
        }

        if (text.Length < 9 || text[1] != '#' || text[8] != ']' || !Color.TryParse(text[2..8], out Color read))
            return false;

        (color, length) = (read, 9);
        return true;
    }

    private void Break(Label label)
    {
        int first = 0;
        int chance = -1;
        float width = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            if (letters[i].Rune.Value == '\n')
            {
                lines.Add(new(first, i));
                (first, chance, width) = (i + 1, -1, 0);
                continue;
            }

            width += Advance(label, i);
            if (label.WrapWidth > 0 && width > label.WrapWidth && i > first && !Rune.IsWhiteSpace(letters[i].Rune))
            {
                int next = chance > first ? chance : i;
                int end = next;
                while (end > first && Rune.IsWhiteSpace(letters[end - 1].Rune))
                    end--;
                lines.Add(new(first, end));
                (first, chance, width) = (next, -1, 0);
                for (int j = next; j <= i; j++)
                    width += Advance(label, j);
            }

            if (BreaksAfter(letters[i].Rune))
                chance = i + 1;
        }

        lines.Add(new(first, letters.Count));
    }

    // Words break after spaces and hyphens, Japanese after every sign.
    private static bool BreaksAfter(Rune rune) => Rune.IsWhiteSpace(rune) || rune.Value is '-' or >= 0x3000 and < 0xFF66;

    private void Cut(Label label, LetterSheet sheet)
    {
        Line last = lines[label.MaxLines - 1];
        lines.RemoveRange(label.MaxLines, lines.Count - label.MaxLines);
        letters.RemoveRange(last.End, letters.Count - last.End);
        int suffix = letters.Count;
        Read(label, sheet, label.Suffix);

        float room = label.WrapWidth > 0 ? label.WrapWidth : label.MaxWidth > 0 ? label.MaxWidth : float.PositiveInfinity;
        while (suffix > last.First && (Width(label, last.First, letters.Count) > room || Rune.IsWhiteSpace(letters[suffix - 1].Rune)))
            letters.RemoveAt(--suffix);
        lines[^1] = last with { End = letters.Count };
    }

    private void Place(Label label, LetterSheet sheet)
    {
        (float ascent, float height) = (sheet.Ascent(label.Font) * TextSize, sheet.LineHeight(label.Font) * TextSize);
        float distance = height * label.LineHeight;
        float widest = 0;
        for (int i = 0; i < lines.Count; i++)
        {
            float width = Width(label, lines[i].First, lines[i].End);
            float squeeze = label.MaxWidth > 0 && width > label.MaxWidth ? label.MaxWidth / width : 1;
            lines[i] = lines[i] with { Width = width * squeeze, Squeeze = squeeze };
            widest = MathF.Max(widest, lines[i].Width);
        }

        Align align = label.Align ?? AlignOf(label.Anchor);
        for (int i = 0; i < lines.Count; i++)
        {
            float x = (widest - lines[i].Width) * (int)align / 2;
            for (int j = lines[i].First; j < lines[i].End; j++)
            {
                letters[j] = letters[j] with { X = x, Y = -ascent - i * distance };
                x += Advance(label, j) * lines[i].Squeeze;
            }
        }

        Size = new(widest, height + (lines.Count - 1) * distance);
    }

    private static Align AlignOf(Anchor anchor) => anchor switch
    {
        Anchor.TopLeft or Anchor.Left or Anchor.BottomLeft => Align.Left,
        Anchor.TopRight or Anchor.Right or Anchor.BottomRight => Align.Right,
        _ => Align.Center,
    };

    private float Advance(Label label, int letter) => letters[letter].Glyph.Advance * TextSize + label.Spacing;

    private float Width(Label label, int first, int end)
    {
        float width = end > first ? -label.Spacing : 0;
        for (int i = first; i < end; i++)
            width += Advance(label, i);
        return width;
    }

    private readonly record struct Letter(Rune Rune, Glyph Glyph, Color? Color, float X = 0, float Y = 0);

    private readonly record struct Line(int First, int End, float Width = 0, float Squeeze = 1);
}
