namespace Rosette.Client;

/// <summary>Filtered lists of the player's horses.</summary>
public static partial class UserDataManager
{
    public static List<NwDataUserHorse> GetHorseListWithoutPowerup() => Select(horse => !horse.Master.IsPowerupHorse);

    public static List<NwDataUserHorse> GetHorseListWithoutImpossibleEvollution() =>
        Select(horse => !horse.IsImpossibleEvolution() || !horse.IsImpossibleReincarnation());

    public static List<NwDataUserHorse> GetHorseListThatCanBreakthrough() =>
        Select(horse => horse.IsEnableBreakthrough() || horse.IsOverwriteBreakthroughBonus(MasterDataManager.Instance));

    public static List<NwDataUserHorse> GetOrganizedList() => Select(horse => horse.IsOrganized);

    public static List<NwDataUserHorse> GetFavoriteList() => Select(horse => horse.IsFavorite);

    public static List<NwDataUserHorse> GetOrganizedOrFavoriteList() => Select(horse => horse.IsOrganized || horse.IsFavorite);

    public static List<NwDataUserHorse> GetOnlyEnhanceList() => Select(horse => horse.Master.IsTeacher);

    public static List<NwDataUserHorse> GetOmitIdHorse(int horseCardId) => Select(horse => horse.Master.HorseCardId != horseCardId);

    public static List<NwDataUserHorse> GetNotMaxLevelList() => Select(horse => !horse.IsMaxLevel());

    public static List<NwDataUserHorse> GetImpossibleEvolutionList() => Select(horse => horse.IsImpossibleEvolution());

    public static List<NwDataUserHorse> GetImpossibleReincarnationList() => Select(horse => horse.IsImpossibleReincarnation());

    public static List<NwDataUserHorse> GetImpossibleEvolutionAndReincarnationList() =>
        Select(horse => horse.IsImpossibleEvolution() && horse.IsImpossibleReincarnation());

    public static List<NwDataUserHorse> GetNotCompletedItemList() => Select(horse => !horse.IsCompletedItem());

    public static List<NwDataUserHorse> GetNotMaxLevelAndNotCompletedItemList() =>
        Select(horse => !horse.IsMaxLevel() && !horse.IsCompletedItem());

    /// <summary>Those of the given horses that have a reincarnation but lack its materials.</summary>
    public static List<NwDataUserHorse> GetNotCompletedReincarnationItemList(IEnumerable<NwDataUserHorse> horses) =>
        [.. horses.Where(horse => !horse.IsImpossibleReincarnation() && !horse.IsAnyReincarnationCompleted())];

    /// <summary>
    /// The horses that can neither evolve nor reincarnate now. One that has its Leis, but also a reincarnation and is below its
    /// maximum level, counts too.
    /// </summary>
    public static List<NwDataUserHorse> GetNotCompletedOverallItemList() => Select(horse =>
        !horse.IsAnyReincarnationCompleted()
        && (!horse.IsAnyEvolutionCompleted() || (!horse.IsImpossibleReincarnation() && !horse.IsMaxLevel())));

    public static List<NwDataUserHorse> GetCostOverList(int limitCost) => Select(horse => horse.Master.Cost > limitCost);

    /// <summary>The horses that would give nothing to another when they are fed to it.</summary>
    public static List<NwDataUserHorse> GetDoNotSelectHorse(NwDataUserHorse fed) => Select(horse => !fed.CanGainFrom(horse));

    private static List<NwDataUserHorse> Select(Func<NwDataUserHorse, bool> isWanted) => [.. Horses.Where(isWanted)];
}
