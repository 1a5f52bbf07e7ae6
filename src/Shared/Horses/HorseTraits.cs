namespace Rosette.Shared;

public enum HorseSex
{
    Male = 1,
    Female,
    Gelding,
}

/// <summary>Where in the field a horse likes to run, from the front to the back.</summary>
public enum HorseFootType
{
    Nige = 1,
    Senko,
    Sashi,
    Oikomi,
}

/// <summary>How a horse takes to turf or to dirt.</summary>
public enum GroundAptitude
{
    None,
    Good,
    Bad,
}

/// <summary>How a horse takes to heavy going.</summary>
public enum GroundConditionAptitude
{
    None,
    Good,
    Normal,
    Bad,
}
