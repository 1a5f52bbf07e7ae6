namespace Rosette.Engine;

/// <summary>
/// Mixes all voices into one stream, which the host reads block by block on a thread of its own. Without an audio device the game advances
/// the voices itself, so that each still ends on time.
/// </summary>
public sealed class Mixer
{
    private readonly Lock mixing = new();
    private readonly List<Voice> voices = [];
    private readonly PeakLimiter limiter = new();
    private float[] block = [];
    private bool prepared;
    private double skipped;

    public IReadOnlyList<Voice> Voices => voices;

    /// <summary>The master volume.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Whether an audio device reads the stream in real time.</summary>
    public bool HasSpeakers { get; set; }

    /// <summary>Sounds that must never start late. They are decoded as soon as the stream is first read.</summary>
    public IEnumerable<Sound>? Prepared { get; set; }

    public Voice AddVoice()
    {
        var voice = new Voice(mixing);
        lock (mixing)
            voices.Add(voice);
        return voice;
    }

    /// <summary>The next samples of the stream: left, right, left, right ...</summary>
    public void Mix(Span<short> stereo)
    {
        if (block.Length < stereo.Length)
            block = new float[stereo.Length];

        if (!prepared)
            Prepare();

        Span<float> sum = block.AsSpan(0, stereo.Length);
        sum.Clear();
        lock (mixing)
        {
            foreach (Voice voice in voices)
                voice.MixInto(sum);
        }

        foreach (ref float sample in sum)
            sample *= Volume;
        limiter.Apply(sum);
        for (int i = 0; i < stereo.Length; i++)
            stereo[i] = (short)MathF.Round(sum[i] * short.MaxValue);
    }

    /// <summary>Advances all voices by some game time, unless an audio device does.</summary>
    public void Skip(double seconds)
    {
        if (HasSpeakers)
            return;

        skipped += seconds * Sound.Rate;
        int samples = (int)skipped;
        skipped -= samples;

        foreach (Voice voice in voices)
            voice.Skip(samples);
    }

    private void Prepare()
    {
        prepared = true;
        IEnumerable<Sound> sounds = Prepared ?? [];

        // One after the other: the rest of the machine is busy with the first screen.
        Task.Run(async () =>
        {
            foreach (Sound sound in sounds)
                await sound.Decode().Done;
        });
    }
}
