namespace Rosette.Studio;

/// <summary>Measures how loud people hear a sound, in LUFS (ITU-R BS.1770).</summary>
public static class Loudness
{
    private const double Silence = -100;

    /// <summary>The loudest moment: 0.4 s, or the whole sound when it is shorter.</summary>
    public static double Peak(Wave wave) => Blocks(wave, 0.4, 0.05).Max();

    /// <summary>The whole sound, leaving out what is much softer than the rest.</summary>
    public static double Whole(Wave wave)
    {
        List<double> heard = [.. Blocks(wave, 0.4, 0.1).Where(block => block > -70)];
        if (heard.Count == 0)
            return Silence;

        double gate = Mean(heard) - 10;
        return Mean(heard.Where(block => block > gate));
    }

    /// <summary>The sound turned up or down until its loudest moment has the given loudness. Good for mixing.</summary>
    public static Wave Loud(this Wave wave, double lufs) => wave.Louder(lufs - Peak(wave));

    private static double Mean(IEnumerable<double> blocks) => 10 * Math.Log10(blocks.Average(block => Math.Pow(10, block / 10)));

    private static List<double> Blocks(Wave wave, double seconds, double every)
    {
        // The ear hears treble louder than deep bass.
        Wave heard = wave.Filter(() => Biquad.HighShelf(1500, 4)).Filter(() => Biquad.HighPass(38, 0.5));
        int length = Math.Min(Wave.ToSamples(seconds), wave.Samples), step = Wave.ToSamples(every);

        var blocks = new List<double>();
        for (int from = 0; from + length <= wave.Samples; from += step)
        {
            double energy = 0;
            for (int i = from; i < from + length; i++)
                energy += heard.Left[i] * heard.Left[i] + heard.Right[i] * heard.Right[i];

            blocks.Add(energy > 0 ? -0.691 + 10 * Math.Log10(energy / length) : Silence);
        }

        return blocks;
    }
}
