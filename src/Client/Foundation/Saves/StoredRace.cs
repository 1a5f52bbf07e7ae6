namespace Rosette.Client;

/// <summary>What is left of a stored race.</summary>
public enum StoredRace
{
    None,

    /// <summary>It was entered, and has stored no turn: it begins anew.</summary>
    InGate,

    OnCourse,

    /// <summary>It is over, and the server hasn't heard how.</summary>
    Result,
}
