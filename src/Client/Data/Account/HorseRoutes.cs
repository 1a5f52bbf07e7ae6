namespace Rosette.Client;

/// <summary>Which ways to another card a horse has, and whether the player owns what they take. Ways are counted from 1.</summary>
public static class HorseRoutes
{
    public static bool IsImpossibleEvolution(this NwDataUserHorse horse) => !horse.Master.Evolutions.Any(way => way.Exists);

    public static bool IsImpossibleReincarnation(this NwDataUserHorse horse) => !horse.Master.Reincarnations.Any(way => way.Exists);

    public static bool IsCompletedItem(this NwDataUserHorse horse, int evolution = 1) => IsCompletedItem(horse.Master.Evolutions[evolution - 1]);

    public static bool IsAnyEvolutionCompleted(this NwDataUserHorse horse) => horse.Master.Evolutions.Any(IsCompletedItem);

    public static bool IsCompletedReincarnationItem(this NwDataUserHorse horse, int reincarnation) =>
        IsCompletedReincarnationItem(horse.Master.Reincarnations[reincarnation - 1]);

    public static bool IsAnyReincarnationCompleted(this NwDataUserHorse horse) => horse.Master.Reincarnations.Any(IsCompletedReincarnationItem);

    /// <summary>
    /// The horses that a reincarnation shows for its places, the free ones first: a favourite or a horse of a team is
    /// shown too, but can't go. Nothing stands where the player has no horse of the card.
    /// </summary>
    public static List<NwDataUserHorse?> GetReincarnationMaterials(this NwDataUserHorse horse, int reincarnation)
    {
        List<NwDataUserHorse?> chosen = [];
        foreach (int card in horse.Master.Reincarnations[reincarnation - 1].MaterialIds)
            chosen.Add(UserDataManager.GetDataFromCardId(card).Except(chosen).MinBy(Ties));
        return chosen;
    }

    /// <summary>0 for a horse that is free to go.</summary>
    private static int Ties(NwDataUserHorse? horse) => (horse!.IsFavorite, horse.IsOrganized) switch
    {
        (false, false) => 0,
        (true, true) => 2,
        _ => 1,
    };

    private static bool IsCompletedItem(HorseRoute way) => way.IsCompletedItem(UserDataManager.GetLeiNum);

    private static bool IsCompletedReincarnationItem(HorseRoute way) =>
        way.FindFriends(card => UserDataManager.GetDataFromCardId(card)) != null;
}
