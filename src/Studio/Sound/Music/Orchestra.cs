using System.Collections.Concurrent;
using MeltySynth;

namespace Rosette.Studio;

/// <summary>Plays scores with the instruments of a sound font.</summary>
public sealed class Orchestra
{
    // The loudness of one lone player at "mf". Instruments are recorded at all levels; this makes them equal, so that the
    // loudness marks of a score are its mix.
    private const double PlayerLoudness = -26;

    private const int Mf = 82;
    private const double RingOn = 3;

    private const string Instruments = "/usr/share/sounds/sf2/MuseScore_General_Full.sf2";

    // Half a gigabyte, so it is read when the first note is played.
    private readonly Lazy<SoundFont> font = new(() => File.Exists(Instruments)
        ? new SoundFont(Instruments)
        : throw new FileNotFoundException("The orchestra needs its instruments: apt install musescore-general-soundfont-lossless"));

    private readonly ConcurrentDictionary<Musician, double> levels = new();

    /// <summary>A tune that loops is cut so that its end flows into its start; any other rings out.</summary>
    public Wave Play(Score score)
    {
        // Players are heard in their order, whoever is ready first: sums in another order would differ in the last bit.
        var tune = new Wave(score.Loops ? Recording.ToSamples(score.Seconds) : Wave.ToSamples(score.Seconds + RingOn));
        foreach (Wave player in new Performance(score).Play().AsParallel().AsOrdered().Select(part => Record(part.Key, part.Value, score)))
            tune.Add(player, 0);

        return tune;
    }

    /// <summary>A few bars for a sound effect: the rows of one section. They fade out over <paramref name="ring"/> seconds.</summary>
    public Wave Play(double tempo, string rows, string key = "D major", double ring = 1.2)
    {
        Score score = ScoreReader.Read($"title Call\nkey {key}\ntempo {tempo}\nloops no\nform A\n[A]\n{rows}");
        return Play(score).Cut(score.Seconds + ring, fade: ring);
    }

    private Wave Record(Musician player, List<Note> notes, Score score)
    {
        double level = levels.GetOrAdd(player, Level);
        if (!score.Loops)
            return new Recording(font.Value, player, notes).Play(Wave.ToSamples(score.Seconds + RingOn)).Louder(level);

        // The second time round, the end of the first still rings into the start: that is the loop.
        int once = Recording.ToSamples(score.Seconds);
        IEnumerable<Note> again = notes.Select(note => note with { Start = note.Start + (double)once / Wave.Rate });
        return new Recording(font.Value, player, notes.Concat(again)).Play(2 * once, skip: once).Louder(level);
    }

    /// <summary>How far the player must be turned up or down to be as loud as everybody else.</summary>
    private double Level(Musician player)
    {
        int home = player.IsDrum ? player.Drum : 62 + 12 * player.Octave;
        int[] tune = player.IsDrum ? [0, 0, 0, 0] : [0, 4, 7, 5];
        IEnumerable<Note> notes = tune.Select((step, i) => new Note(i, 0.95, home + step, Mf));
        return PlayerLoudness - Loudness.Peak(new Recording(font.Value, player, notes).Play(4 * Wave.Rate));
    }
}
