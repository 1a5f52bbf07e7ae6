namespace Rosette.Engine;

/// <summary>
/// Keeps a stream under full scale when loud sounds add up. It turns the volume down for a moment, because cutting the peaks off
/// would crackle.
/// </summary>
internal sealed class PeakLimiter
{
    private const float Ceiling = 0.95f;

    // The change of the gain from one sample to the next: all the way down in 2 ms, and up again in 200.
    private const float Attack = 1 / (0.002f * Sound.Rate), Release = 1 / (0.2f * Sound.Rate);

    private float gain = 1;

    /// <param name="stereo">The next block: left, right, left, right ...</param>
    public void Apply(Span<float> stereo)
    {
        float peak = Ceiling;
        foreach (float sample in stereo)
            peak = MathF.Max(peak, MathF.Abs(sample));

        float target = Ceiling / peak;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            // A peak at the very start of the block can't wait for the attack.
            float level = MathF.Max(MathF.Abs(stereo[i]), MathF.Abs(stereo[i + 1]));
            gain = MathF.Min(Math.Clamp(target, gain - Attack, gain + Release), Ceiling / MathF.Max(level, Ceiling));
            stereo[i] *= gain;
            stereo[i + 1] *= gain;
        }
    }
}
