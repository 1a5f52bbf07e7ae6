namespace Rosette.Studio;

/// <summary>Note names such as "F#4" as key numbers (middle C, "C4", is 60) and as frequencies.</summary>
public static class Pitch
{
    public static int Parse(string name)
    {
        int note = "C D EF G A B".IndexOf(name[0]);
        int sharp = name.Contains('#') ? 1 : 0;
        return 12 * (name[^1] - '0' + 1) + note + sharp;
    }

    public static double Hertz(string name) => Hertz(Parse(name));

    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);
}
