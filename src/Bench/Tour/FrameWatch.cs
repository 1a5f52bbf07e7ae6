using System.Diagnostics;
using System.Runtime;

namespace Rosette.Bench;

/// <summary>Times the frames of a window. Of a frame that is a hitch, it tells on the error output where the time went.</summary>
internal sealed class FrameWatch(Stage stage)
{
    private const double HitchMilliseconds = 50;
    private const string Schedule = "/proc/thread-self/schedstat";

    private long start = Stopwatch.GetTimestamp();
    private TimeSpan compiled;
    private TimeSpan collected;
    private TimeSpan computed;

    /// <summary>Ends a frame and gives its milliseconds.</summary>
    public double Lap()
    {
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        TimeSpan compiling = JitInfo.GetCompilationTime(currentThread: true) - compiled;
        TimeSpan collecting = GC.GetTotalPauseDuration() - collected;
        TimeSpan computing = ThreadTime() - computed;
        if (milliseconds > HitchMilliseconds)
        {
            string scene = stage.Scenes.FirstOrDefault(static scene => scene.GetType().IsPublic)?.GetType().Name ?? "";
            Console.Error.WriteLine(
                $"  {milliseconds:0} ms in {scene} at {stage.Clock.FrameTime:0.00} s: "
                + $"{computing.TotalMilliseconds:0} CPU, {compiling.TotalMilliseconds:0} JIT, {collecting.TotalMilliseconds:0} GC");
        }

        computed += computing;
        compiled += compiling;
        collected += collecting;
        start = Stopwatch.GetTimestamp();
        return milliseconds;
    }

    // How long this thread has had a core, which tells a hitch from a busy machine. Only Linux says.
    private static TimeSpan ThreadTime() =>
        File.Exists(Schedule) ? TimeSpan.FromMicroseconds(long.Parse(File.ReadAllText(Schedule).Split(' ')[0]) / 1000) : TimeSpan.Zero;
}
