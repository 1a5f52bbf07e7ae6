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
}
