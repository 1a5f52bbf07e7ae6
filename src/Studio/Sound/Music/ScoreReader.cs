using System.Reflection;
using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>
/// Reads a score: first its head (title, key, tempo, form ...), then its sections in brackets.
/// <code>
/// [A]
/// chords        I | IV | V | I          Roman numerals
/// flute(mf)     1 - 2 3 | 5 | ...       degrees of the key, with a loudness from pp to ff
/// ~harp(p)      1 3 5 8                 chord tones; 0 is the bass, > steps to the next chord, * is the whole chord
/// snare(mp)     . x . x || x x x X      drums: x, strong X, soft o; what follows || ends the section
/// </code>
/// Names in braces stand for the melodies of theme.score. A player may go on in a later row, as on sheet music.
/// </summary>
public static partial class ScoreReader
{
    private static readonly Dictionary<string, int> Loudness = new()
    {
        ["pp"] = 48, ["p"] = 59, ["mp"] = 70, ["mf"] = 82, ["f"] = 96, ["ff"] = 112,
    };

    /// <summary>Opens one of the scores that are built into the program.</summary>
    public static Score Open(string name) => Read(Text(name));

    public static Score Read(string text)
    {
        string[] lines = [.. text.Split('\n').Select(line => line.Trim()).Where(line => line != "" && !line.StartsWith("//"))];
        Dictionary<string, string> head = lines
            .TakeWhile(line => line[0] != '[')
            .Select(line => line.Split(' ', 2))
            .ToDictionary(words => words[0], words => words[1].Trim());

        Dictionary<string, ScoreSection> sections = Sections(lines.SkipWhile(line => line[0] != '['));
        List<ScoreSection> form = [.. head["form"].Split(' ').Select(name => sections[name])];
        int beats = int.Parse(head.GetValueOrDefault("beats", "4"));

        return new Score(head["title"], MusicKey.Parse(head["key"]), double.Parse(head["tempo"]), beats, form)
        {
            Swing = double.Parse(head.GetValueOrDefault("swing", "0.5")),
            Loops = head.GetValueOrDefault("loops", "yes") == "yes",
        };
    }

    private static Dictionary<string, ScoreSection> Sections(IEnumerable<string> lines)
    {
        var sections = new Dictionary<string, ScoreSection>();
        ScoreSection section = new([], []);

        foreach (string line in lines)
        {
            if (line[0] == '[')
                sections[line.Trim('[', ']')] = section = new ScoreSection([], []);
            else
                ReadRow(line, section);
        }

        return sections;
    }

    private static void ReadRow(string line, ScoreSection section)
    {
        Match match = RowShape().Match(WithTheme(line));
        if (!match.Success)
            throw new FormatException($"'{line}' is no row of a score");

        string player = match.Groups["player"].Value;
        List<string> bars = Bars(match.Groups["bars"].Value), ending = Bars(match.Groups["ending"].Value);

        if (player == "chords")
            section.Chords.AddRange(bars);
        else if (section.Rows.Find(row => row.Player == player) is { } begun)
            begun.Bars.AddRange(bars);
        else
            section.Rows.Add(new ScoreRow(player, match.Groups["chordal"].Success, Loudness[match.Groups["loudness"].Value], bars, ending));
    }

    private static List<string> Bars(string text) => text == "" ? [] : [.. text.Split('|').Select(bar => bar.Trim())];

    private static string WithTheme(string line)
    {
        while (ThemeName().Match(line) is { Success: true } match)
        {
            string name = match.Groups[1].Value;
            IEnumerable<string> melody = Text("theme").Split('\n')
                .Where(row => row.StartsWith(name + " "))
                .Select(row => row[name.Length..].Trim());
            line = line.Replace(match.Value, string.Join(" | ", melody));
        }

        return line;
    }

    private static string Text(string name)
    {
        Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"There is no score '{name}'");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"^(?<chordal>~)?(?<player>\w+)(\((?<loudness>\w+)\))?\s+(?<bars>.+?)(\s*\|\|\s*(?<ending>.+))?$")]
    private static partial Regex RowShape();

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex ThemeName();
}
