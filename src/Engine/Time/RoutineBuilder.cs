using System.Runtime.CompilerServices;

namespace Rosette.Engine;

/// <summary>What the compiler calls to run an async method as a <see cref="Routine"/>.</summary>
public readonly struct RoutineBuilder
{
    private RoutineBuilder(Routine routine) => Task = routine;

    public Routine Task { get; }

    public static RoutineBuilder Create() => new(new());

    public void Start<TMachine>(ref TMachine machine) where TMachine : IAsyncStateMachine => Task.Begin(ref machine);

    public void SetStateMachine(IAsyncStateMachine machine)
    {
    }

    public void SetResult() => Task.Finish(null);

    public void SetException(Exception exception) => Task.Finish(exception);

    public void AwaitOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : IGameWait
        where TMachine : IAsyncStateMachine
        => Task.WaitFor(ref awaiter, ref machine);

    public void AwaitUnsafeOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : IGameWait, ICriticalNotifyCompletion
        where TMachine : IAsyncStateMachine
        => Task.WaitFor(ref awaiter, ref machine);
}

/// <inheritdoc cref="RoutineBuilder"/>
public readonly struct RoutineBuilder<T>
{
    private RoutineBuilder(Routine<T> routine) => Task = routine;

    public Routine<T> Task { get; }

    public static RoutineBuilder<T> Create() => new(new());

    public void Start<TMachine>(ref TMachine machine) where TMachine : IAsyncStateMachine => Task.Begin(ref machine);

    public void SetStateMachine(IAsyncStateMachine machine)
    {
    }

    public void SetResult(T result) => Task.Finish(result);

    public void SetException(Exception exception) => Task.Finish(exception);

    public void AwaitOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : IGameWait
        where TMachine : IAsyncStateMachine
        => Task.WaitFor(ref awaiter, ref machine);

    public void AwaitUnsafeOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : IGameWait, ICriticalNotifyCompletion
        where TMachine : IAsyncStateMachine
        => Task.WaitFor(ref awaiter, ref machine);
}
