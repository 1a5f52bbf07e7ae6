namespace Rosette.Shared;

/// <summary>
/// Fills a team around its leader. Each choice is the best horse that the cost limit still allows, of an element that the team
/// lacks. When there is no such horse, every element may be taken once more.
/// </summary>
public static class HorseAutoEdit
{
    /// <summary>The leader and up to four more.</summary>
    public static List<NwDataUserHorse> GetAutoList(NwDataUserHorse leader, IEnumerable<NwDataUserHorse> stable, int maxCost)
    {
        List<NwDataUserHorse> pool =
        [
            .. stable
                .Where(horse => horse.Master.CanRace)
                .OrderByDescending(horse => horse.GetEstimationPoint())
                .ThenBy(horse => horse.Master.Cost)
                .ThenBy(horse => horse.Master.HorseCardId),
        ];
        List<NwDataUserHorse> team = [];
        HashSet<HorseElement> taken = [];
        int restCost = maxCost;

        for (NwDataUserHorse? next = leader; next != null && team.Count < NwDataTeamDetail.Places; next = NextHorse(pool, taken))
        {
            team.Add(next);
            taken.Add(next.Master.Element);
            restCost -= next.Master.Cost;
            pool.Remove(next);
            pool.RemoveAll(horse => horse.Master.Cost > restCost);
        }

        return team;
    }

    // A team never gets a second horse without an element.
    private static NwDataUserHorse? NextHorse(List<NwDataUserHorse> pool, HashSet<HorseElement> taken)
    {
        if (!pool.Exists(IsOfNewElement))
            taken.RemoveWhere(element => element != HorseElement.None);
        return pool.Find(IsOfNewElement);

        bool IsOfNewElement(NwDataUserHorse horse) => !taken.Contains(horse.Master.Element);
    }
}
