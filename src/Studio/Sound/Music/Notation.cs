namespace Rosette.Studio;

/// <summary>One thing to play: a word of the score with its place and length, both in bars.</summary>
public readonly record struct ScoreStep(double Start, double Length, string Word);

/// <summary>
/// Reads a row of bars. The words of a bar share it evenly, so "1 2 3 4" is four quarters and "1 - 2 -" two halves.
/// "-" holds the word before it, "." is silence, and [a b] squeezes its words into the place of one.
/// </summary>
public static class Notation
{
    public static List<ScoreStep> Read(IEnumerable<string> bars, int firstBar)
    {
        var steps = new List<ScoreStep>();
        int bar = firstBar;
        foreach (string text in bars)
            Share(text, bar++, 1, steps);

        return steps;
    }

    private static void Share(string text, double start, double length, List<ScoreStep> steps)
    {
        List<string> words = Words(text);
        if (words.Count is 5 or 7 or > 8 and not (12 or 16))
            throw new FormatException($"A miscounted bar? '{text}' has {words.Count} words");

        double each = length / words.Count;

        for (int i = 0; i < words.Count; i++)
        {
            double place = start + i * each;
            switch (words[i])
            {
                case "." or "-" when steps.Count == 0:
                case ".":
                    steps.Add(new ScoreStep(place, each, "."));
                    break;
                case "-":
                    steps[^1] = steps[^1] with { Length = steps[^1].Length + each };
                    break;
                case ['[', .. var inner, ']']:
                    Share(inner, place, each, steps);
                    break;
                case var word:
                    steps.Add(new ScoreStep(place, each, word));
                    break;
            }
        }
    }

    private static List<string> Words(string text)
    {
        var words = new List<string>();
        int depth = 0, from = 0;

        for (int i = 0; i <= text.Length; i++)
        {
            char c = i < text.Length ? text[i] : ' ';
            depth += c == '[' ? 1 : c == ']' ? -1 : 0;
            if (c != ' ' || depth > 0)
                continue;

            if (i > from)
                words.Add(text[from..i]);
            from = i + 1;
        }

        return words;
    }
}
