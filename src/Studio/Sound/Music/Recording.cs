using MeltySynth;

namespace Rosette.Studio;

/// <summary>Records one player of the orchestra alone.</summary>
public sealed class Recording
{
    // The synthesiser starts notes on such steps. A loop must be a whole number of them to repeat exactly.
    private const int Grid = 64;

    private readonly Synthesizer synthesizer;
    private readonly List<(int At, Action Do)> events = [];

    public Recording(SoundFont font, Musician player, IEnumerable<Note> notes)
    {
        synthesizer = new Synthesizer(font, new SynthesizerSettings(Wave.Rate) { MaximumPolyphony = 128 });
        Control(Controller.Bank, player.Bank);
        synthesizer.ProcessMidiMessage(channel: 0, command: 0xC0, player.Program, 0);
        Control(Controller.Seat, (int)(64 + 63 * player.Seat));
        Control(Controller.Hall, (int)(127 * player.Hall));

        foreach (Note note in notes)
        {
            double end = note.Start + Math.Max(0.05, note.Length);
            events.Add((ToSamples(end), () => synthesizer.NoteOff(0, note.Key)));
            events.Add((ToSamples(note.Start), () => synthesizer.NoteOn(0, note.Key, note.Loudness)));
            if (player.Sings)
                Breathe(note.Start, end);
        }
    }

    private enum Controller { Bank = 0, Seat = 10, Breath = 11, Hall = 91 }

    public static int ToSamples(double seconds) => (int)Math.Round(seconds * Wave.Rate / Grid) * Grid;

    /// <summary>Plays for so many samples and keeps those after the first <paramref name="skip"/>.</summary>
    public Wave Play(int samples, int skip = 0)
    {
        var sound = new Wave(samples);
        int done = 0;

        // Of what happens at once, the order stays: a note ends before its successor starts.
        foreach ((int at, Action happen) in events.OrderBy(e => e.At))
        {
            PlayUpTo(Math.Min(at, samples));
            happen();
        }

        PlayUpTo(samples);
        return new Wave(sound.Left[skip..], sound.Right[skip..]);

        void PlayUpTo(int at)
        {
            synthesizer.Render(sound.Left.AsSpan(done, at - done), sound.Right.AsSpan(done, at - done));
            done = at;
        }
    }

    /// <summary>Bows and lungs let a long note bloom and sink; a short one gets its strength at once.</summary>
    private void Breathe(double start, double end)
    {
        const int Steps = 24;
        bool isLong = end - start > 0.7;

        for (int i = 0; i < (isLong ? Steps : 1); i++)
        {
            double part = (double)i / Steps;
            int strength = isLong ? 96 + (int)(31 * Math.Sin(Math.PI * Math.Pow(part, 0.8))) : 112;
            events.Add((ToSamples(start + (end - start) * part), () => Control(Controller.Breath, strength)));
        }
    }

    private void Control(Controller controller, int value) =>
        synthesizer.ProcessMidiMessage(channel: 0, command: 0xB0, (int)controller, value);
}
