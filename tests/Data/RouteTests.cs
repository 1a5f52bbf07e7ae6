/*
 * Walks each evolution and rebirth of the season's cards through the server's own requests. For
 * each route Prepare empties the account and hands out just what the route asks for; then Evolve
 * or Reincarnate sends the request and expects one horse to be left, with the route's target card.
 * All routes share one player, so Prepare must run before each.
 */
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>The server lets every route of the season be walked with what the route asks for.</summary>
public sealed class RouteTests
{
    [Fact]
    public void Every_evolution_and_rebirth_leads_to_its_card()
    {
        using var player = new DirectPlayer(seed: 1, new(1));
        Visit.Pay(player, new(1), visit =>
        {
            foreach (MasterHorseData card in Samples.Season.Tables.Horses)
            {
                // The index is taken before the missing routes are filtered out, so it stays the
                // number of the branch. Branches count from 1: the route at index 2 is sent as
                // type 3, even if index 1 is empty.
                foreach ((int index, HorseRoute route) in card.Evolutions.Index().Where(one => one.Item.Exists))
                    Evolve(card, route, card.HasBranches() ? index + 1 : HorseEvolution.Normal, visit);
                foreach (HorseRoute route in card.Reincarnations.Where(route => route.Exists))
                    Reincarnate(card, route, visit);
            }
        });
    }

    private static void Evolve(MasterHorseData card, HorseRoute route, int type, Visit visit)
    {
        long horse = Prepare(card, route, PresentItemType.Lei, visit);
        long[] leis = [.. visit.Player.Leis.Select(lei => lei.Id)];
        visit.Send(Evolutions.Evolve, new HorseEvolutionRequest(horse, leis, route.Money, type));
        // Single also proves that no second horse has come into being beside the evolved one.
        Assert.Equal(route.TargetId, Assert.Single(visit.Player.Horses).Master.HorseCardId);
    }

    private static void Reincarnate(MasterHorseData card, HorseRoute route, Visit visit)
    {
        long horse = Prepare(card, route, PresentItemType.HorseCard, visit);
        // Prepare puts the grown horse first, so all after it are the materials. They must be gone
        // afterwards, or Single fails.
        long[] friends = [.. visit.Player.Horses.Skip(1).Select(friend => friend.HorseId)];
        visit.Send(Evolutions.Reincarnate, new HorseReincarnationRequest(horse, friends, route.Money));
        Assert.Equal(route.TargetId, Assert.Single(visit.Player.Horses).Master.HorseCardId);
    }

    /// <summary>Leaves the player nothing but the grown horse, whose id it returns, the materials and the price.</summary>
    private static long Prepare(MasterHorseData card, HorseRoute route, PresentItemType material, Visit visit)
    {
        Account player = visit.Player;
        // Has to happen before the card is received, because the lines below take the horse at
        // index 0 for the grown one.
        player.Horses.Clear();
        player.Leis.Clear();
        player.Money = route.Money;
        player.Receive(new(PresentItemType.HorseCard, card.HorseCardId, 1), "", visit.World, new());
        player.Horses[0].Level = card.MaxLevel;
        foreach (int id in route.MaterialIds)
            player.Receive(new(material, id, 1), "", visit.World, new());
        return player.Horses[0].HorseId;
    }
}
