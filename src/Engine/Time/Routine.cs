using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Rosette.Engine;

/// <summary>
/// A coroutine, written as an async method: it runs at once up to its first wait and then continues frame by frame. One that is awaited
/// directly stops with its callers; one that a node runs stops with that node. Stopping runs the finally blocks, so "using" releases what
/// a routine holds. Whoever awaits a routine goes on when somebody stops that one, as after a skipped animation. But one that breaks
/// off by itself, with an <see cref="OperationCanceledException"/> or for want of a result, takes all who await it along.
/// </summary>
public abstract class RoutineBase : Awaited, IGameWait
{
    [ThreadStatic]
    private static RoutineBase? current;

    internal IAsyncStateMachine? Machine;
    internal RoutineBase? NextWaiter;
    internal Awaited? WaitsFor;
    internal Node? Owner;
    internal double WakeAt;
    internal long AsleepSince;
    private ExceptionDispatchInfo? error;
    private bool running;
    private bool isBrokenOff;

    internal static RoutineBase? Current => current;

    /// <summary>Stops the routine and what it awaits. One that stops itself ends at its next wait.</summary>
    public override void Stop()
    {
        if (IsCompleted || Stopped)
            return;

        Stopped = true;
        if (!running)
            StopWaiting();
    }

    void INotifyCompletion.OnCompleted(Action continuation) => throw new InvalidOperationException("Only a routine can wait for this.");

    internal static void ThrowIfStopped()
    {
        if (current is { Stopped: true })
            throw new OperationCanceledException();
    }

    internal void Begin<TMachine>(ref TMachine machine) where TMachine : IAsyncStateMachine
    {
        RoutineBase? outer = current;
        current = this;
        running = true;
        try
        {
            machine.MoveNext();
        }
        finally
        {
            running = false;
            current = outer;
        }
    }

    internal void Resume()
    {
        if (!IsCompleted)
            Begin(ref Machine!);
    }

    internal void WaitFor<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : INotifyCompletion
        where TMachine : IAsyncStateMachine
    {
        // The only allocation besides the routine itself: the state machine moves to the heap at the first wait.
        Machine ??= new Heap<TMachine> { Machine = machine };

        if (typeof(TAwaiter) == typeof(Wait))
        {
            Stage stage = Stage.Current;
            AsleepSince = stage.Clock.Frames;
            WakeAt = stage.Clock.Time + Unsafe.As<TAwaiter, Wait>(ref awaiter).Seconds;
            stage.Clock.Sleep(this);
            return;
        }

        Awaited awaited = typeof(TAwaiter) == typeof(Ending)
            ? Unsafe.As<TAwaiter, Ending>(ref awaiter).Playing
            : (Awaited)(object)awaiter;
        WaitsFor = awaited;
        awaited.AddWaiter(this);
        if (Stopped)
            StopWaiting();
    }

    internal void Finish(Exception? exception)
    {
        if (exception is OperationCanceledException)
        {
            isBrokenOff = !Stopped;
            Stopped = true;
        }
        else if (exception != null)
        {
            error = ExceptionDispatchInfo.Capture(exception);
        }

        // A routine that failed before its first wait may still be awaited: the stage checks at the end of the frame.
        if (!Complete() && error != null)
            Stage.Current.Clock.NoteFailure(this);
    }

    /// <summary>The exception that has not been observed yet.</summary>
    internal ExceptionDispatchInfo? TakeError()
    {
        ExceptionDispatchInfo? taken = error;
        error = null;
        return taken;
    }

    // A routine that only this one awaits is stopped first; its end resumes this one.
    private void StopWaiting()
    {
        if (WaitsFor is RoutineBase { Owner: null } child && child.IsAwaitedOnlyBy(this))
        {
            child.Stop();
            return;
        }

        WaitsFor?.RemoveWaiter(this);
        WaitsFor = null;
        Resume();
    }

    private protected void Check()
    {
        ThrowIfStopped();
        TakeError()?.Throw();
        if (isBrokenOff)
            throw new OperationCanceledException();
    }

    private sealed class Heap<TMachine> : IAsyncStateMachine where TMachine : IAsyncStateMachine
    {
        public required TMachine Machine;

        public void MoveNext() => Machine.MoveNext();

        public void SetStateMachine(IAsyncStateMachine stateMachine)
        {
        }
    }
}

/// <inheritdoc/>
[AsyncMethodBuilder(typeof(RoutineBuilder))]
public sealed class Routine : RoutineBase
{
    public Routine GetAwaiter() => this;

    public void GetResult() => Check();

    public static async Routine Until(Func<bool> condition)
    {
        while (!condition())
            await Wait.Frame;
    }

    /// <summary>Waits until all have ended.</summary>
    public static async Routine All(params IEnumerable<Awaited> all)
    {
        foreach (Awaited one in all.ToArray())
        {
            while (!one.IsCompleted)
                await Wait.Frame;
        }
    }

    /// <summary>
    /// Awaits a task and resumes on the game's thread, always in a later frame: a task that happens to be quick changes no order of events.
    /// </summary>
    public static async Routine From(Task task)
    {
        Stage.Current.Clock.Watch(task);
        do
            await Wait.Frame;
        while (!task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Awaits a task and returns its result on the game's thread.</summary>
    public static async Routine<T> From<T>(Task<T> task)
    {
        await From((Task)task);
        return task.Result;
    }
}

/// <summary>A routine with a result. Whoever awaits one that was stopped is stopped too.</summary>
[AsyncMethodBuilder(typeof(RoutineBuilder<>))]
public sealed class Routine<T> : RoutineBase
{
    private T result = default!;

    public Routine<T> GetAwaiter() => this;

    public T GetResult()
    {
        Check();
        return Stopped ? throw new OperationCanceledException() : result;
    }

    internal void Finish(T value)
    {
        result = value;
        Finish((Exception?)null);
    }
}
