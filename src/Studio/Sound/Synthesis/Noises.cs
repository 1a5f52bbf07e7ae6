namespace Rosette.Studio;

/// <summary>Air, fire, water and stones. Another take of the same noise has the same character but other details.</summary>
public static class Noises
{
    public static Wave White(double seconds, int take = 1)
    {
        var chance = new Random(take);
        return new Wave(Wave.ToSamples(seconds)).Map((_, _) => (float)chance.NextDouble() * 2 - 1);
    }

    /// <summary>
    /// Air that rushes past: noise around a frequency that slides, loudest at <paramref name="peak"/> (0 to 1).
    /// A high <paramref name="focus"/> makes it whistle.
    /// </summary>
    public static Wave Air(double fromHertz, double toHertz, double seconds, double focus = 1, double peak = 0.5, int take = 1)
    {
        Wave noise = White(seconds, take);
        return new Wave(Sweep(noise.Left), Sweep(noise.Right));

        float[] Sweep(float[] side)
        {
            double one = 0, two = 0;
            var swept = new float[side.Length];
            for (int i = 0; i < side.Length; i++)
            {
                double part = (double)i / side.Length;
                double g = Math.Tan(Math.PI * fromHertz * Math.Pow(toHertz / fromHertz, part) / Wave.Rate);

                // A state-variable filter stays calm while its frequency moves.
                double high = (side[i] - (1 / focus + g) * one - two) / (1 + g / focus + g * g);
                double band = g * high + one;
                double low = g * band + two;
                one = band + g * high;
                two = low + g * band;

                double hump = part < peak ? part / peak : (1 - part) / (1 - peak);
                swept[i] = (float)(band / Math.Sqrt(focus) * Math.Pow(Math.Sin(hump * Math.PI / 2), 2));
            }

            return swept;
        }
    }

    /// <summary>An explosion or a fall: everything at once, the treble gone first.</summary>
    public static Wave Burst(double hertz, double seconds, int take = 1)
    {
        Wave noise = White(seconds, take);
        return new Wave(Darken(noise.Left), Darken(noise.Right));

        float[] Darken(float[] side)
        {
            double held = 0, again = 0;
            var dark = new float[side.Length];
            for (int i = 0; i < side.Length; i++)
            {
                double t = (double)i / Wave.Rate;
                double open = 1 - Math.Exp(-2 * Math.PI * hertz * Math.Exp(-3 * t / seconds) / Wave.Rate);
                held += (side[i] - held) * open;
                again += (held - again) * open;
                dark[i] = (float)(again * Struck.Decay(t, seconds) * 2);
            }

            return dark;
        }
    }

    /// <summary>Many small sounds scattered over some seconds, as sparks, drops, pebbles or hands are.</summary>
    public static Wave Scatter(double seconds, int count, Func<int, Random, Wave> grain, int take = 1)
    {
        var chance = new Random(take);
        Wave[] grains = [.. Enumerable.Range(0, count).Select(i => grain(i, chance).Seat(chance.NextDouble() * 1.6 - 0.8))];
        var all = new Wave(Wave.ToSamples(seconds) + grains.Max(wave => wave.Samples));
        foreach (Wave wave in grains)
            all.Add(wave, chance.Next(Wave.ToSamples(seconds)));

        return all;
    }

    /// <summary>Wood that crackles in a fire.</summary>
    public static Wave Crackle(double seconds, int count) => Scatter(seconds, count, (i, chance) =>
        Struck.Knock(1500 + chance.Next(4000), 0.004 + chance.NextDouble() * 0.012, i).Quieter(chance.Next(18)));

    /// <summary>Bubbles: each is a short tone that rises as it comes to the surface.</summary>
    public static Wave Bubbles(double seconds, int count) => Scatter(seconds, count, (_, chance) =>
    {
        double hertz = 350 * Math.Pow(5, chance.NextDouble()), ring = 0.03 + 25 / hertz, phase = 0;
        return Tones.Mono(ring, t =>
        {
            phase += hertz * (1 + 6 * t) / Wave.Rate;
            return Math.Sin(2 * Math.PI * phase) * Struck.Decay(t, ring);
        }).Quieter(chance.Next(12));
    });

    /// <summary>Stones that fall and roll.</summary>
    public static Wave Stones(double seconds, int count) => Scatter(seconds, count, (i, chance) =>
        Struck.Knock(180 + chance.Next(900), 0.03 + chance.NextDouble() * 0.05, i).Quieter(chance.Next(14)));
}
