namespace Rosette.Studio;

/// <summary>Turns the level down just before a peak and lets it come back slowly, so that nothing ever waves.</summary>
public static class Limiter
{
    // Vorbis may overshoot a little, so the ceiling lies below full level.
    private static readonly float Ceiling = (float)Math.Pow(10, -1.5 / 20);

    private const double LookAhead = 0.003;
    private const double Recovery = 0.08;

    /// <summary>A loop is gone through twice, so that its end hands over to its start.</summary>
    public static Wave Limit(Wave wave, bool loops)
    {
        int ahead = Wave.ToSamples(LookAhead), samples = wave.Samples;
        float comeBack = (float)(1 - Math.Exp(-1 / (Recovery * Wave.Rate)));
        var gains = new float[samples];
        float gain = 1;

        for (int i = loops ? -samples : 0; i < samples; i++)
        {
            float needed = 1;
            int next = i + ahead;
            if (loops || next < samples)
            {
                int at = ((next % samples) + samples) % samples;
                needed = Ceiling / Math.Max(Ceiling, Math.Max(Math.Abs(wave.Left[at]), Math.Abs(wave.Right[at])));
            }

            gain = needed < gain ? needed : gain + (1 - gain) * comeBack;
            gains[(i + samples) % samples] = gain;
        }

        return Smooth(wave, gains, ahead, loops);
    }

    /// <summary>The gain falls at once when a peak comes into sight; averaging it over that time makes it a slope.</summary>
    private static Wave Smooth(Wave wave, float[] gains, int ahead, bool loops)
    {
        var limited = new Wave(wave.Samples);
        double sum = 0;
        float Gain(int i) => i >= 0 ? gains[i] : loops ? gains[i + gains.Length] : gains[0];

        for (int i = -ahead; i < 0; i++)
            sum += Gain(i);

        for (int i = 0; i < wave.Samples; i++)
        {
            sum += Gain(i) - Gain(i - ahead);
            float gain = (float)(sum / ahead);
            limited.Left[i] = Math.Clamp(wave.Left[i] * gain, -Ceiling, Ceiling);
            limited.Right[i] = Math.Clamp(wave.Right[i] * gain, -Ceiling, Ceiling);
        }

        return limited;
    }
}
