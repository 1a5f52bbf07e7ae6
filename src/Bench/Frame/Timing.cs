/*
 * Times a piece of work by the wall clock and picks the middle one of several samples.
 */
using System.Diagnostics;

namespace Rosette.Bench;

internal static class Timing
{
    /// <summary>How long something takes.</summary>
    public static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        // An even count gives the upper of the two middle values: of 1, 2, 3 and 4 it is 3. No
        // values at all throw.
        return sorted[sorted.Length / 2];
    }
}
