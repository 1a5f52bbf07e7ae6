namespace Rosette.Shared;

public enum RaceGroundID
{
    Turf,
    Dirt,
}

/// <summary>The going, from firm to soft.</summary>
public enum RaceGroundConditionID
{
    None,
    Firm,
    Good,
    Yielding,
    Soft,
}
