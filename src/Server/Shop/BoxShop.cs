namespace Rosette.Server;

/// <summary>Sells room: in the stable, in the Lei box and in the list of friends.</summary>
public static class BoxShop
{
    [Api("shop_farm_extend")]
    public static Answer<NwDataFarmExtension> ExtendStable(FarmExtensionRequest request, Account player, World world)
    {
        if (Pay(request.AddHorseNum, Rules(world).Most.Horses - player.HorseBox, player, world) is { } refusal)
            return refusal;

        player.HorseBox += request.AddHorseNum;
        return new NwDataFarmExtension(player.HorseBox, player.GoldHorseShoes);
    }

    [Api("shop_lei_extend")]
    public static Answer<NwDataEvolutionExtension> ExtendLeiBox(EvolutionExtensionRequest request, Account player, World world)
    {
        if (Pay(request.AddLeiNum, Rules(world).Most.Leis - player.LeiBox, player, world) is { } refusal)
            return refusal;

        player.LeiBox += request.AddLeiNum;
        return new NwDataEvolutionExtension(player.LeiBox, player.GoldHorseShoes);
    }

    [Api("shop_friend_extend")]
    public static Answer<NwDataFriendExtension> ExtendFriends(FriendExtensionRequest request, Account player, World world)
    {
        int places = player.MaxFriends(world);
        if (Pay(request.AddFriendNum, Rules(world).Most.Friends - places, player, world) is { } refusal)
            return refusal;

        player.ExtraFriends += request.AddFriendNum;
        return new NwDataFriendExtension(places + request.AddFriendNum, player.GoldHorseShoes);
    }

    private static ExtensionRules Rules(World world) => world.Season.Economy.Extensions;

    /// <summary>Takes the price of so many places, or tells why they aren't sold.</summary>
    /// <param name="mostPlaces">By how many the box can still grow.</param>
    private static Refusal? Pay(int places, int mostPlaces, Account player, World world)
    {
        if (Array.Find(Rules(world).Options, option => option.Places == places) is not { } offer)
            return Refusal.InvalidRequest;
        if (places > mostPlaces)
            return new("overLimit");

        int price = world.Quote(offer.GoldHorseShoes);
        if (player.GoldHorseShoes < price)
            return Refusal.ShortHorseShoe;

        player.GoldHorseShoes -= price;
        return null;
    }
}

/// <summary>What more room costs, and how large the boxes can get.</summary>
public sealed record ExtensionRules(PlacesPrice[] Options, ExtensionRules.Sizes Most)
{
    public sealed record Sizes(int Horses, int Leis, int Friends);
}
