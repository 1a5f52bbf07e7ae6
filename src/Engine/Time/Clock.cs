using System.Diagnostics;
using System.Runtime.ExceptionServices;

namespace Rosette.Engine;

/// <summary>The time of one running game, in fixed steps of a sixtieth of a second. It runs the routines, tweens and clips.</summary>
public sealed class Clock
{
    public const float Step = 1 / 60f;

    // After a longer hitch the lost time is dropped, not caught up.
    private const int MostStepsAtOnce = 8;

    private readonly long start = Stopwatch.GetTimestamp();
    private readonly List<Playing> playing = [];
    private readonly List<RoutineBase> unobserved = [];
    private readonly List<Task> tasks = [];
    private List<RoutineBase> sleeping = [];
    private List<RoutineBase> waking = [];
    private float speed = 1;
    private double dueSteps;

    /// <summary>How many frames have begun.</summary>
    public long Frames { get; private set; }

    /// <summary>Game time: seconds that pass with <see cref="Speed"/>.</summary>
    public double Time { get; private set; }

    /// <summary>Game time since the frame before.</summary>
    public float Delta => Step * speed;

    /// <summary>Seconds that pass the same at every speed.</summary>
    public double FrameTime { get; private set; }

    /// <summary>Seconds since the start as a wall clock sees them, hitches and all.</summary>
    public double RealTime => Real?.Invoke() ?? Stopwatch.GetElapsedTime(start).TotalSeconds;

    /// <summary>Replaces the wall clock, for games that run faster than real time.</summary>
    public Func<double>? Real { get; set; }

    /// <summary>From 0, where the game stands still, to 10.</summary>
    public float Speed { get => speed; set => speed = Math.Clamp(value, 0, 10); }

    /// <summary>
    /// Blocks until the tasks that routines await have ended, for games that run faster than real time. A failure is thrown in the
    /// routine.
    /// </summary>
    public void WaitForOthers()
    {
        if (!tasks.TrueForAll(static task => task.IsCompleted))
            Task.WaitAny([Task.WhenAll(tasks)], TimeSpan.FromSeconds(30));
    }

    /// <summary>Adds work on another thread to what <see cref="WaitForOthers"/> waits for.</summary>
    public void Watch(Task task) => tasks.Add(task);

    /// <summary>
    /// How many steps are due after this many real seconds. Displayed frames never come quite evenly: as long as they come about once a
    /// step, each gets exactly one, which avoids judder.
    /// </summary>
    internal int StepsFor(double seconds)
    {
        dueSteps += seconds / Step;
        int steps = dueSteps is > 0.2 and < 1.8 ? 1 : Math.Max(0, (int)Math.Round(dueSteps));
        dueSteps -= steps;
        return Math.Min(steps, MostStepsAtOnce);
    }

    internal void Begin()
    {
        Frames++;
        Time += Delta;
        FrameTime += Step;
        tasks.RemoveAll(static task => task.IsCompleted);
    }

    internal void Sleep(RoutineBase routine) => sleeping.Add(routine);

    internal void Add(Playing one) => playing.Add(one);

    internal IEnumerable<T> Of<T>(Node node) where T : Playing =>
        playing.OfType<T>().Where(one => one.Node == node && !one.IsCompleted);

    internal void RunRoutines()
    {
        (waking, sleeping) = (sleeping, waking);
        foreach (RoutineBase routine in waking)
        {
            if (routine.IsCompleted || routine.Stopped)
                continue;

            // A routine that began to wait in this very frame has not waited yet.
            if (routine.AsleepSince == Frames || routine.WakeAt > Time + 1e-6)
                sleeping.Add(routine);
            else
                routine.Resume();
        }

        waking.Clear();
    }

    internal void RunPlaying()
    {
        // What starts now is sampled in this frame too.
        for (int i = 0; i < playing.Count; i++)
        {
            Playing one = playing[i];
            if (one.IsCompleted)
                continue;

            if (!one.Node.Alive)
                one.Stop();
            else if (!one.Paused && one.Node.ActiveInTree)
                one.Advance(Delta);
        }

        playing.RemoveAll(static one => one.IsCompleted);
    }

    internal void NoteFailure(RoutineBase failed) => unobserved.Add(failed);

    /// <summary>The exception of a failed routine that nobody has awaited.</summary>
    internal ExceptionDispatchInfo? TakeError()
    {
        while (unobserved.Count > 0)
        {
            RoutineBase failed = unobserved[0];
            unobserved.RemoveAt(0);
            if (failed.TakeError() is { } error)
                return error;
        }

        return null;
    }
}
