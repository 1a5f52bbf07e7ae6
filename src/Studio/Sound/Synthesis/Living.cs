using static Rosette.Studio.Noises;

namespace Rosette.Studio;

/// <summary>Horses and the people who watch them.</summary>
public static class Living
{
    private static readonly Lazy<SpokenWord[]> Cheers = new(() =>
    [
        .. from word in new[] { "Yeah!", "Woo!", "Go!", "Hey!", "Come on!" }
           from speaker in new[] { "rms", "slt" }
           select SpokenWord.Learn(word, speaker, slowness: 1.7),
    ]);

    /// <summary>One hoof on turf: weight, a hollow clop and some earth.</summary>
    public static Wave Hoof(int take = 1, double weight = 1)
    {
        var chance = new Random(take);
        double hertz = 62 + chance.Next(18), phase = 0;
        Wave body = Tones.Mono(0.16, t =>
        {
            phase += hertz * (1 + 1.4 * Math.Exp(-t * 60)) / Wave.Rate;
            return Math.Sin(2 * Math.PI * phase) * Struck.Decay(t, 0.16) * weight;
        });
        double hollow = 430 + chance.Next(190);
        Wave clop = Tones.Mono(0.06, t => Math.Sin(2 * Math.PI * hollow * t) * Struck.Decay(t, 0.06))
            + Struck.Knock(hollow * 1.7, 0.04, take);
        Wave earth = Struck.Knock(2400, 0.08, take + 50).Quieter(9);
        return (body.Quieter(3) + clop.Quieter(2) + earth.At(0.006)).Quieter(chance.Next(4));
    }

    /// <summary>
    /// A horse at full gallop. The four hoofs fall one after another, then the horse flies;
    /// <paramref name="stride"/> is the time from one flight to the next.
    /// </summary>
    public static Wave Gallop(int strides, double stride = 0.4, int take = 1, double weight = 1)
    {
        double[] falls = [0, 0.19, 0.36, 0.58];
        var run = new Wave(Wave.ToSamples(strides * stride + 0.3));
        var chance = new Random(take);

        for (int i = 0; i < strides * 4; i++)
        {
            double at = (i / 4 + falls[i % 4]) * stride + chance.NextDouble() * 0.008;
            run.Add(Hoof(take * 100 + i, weight).Seat(i % 2 == 0 ? -0.15 : 0.15).Quieter(i % 4 == 3 ? 0 : 3), Wave.ToSamples(at));
        }

        return run;
    }

    /// <summary>
    /// A whinny: a cry that climbs, then falls and breaks up into shorter and shorter laughs while the breath runs out.
    /// </summary>
    public static Wave Whinny(double seconds = 1.5, double height = 1)
    {
        var chance = new Random(5);
        double phase = 0, whistle = 0, breath = 0;

        Wave cry = Tones.Mono(seconds, t =>
        {
            double part = t / seconds, falling = Math.Clamp((part - 0.18) / 0.82, 0, 1);
            double line = part < 0.18 ? 700 + 600 * part / 0.18 : 1300 * Math.Pow(0.25, falling);
            double laugh = Math.Sin(2 * Math.PI * (10 * t + 1.5 * t * t)), deep = Math.Min(1, part * 2.2);
            double hertz = height * line * (1 + 0.08 * laugh * deep);
            phase += hertz / Wave.Rate;
            whistle += hertz * 2.37 / Wave.Rate;
            breath += (chance.NextDouble() * 2 - 1 - breath) * 0.5;

            double voice = 0;
            for (int n = 1; n <= 12; n++)
                voice += Math.Sin(2 * Math.PI * phase * n + n) / Math.Sqrt(n);

            // Between two laughs the throat all but closes.
            double strength = Math.Min(1, part * 12) * Math.Pow(1 - part, 0.6) * (1 - 0.9 * deep * Math.Pow(0.5 - 0.5 * laugh, 1.5));
            return (voice + 0.6 * Math.Sin(2 * Math.PI * whistle) * (1 - part) + breath * (0.3 + 1.4 * part)) * strength;
        });

        Wave throat = Throat(cry, 1000, 2) + Throat(cry, 2300, 3).Quieter(3) + Throat(cry, 3700, 4).Quieter(7);
        return (throat + cry.Quieter(18)).Above(300);
    }

    /// <summary>Air through loose nostrils.</summary>
    public static Wave Snort(double seconds = 0.55, int take = 1) =>
        Air(900, 420, seconds, focus: 0.8, peak: 0.12, take)
            .Map((x, i) => x * (float)(0.55 + 0.45 * Math.Sin(2 * Math.PI * (30 - 12.0 * i / Wave.Rate) * i / Wave.Rate)));

    /// <summary>A crowd of single shouts. Excited people shout higher.</summary>
    public static Wave Crowd(double seconds, int people, double excitement = 0.5, int take = 1) =>
        Scatter(seconds, people, (_, chance) => Shout(excitement, chance).Quieter(chance.Next(14)), take);

    /// <summary>Clapping hands.</summary>
    public static Wave Applause(double seconds, int claps, int take = 1) => Scatter(seconds, claps, (i, chance) =>
        Struck.Knock(900 + chance.Next(1500), 0.02 + chance.NextDouble() * 0.02, i + take).Quieter(chance.Next(16)), take);

    /// <summary>A whistle between two fingers: up, then down.</summary>
    public static Wave FingerWhistle(double seconds = 0.6)
    {
        double phase = 0;
        var chance = new Random(2);
        return Tones.Mono(seconds, t =>
        {
            double part = t / seconds;
            phase += (1700 + 1300 * Math.Sin(Math.PI * Math.Pow(part, 0.7))) / Wave.Rate;
            double wave = Math.Sin(2 * Math.PI * phase) + 0.12 * (chance.NextDouble() * 2 - 1);
            return wave * Math.Min(1, Math.Min(part * 15, (1 - part) * 8));
        });
    }

    private static Wave Shout(double excitement, Random chance)
    {
        SpokenWord word = Cheers.Value[chance.Next(Cheers.Value.Length)];
        double hertz = 150 * Math.Pow(2.4, chance.NextDouble()) * (1 + 0.35 * excitement), lift = chance.NextDouble() * 0.5;
        Wave shout = word.Call(part => hertz * (1 + lift * Math.Sin(Math.PI * part)), 0.88 + chance.NextDouble() * 0.24, chance.Next())
            .Above(350).Filter(() => Biquad.HighShelf(1000, 8));
        return shout.Louder(-20 * Math.Log10(shout.Peak));
    }

    private static Wave Throat(Wave cords, double hertz, double q) => cords.Filter(() => Biquad.Band(hertz, q));
}
