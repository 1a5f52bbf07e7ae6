namespace Rosette.Studio;

/// <summary>A key. Melodies are written in its degrees (1 to 7), so the same melody can be happy, grim or higher.</summary>
public sealed record MusicKey(int Tonic, int[] Scale)
{
    private static readonly Dictionary<string, int[]> Modes = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
    };

    /// <summary>Reads "D major" or "F# minor". The tonic lies in the octave from G below middle C.</summary>
    public static MusicKey Parse(string text)
    {
        string[] words = text.Split(' ');
        return new MusicKey(55 + (Pitch.Parse(words[0] + "4") - 55) % 12, Modes[words[1]]);
    }

    /// <summary>Semitones above the tonic of "5", "b7", "#4", "1'" (an octave up) or "5," (an octave down).</summary>
    public int Degree(string text)
    {
        int semitones = 0;
        foreach (char c in text)
        {
            semitones += c switch
            {
                '#' => 1,
                'b' => -1,
                '\'' => 12,
                ',' => -12,
                >= '1' and <= '7' => Scale[c - '1'],
                _ => throw new FormatException($"'{text}' is no degree of a scale"),
            };
        }

        return semitones;
    }

    public bool Has(int semitones) => Scale.Contains((semitones + 24) % 12);
}
