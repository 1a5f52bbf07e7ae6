using System.Numerics;

namespace Rosette.Engine;

/// <summary>One press of the pointer, from down to up. Places are in units of the virtual screen.</summary>
public sealed class Touch(Vector2 start)
{
    public Vector2 Start { get; } = start;

    public Vector2 At { get; internal set; } = start;

    /// <summary>The movement since the last event.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>The greatest distance from the start so far.</summary>
    public float Travel { get; internal set; }

    public double Seconds { get; internal set; }

    /// <summary>It has become a hold, so its release is no tap.</summary>
    public bool IsHold { get; internal set; }

    /// <summary>The node that gets this touch.</summary>
    public Node? Target { get; internal set; }

    /// <summary>Whether a node has taken it as a drag.</summary>
    public bool Taken { get; internal set; }

    /// <summary>It is the second click of a double click.</summary>
    public bool IsSecondClick { get; internal init; }

    /// <summary>
    /// It is a second click, and the first has hit something else or has set the game going: what is there by now can only be held or
    /// dragged.
    /// </summary>
    public bool IsLate { get; internal init; }

    /// <summary>When it began, by <see cref="Clock.FrameTime"/>.</summary>
    internal double Time { get; init; }

    /// <summary>Whether releasing now would be a tap on the target.</summary>
    public bool IsTap => !IsHold && !Taken && Target.Exists() && Target.Covers(At);
}
