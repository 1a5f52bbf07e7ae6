namespace Rosette.Studio;

/// <summary>Tells whether one hears a loop start again.</summary>
public static class LoopCheck
{
    /// <summary>
    /// The kink in the wave where end and start meet, compared with the sharpest one in the half second around it.
    /// A click stands out far above 1; up to 1 the seam is as smooth as the sound itself.
    /// </summary>
    public static double Seam(Wave loop) => Math.Max(Seam(loop.Left), Seam(loop.Right));

    private static double Seam(float[] side)
    {
        int around = Math.Min(Wave.Rate / 4, side.Length / 2);
        float[] joined = [.. side[^around..], .. side[..around]];

        double Kink(int i) => Math.Abs(joined[i + 1] - 2 * joined[i] + joined[i - 1]);
        double atSeam = Math.Max(Kink(around - 1), Kink(around));
        double elsewhere = Enumerable.Range(1, 2 * around - 2).Where(i => Math.Abs(i - around) > 2).Max(Kink);
        return atSeam / elsewhere;
    }
}
