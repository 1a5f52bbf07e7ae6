namespace Rosette.Engine;

/// <summary>Something that changes a node over time: a tween or a clip. Sampled after updates and routines.</summary>
public abstract class Playing(Node node) : Awaited
{
    public Node Node { get; } = node;

    public bool Paused { get; set; }

    /// <summary>Called at the natural end, not after <see cref="Stop"/>.</summary>
    public Action? Ended { get; set; }

    /// <summary>Lets a routine wait for the end: <c>await title.MoveTo(...).Done</c>.</summary>
    public Ending Done => new(this);

    /// <summary>Stops it at its current values.</summary>
    public override void Stop()
    {
        if (IsCompleted)
            return;

        Stopped = true;
        Complete();
    }

    internal abstract void Advance(float seconds);

    private protected void End()
    {
        if (IsCompleted)
            return;

        // Complete first: the callback may start the next one or ask whether this one still plays.
        Complete();
        Ended?.Invoke();
    }
}

/// <summary>The end of a tween or a clip, for routines that wait for it.</summary>
public readonly struct Ending(Playing playing) : IGameWait
{
    internal readonly Playing Playing = playing;

    public bool IsCompleted => Playing.IsCompleted;

    public Ending GetAwaiter() => this;

    public void GetResult() => RoutineBase.ThrowIfStopped();

    void System.Runtime.CompilerServices.INotifyCompletion.OnCompleted(Action continuation) =>
        throw new InvalidOperationException("Only a routine can wait for this.");
}
