namespace Rosette.Client;

/// <summary>
/// A horse's evolution and reincarnation routes, and whether the player owns their materials. Routes are numbered from 1.
/// </summary>
public static class HorseRoutes
{
    public static bool IsImpossibleEvolution(this NwDataUserHorse horse) => !horse.Master.Evolutions.Any(route => route.Exists);

    public static bool IsImpossibleReincarnation(this NwDataUserHorse horse) => !horse.Master.Reincarnations.Any(route => route.Exists);

    public static bool HasRoute(this NwDataUserHorse horse) => !horse.IsImpossibleEvolution() || !horse.IsImpossibleReincarnation();

    /// <summary>Whether the player has the Leis for its first evolution.</summary>
    public static bool IsCompletedItem(this NwDataUserHorse horse) => IsCompletedItem(horse.Master.Evolutions[0]);

    public static bool HasLeisToEvolve(this NwDataUserHorse horse) => horse.Master.Evolutions.Any(IsCompletedItem);

    /// <summary>Whether the player has the Leis for an evolution that takes one of these kinds.</summary>
    public static bool CanEvolveWith(this NwDataUserHorse horse, IReadOnlySet<int> leis) =>
        horse.Master.Evolutions.Any(route => IsCompletedItem(route) && route.MaterialIds.Any(leis.Contains));

    public static bool HasFriendsToReincarnate(this NwDataUserHorse horse) => horse.Master.Reincarnations.Any(horse.HasFriendsFor);

    /// <summary>It has an evolution, for which it must first reach its highest level.</summary>
    public static bool IsShortOfLevel(this NwDataUserHorse horse) => !horse.IsImpossibleEvolution() && !horse.IsMaxLevel();

    /// <summary>It has reincarnations, and the horses for none of them.</summary>
    public static bool IsShortOfFriends(this NwDataUserHorse horse) =>
        !horse.IsImpossibleReincarnation() && !horse.HasFriendsToReincarnate();

    /// <summary>It has the materials for no route, or only for an evolution that its level bars while a reincarnation is open.</summary>
    public static bool IsShortOfMaterial(this NwDataUserHorse horse) =>
        !horse.HasFriendsToReincarnate()
        && (!horse.HasLeisToEvolve() || (horse.IsShortOfLevel() && !horse.IsImpossibleReincarnation()));

    /// <summary>
    /// The horses shown in a reincarnation's material slots, usable ones first and of those the lowest level: favourites and team
    /// members are shown but can't be used. Null where the player has no other horse of the card.
    /// </summary>
    public static List<NwDataUserHorse?> GetReincarnationMaterials(this NwDataUserHorse horse, int reincarnation)
    {
        List<NwDataUserHorse?> chosen = [];
        foreach (int card in horse.Master.Reincarnations[reincarnation - 1].MaterialIds)
            chosen.Add(UserDataManager.GetDataFromCardId(card, horse.HorseId).Except(chosen).MinBy(SortKey));
        return chosen;
    }

    private static (int Ties, int Level) SortKey(NwDataUserHorse? horse) =>
        ((horse!.IsFavorite ? 1 : 0) + (horse.IsOrganized ? 1 : 0), horse.Level);

    private static bool IsCompletedItem(HorseRoute route) => route.IsCompletedItem(UserDataManager.GetLeiNum);

    private static bool HasFriendsFor(this NwDataUserHorse horse, HorseRoute route) =>
        route.FindFriends(card => UserDataManager.GetDataFromCardId(card, horse.HorseId)) != null;
}
