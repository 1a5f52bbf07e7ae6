/*
 * Picks the horses that would form the best team once fully grown, and spends the player's money,
 * materials and spare horses on them during one visit. The constructor fixes these pupils; Train
 * then feeds each, gives it a new form if it can, feeds it again, and clears the boxes at the end.
 * Commands sent through the visit must succeed, so the conditions are checked before each. Idle,
 * Spare and LeisOf are evaluated anew at each use, because each command changes what the player
 * owns.
 */
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>Grows the horses that would make the best team for a stage at their top levels, and sells what is in the way.</summary>
public sealed class Trainer
{
    /// <summary>
    /// Counts different cards: the best horse of each of the 25 costliest is never spare.
    /// </summary>
    private const int CardsKept = 25;
    /// <summary>
    /// The fewest places that may be free in either box before something is sold.
    /// </summary>
    private const int FreePlaces = 10;

    /// <summary>A new form may take up to a third of the team's cost.</summary>
    private const int CostShares = 3;

    /// <summary>
    /// Below this sum no harness is fitted, which leaves the money to training and new forms.
    /// </summary>
    private const int MoneyForHarness = 300_000;

    private readonly Visit visit;
    private readonly Account player;
    private readonly MasterTables tables;
    private readonly NwDataUserHorse[] pupils;

    public Trainer(Visit visit, TeamChoice choice)
    {
        this.visit = visit;
        player = visit.Player;
        tables = visit.World.Season.Tables;
        // The choice is made among grown copies, so a weak horse with a high cap can win over a
        // strong one near its end. The ids then lead back to the player's own horses, and Single
        // throws unless each is found exactly once.
        NwDataUserHorse[] best = choice.Team(player.Horses.Select(AtTopLevel), visit.MostCost);
        pupils = [.. best.Select(grown => player.Horses.Single(horse => horse.HorseId == grown.HorseId))];
    }

    /// <summary>The Leis for which the pupils wait at their top levels.</summary>
    public int[] MissingLeis =>
    [
        .. from horse in pupils
           where horse.IsMaxLevel() && IsWanted(horse.Master.Evolutions[0], horse)
           from need in horse.Master.Evolutions[0].MaterialIds.CountBy(id => id)
           where LeisOf(need.Key).Count() < need.Value
           select need.Key,
    ];

    private IEnumerable<NwDataUserHorse> Idle => player.Horses.Except(pupils).Except(player.TeamOf(1).OfType<NwDataUserHorse>());

    /// <summary>Idle horses but for the best one of each of the greatest cards.</summary>
    private IEnumerable<NwDataUserHorse> Spare => Idle.Where(horse => horse.Master.CanRace).Except(player.Horses
        .Where(horse => horse.Master.CanRace)
        .OrderByDescending(horse => (horse.Master.Cost, horse.Level))
        .DistinctBy(horse => horse.Master)
        .Take(CardsKept));

    public void Train()
    {
        foreach (NwDataUserHorse horse in pupils)
        {
            Feed(horse);
            // The first feeding may bring the top level that evolving asks for, and a new form may
            // have room to grow again. Reincarnation is tried only if no evolution took place, so
            // a horse gets at most one new form per call.
            if (Evolve(horse) || Reincarnate(horse))
                Feed(horse);
            // Takes the first package offered; no offers, no match.
            if (horse.IsEnableBreakthrough() && horse.BreakthroughOffers(tables) is [{ } package, ..])
                visit.Send(Breakthroughs.TakePackage, new BreakthroughBonusRequest((int)horse.HorseId, package.Id), Durations.Evolution);
        }

        // Comes last, so that spare horses can serve as material before they are sold.
        MakeRoom();
    }

    /// <summary>
    /// Works on a clone, so the player's horse keeps its level. The parameters are updated after
    /// the level is set, since the choice of team reads them.
    /// </summary>
    private static NwDataUserHorse AtTopLevel(NwDataUserHorse horse)
    {
        NwDataUserHorse grown = horse.Clone();
        grown.Level = horse.GetLevelCap();
        grown.UpdateParams();
        return grown;
    }

    /// <summary>
    /// Gathers materials greedily into one selection and sends it as a single request, or sends
    /// nothing if the plan is not worthwhile or too dear.
    /// </summary>
    private void Feed(NwDataUserHorse horse)
    {
        var materials = new SelectedMaterialItems();
        // Needs an empty slot and takes the last owned piece of a type the horse does not wear
        // yet; null if there is none.
        MasterHarnessData? piece = player.Money < MoneyForHarness || horse.GetBlankSlotCount() == 0
            ? null
            : player.Harnesses.Keys.Select(tables.GetHarnessData).LastOrDefault(one => horse.Harness.All(worn => worn.Type != one!.Type));
        if (piece != null)
            materials.Set(piece, 1);

        IEnumerable<NwDataUserHorse> teachers = Idle
            .Where(one => one.Master.IsTeacher)
            .OrderByDescending(one => one.GetEnhanceExp(horse.Master.Element));
        foreach (NwDataUserHorse material in Spare.Where(horse.CanExceedWith).Concat(teachers))
        {
            // Sets the new total each time, and asks Helps before each further copy. With three
            // copies, and Helps refusing the third, two stay selected. A full selection only bars
            // new horses, as more copies share a slot already taken.
            for (int count = 1; count <= material.HorseCount && (count > 1 || !materials.IsFull) && Helps(material); count++)
                materials.Set(material, count);
        }

        // Helps looks at the cost before a copy is added, so the last copy or the harness can
        // still lift the plan above the player's money.
        if (!Plan().IsWorthwhile || Plan().Cost > player.Money)
            return;

        // Ids and counts are parallel lists and must keep the same order. The harness list names
        // the worn pieces together with the new one.
        var request = new HorseEnhanceRequest(
            horse.HorseId,
            [.. materials.Horses.Select(slot => slot.Horse.HorseId)],
            [.. materials.Horses.Select(slot => slot.Count)],
            Plan().Cost,
            [.. horse.Harness.Concat(materials.Harnesses).Select(one => one.Id)]);
        visit.Send(Enhancing.Enhance, request, Durations.Training);

        // Built anew on each call, because the selection grows in between.
        Enhancement Plan() => new(horse, materials, RaceCalendar.Events(visit.World));

        bool Helps(NwDataUserHorse material)
        {
            Enhancement plan = Plan();
            NwDataUserHorse grown = plan.Result();
            // The switch binds tighter than the &&, so the limit of half the money holds for all
            // types. A skill horse is taken once at most, the others until the planned result has
            // no more use for them.
            return plan.Cost < player.Money / 2 && material.Master.MainType switch
            {
                HorseType.Enhance => !grown.IsMaxLevelAndFillExceedLevel(),
                HorseType.Plus => grown.IsUsableInPlus(material),
                HorseType.SkillUp => !grown.IsMaxSkillLevel() && materials.Horses.All(slot => slot.Horse != material),
                _ => grown.CanExceedWith(material),
            };
        }
    }

