namespace Rosette.Server;

/// <summary>The two ways in which a horse gets another card: an evolution takes Leis, a reincarnation takes other horses.</summary>
public static class Evolutions
{
    private static readonly Refusal NotMatchMaterial = new("notMatchMaterial");

    /// <summary>Evolves a horse that has reached the top level of its card, with exactly the Leis of the route.</summary>
    [Api("farm_horse_evolution")]
    public static Answer<NwDataHorseEvolution> Evolve(HorseEvolutionRequest request, Account player, World world)
    {
        if (player.Horses.Find(one => one.HorseId == request.BaseHorseId) is not { } horse)
            return Refusal.InvalidRequest;

        HorseRoute route = horse.Master.EvolutionOf(request.EvolutionTypeId);
        List<NwDataUserLei> leis = player.Leis.FindAll(lei => request.LeiItemIds.Contains(lei.Id));
        if (!route.Exists || !horse.IsMaxLevel() || world.Quote(horse.GetEvolutionCoin()) != request.UseMoney)
            return Refusal.InvalidRequest;
        if (leis.Count != request.LeiItemIds.Length || !route.Takes(leis.Select(lei => lei.Master.Id)))
            return NotMatchMaterial;
        if (player.Money < request.UseMoney)
            return Refusal.ShortMoney;

        player.Money -= request.UseMoney;
        player.Leis.RemoveAll(leis.Contains);
        player.Deeds.Count(Deed.Evolution, world.Now);
        if (horse.Master.HasBranches())
            player.Deeds.Count(Deed.UltimateEvolution, world.Now);
        PlayerTitle? title = Grow(horse, horse.Evolved(request.EvolutionTypeId, world.Season.Tables), player, world);

        return new NwDataHorseEvolution(player.Money, horse, title?.Title ?? "", title?.Plate ?? 0);
    }

    /// <summary>Reincarnates a horse of any level along the route that takes these materials and this price.</summary>
    [Api("farm_horse_reincarnation")]
    public static Answer<NwDataHorseReincarnation> Reincarnate(HorseReincarnationRequest request, Account player, World world)
    {
        if (player.Horses.Find(one => one.HorseId == request.BaseHorseId) is not { } horse)
            return Refusal.InvalidRequest;

        long[] ids = request.MaterialHorseIds;
        if (ids.Contains(horse.HorseId) || player.Spare(ids, counts: [.. ids.Select(_ => 1)]) is not { } materials)
            return Refusal.InvalidRequest;

        int[] cards = [.. materials.Select(material => material.Horse.Master.HorseCardId)];

        // Only the price tells apart the routes that take the same friends.
        HorseRoute[] routes = Array.FindAll(horse.Master.Reincarnations, one => one.Takes(cards));
        HorseRoute? route = Array.Find(routes, one => one.Money == request.UseMoney) ?? (routes is [var only] ? only : null);
        if (route == null || world.Quote(route.Money) != request.UseMoney)
            return Refusal.InvalidRequest;
        if (player.Money < route.Money)
            return Refusal.ShortMoney;

        player.Money -= route.Money;
        player.Remove(materials);
        player.Deeds.Count(Deed.Reincarnation, world.Now);
        PlayerTitle? title = Grow(horse, horse.Reincarnated(route, world.Season.Tables), player, world);

        return new NwDataHorseReincarnation(player.Money, horse, title?.Title ?? "", title?.Plate ?? 0);
    }

    /// <summary>Changes the horse and enters its new card into the book, which may earn a title.</summary>
    private static PlayerTitle? Grow(NwDataUserHorse horse, NwDataUserHorse grown, Account player, World world)
    {
        horse.UpdateData(grown);
        player.KnownHorses.Add(grown.Master.HorseCardId);
        return player.EarnTitles(world);
    }
}
