namespace Rosette.Client;

/// <summary>Filtered lists of the player's horses. A screen that marks its cards one by one asks <see cref="HorseRoutes"/>.</summary>
public static partial class UserDataManager
{
    public static List<NwDataUserHorse> GetHorseListWithoutPowerup() => Select(horse => !horse.Master.IsPowerupHorse);

    public static List<NwDataUserHorse> GetHorseListWithoutImpossibleEvollution() => Select(HorseRoutes.HasRoute);

    public static List<NwDataUserHorse> GetHorseListThatCanBreakthrough() =>
        Select(horse => horse.CanTakeBreakthrough(MasterDataManager.Instance));

    public static List<NwDataUserHorse> GetOrganizedList() => Select(horse => horse.IsOrganized);

    public static List<NwDataUserHorse> GetFavoriteList() => Select(horse => horse.IsFavorite);

    public static List<NwDataUserHorse> GetOrganizedOrFavoriteList() => Select(horse => horse.IsOrganized || horse.IsFavorite);

    public static List<NwDataUserHorse> GetOnlyEnhanceList() => Select(horse => horse.Master.IsTeacher);

    public static List<NwDataUserHorse> GetCostOverList(int limitCost) => Select(horse => horse.Master.Cost > limitCost);

    public static List<NwDataUserHorse> GetCostLessList(IEnumerable<NwDataUserHorse> horses, int limitCost) =>
        [.. horses.Where(horse => horse.Master.Cost <= limitCost)];

    /// <summary>The horses of all other cards.</summary>
    public static List<NwDataUserHorse> GetOmitIdHorse(int horseCardId) => Select(horse => horse.Master.HorseCardId != horseCardId);

    /// <summary>The horses that can't be fed: those that are only there to be fed to others.</summary>
    public static List<NwDataUserHorse> GetUnavailableEnhanceList() => GetOnlyEnhanceList();

    public static List<NwDataUserHorse> GetNotMaxLevelList() => Select(horse => !horse.IsMaxLevel());

    public static List<NwDataUserHorse> GetImpossibleEvolutionList() => Select(HorseRoutes.IsImpossibleEvolution);

    public static List<NwDataUserHorse> GetImpossibleReincarnationList() => Select(HorseRoutes.IsImpossibleReincarnation);

    public static List<NwDataUserHorse> GetImpossibleEvolutionAndReincarnationList() => Select(horse => !horse.HasRoute());

    /// <summary>The horses that lack Leis for their first evolution, or have none.</summary>
    public static List<NwDataUserHorse> GetNotCompletedItemList() => Select(horse => !horse.IsCompletedItem());

    public static List<NwDataUserHorse> GetNotMaxLevelAndNotCompletedItemList() =>
        Select(horse => !horse.IsMaxLevel() && !horse.IsCompletedItem());

    public static List<NwDataUserHorse> GetNotCompletedReincarnationItemList(IEnumerable<NwDataUserHorse> horses) =>
        [.. horses.Where(HorseRoutes.IsShortOfFriends)];

    public static List<NwDataUserHorse> GetNotCompletedOverallItemList() => Select(HorseRoutes.IsShortOfMaterial);

    /// <summary>False when the player has horses of a card, and each is a favourite or in a team.</summary>
    public static bool ExistUnusedAndUnfavorite(int horseCardId) =>
        Horses.OfCard(horseCardId) is not [_, ..] owned || owned.Any(static horse => !horse.IsFavorite && !horse.IsOrganized);

    /// <summary>The horses that would give nothing to another when they are fed to it.</summary>
    public static List<NwDataUserHorse> GetDoNotSelectHorse(NwDataUserHorse fed) => Select(horse => !fed.CanGainFrom(horse));

    private static List<NwDataUserHorse> Select(Func<NwDataUserHorse, bool> isWanted) => [.. Horses.Where(isWanted)];
}
