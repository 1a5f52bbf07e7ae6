namespace Rosette.Rules;

/// <summary>The element and the type that skills have given the whole team; null where the horses keep their own.</summary>
public readonly record struct TeamChange(HorseElement? Element, HorseType? Type);

/// <summary>
/// A horse's elements and types under a change. A new element replaces both of its own, but gives no second to a horse
/// that has only one. A new type replaces the main type alone.
/// </summary>
public readonly record struct HorseTraitsInRace(NwDataUserHorse Horse, TeamChange Change = default)
{
    public HorseElement Element => Change.Element ?? Horse.Master.Element;

    public HorseElement SubElement =>
        Horse.Master.SubElement == HorseElement.None ? HorseElement.None : Change.Element ?? Horse.Master.SubElement;

    public HorseType MainType => Change.Type ?? Horse.Master.MainType;

    /// <summary>Whether it is of the type Balance, Stamina, Speed or Recovery, which is what a bonus for any type means.</summary>
    public bool HasBasicType =>
        HasType(HorseType.Balance) || HasType(HorseType.Stamina) || HasType(HorseType.Speed) || HasType(HorseType.Recovery);

    public bool HasElement(HorseElement element) => element > HorseElement.None && (Element == element || SubElement == element);

    public bool HasType(HorseType type) => type >= HorseType.Balance && (MainType == type || Horse.Master.SubType == type);
}
