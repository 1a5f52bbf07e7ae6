namespace Rosette.Client;

/// <summary>
/// A horse's evolution and reincarnation routes, and whether the player owns their materials. Routes are numbered from 1.
/// </summary>
public static class HorseRoutes
{
    public static bool IsImpossibleEvolution(this NwDataUserHorse horse) => !horse.Master.Evolutions.Any(route => route.Exists);

    public static bool IsImpossibleReincarnation(this NwDataUserHorse horse) => !horse.Master.Reincarnations.Any(route => route.Exists);

    public static bool IsCompletedItem(this NwDataUserHorse horse, int evolution = 1) =>
        IsCompletedItem(horse.Master.Evolutions[evolution - 1]);

    public static bool IsAnyEvolutionCompleted(this NwDataUserHorse horse) => horse.Master.Evolutions.Any(IsCompletedItem);

    public static bool IsCompletedReincarnationItem(this NwDataUserHorse horse, int reincarnation) =>
        IsCompletedReincarnationItem(horse.Master.Reincarnations[reincarnation - 1]);

    public static bool IsAnyReincarnationCompleted(this NwDataUserHorse horse) =>
        horse.Master.Reincarnations.Any(IsCompletedReincarnationItem);

    /// <summary>
    /// The horses shown in a reincarnation's material slots, usable ones first: favourites and team members are shown but can't be
    /// used. Null where the player has no horse of the card.
    /// </summary>
    public static List<NwDataUserHorse?> GetReincarnationMaterials(this NwDataUserHorse horse, int reincarnation)
    {
        List<NwDataUserHorse?> chosen = [];
        foreach (int card in horse.Master.Reincarnations[reincarnation - 1].MaterialIds)
            chosen.Add(UserDataManager.GetDataFromCardId(card).Except(chosen).MinBy(SortKey));
        return chosen;
    }

    /// <summary>The sort key of a material: 0 if it is neither a favourite nor in a team.</summary>
    private static int SortKey(NwDataUserHorse? horse) => (horse!.IsFavorite, horse.IsOrganized) switch
    {
        (false, false) => 0,
        (true, true) => 2,
        _ => 1,
    };

    private static bool IsCompletedItem(HorseRoute route) => route.IsCompletedItem(UserDataManager.GetLeiNum);

    private static bool IsCompletedReincarnationItem(HorseRoute route) =>
        route.FindFriends(card => UserDataManager.GetDataFromCardId(card)) != null;
}