    /// <summary>
    /// With a cost limit of 100 the new form may cost up to 33. An equal rank is not enough.
    /// </summary>
    private bool IsWanted(HorseRoute route, NwDataUserHorse horse) =>
        route.Exists
        && tables.GetHorseData(route.TargetId) is { } target
        && target.Rank > horse.Master.Rank
        && target.Cost <= visit.MostCost / CostShares;

    private bool Evolve(NwDataUserHorse horse)
    {
        HorseRoute route = horse.Master.Evolutions[0];
        if (!horse.IsMaxLevel() || !IsWanted(route, horse) || route.Money > player.Money)
            return false;

        // Follows the checks of level, worth and money, so that points go only into Leis for an
        // evolution that is otherwise possible.
        BuyLeis(route);
        if (!route.IsCompletedItem(id => LeisOf(id).Count()))
            return false;

        // A route that lists ids 7, 7 and 9 takes two Leis of 7 and one of 9.
        long[] leis = [.. route.MaterialIds.CountBy(id => id).SelectMany(need => LeisOf(need.Key).Take(need.Value)).Select(lei => lei.Id)];
        int type = horse.Master.HasBranches() ? 1 : HorseEvolution.Normal;
        visit.Send(Evolutions.Evolve, new HorseEvolutionRequest(horse.HorseId, leis, route.Money, type), Durations.Evolution);
        return true;
    }

    private void BuyLeis(HorseRoute route)
    {
        // Buys at most once per good, and only Leis of which the player has none.
        foreach (HorsePointGood good in visit.World.Season.Economy.HorsePointGoods.Where(good => good.Gives.Type == PresentItemType.Lei))
        {
            // Refused while the exchange is closed or the points are short.
            bool isMissing = route.MaterialIds.Contains(good.Gives.Id) && !LeisOf(good.Gives.Id).Any();
            // Calls the exchange directly, because a refusal is expected here and Send would fail
            // on it. Time is added only for a purchase that went through.
            if (isMissing && HorsePointExchange.Exchange(new(good.Id), player, visit.World).Refusal == null)
                visit.Seconds += Durations.Purchase;
        }
    }

    private bool Reincarnate(NwDataUserHorse horse)
    {
        foreach (HorseRoute route in horse.Master.Reincarnations.Where(route => IsWanted(route, horse) && route.Money <= player.Money))
        {
            // Null means that the idle horses cannot supply the friends, so the next route is
            // tried.
            if (route.FindFriends(card => Idle.Where(one => one.Master.HorseCardId == card)) is not { } friends)
                continue;

            var request = new HorseReincarnationRequest(horse.HorseId, [.. friends.Select(one => one.HorseId)], route.Money);
            visit.Send(Evolutions.Reincarnate, request, Durations.Evolution);
            // Stops after one success, as the routes being walked belong to the form the horse had
            // before.
            return true;
        }

        return false;
    }

    /// <summary>Sells spare horses, and the Leis of which there are most.</summary>
    private void MakeRoom()
    {
        NwDataUserHorse[] horses = [.. Spare.Take(Sale.Most)];
        // With 100 places and 91 horses only 9 are free, so up to Sale.Most spare horses go.
        if (player.HorseBox - player.Horses.Count < FreePlaces && horses.Length > 0)
        {
            int price = Sale.Price(horses.Select(horse => (horse, 1)));
            visit.Send(Selling.SellHorses, new HorseSellRequest([.. horses.Select(horse => horse.HorseId)], price), Durations.Sale);
        }

        if (player.LeiBox - player.Leis.Count >= FreePlaces)
            return;

        // Numbers the copies of each kind from 0 and sells those with the highest number less
        // rarity, 20 at most. A third copy of rarity 1 scores 1 and goes before a single one of
        // rarity 3, which scores -3.
        NwDataUserLei[] leis = [.. player.Leis
            .GroupBy(lei => lei.Master.Id)
            .SelectMany(kind => kind.Index())
            .OrderByDescending(copy => copy.Index - copy.Item.Master.Rarity)
            .Select(copy => copy.Item)
            .Take(2 * FreePlaces)];
        visit.Send(Selling.SellLeis, new LeiSellRequest([.. leis.Select(lei => lei.Id)], Sale.Price(leis)), Durations.Sale);
    }

    private IEnumerable<NwDataUserLei> LeisOf(int id) => player.Leis.Where(lei => lei.Master.Id == id);
}
