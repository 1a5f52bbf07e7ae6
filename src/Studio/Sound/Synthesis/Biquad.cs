namespace Rosette.Studio;

/// <summary>A second-order filter after the well-known audio cookbook formulas.</summary>
public sealed class Biquad(double b0, double b1, double b2, double a0, double a1, double a2)
{
    private readonly double b0 = b0 / a0, b1 = b1 / a0, b2 = b2 / a0, a1 = a1 / a0, a2 = a2 / a0;
    private double z1, z2;

    public static Biquad LowPass(double hertz, double q = 0.707) => Shape(hertz, q, (w, a) => new(
        (1 - w) / 2, 1 - w, (1 - w) / 2, 1 + a, -2 * w, 1 - a));

    public static Biquad HighPass(double hertz, double q = 0.707) => Shape(hertz, q, (w, a) => new(
        (1 + w) / 2, -1 - w, (1 + w) / 2, 1 + a, -2 * w, 1 - a));

    /// <summary>Lets only the surroundings of one frequency through; a high q rings.</summary>
    public static Biquad Band(double hertz, double q) => Shape(hertz, q, (w, a) => new(
        a, 0, -a, 1 + a, -2 * w, 1 - a));

    public static Biquad HighShelf(double hertz, double decibels)
    {
        double g = Math.Pow(10, decibels / 40);
        return Shape(hertz, 0.707, (w, a) =>
        {
            double s = 2 * Math.Sqrt(g) * a;
            return new(
                g * (g + 1 + (g - 1) * w + s), -2 * g * (g - 1 + (g + 1) * w), g * (g + 1 + (g - 1) * w - s),
                g + 1 - (g - 1) * w + s, 2 * (g - 1 - (g + 1) * w), g + 1 - (g - 1) * w - s);
        });
    }

    public float Next(float x)
    {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return (float)y;
    }

    private static Biquad Shape(double hertz, double q, Func<double, double, Biquad> make)
    {
        double angle = 2 * Math.PI * Math.Clamp(hertz, 10, Wave.Rate * 0.48) / Wave.Rate;
        return make(Math.Cos(angle), Math.Sin(angle) / (2 * q));
    }
}
