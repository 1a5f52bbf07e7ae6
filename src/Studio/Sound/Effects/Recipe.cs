namespace Rosette.Studio;

/// <summary>A sound of the game and how to make it.</summary>
public sealed record Recipe(string Name, Func<Wave> Make)
{
    /// <summary>Against the usual loudness of its kind, in decibels: what is heard all the time must stay small.</summary>
    public double Level { get; init; }

    /// <summary>The sound is made to be played round and round.</summary>
    public bool Loops { get; init; }
}
