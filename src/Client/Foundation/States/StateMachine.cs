namespace Rosette.Client;

/// <summary>
/// A finite state machine whose states have enter, update and leave actions and transitions. Its owner calls <see
/// cref="TransiteIfRequested"/> and then <see cref="Update"/> once a frame.
/// </summary>
public sealed class StateMachine<T> where T : struct, Enum
{
    private readonly Dictionary<T, State<T>> states = [];
    private State<T>? current;

    /// <summary>The state that was entered last.</summary>
    public T CurrentStateIndex { get; private set; }

    public void SetState(T index, State<T> state) => states.Add(index, state);

    /// <summary>Leaves the current state and enters this one, even if it is the same. An unknown state leaves the machine idle.</summary>
    public void StartState(T index)
    {
        current?.Leave();
        if (!states.TryGetValue(index, out current))
            return;

        CurrentStateIndex = index;
        current.Enter();
    }

    /// <summary>Takes at most one transition. Those of the next state are tested in the next frame.</summary>
    public bool TransiteIfRequested()
    {
        if (current == null || !current.IsRequestTransition(out T next))
            return false;

        StartState(next);
        return true;
    }

    public void Update() => current?.Update();
}
