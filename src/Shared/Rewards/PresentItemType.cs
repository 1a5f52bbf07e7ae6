namespace Rosette.Shared;

/// <summary>What can be won, given or bought.</summary>
public enum PresentItemType
{
    HorseCard,
    Lei,
    GoldHorseShoe,

    /// <summary>Friend points.</summary>
    SilverHorseShoe,
    Money,
    PlatinumHorseShoe,
    GachaTicket,
    RaceTicket,
    Carrot,
    Harness,
}
