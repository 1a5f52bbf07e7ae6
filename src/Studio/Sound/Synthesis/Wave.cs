namespace Rosette.Studio;

/// <summary>
/// A stereo piece of sound. Everything here makes a new one, so recipes read like a sentence:
/// <c>Bell("D6") + Wood("D5").At(0.05).Quieter(6)</c>.
/// </summary>
public sealed class Wave(float[] left, float[] right)
{
    public const int Rate = 44100;

    public Wave(int samples) : this(new float[samples], new float[samples]) { }

    public float[] Left { get; } = left;
    public float[] Right { get; } = right;

    public int Samples => Left.Length;
    public double Seconds => (double)Samples / Rate;
    public float Peak => Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs));

    public static int ToSamples(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>Both sounds at once.</summary>
    public static Wave operator +(Wave one, Wave other)
    {
        var both = new Wave(Math.Max(one.Samples, other.Samples));
        both.Add(one, 0);
        both.Add(other, 0);
        return both;
    }

    /// <summary>The sound a little later.</summary>
    public Wave At(double seconds)
    {
        int wait = ToSamples(seconds);
        var later = new Wave(wait + Samples);
        later.Add(this, wait);
        return later;
    }

    public Wave Louder(double decibels) => Map((x, _) => x * (float)Math.Pow(10, decibels / 20));

    public Wave Quieter(double decibels) => Louder(-decibels);

    /// <summary>Moves the sound to the left (-1) or right (1), at equal power.</summary>
    public Wave Seat(double where)
    {
        double angle = (where + 1) * Math.PI / 4;
        float l = (float)(Math.Cos(angle) * Math.Sqrt(2)), r = (float)(Math.Sin(angle) * Math.Sqrt(2));
        return new Wave([.. Left.Select(x => x * l)], [.. Right.Select(x => x * r)]);
    }

    /// <summary>Cuts the sound off after some seconds, with a short fade so that it does not click.</summary>
    public Wave Cut(double seconds, double fade = 0.01)
    {
        int length = Math.Min(ToSamples(seconds), Samples), ramp = Math.Min(ToSamples(fade), length);
        var cut = new Wave(Left[..length], Right[..length]);
        return cut.Map((x, i) => x * Math.Min(1, (length - i) / (float)ramp));
    }

    /// <summary>Takes away the end that nobody hears any more.</summary>
    public Wave Trim()
    {
        float silence = Peak / 400;
        int end = Samples;
        while (end > 1 && Math.Abs(Left[end - 1]) < silence && Math.Abs(Right[end - 1]) < silence)
            end--;

        return Cut((double)end / Rate, fade: 0.03);
    }

    /// <summary>Lets the sound swell up over some seconds.</summary>
    public Wave Swell(double seconds) => Map((x, i) => x * (float)Math.Pow(Math.Min(1, i / (seconds * Rate)), 2));

    /// <summary>Lets the sound die away evenly from the first moment to the last.</summary>
    public Wave Fade() => Map((x, i) => x * (1 - (float)i / Samples));

    public Wave Above(double hertz) => Filter(() => Biquad.HighPass(hertz));

    public Wave Below(double hertz) => Filter(() => Biquad.LowPass(hertz));

    public Wave Filter(Func<Biquad> filter)
    {
        Biquad l = filter(), r = filter();
        return new Wave([.. Left.Select(l.Next)], [.. Right.Select(r.Next)]);
    }

    /// <summary>Rounds the peaks off, which makes a sound fuller and rougher.</summary>
    public Wave Drive(double amount) => Map((x, _) => (float)(Math.Tanh(x * amount) / Math.Tanh(amount)));

    /// <summary>The sound several times, each time a little quieter.</summary>
    public Wave Again(int times, double every, double quieter = 0)
    {
        var all = new Wave(Samples + ToSamples(every * (times - 1)));
        for (int i = 0; i < times; i++)
            all.Add(Quieter(quieter * i), ToSamples(every * i));

        return all;
    }

    /// <summary>Puts the sound into a room; <paramref name="wet"/> is how loud the room answers, in decibels.</summary>
    public Wave Room(double seconds = 0.8, double wet = -14) => this + Reverb.Of(this, seconds).Louder(wet);

    /// <summary>Makes a loop of exactly some seconds: what rings on past the end is heard at the start.</summary>
    public Wave Loop(double seconds)
    {
        var loop = new Wave(ToSamples(seconds));
        for (int i = 0; i < Samples; i++)
        {
            loop.Left[i % loop.Samples] += Left[i];
            loop.Right[i % loop.Samples] += Right[i];
        }

        return loop;
    }

    public Wave Backwards() => new([.. Left.Reverse()], [.. Right.Reverse()]);

    public Wave Map(Func<float, int, float> change) => new([.. Left.Select(change)], [.. Right.Select(change)]);

    /// <summary>Mixes another one into this one; only for waves that are still being made.</summary>
    internal void Add(Wave other, int from, float level = 1)
    {
        for (int i = 0; i < other.Samples && from + i < Samples; i++)
        {
            Left[from + i] += other.Left[i] * level;
            Right[from + i] += other.Right[i] * level;
        }
    }
}
