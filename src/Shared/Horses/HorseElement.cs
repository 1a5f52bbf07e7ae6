namespace Rosette.Shared;

/// <summary>Fire beats wind, wind beats water, water beats fire; light and earth beat each other.</summary>
public enum HorseElement
{
    All = -1,
    None,
    Fire,
    Water,
    Wind,
    Light,
    Earth,
}
