using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>A chord of a key. All its notes are given in semitones above the tonic.</summary>
public sealed partial record Chord(int Root, int[] Tones, int Bass)
{
    private static readonly string[] Numerals = ["I", "II", "III", "IV", "V", "VI", "VII"];

    /// <summary>Reads "IV" (major), "ii" (minor), "V7", "Isus", "bVII" or "V/7" (the seventh degree in the bass).</summary>
    public static Chord Parse(string text, MusicKey key)
    {
        Match match = Shape().Match(text);
        if (!match.Success)
            throw new FormatException($"'{text}' is no chord");

        string numeral = match.Groups["numeral"].Value;
        int degree = Array.IndexOf(Numerals, numeral.ToUpperInvariant()) + 1;
        int root = key.Degree(match.Groups["accidental"].Value + degree);

        int third = char.IsUpper(numeral[0]) ? 4 : 3;
        int[] tones = match.Groups["kind"].Value switch
        {
            "7" => [0, third, 7, 10],
            "maj7" => [0, third, 7, 11],
            "6" => [0, third, 7, 9],
            "sus" => [0, 5, 7],
            "o" => [0, 3, 6],
            _ => [0, third, 7],
        };

        string bass = match.Groups["bass"].Value;
        return new Chord(root, tones, Near(bass == "" ? root : key.Degree(bass)));
    }

    /// <summary>Chord tone 1 (the root), 3, 5 or 7, or one of their octaves from 8 upwards.</summary>
    public int Tone(int number)
    {
        int index = (number - 1) % 7 / 2, octave = (number - 1) / 7;
        return Near(Root) + 12 * octave + (index < Tones.Length ? Tones[index] : 12);
    }

    /// <summary>
    /// The whole chord within one octave: from chord to chord common tones stay and the others move by a step.
    /// Chords of four tones leave their root to the bass, where it does not rub against the seventh.
    /// </summary>
    public int[] Voicing() => [.. Tones.Skip(Tones.Length > 3 ? 1 : 0).Select(tone => (Root + tone + 63) % 12 - 3).Order()];

    /// <summary>
    /// How a bass walks: the last note before the next chord lies one step from it, on the side where the bass comes
    /// from. A note of this chord is better than one that only belongs to the key.
    /// </summary>
    public int StepTo(Chord next, MusicKey key)
    {
        int side = Bass > next.Bass ? 1 : -1, half = next.Bass + side, whole = next.Bass + 2 * side;
        return Has(half) ? half : Has(whole) ? whole : key.Has(half) ? half : whole;
    }

    private bool Has(int semitones) => Tones.Any(tone => (Root + tone - semitones) % 12 == 0);

    /// <summary>Roots stay within half an octave of the tonic, so that patterns do not jump about.</summary>
    private static int Near(int semitones) => (semitones + 65) % 12 - 5;

    [GeneratedRegex(@"^(?<accidental>[b#]?)(?<numeral>[IV]+|[iv]+)(?<kind>maj7|sus|7|6|o|)(/(?<bass>[b#]?[1-7]))?$")]
    private static partial Regex Shape();
}
