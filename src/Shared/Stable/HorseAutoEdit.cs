namespace Rosette.Shared;

/// <summary>
/// Fills a team around its leader. Each choice is the best horse that the cost limit still allows, of an element that the team
/// lacks. When there is no such horse, every element may be taken once more.
/// </summary>
public static class HorseAutoEdit
{
    /// <summary>How many times as strong as the leader a horse has to be to take its place.</summary>
    private const float ClearlyBetter = 2;

    /// <summary>The strongest of these horses, if the leader is no match for it.</summary>
    public static NwDataUserHorse? GetBetterLeader(NwDataUserHorse leader, IEnumerable<NwDataUserHorse> horses) => horses
        .Where(horse => horse.GetEstimationPoint() > ClearlyBetter * leader.GetEstimationPoint())
        .MaxBy(static horse => horse.GetEstimationPoint());

    /// <summary>The leader and up to four more: a full team, or a smaller one with dearer horses if that is stronger.</summary>
    /// <param name="present">
    /// Who runs with the leader now. They stay if they are stronger still, and of as many elements; only free places are filled.
    /// </param>
    public static List<NwDataUserHorse> GetAutoList(
        NwDataUserHorse leader, IReadOnlyCollection<NwDataUserHorse> stable, int maxCost, IEnumerable<NwDataUserHorse>? present = null)
    {
        List<NwDataUserHorse> anew = Enumerable.Range(0, NwDataTeamDetail.Places)
            .Select(free => Fill([leader], stable, maxCost, size: NwDataTeamDetail.Places - free))
            .MaxBy(Strength)!;
        List<NwDataUserHorse> kept = Fill([leader, .. present ?? []], stable, maxCost, NwDataTeamDetail.Places);
        bool isAllowed = kept.Sum(static horse => horse.Master.Cost) <= maxCost;
        return isAllowed && Elements(kept) >= Elements(anew) && Strength(kept) > Strength(anew) ? kept : anew;
    }

    private static int Strength(List<NwDataUserHorse> team) => team.Sum(static horse => horse.GetEstimationPoint());

    private static int Elements(List<NwDataUserHorse> team) => team.DistinctBy(static horse => horse.Master.Element).Count();

    /// <param name="size">No horse is so dear that others can't bring the team to this size.</param>
    private static List<NwDataUserHorse> Fill(List<NwDataUserHorse> team, IEnumerable<NwDataUserHorse> stable, int maxCost, int size)
    {
        List<NwDataUserHorse> pool =
        [
            .. stable
                .Where(horse => horse.Master.CanRace && !team.Contains(horse))
                .OrderByDescending(horse => horse.GetEstimationPoint())
                .ThenBy(horse => horse.Master.Cost)
                .ThenBy(horse => horse.Master.HorseCardId),
        ];
        HashSet<HorseElement> taken = [.. team.Select(static horse => horse.Master.Element)];
        int restCost = maxCost - team.Sum(static horse => horse.Master.Cost);

        while (team.Count < NwDataTeamDetail.Places)
        {
            int limit = HighestCost(pool, Math.Max(1, size - team.Count), restCost);
            if (NextHorse(pool.FindAll(horse => horse.Master.Cost <= limit), taken) is not { } next)
                break;

            team.Add(next);
            taken.Add(next.Master.Element);
            restCost -= next.Master.Cost;
            pool.Remove(next);
        }

        return team;
    }

    /// <summary>What the next horse may cost, so that the cheapest others still fill as many places as they can.</summary>
    private static int HighestCost(List<NwDataUserHorse> pool, int places, int restCost)
    {
        int dearest = 0;
        foreach (int cost in pool.Select(static horse => horse.Master.Cost).Order().Take(places))
        {
            if (cost > restCost)
                break;

            restCost -= cost;
            dearest = cost;
        }

        return restCost + dearest;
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
