using System.Diagnostics;
using System.Runtime;

namespace Rosette.Bench;

/// <summary>Times the frames of a window. Of a frame that is a hitch, it tells on the error output where the time went.</summary>
internal sealed class FrameWatch(Stage stage)
{
    private const double HitchMilliseconds = 50;

    private long start = Stopwatch.GetTimestamp();
    private TimeSpan compiled;
    private TimeSpan collected;

    /// <summary>Ends a frame and gives its milliseconds.</summary>
    public double Lap()
    {
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        TimeSpan compiling = JitInfo.GetCompilationTime(currentThread: true) - compiled;
        TimeSpan collecting = GC.GetTotalPauseDuration() - collected;
        if (milliseconds > HitchMilliseconds)
        {
            string scene = stage.Scenes.FirstOrDefault(static scene => scene.GetType().IsPublic)?.GetType().Name ?? "";
            Console.Error.WriteLine(
                $"  {milliseconds:0} ms in {scene} at {stage.Clock.FrameTime:0.00} s: "
                + $"{compiling.TotalMilliseconds:0} JIT, {collecting.TotalMilliseconds:0} GC");
        }

        compiled += compiling;
        collected += collecting;
        start = Stopwatch.GetTimestamp();
        return milliseconds;
    }
}
