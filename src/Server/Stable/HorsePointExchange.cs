/*
 * Trades a player's horse points for goods from the season's economy. List shows the goods with a
 * flag for whether this player can have each, and Exchange applies the same test, CanHave, again
 * before it takes points. What Receive hands over is gathered in a haul, from which the reply is
 * built.
 */
namespace Rosette.Server;

/// <summary>Horses and Leis for the points that sold horses have brought. The goods have neither a term nor a limit.</summary>
public static class HorsePointExchange
{
    /// <summary>
    /// Goods that give neither a horse card nor a Lei appear in neither list.
    /// </summary>
    [Api("horse_point_goods_list", ReadOnly = true)]
    public static Answer<NwDataHorsePointGoodsList> List(Account player, World world)
    {
        return new NwDataHorsePointGoodsList(
            player.HorsePoints,
            Offers(PresentItemType.HorseCard, HorsePointGoodsType.Horse),
            Offers(PresentItemType.Lei, HorsePointGoodsType.Lei));

        NwDataHorsePointGoodsListElement[] Offers(PresentItemType kind, HorsePointGoodsType type) =>
        [
            .. from good in world.Season.Economy.HorsePointGoods
               where good.Gives.Type == kind
               select new NwDataHorsePointGoodsListElement(
                   CanHave(good, player), ExpiredDatetime: "", good.Id, type, good.Gives.Id, good.Gives.Count, good.Points),
        ];
    }

    [Api("horse_point_goods_exec")]
    public static Answer<NwDataHorsePointGoodsExec> Exchange(HorsePointGoodsExecRequest request, Account player, World world)
    {
        HorsePointGood? good = Array.Find(world.Season.Economy.HorsePointGoods, one => one.Id == request.GoodsId);
        if (good == null)
            return Refusal.InvalidRequest;

        int price = world.Quote(good.Points);
        if (!CanHave(good, player))
            return Refusal.InvalidRequest;

        var haul = new Haul();
        player.HorsePoints -= price;
        player.Receive(good.Gives, "From the point exchange", world, haul);

        // The haul holds one entry for each horse or Lei received, so a good that gives 3 and
        // leaves 2 entries sets the flag.
        bool isOver = haul.Horses.Count + haul.Leis.Count < good.Gives.Count;
        return new NwDataHorsePointGoodsExec(player.HorsePoints, [.. Stacked(haul.Horses)], [.. haul.Leis], isOver);
    }

    /// <summary>
    /// Both the highest plate and the balance count; holding exactly the good's points is enough.
    /// </summary>
    private static bool CanHave(HorsePointGood good, Account player) =>
        player.Plates.Max >= NwDataHorsePointGoodsList.OpeningPlate && player.HorsePoints >= good.Points;

    /// <summary>Lists a stack once, with the number of horses that it has gained.</summary>
    private static IEnumerable<NwDataUserHorse> Stacked(List<NwDataUserHorse> horses)
    {
        foreach (IGrouping<long, NwDataUserHorse> copies in horses.GroupBy(static horse => horse.HorseId))
        {
            // The count is set on a clone, so the entry in the haul keeps its own. Three entries
            // with one HorseId become one with HorseCount 3, however many the stack held before.
            NwDataUserHorse stack = copies.First().Clone();
            stack.HorseCount = copies.Count();
            yield return stack;
        }
    }
}

/// <summary>
/// Ids must be unique, because Exchange takes the first match.
/// </summary>
public sealed record HorsePointGood(int Id, Reward Gives, int Points);
