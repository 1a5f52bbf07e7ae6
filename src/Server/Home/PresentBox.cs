namespace Rosette.Server;

/// <summary>The present box, where rewards wait until the player takes them.</summary>
public static class PresentBox
{
    [Api("present_list", ReadOnly = true)]
    public static Answer<NwDataPresentList[]> List(Account player, World world) => player.PresentsNow(world)
        .Select(present => new NwDataPresentList(
            present.Id,
            present.Title,
            present.Gift.Describe(world.Season.Tables),
            present.Since.ToWireText(),
            present.Until.ToWireText(),
            present.Gift.Count,
            present.Gift.Type,
            present.Gift.Id,
            ImageId: present.Gift.Type == PresentItemType.GachaTicket ? present.Gift.Id : 0))
        .ToArray();

    /// <summary>Takes what fits of the presents that are asked for, those first that expire first. The rest stays as it is.</summary>
    [Api("present_receipt")]
    public static Answer<NwDataPresentReceive> Receive(PresentReceiveRequest request, Account player, World world)
    {
        MasterTables tables = world.Season.Tables;
        Present[] wanted = [.. player.PresentsNow(world).Where(IsWanted).OrderBy(present => present.Until)];
        if (wanted.Length == 0)
            return Refusal.NotFound;

        var haul = new Haul();
        List<Reward> taken = [.. wanted.Select(present => Take(present, player, world, haul)).Where(reward => reward.Count > 0)];
        if (taken.Count == 0)
            return new Refusal("overLimit");

        var balances = new NwDataPresentReceive(player.GoldHorseShoes, player.FriendPoints, player.Money, player.PlatinumHorseShoes);
        return haul.ListIn(balances, taken);

        bool IsWanted(Present present) => request.PresentId == PresentReceiveRequest.All
            ? request.ItemTypeId?.Contains(PresentReceiveRequest.KindOf(present.Gift, tables)) ?? true
            : present.Id == request.PresentId;
    }

    /// <summary>Returns the share of the present that has found room.</summary>
    private static Reward Take(Present present, Account player, World world, Haul haul)
    {
        Reward gift = present.Gift;
        Reward share = gift with { Count = Math.Clamp(RoomFor(gift, player, world.Season.Tables), 0, gift.Count) };
        int place = player.Presents.IndexOf(present);
        if (share == gift)
            player.Presents.RemoveAt(place);
        else
            player.Presents[place] = present with { Gift = gift with { Count = gift.Count - share.Count } };

        player.Receive(share, present.Title, world, haul);
        return share;
    }

    private static int RoomFor(Reward gift, Account player, MasterTables tables) => PresentReceiveRequest.KindOf(gift, tables) switch
    {
        PresentItemType.HorseCard => player.HorseBox - player.Horses.Count,
        PresentItemType.Lei => player.LeiBox - player.Leis.Count,

        // However many they are, they take one place together.
        PresentReceiveRequest.PowerupHorses
            when player.Horses.Count >= player.HorseBox && !player.Horses.Exists(horse => horse.Master.HorseCardId == gift.Id) => 0,
        _ => gift.Count,
    };
}
