namespace Rosette.Studio;

/// <summary>Things that are hit, plucked or dropped. Pitches are note names; ring is the time until nothing is left.</summary>
public static class Struck
{
    /// <summary>A metal bar, as on a glockenspiel. Its overtones fit no scale, which is why it sparkles.</summary>
    public static Wave Bell(string pitch, double ring = 0.9) =>
        Ring(Pitch.Hertz(pitch), ring, (1, 1, 1), (2.76, 0.5, 0.6), (5.4, 0.25, 0.35), (8.93, 0.12, 0.2));

    /// <summary>A wooden bar, as on a marimba, with the knock of the mallet.</summary>
    public static Wave Wood(string pitch, double ring = 0.15) =>
        Ring(Pitch.Hertz(pitch), ring, (1, 1, 1), (3.93, 0.35, 0.4), (9.2, 0.15, 0.2)) + Knock(2500).Quieter(14);

    /// <summary>Iron: a gate, a horseshoe, a bolt.</summary>
    public static Wave Iron(string pitch, double ring = 0.5) =>
        Ring(Pitch.Hertz(pitch), ring,
            (1, 0.7, 0.7), (1.47, 1, 1), (2.09, 0.8, 0.9), (2.56, 0.6, 0.8), (3.94, 0.7, 0.6), (5.93, 0.5, 0.4), (8.2, 0.3, 0.3))
        + Knock(4000).Quieter(8);

    /// <summary>A coin that lands on other coins.</summary>
    public static Wave Coin(string pitch, double ring = 0.3) =>
        Ring(Pitch.Hertz(pitch), ring, (1, 1, 1), (1.51, 0.7, 0.8), (2.43, 0.6, 0.6), (3.61, 0.4, 0.4)).Above(1500);

    /// <summary>A drum skin: the pitch falls in the first moment.</summary>
    public static Wave Drum(string pitch, double ring = 0.3, double drop = 2)
    {
        double hertz = Pitch.Hertz(pitch), phase = 0;
        return Tones.Mono(ring, t =>
        {
            phase += hertz * (1 + drop * Math.Exp(-t * 45)) / Wave.Rate;
            return Math.Sin(2 * Math.PI * phase) * Decay(t, ring);
        }) + Knock(700).Quieter(12);
    }

    /// <summary>A string: a burst of noise goes round a loop as long as one wave and loses its edge on the way.</summary>
    public static Wave Pluck(string pitch, double ring = 1.2)
    {
        double length = Wave.Rate / Pitch.Hertz(pitch);
        var chance = new Random(3);
        float[] loop = [.. Enumerable.Range(0, (int)length).Select(_ => (float)chance.NextDouble() * 2 - 1)];
        int at = 0;

        return Tones.Mono(ring, t =>
        {
            int next = (at + 1) % loop.Length;
            float sound = loop[at];
            loop[at] = (loop[at] + loop[next]) / 2 * 0.998f;
            at = next;
            return sound * Math.Min(1, (ring - t) * 20);
        });
    }

    /// <summary>The short dry noise of a touch.</summary>
    public static Wave Knock(double hertz, double seconds = 0.012, int take = 1) =>
        Noises.White(seconds, take)
            .Filter(() => Biquad.Band(hertz, 0.8))
            .Map((x, i) => x * (float)Decay((double)i / Wave.Rate, seconds))
            .Louder(6);

    internal static double Decay(double t, double ring) => Math.Exp(-6.9 * t / ring) * Math.Min(1, t * 2000);

    /// <summary>No bar is perfectly even: beside each tone sounds a softer one, a hair lower left, a hair higher right.</summary>
    private static Wave Ring(double hertz, double ring, params (double Times, double Level, double Share)[] partials)
    {
        Wave Tone(double pitch) => Tones.Mono(ring, t =>
        {
            double sum = 0;
            foreach ((double times, double level, double share) in partials)
            {
                if (pitch * times < Wave.Rate * 0.45)
                    sum += level * Math.Sin(2 * Math.PI * pitch * times * t) * Decay(t, ring * share);
            }

            return sum;
        });

        return Tone(hertz) + Tone(hertz * 0.998).Seat(-1).Quieter(12) + Tone(hertz * 1.002).Seat(1).Quieter(12);
    }
}
