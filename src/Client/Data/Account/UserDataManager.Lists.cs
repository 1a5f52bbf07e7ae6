namespace Rosette.Client;

/// <summary>Filtered lists of the player's horses.</summary>
public static partial class UserDataManager
{
    public static List<NwDataUserHorse> GetHorseListWithoutPowerup() => Select(horse => !horse.Master.IsPowerupHorse);

    public static List<NwDataUserHorse> GetHorseListWithoutImpossibleEvollution() =>
        Select(horse => !horse.IsImpossibleEvolution() || !horse.IsImpossibleReincarnation());

    public static List<NwDataUserHorse> GetHorseListThatCanBreakthrough() =>
        Select(horse => horse.CanTakeBreakthrough(MasterDataManager.Instance));

    public static List<NwDataUserHorse> GetOrganizedList() => Select(horse => horse.IsOrganized);

    public static List<NwDataUserHorse> GetFavoriteList() => Select(horse => horse.IsFavorite);

    public static List<NwDataUserHorse> GetOrganizedOrFavoriteList() => Select(horse => horse.IsOrganized || horse.IsFavorite);

    public static List<NwDataUserHorse> GetOnlyEnhanceList() => Select(horse => horse.Master.IsTeacher);

    public static List<NwDataUserHorse> GetCostOverList(int limitCost) => Select(horse => horse.Master.Cost > limitCost);

    /// <summary>The horses that would give nothing to another when they are fed to it.</summary>
    public static List<NwDataUserHorse> GetDoNotSelectHorse(NwDataUserHorse fed) => Select(horse => !fed.CanGainFrom(horse));

    private static List<NwDataUserHorse> Select(Func<NwDataUserHorse, bool> isWanted) => [.. Horses.Where(isWanted)];
}
