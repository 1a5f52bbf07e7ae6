namespace Rosette.Shared;

/// <summary>
/// A horse that has been fed all the copies it can take may break through: it chooses a package and keeps it for good.
/// Only a package made for its own card may replace one that any horse can have.
/// </summary>
public static class HorseBreakthrough
{
    private const int MostOffers = 5;

    public static bool IsEnableBreakthrough(this NwDataUserHorse horse) =>
        horse.ExceedCount == NwDataUserHorse.MaxExceedCount && horse.Breakthrough == null;

    public static bool IsOverwriteBreakthroughBonus(this NwDataUserHorse horse, MasterTables tables) =>
        horse.Breakthrough is { IsForCards: false }
        && tables.Breakthroughs.Any(bonus => bonus.HorseCardIds.Contains(horse.Master.HorseCardId));

    public static bool CanTakeBreakthrough(this NwDataUserHorse horse, MasterTables tables) =>
        horse.IsEnableBreakthrough() || horse.IsOverwriteBreakthroughBonus(tables);

    /// <summary>The packages among which the horse chooses: those of its card or else of its type, five at most.</summary>
    public static List<MasterBreakthroughBonusData> BreakthroughOffers(this NwDataUserHorse horse, MasterTables tables) =>
        [.. tables.GetBreakthroughBonusDatas(horse.Master.HorseCardId, horse.HorseTypeId).Take(MostOffers)];
}
