using System.Diagnostics;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>What the game costs without a window.</summary>
public static class FrameRows
{
    /// <summary>An idle screen allocates nothing.</summary>
    [Bench("idle", "bytes a frame")]
    public static Pair Idle() => new(Allocated(static () => new StableScreen(SampleHorse.Some(25))), Allocated(static () => new Scene()));

    /// <summary>How fast tests and simulations run, beside real time.</summary>
    [Bench("headless", "frames a second")]
    public static Pair Headless()
    {
        const int frames = 2000;
        App app = Start(static () => new StableScreen(SampleHorse.Some(25)));
        return new(Speed, static () => 1 / Clock.Step);

        double Speed()
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < frames; i++)
                app.Frame();
            return frames / Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    private static Func<double> Allocated(Func<Scene> scene)
    {
        const int frames = 600;
        App app = Start(scene);
        Canvas canvas = new();
        return () =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < frames; i++)
            {
                app.Frame();
                app.Draw(canvas);
            }

            return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / frames;
        };
    }

    private static App Start(Func<Scene> scene)
    {
        App app = new();
        app.Load(scene);
        app.Frame();
        return app;
    }
}
