namespace Rosette.Bench;

/// <summary>How long a returning player waits on the way into a race, beside the fades that are meant to take their time.</summary>
public static class WaitRows
{
    private const int Visits = 3;

    private static readonly Lazy<Waits[]> Measured = new(Measure);

    /// <summary>From the start of the process until the title has faded in. It must stay under 3.</summary>
    [Bench("title", "seconds", Budget = 0)]
    public static Pair Title() => Median(static waits => waits.Title, fades: 0.2);

    /// <summary>From the tap on the title until home, or the news before it, takes touches. It must stay under 2.</summary>
    [Bench("home", "seconds", Budget = 0)]
    public static Pair Home() => Median(static waits => waits.Home, fades: 0.6);

    /// <summary>From the tap that starts the first race of a process to the first sight of the gate. It must stay under 2.5.</summary>
    [Bench("gate", "seconds", Budget = 0)]
    public static Pair Gate() => Median(static waits => waits.Gate, fades: 1.5);

    private static Pair Median(Func<Waits, double> wait, double fades) =>
        new(() => Timing.Median([.. Measured.Value.Select(wait)]), () => fades);

    private static Waits[] Measure()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-waits-");
        try
        {
            // Starts the display that the child processes use too.
            _ = Bare.Device;
            WaitWindow.MoveIn(folder.FullName);
            return [.. Enumerable.Range(0, Visits).Select(_ => Child.Run<Waits>(WaitWindow.Argument, folder.FullName))];
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
