namespace Rosette.Engine;

/// <summary>
/// All that is heard, mixed into one stream. The host's speakers ask for it block by block; a game without speakers
/// calls <see cref="Skip"/> with the time that has passed, and every sound ends when it would have ended.
/// </summary>
public sealed class Mixer
{
    // Several loud sounds at once may add up to more than a speaker can do. From here on they are rounded off.
    private const float Knee = 0.8f;

    private readonly List<Voice> voices = [];
    private float[] block = [];
    private Sound[] toPrepare = [];
    private double skipped;

    /// <summary>Unpacks these sounds as soon as somebody listens, so that none of them comes late.</summary>
    public void Prepare(IEnumerable<Sound> sounds) => toPrepare = [.. toPrepare, .. sounds];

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

        if (toPrepare.Length > 0)
            UnpackPrepared();

        Span<float> sum = block.AsSpan(0, stereo.Length);
        sum.Clear();
        foreach (Voice voice in voices)
            voice.MixInto(sum);

        for (int i = 0; i < stereo.Length; i++)
            stereo[i] = (short)MathF.Round(Soften(sum[i]) * short.MaxValue);
    }

    /// <summary>Moves everything on without sound.</summary>
    public void Skip(double seconds)
    {
        skipped += seconds * Sound.Rate;
        int samples = (int)skipped;
        skipped -= samples;

        foreach (Voice voice in voices)
            voice.Skip(samples);
    }

    private void UnpackPrepared()
    {
        Sound[] sounds = toPrepare;
        toPrepare = [];
        Task.Run(() => Array.ForEach(sounds, sound => sound.Unpack()));
    }

    private static float Soften(float level)
    {
        float size = Math.Abs(level);
        return size <= Knee ? level : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), level);
    }
}
