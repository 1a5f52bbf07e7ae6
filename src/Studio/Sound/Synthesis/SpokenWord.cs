using System.Diagnostics;

namespace Rosette.Studio;

/// <summary>
/// A word as the row of shapes that a mouth goes through when it says it. Without a voice in it yet: anybody can call it
/// afterwards, at any pitch and with a throat of any size.
/// </summary>
public sealed class SpokenWord
{
    private const int Rate = 16000, Hop = 80, Window = 400, Tubes = 18;

    // What the mouth does to the voice is found after the treble has been raised. Lowering it again less than it was raised
    // turns the quiet speaker into one who shouts.
    private const double Raised = 0.95, Lowered = 0.85;

    private readonly List<Shape> shapes;

    private SpokenWord(List<Shape> shapes) => this.shapes = shapes;

    public double Seconds => (double)shapes.Count * Hop / Rate;

    /// <summary>Learns a word from a speaking program, the Debian package flite.</summary>
    /// <param name="slowness">1 is the pace of a quiet talk. Who calls out stretches the vowels.</param>
    public static SpokenWord Learn(string word, string speaker, double slowness)
    {
        string file = Path.GetTempFileName();
        try
        {
            using Process speech = Process.Start(
                "flite", ["-voice", speaker, "--setf", $"duration_stretch={slowness}", "-t", word, "-o", file]);
            speech.WaitForExit();
            byte[] wav = File.ReadAllBytes(file);
            return Study([.. Enumerable.Range(22, wav.Length / 2 - 22).Select(i => BitConverter.ToInt16(wav, i * 2) / 32768.0)]);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new FileNotFoundException("The callers learn their words from a speaking program: apt install flite");
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>One person calls the word.</summary>
    /// <param name="hertz">The pitch, from the start (0) to the end (1) of the word.</param>
    /// <param name="size">Of the throat: children have less than 1, giants more.</param>
    public Wave Call(Func<double, double> hertz, double size = 1, int take = 1)
    {
        var chance = new Random(take);
        var sound = new double[shapes.Count * Hop];
        var waves = new double[Tubes + 1];
        double phase = 0, rough = 0, last = 0;

        for (int i = 0; i < sound.Length; i++)
        {
            double at = (double)i / Hop;
            (double[] tubes, double strength, double voice) = shapes[(int)at];
            (double[] nextTubes, double nextStrength, double nextVoice) = shapes[Math.Min((int)at + 1, shapes.Count - 1)];
            double part = at % 1;

            // The cords close once in each wave, never quite evenly; between that there is only breath.
            double pitch = hertz((double)i / sound.Length) * size * (1 + rough);
            phase += pitch / Rate;
            double breath = (chance.NextDouble() * 2 - 1) * 1.7;
            double cords = 0;
            if (phase >= 1)
            {
                phase -= 1;
                cords = Math.Sqrt(Rate / pitch);
                rough = rough * 0.7 + (chance.NextDouble() - 0.5) * 0.02;
            }

            double voiced = voice + (nextVoice - voice) * part;
            double air = (cords * voiced + breath * (1 - voiced * 0.85)) * (strength + (nextStrength - strength) * part);

            // The throat as a row of tubes: at each joint a part of the wave is thrown back.
            for (int tube = Tubes - 1; tube >= 0; tube--)
            {
                double joint = tubes[tube] + (nextTubes[tube] - tubes[tube]) * part;
                air -= joint * waves[tube];
                waves[tube + 1] = waves[tube] + joint * air;
            }

            waves[0] = air;
            last = air + Lowered * last;
            sound[i] = last;
        }

        return Stretch(sound, Rate / size / Wave.Rate).Above(90);
    }

    private static SpokenWord Study(double[] speech)
    {
        double heard = speech.Max(Math.Abs) / 20;
        int first = Array.FindIndex(speech, level => Math.Abs(level) > heard);
        int last = Array.FindLastIndex(speech, level => Math.Abs(level) > heard);

        List<Shape> shapes = [];
        for (int from = Math.Max(1, first - Hop); from + Window < speech.Length && from < last; from += Hop)
        {
            double[] moment = [.. Enumerable.Range(from, Window).Select(i =>
                (speech[i] - Raised * speech[i - 1]) * (0.54 - 0.46 * Math.Cos(2 * Math.PI * (i - from) / (Window - 1))))];
            shapes.Add(Find(moment, Voice(speech, from)));
        }

        // A talker swallows some syllables. Who shouts gives each its due.
        double strongest = shapes.Max(shape => shape.Strength);
        return new SpokenWord([.. shapes.Select(shape => shape with { Strength = Math.Pow(shape.Strength / strongest, 0.85) })]);
    }

    /// <summary>Finds the tubes that would turn a plain noise into this moment of sound (Levinson and Durbin).</summary>
    private static Shape Find(double[] moment, double voice)
    {
        double[] alike = [.. Enumerable.Range(0, Tubes + 1).Select(lag => Alike(moment, 0, moment.Length - lag, lag))];
        double left = alike[0] * 1.0001 + 1e-9;
        var tubes = new double[Tubes];
        var filter = new double[Tubes + 1];
        filter[0] = 1;

        for (int order = 1; order <= Tubes; order++)
        {
            double sum = 0;
            for (int i = 0; i < order; i++)
                sum += filter[i] * alike[order - i];

            double joint = tubes[order - 1] = -sum / left;
            double[] before = [.. filter];
            for (int i = 1; i <= order; i++)
                filter[i] = before[i] + joint * before[order - i];

            left *= 1 - joint * joint;
        }

        return new Shape(tubes, Math.Sqrt(left / moment.Length), voice);
    }

    /// <summary>From 0, only breath, to 1, when the sound repeats as vocal cords do.</summary>
    private static double Voice(double[] speech, int from)
    {
        int length = Math.Min(Window, speech.Length - from - Rate / 70);
        if (length < Window / 2)
            return 0;

        double power = Alike(speech, from, length, 0) + 1e-6;
        double best = Enumerable.Range(Rate / 320, Rate / 70 - Rate / 320)
            .Max(lag => Alike(speech, from, length, lag) / Math.Sqrt(power * (Alike(speech, from + lag, length, 0) + 1e-6)));
        return Math.Clamp((best - 0.4) / 0.35, 0, 1);
    }

    private static double Alike(double[] samples, int from, int length, int lag)
    {
        double sum = 0;
        for (int i = from; i < from + length; i++)
            sum += samples[i] * samples[i + lag];

        return sum;
    }

    private static Wave Stretch(double[] sound, double step)
    {
        var side = new float[(int)(sound.Length / step)];
        for (int i = 0; i < side.Length; i++)
        {
            // Between two samples lies a curve through their neighbours, not a straight line: that would dull the sound.
            double at = i * step, part = at % 1;
            int n = (int)at;
            double a = sound[Math.Max(n - 1, 0)];
            double b = sound[n];
            double c = sound[Math.Min(n + 1, sound.Length - 1)];
            double d = sound[Math.Min(n + 2, sound.Length - 1)];
            side[i] = (float)(b + 0.5 * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a))));
        }

        return new Wave(side, [.. side]);
    }

    /// <param name="Tubes">How much each joint in the throat throws back.</param>
    /// <param name="Strength">Of the air that is pressed through.</param>
    /// <param name="Voice">How much of it the vocal cords shape; the rest is breath.</param>
    private sealed record Shape(double[] Tubes, double Strength, double Voice);
}
