/*
 * Refills a player's entry points, for gold horse shoes or for a carrot, and lists the carrots he
 * has. Both ways run all their tests before they take anything, so a refusal costs nothing. Points
 * are added by spending a negative amount.
 */
using static Rosette.Shared.NwDataRecoveryItems;

namespace Rosette.Server;

/// <summary>Fresh entry points for players who don't want to wait.</summary>
public static class EntryPointShop
{
    private static readonly Refusal AlreadyRecovered = new("alreadyRecovered");

    /// <summary>A gold horse shoe brings a whole set of points on top of those that are left.</summary>
    [Api("shop_point_recovery")]
    public static Answer<NwDataMyData> Buy(Account player, World world)
    {
        int price = world.Quote(world.Season.Economy.EntryPoints.RefillGoldHorseShoes);
        if (!NeedsPoints(player, world))
            return AlreadyRecovered;
        if (player.GoldHorseShoes < price)
            return Refusal.ShortHorseShoe;

        player.GoldHorseShoes -= price;
        player.SpendEntryPoints(-player.Limits(world).EntryPoints, world);
        return player.ToMyData(world);
    }

    [Api("item_point_recovery")]
    public static Answer<NwDataCarrot> Eat(ItemPointRecoveryRequest request, Account player, World world)
    {
        // A number from the client can lie outside the enum, so it is tested before it serves as a
        // key.
        if (!Enum.IsDefined(request.ItemId))
            return new Refusal("item_id parameter error");
        if (player.Carrots.CountOf((int)request.ItemId) == 0)
            return new Refusal("shortRecoveryItem");
        if (!NeedsPoints(player, world))
            return AlreadyRecovered;

        int most = player.Limits(world).EntryPoints;
        player.Carrots.Take((int)request.ItemId);
        // Half a set is rounded up: with a limit of 25, Carrot100 brings 25 points and any other
        // carrot 13.
        player.SpendEntryPoints(-(request.ItemId == ItemId.Carrot100 ? most : (most + 1) / 2), world);
        return new NwDataCarrot(request.ItemId, player.Carrots.CountOf((int)request.ItemId));
    }

    [Api("get_own_recovery_item", ReadOnly = true)]
    public static Answer<NwDataRecoveryItems> Carrots(Account player) =>
        new NwDataRecoveryItems([.. player.Carrots.Select(stack => new NwDataCarrot((ItemId)stack.Key, stack.Value))]);

    /// <summary>
    /// Counts the points as of now. With a limit of 25, a player with 24 may refill, one with 25 or
    /// more may not.
    /// </summary>
    private static bool NeedsPoints(Account player, World world) => player.EntryPointsNow(world) < player.Limits(world).EntryPoints;
}
