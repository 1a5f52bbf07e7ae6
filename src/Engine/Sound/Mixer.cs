namespace Rosette.Engine;

/// <summary>
/// All that is heard, mixed into one stream, which the host's speakers ask for block by block. Without speakers the game
/// itself moves the sounds on, and every one ends when it would have ended.
/// </summary>
public sealed class Mixer
{
    // Several loud sounds at once may add up to more than a speaker can do. From here on they are rounded off.
    private const float Knee = 0.8f;

    private readonly List<Voice> voices = [];
    private float[] block = [];
    private bool prepared;
    private double skipped;

    public IReadOnlyList<Voice> Voices => voices;

    /// <summary>Multiplies all that is heard.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Somebody asks for the stream in the pace in which it is heard.</summary>
    public bool HasSpeakers { get; set; }

    /// <summary>Sounds that must never come late. They are unpacked as soon as somebody listens.</summary>
    public IEnumerable<Sound>? Prepared { get; set; }

    public Voice AddVoice()
    {
        var voice = new Voice();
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
        foreach (Voice voice in voices)
            voice.MixInto(sum);

        for (int i = 0; i < stereo.Length; i++)
            stereo[i] = (short)MathF.Round(Soften(sum[i] * Volume) * short.MaxValue);
    }

    /// <summary>Moves everything on by some time of the game, unless speakers do.</summary>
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
                await sound.Unpack().Done;
        });
    }

    private static float Soften(float level)
    {
        float size = Math.Abs(level);
        return size <= Knee ? level : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), level);
    }
}
