namespace Rosette.Studio;

/// <summary>
/// A room as eight delay lines that feed each other. Their lengths share no factor, so no echo stands out,
/// and each turn through a line loses treble as air and walls would take it.
/// </summary>
public static class Reverb
{
    private static readonly int[] Lengths = [1031, 1327, 1523, 1871, 2053, 2311, 2539, 2803];

    /// <summary>Only what the room answers, ringing on for the given seconds (until it is 60 dB down).</summary>
    public static Wave Of(Wave dry, double seconds)
    {
        var wet = new Wave(dry.Samples + Wave.ToSamples(seconds));
        // In a small room the walls answer sooner.
        double size = Math.Clamp(seconds / 1.2, 0.2, 1);
        int[] lengths = [.. Lengths.Select(length => (int)(length * size) | 1)];

        float[][] lines = [.. lengths.Select(length => new float[length])];
        float[] decay = [.. lengths.Select(length => (float)Math.Pow(10, -3.0 * length / (seconds * Wave.Rate)))];
        var dull = new float[Lengths.Length];
        var outputs = new float[Lengths.Length];

        for (int i = 0; i < wet.Samples; i++)
        {
            float sum = 0;
            for (int n = 0; n < lines.Length; n++)
            {
                dull[n] += (lines[n][i % lengths[n]] * decay[n] - dull[n]) * 0.7f;
                outputs[n] = dull[n];
                sum += dull[n];
            }

            // Every line gets its own output less a quarter of all: energy is spread but never grows.
            float l = i < dry.Samples ? dry.Left[i] : 0, r = i < dry.Samples ? dry.Right[i] : 0;
            for (int n = 0; n < lines.Length; n++)
                lines[n][i % lengths[n]] = outputs[n] - sum / 4 + (n % 2 == 0 ? l : r);

            wet.Left[i] = (outputs[0] - outputs[2] + outputs[4] - outputs[6]) / 2;
            wet.Right[i] = (outputs[1] - outputs[3] + outputs[5] - outputs[7]) / 2;
        }

        return wet;
    }
}
