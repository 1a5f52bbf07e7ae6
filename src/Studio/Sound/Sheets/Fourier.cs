using System.Numerics;

namespace Rosette.Studio;

/// <summary>Takes a moment of sound apart into pure tones.</summary>
public static class Fourier
{
    /// <summary>How strong each tone is in the samples around a place; tone n has n waves in the window, a power of two.</summary>
    public static double[] Strengths(Wave wave, int from, int window)
    {
        var tones = new Complex[window];
        for (int i = 0; i < window; i++)
        {
            // Soft edges, or the cut itself would be seen as noise.
            double edge = 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / window);
            if (from + i >= 0 && from + i < wave.Samples)
                tones[i] = (wave.Left[from + i] + wave.Right[from + i]) / 2 * edge;
        }

        return [.. Split(tones).Take(window / 2).Select(tone => tone.Magnitude * 4 / window)];
    }

    private static Complex[] Split(Complex[] samples)
    {
        if (samples.Length == 1)
            return samples;

        int half = samples.Length / 2;
        Complex[] even = Split([.. samples.Where((_, i) => i % 2 == 0)]), odd = Split([.. samples.Where((_, i) => i % 2 == 1)]);
        var tones = new Complex[samples.Length];
        for (int i = 0; i < half; i++)
        {
            Complex turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.PI * i / half);
            (tones[i], tones[i + half]) = (even[i] + turned, even[i] - turned);
        }

        return tones;
    }
}
