using System.Diagnostics;
using System.Text.Json;

namespace Rosette.Bench;

/// <summary>What the real window costs on the <see cref="Tour"/> through all scenes, beside an empty window.</summary>
public static class TourRows
{
    // One tour gives the figures of both rows.
    private static readonly Lazy<TourResult> Game = new(static () => Run(TourWindow.GameArgument));
    private static readonly Lazy<TourResult> Empty = new(static () => Run(TourWindow.EmptyArgument));

    [Bench("memory", "MB resident, at the peak", Budget = 0)]
    public static Pair Memory() => new(static () => Game.Value.PeakMegabytes, static () => Empty.Value.PeakMegabytes);

    [Bench("hitch", "ms, the slowest frame of the tour", Budget = 0)]
    public static Pair Hitch() => new(static () => Game.Value.SlowestFrame, static () => Empty.Value.SlowestFrame);

    /// <summary>600 horses, flicked and paged with cold pictures, beside the list at rest. It must stay under 33.</summary>
    [Bench("stable", "ms, the slowest frame", Budget = 0)]
    public static Pair Stable()
    {
        Dictionary<string, double> slowest = Run(TourWindow.StableArgument).SlowestFrames;
        return new(() => slowest[StableTour.Browsing], () => slowest[StableTour.Resting]);
    }

    // In a process of its own, which no other row has used.
    private static TourResult Run(string argument)
    {
        using Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, argument) { RedirectStandardOutput = true })!;
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? JsonSerializer.Deserialize<TourResult>(output)!
            : throw new InvalidOperationException("The tour broke off.");
    }
}
