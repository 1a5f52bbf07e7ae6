using System.Runtime.CompilerServices;

namespace Rosette.Engine;

/// <summary>
/// Marks what a routine may await. A plain task lacks it, so awaiting one does not compile: it would resume on another thread. Wrap it
/// with <see cref="Routine.From{T}"/>.
/// </summary>
public interface IGameWait : INotifyCompletion;

/// <summary>Something with an end that routines can wait for: another routine, a clip, a tween.</summary>
public abstract class Awaited
{
    // The head of a linked list of the waiting routines, in the order they came.
    private RoutineBase? firstWaiter;

    public bool IsCompleted { get; private protected set; }

    /// <summary>It was stopped before its end.</summary>
    public bool Stopped { get; private protected set; }

    public abstract void Stop();

    internal void AddWaiter(RoutineBase waiter)
    {
        waiter.NextWaiter = null;
        if (firstWaiter == null)
        {
            firstWaiter = waiter;
            return;
        }

        RoutineBase last = firstWaiter;
        while (last.NextWaiter != null)
            last = last.NextWaiter;
        last.NextWaiter = waiter;
    }

    internal void RemoveWaiter(RoutineBase waiter)
    {
        if (firstWaiter == waiter)
        {
            firstWaiter = waiter.NextWaiter;
            return;
        }

        for (RoutineBase? other = firstWaiter; other != null; other = other.NextWaiter)
        {
            if (other.NextWaiter == waiter)
                other.NextWaiter = waiter.NextWaiter;
        }
    }

    internal bool IsAwaitedOnlyBy(RoutineBase waiter) => firstWaiter == waiter && waiter.NextWaiter == null;

    /// <summary>Completes it and resumes the waiting routines. Returns whether there were any.</summary>
    private protected bool Complete()
    {
        IsCompleted = true;
        bool any = firstWaiter != null;
        while (firstWaiter is { } waiter)
        {
            firstWaiter = waiter.NextWaiter;
            waiter.WaitsFor = null;
            waiter.Resume();
        }

        return any;
    }
}

/// <summary>A wait for game time. Nothing is allocated for it.</summary>
public readonly struct Wait(float seconds) : IGameWait
{
    internal readonly float Seconds = seconds;

    public static Wait Frame => default;

    public bool IsCompleted => RoutineBase.Current?.Stopped ?? false;

    public Wait GetAwaiter() => this;

    public void GetResult() => RoutineBase.ThrowIfStopped();

    void INotifyCompletion.OnCompleted(Action continuation) => throw new InvalidOperationException("Waits belong in a routine.");
}
