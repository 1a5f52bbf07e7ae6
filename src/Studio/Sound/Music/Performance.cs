namespace Rosette.Studio;

/// <summary>A note as played. Times are in seconds from the start of the tune, loudness is 1 to 127.</summary>
public readonly record struct Note(double Start, double Length, int Key, int Loudness);

/// <summary>
/// Turns a score into notes as people would play them: the beat a little stronger than what lies between, high notes
/// a little louder than low ones, and nobody exactly together.
/// </summary>
public sealed class Performance(Score score)
{
    // Drums keep the time; the others come up to so much earlier or later.
    private const double Looseness = 0.006, DrumLooseness = 0.002;

    // The time a hand takes from one string to the next.
    private const double Strum = 0.011;

    // The low E of a bass. Speakers of a laptop hear nothing below it either.
    private const int LowestString = 28;

    private readonly Harmony harmony = new(score);

    /// <summary>The notes of every player, once through the form. The same score always gives the same notes.</summary>
    public Dictionary<Musician, List<Note>> Play()
    {
        var parts = new Dictionary<Musician, List<Note>>();
        int firstBar = 0;

        foreach (ScoreSection section in score.Form)
        {
            foreach (ScoreRow row in section.Rows)
            {
                Musician player = Musician.Named(row.Player);
                if (!parts.TryGetValue(player, out List<Note>? part))
                    parts[player] = part = [];

                var chance = new Random(firstBar + row.Player.Sum(letter => letter));

                foreach (ScoreStep step in Notation.Read(row.Fill(section.Bars), firstBar).Where(step => step.Word != "."))
                    part.AddRange(Strikes(step, row, player).SelectMany(strike => Strike(strike, step, row, player, chance)));
            }

            firstBar += section.Bars;
        }

        return parts;
    }

    /// <summary>What a word of the score asks for: usually one strike, but a held chord changes with the harmony.</summary>
    private IEnumerable<(double Start, double Length, int[] Keys)> Strikes(ScoreStep step, ScoreRow row, Musician player)
    {
        if (player.IsDrum)
            return [(step.Start, step.Length, [player.Drum])];

        int home = score.Key.Tonic + 12 * player.Octave;
        if (step.Word == "*")
        {
            return harmony.Within(step.Start, step.Start + step.Length)
                .Select(chord => (chord.Start, chord.Length, chord.Chord.Voicing().Select(tone => home + tone).ToArray()));
        }

        Chord now = harmony.At(step.Start);
        IEnumerable<int> keys = step.Word.Split('+').Select(tone => home + tone switch
        {
            _ when !row.FollowsChords => score.Key.Degree(tone),
            "0" => now.Bass,
            ">" => now.StepTo(harmony.After(step.Start), score.Key),
            _ => now.Tone(int.Parse(tone)),
        });

        return [(step.Start, step.Length, [.. keys.Select(key => key < LowestString ? key + 12 : key)])];
    }

    private IEnumerable<Note> Strike(
        (double Start, double Length, int[] Keys) strike, ScoreStep step, ScoreRow row, Musician player, Random chance)
    {
        double loose = player.IsDrum ? DrumLooseness : Looseness;
        double start = Math.Max(0, Seconds(strike.Start) + (chance.NextDouble() * 2 - 1) * loose);
        double length = (Seconds(strike.Start + strike.Length) - Seconds(strike.Start)) * 0.96;

        int accent = step.Word switch { "X" => 14, "o" => -26, _ => 0 };
        double strength = row.Loudness + accent + Stress(strike.Start) + chance.Next(-4, 5);

        // The notes of a chord share the strength that a single note would have.
        double share = Math.Pow(strike.Keys.Length, -0.25);

        return strike.Keys.Select((key, i) =>
        {
            double wait = player.Strums ? i * Strum : 0;
            int lift = player.IsDrum ? 0 : (key - 60 - 12 * player.Octave) / 3;
            return new Note(start + wait, length - wait, key, (int)Math.Clamp((strength + lift) * share, 12, 127));
        });
    }

    private int Stress(double bars)
    {
        double beat = bars % 1 * score.BeatsPerBar;
        bool onBeat = Math.Abs(beat - Math.Round(beat)) < 0.01;
        return !onBeat ? -5 : Math.Round(beat) % score.BeatsPerBar == 0 ? 7 : 0;
    }

    private double Seconds(double bars)
    {
        double beats = bars * score.BeatsPerBar + 1e-9;
        double beat = Math.Floor(beats), part = beats - beat;
        double swung = part < 0.5 ? part * 2 * score.Swing : score.Swing + (part - 0.5) * 2 * (1 - score.Swing);
        return (beat + swung) * 60 / score.BeatsPerMinute;
    }
}
