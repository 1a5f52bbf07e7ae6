namespace Rosette.Studio;

/// <summary>The chords of a whole tune, each with the bars it lasts.</summary>
public sealed class Harmony
{
    private readonly List<(double Start, double End, Chord Chord)> chords = [];

    public Harmony(Score score)
    {
        int firstBar = 0;
        foreach (ScoreSection section in score.Form)
        {
            foreach (ScoreStep step in Notation.Read(section.Chords, firstBar))
                chords.Add((step.Start, step.Start + step.Length, Chord.Parse(step.Word, score.Key)));

            firstBar += section.Bars;
        }
    }

    public Chord At(double bar) => chords[IndexAt(bar)].Chord;

    /// <summary>The chord that comes next; after the last one the tune starts again.</summary>
    public Chord After(double bar) => chords[(IndexAt(bar) + 1) % chords.Count].Chord;

    /// <summary>The chords that sound from one moment to another, cut to that time.</summary>
    public IEnumerable<(double Start, double Length, Chord Chord)> Within(double from, double to) => chords
        .Where(chord => chord.End > from + 0.001 && chord.Start < to - 0.001)
        .Select(chord => (Math.Max(from, chord.Start), Math.Min(to, chord.End) - Math.Max(from, chord.Start), chord.Chord));

    private int IndexAt(double bar) => chords.FindLastIndex(chord => chord.Start <= bar + 0.001);
}
