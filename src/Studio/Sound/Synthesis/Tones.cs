namespace Rosette.Studio;

/// <summary>Tones that are held or slide.</summary>
public static class Tones
{
    /// <summary>A sound from a formula of the time in seconds, the same on both sides.</summary>
    public static Wave Mono(double seconds, Func<double, double> wave)
    {
        var side = new float[Wave.ToSamples(seconds)];
        for (int i = 0; i < side.Length; i++)
            side[i] = (float)wave((double)i / Wave.Rate);

        return new Wave(side, [.. side]);
    }

    /// <summary>
    /// A tone that slides from one note to another. More overtones make it brighter: 1 is a pure tone. A second, slightly
    /// mistuned voice on each side makes it wide and warm.
    /// </summary>
    public static Wave Slide(string from, string to, double seconds, int overtones = 1)
    {
        double low = Pitch.Parse(from), high = Pitch.Parse(to);
        Wave Voice(double tuning)
        {
            double phase = 0;
            return Mono(seconds, t =>
            {
                double hertz = Pitch.Hertz(low + (high - low) * t / seconds + tuning);
                phase += hertz / Wave.Rate;

                double sum = 0;
                for (int n = 1; n <= overtones && n * hertz < Wave.Rate * 0.45; n++)
                    sum += Math.Sin(2 * Math.PI * phase * n) / n;

                return sum * Edges(t, seconds);
            });
        }

        return Voice(0) + Voice(-0.07).Seat(-1).Quieter(9) + Voice(0.07).Seat(1).Quieter(9);
    }

    /// <summary>Ten milliseconds at both ends keep a tone from clicking.</summary>
    private static double Edges(double t, double seconds) => Math.Min(1, Math.Min(t, seconds - t) * 100);
}
