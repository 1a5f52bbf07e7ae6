/*
 * Plays frames with no window and no graphics device, and counts either the bytes they allocate or
 * how many fit into a second. Both rows use the stable's list, already settled, so its opening is
 * not measured.
 */
using System.Diagnostics;

namespace Rosette.Bench;

/// <summary>What the game costs without a window.</summary>
public static class FrameRows
{
    /// <summary>An idle screen allocates nothing.</summary>
    [Bench("idle", "bytes a frame")]
    public static Pair Idle() => new(Allocated(Games.Stable()), Allocated(Games.Empty()));

    /// <summary>How fast tests and simulations run, beside real time.</summary>
    [Bench("headless", "frames a second")]
    public static Pair Headless()
    {
        const int frames = 2000;
        App app = Games.Stable();
        // Clock.Step is the seconds of one frame, so its inverse is the frame rate of real time.
        return new(Speed, static () => 1 / Clock.Step);

        double Speed()
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < frames; i++)
                app.Frame();
            return frames / Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    private static Func<double> Allocated(App app)
    {
        const int frames = 600;
        Canvas canvas = new();
        return () =>
        {
            // Counts this thread only. The canvas is made beforehand and kept, so its creation is
            // not included.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < frames; i++)
            {
                app.Frame();
                app.Draw(canvas);
            }

            return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / frames;
        };
    }
}
