namespace Rosette.Bench;

/// <summary>What the real window costs on the <see cref="Tour"/> through all scenes, beside an empty window.</summary>
public static class TourRows
{
    // One tour gives the figures of both rows.
    private static readonly Lazy<TourResult> Game = new(static () => Child.Run<TourResult>(TourWindow.GameArgument));
    private static readonly Lazy<TourResult> Empty = new(static () => Child.Run<TourResult>(TourWindow.EmptyArgument));

    [Bench("memory", "MB resident, at the peak", Budget = 0)]
    public static Pair Memory() => new(static () => Game.Value.PeakMegabytes, static () => Empty.Value.PeakMegabytes);

    /// <summary>It must stay under 50, unless the machine holds up its threads for longer: the yardstick tells.</summary>
    [Bench("hitch", "ms, the slowest frame of the tour", Budget = 0)]
    public static Pair Hitch() => new(static () => Game.Value.SlowestFrame, PlainFrames.Slowest);

    /// <summary>The last five of thirty races, beside the five up to the tenth: the median of their peaks. It must not grow.</summary>
    [Bench("growth", "MB resident, by the thirtieth race", Budget = 0)]
    public static Pair Growth()
    {
        StopResult[] races = Child.Run<TourResult>(TourWindow.RacesArgument).Stops;
        return new(() => UpTo(RaceTour.Races), () => UpTo(10));

        double UpTo(int race) => Timing.Median([.. races[(race - RaceTour.Stages)..race].Select(static stop => stop.Megabytes)]);
    }

    /// <summary>600 horses, flicked and paged with cold pictures, beside the list at rest. It must stay under 33.</summary>
    [Bench("stable", "ms, the slowest frame", Budget = 0)]
    public static Pair Stable()
    {
        TourResult tour = Child.Run<TourResult>(TourWindow.StableArgument);
        return new(() => tour[StableTour.Browsing].SlowestFrame, () => tour[StableTour.Resting].SlowestFrame);
    }
}
