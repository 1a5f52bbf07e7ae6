namespace Rosette.Server;

/// <summary>Sales of horses and Leis. The server names the price and refuses a client that shows another.</summary>
public static class Selling
{
    [Api("farm_horse_sell")]
    public static Answer<NwDataHorseSell> SellHorses(HorseSellRequest request, Account player, World world) =>
        Sell(player.Spare(request.SellHorseIds, [.. request.SellHorseIds.Select(_ => 1)]), stacks: false, request.SellPrice, player, world);

    [Api("farm_powerup_sell")]
    public static Answer<NwDataHorseSell> SellStacks(PowerupSellRequest request, Account player, World world) =>
        Sell(player.Spare(request.SellPowerupIds, request.SellPowerupCounts), stacks: true, request.SellPrice, player, world);

    [Api("farm_lei_sell")]
    public static Answer<NwDataEvolutionItemSell> SellLeis(LeiSellRequest request, Account player, World world)
    {
        if (request.SellLeiIds.Length is 0 or > Sale.Most)
            return Refusal.InvalidRequest;

        List<NwDataUserLei> leis = player.Leis.FindAll(lei => request.SellLeiIds.Contains(lei.Id));
        if (leis.Count != request.SellLeiIds.Length || world.Quote(Sale.Price(leis)) != request.SellPrice)
            return Refusal.InvalidRequest;

        player.Leis.RemoveAll(leis.Contains);
        player.Earn(PresentItemType.Money, request.SellPrice, world);
        return new NwDataEvolutionItemSell(player.Money);
    }

    private static Answer<NwDataHorseSell> Sell(
        List<(NwDataUserHorse Horse, int Count)>? horses, bool stacks, int price, Account player, World world)
    {
        if (horses == null
            || horses.Sum(static sold => sold.Count) is 0 or > Sale.Most
            || horses.Exists(sold => sold.Horse.Master.IsPowerupHorse != stacks)
            || world.Quote(Sale.Price(horses)) != price)
            return Refusal.InvalidRequest;

        player.Earn(PresentItemType.Money, price, world);
        player.HorsePoints += Sale.HorsePoints(horses);
        player.Remove(horses);
        return new NwDataHorseSell(player.Money, player.HorsePoints);
    }
}
