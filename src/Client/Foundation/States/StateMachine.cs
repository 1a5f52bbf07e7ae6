namespace Rosette.Client;

/// <summary>
/// Runs one of several states, each with what happens on entering, on every frame and on leaving, and the ways out of it.
/// Its owner asks once a frame for a change and then updates: <see cref="TransiteIfRequested"/>, <see cref="Update"/>.
/// </summary>
public sealed class StateMachine<T> where T : struct, Enum
{
    private readonly Dictionary<T, State<T>> states = [];
    private State<T>? current;

    /// <summary>The state that was entered last.</summary>
    public T CurrentStateIndex { get; private set; }

    public void SetState(T index, State<T> state) => states.Add(index, state);

    /// <summary>Leaves the current state and enters this one, also when it is the same. One that was never set leaves the machine idle.</summary>
    public void StartState(T index)
    {
        current?.Leave();
        if (!states.TryGetValue(index, out current))
            return;

        CurrentStateIndex = index;
        current.Enter();
    }

    /// <summary>Takes at most one way out of the current state. Those of the next state are asked in the next frame.</summary>
    public bool TransiteIfRequested()
    {
        if (current == null || !current.IsRequestTransition(out T next))
            return false;

        StartState(next);
        return true;
    }

    public void Update() => current?.Update();
}
