namespace Rosette.Shared;

/// <summary>
/// A horse that has been fed all the copies it can take may break through: it chooses a package and keeps it for good.
/// Only a package made for its own card may replace one that any horse can have.
/// </summary>
public static class HorseBreakthrough
{
    public static bool IsEnableBreakthrough(this NwDataUserHorse horse) =>
        horse.ExceedCount == NwDataUserHorse.MaxExceedCount && horse.Breakthrough == null;

    public static bool IsOverwriteBreakthroughBonus(this NwDataUserHorse horse, MasterTables tables) =>
        horse.Breakthrough is { IsForCards: false }
        && tables.Breakthroughs.Any(bonus => bonus.HorseCardIds.Contains(horse.Master.HorseCardId));
}
