namespace Rosette.Studio;

/// <summary>A tune on paper. <see cref="ScoreReader"/> tells how the files in Scores are written.</summary>
public sealed record Score(string Title, MusicKey Key, double BeatsPerMinute, int BeatsPerBar, List<ScoreSection> Form)
{
    /// <summary>Where the second half of a beat falls: 0.5 is straight, 0.67 a full swing.</summary>
    public double Swing { get; init; } = 0.5;

    public bool Loops { get; init; } = true;

    public int Bars => Form.Sum(section => section.Bars);
    public double Seconds => Bars * BeatsPerBar * 60 / BeatsPerMinute;
}

/// <summary>A part of the form, such as "A": its chords, one word or more for each bar, and the rows of its players.</summary>
public sealed record ScoreSection(List<string> Chords, List<ScoreRow> Rows)
{
    public int Bars => Chords.Count;
}

/// <summary>
/// What one player does in a section. A row shorter than its section starts again from its first bar; the bars of its
/// ending, such as a drum fill, close the section.
/// </summary>
public sealed record ScoreRow(string Player, bool FollowsChords, int Loudness, List<string> Bars, List<string> Ending)
{
    public IEnumerable<string> Fill(int bars) =>
        [.. Enumerable.Range(0, bars - Ending.Count).Select(bar => Bars[bar % Bars.Count]), .. Ending];
}
