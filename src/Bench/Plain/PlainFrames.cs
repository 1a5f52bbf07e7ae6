using System.Diagnostics;

namespace Rosette.Bench;

/// <summary>
/// The yardstick for the slowest frame: threads that only compute, a few milliseconds in each frame, as those of a software renderer do.
/// Nothing but the machine can hold them up. A virtual one takes a core away now and then, for 50 ms or more.
/// </summary>
internal static class PlainFrames
{
    private const int Frames = 5 * 60 * 60;

    private static readonly TimeSpan Work = TimeSpan.FromMilliseconds(4), Rest = TimeSpan.FromMilliseconds(12);

    /// <summary>Plays five minutes and gives the milliseconds of the slowest frame.</summary>
    public static double Slowest()
    {
        using Barrier meeting = new(Environment.ProcessorCount + 1);
        Thread[] threads = [.. Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Compute))];
        foreach (Thread thread in threads)
            thread.Start();

        double slowest = 0;
        for (int frame = 0; frame < Frames; frame++)
        {
            Thread.Sleep(Rest);
            slowest = Math.Max(slowest, Timing.Milliseconds(DrawFrame));
        }

        foreach (Thread thread in threads)
            thread.Join();
        return slowest;

        // All begin together, and the last one ends the frame.
        void DrawFrame()
        {
            meeting.SignalAndWait();
            meeting.SignalAndWait();
        }

        void Compute()
        {
            for (int frame = 0; frame < Frames; frame++)
            {
                meeting.SignalAndWait();
                long start = Stopwatch.GetTimestamp();
                while (Stopwatch.GetElapsedTime(start) < Work)
                    Thread.SpinWait(1);
                meeting.SignalAndWait();
            }
        }
    }
}
