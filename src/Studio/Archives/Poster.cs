using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The common look of banners: a glowing ground, rays from behind a horse, and large words.</summary>
internal static class Poster
{
    /// <summary>Pixels a unit. Posters are opaque and full of soft light, so they are JPEGs and need less detail than icons.</summary>
    public const float Detail = 3;

    public static void Write(Results results, string name, float width, float height, Action<SKCanvas> paint, float detail = Detail)
    {
        using SKBitmap picture = new(
            new SKImageInfo((int)(width * detail), (int)(height * detail), SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(picture);
        canvas.Scale(detail);
        paint(canvas);
        results.Write(name, picture, quality: 84);
    }

    /// <param name="middle">Where the rays come from.</param>
    public static void Ground(SKCanvas canvas, float width, float height, Tone tone, SKPoint middle)
    {
        canvas.Fill(Shapes.Box(0, 0, width, height, 0), tone.Deep, tone.Middle, tone.Light);
        Festival.Rays(canvas, middle.X, middle.Y, width * 1.1f, Palette.Mix(tone.Light, SKColors.White, 0.3f).Fade(0.34f), 20);
        canvas.Glow(middle.X, middle.Y, height * 0.75f, Palette.Mix(tone.Light, SKColors.White, 0.5f).Fade(0.9f));
    }

    /// <summary>Words no wider than their room, one line below the other.</summary>
    public static float Title(SKCanvas canvas, string text, float x, float y, float size, float room)
    {
        foreach (string line in Lines(text))
        {
            float fitting = Math.Min(size, size * room / Lettering.Width(line, size));
            Lettering.Word(canvas, line, x, y, fitting, SKTextAlign.Left);
            y += fitting * 1.12f;
        }

        return y;
    }

    /// <summary>A title with a text below it, at the left of a strip. A high strip has room for two lines.</summary>
    /// <param name="end">Tells where the picture beside the words begins between an upper and a lower edge.</param>
    public static void Headline(SKCanvas canvas, string title, string text, float height, Func<float, float, float> end)
    {
        const float left = 14, size = 10.5f, largest = 22;
        float Room(float from, float to) => Math.Min(184, end(from, to) - left - 6);
        float y = height * 0.36f, fitting = largest * Room(y - 12, y + 12) / Lettering.Width(title, largest);
        Lettering.Word(canvas, title, left, y, Math.Min(largest, fitting), SKTextAlign.Left);
        float room = Room(height * 0.55f, height * 0.95f);
        string[] lines = height < 80 ? [text] : [.. Wrap(text, size, room)];
        for (int i = 0; i < lines.Length; i++)
            Text(canvas, lines[i], left, height * 0.74f + (i - (lines.Length - 1) / 2f) * 13, size, room);
    }

    public static void Text(SKCanvas canvas, string text, float x, float y, float size, float room)
    {
        float fitting = Math.Min(size, size * room / Lettering.Width(text, size));
        Lettering.Title(canvas, text, x, y, fitting, SKTextAlign.Left);
    }

    /// <summary>Lines that fit beside a horse. Every sentence begins a new one, and its lines are about equally long.</summary>
    public static IEnumerable<string> Wrap(string text, float size, float room)
    {
        foreach (string sentence in text.Replace(". ", ".\n").Split('\n'))
        {
            List<string> lines = Break(sentence, size, room);
            for (float less = room - 4; less > room / 2; less -= 4)
            {
                List<string> narrow = Break(sentence, size, less);
                if (narrow.Count > lines.Count)
                    break;
                lines = narrow;
            }

            foreach (string line in lines)
                yield return line;
        }
    }

    private static List<string> Break(string sentence, float size, float room)
    {
        List<string> lines = [""];
        foreach (string word in sentence.Split(' '))
        {
            if (lines[^1].Length == 0)
                lines[^1] = word;
            else if (Lettering.Width($"{lines[^1]} {word}", size) <= room)
                lines[^1] += $" {word}";
            else
                lines.Add(word);
        }

        return lines;
    }

    /// <summary>Two lines where the words allow it.</summary>
    private static string[] Lines(string text)
    {
        int middle = text.Length / 2;
        int[] spaces = [.. Enumerable.Range(0, text.Length).Where(i => text[i] == ' ')];
        if (text.Length < 10 || spaces.Length == 0)
            return [text];
        int cut = spaces.MinBy(space => Math.Abs(space - middle));
        return [text[..cut], text[(cut + 1)..]];
    }
}
