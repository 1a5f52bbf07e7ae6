namespace Rosette.Shared;

/// <summary>How rare a horse is, from a stable's first foal to a legend.</summary>
public enum HorseRank
{
    C = 1,
    B,
    A,
    S,
    SS,
    L,
    SL,
    UL,
}
