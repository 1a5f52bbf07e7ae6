namespace Rosette.Client;

/// <summary>One state of a <see cref="StateMachine{T}"/>. Its transitions are tested in the order in which they were added.</summary>
public sealed class State<T>(Action? enter = null, Action? update = null, Action? leave = null) where T : struct, Enum
{
    private readonly List<(Func<bool> Condition, T Next)> transitions = [];

    public State<T> AddTransition(Func<bool> condition, T next)
    {
        transitions.Add((condition, next));
        return this;
    }

    public void Enter() => enter?.Invoke();

    public void Update() => update?.Invoke();

    public void Leave() => leave?.Invoke();

    public bool IsRequestTransition(out T next)
    {
        foreach ((Func<bool> condition, T target) in transitions)
        {
            if (!condition())
                continue;

            next = target;
            return true;
        }

        next = default;
        return false;
    }
}
