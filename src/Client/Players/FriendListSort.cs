using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Players;

/// <summary>The kinds of player lists. Each has its order saved under its number.</summary>
public enum FriendSortCategory { Friend, Helper, Max }

/// <summary>The numbers are saved, and index the names in the texts.</summary>
public enum FriendSortType { Friend, Rank, Favorite, Speed, Stamina, Recovery, Cost, Sex, Rarity, Element, Type }

/// <summary>
/// The order of a list of players, as the player has saved it. Guests of an event always come first; among equals, friends do, and
/// then whoever was here last.
/// </summary>
public sealed class FriendListSort(FriendSortCategory category) : ListSort<NwDataUserData>("race/helperSort", SavedOrder(category))
{
    /// <summary>The order of the list that was sorted last, for lists that have none of their own.</summary>
    public static FriendListSort LastUsed => new(App.Current.Service<Latest>().Category);

    public FriendSortType CurSortType
    {
        get => Enum.IsDefined((FriendSortType)Order) ? (FriendSortType)Order : FriendSortType.Friend;
        set => Order = (int)value;
    }

    public FriendSortCategory Category { get; } = category;

    public override string Name => OrderNames[(int)CurSortType];

    /// <summary>The leader's value that the boards show in the chosen order.</summary>
    public ParamType Param => CurSortType switch
    {
        FriendSortType.Speed => ParamType.Speed,
        FriendSortType.Stamina => ParamType.Stamina,
        FriendSortType.Recovery => ParamType.Recovery,
        FriendSortType.Cost => ParamType.Cost,
        FriendSortType.Type => ParamType.Type,
        _ => ParamType.Level,
    };

    protected override IEnumerable<NwDataUserData> Sort(IEnumerable<NwDataUserData> players)
    {
        App.Current.Service<Latest>().Category = Category;
        FriendSortType type = CurSortType;
        return players.OrderBy(player =>
            (!player.IsEventUser, Key(player, type), !player.IsFriend, player.ElapsedTime, player.UserId, player.TeamId));
    }

    /// <summary>The smaller key goes first.</summary>
    private static int Key(NwDataUserData player, FriendSortType type) => type switch
    {
        FriendSortType.Rank => -player.Rank,
        FriendSortType.Favorite => player.IsFavorite ? 0 : 1,
        FriendSortType.Speed => -player.LeaderHorse.Speed,
        FriendSortType.Stamina => -player.LeaderHorse.Stamina,
        FriendSortType.Recovery => -player.LeaderHorse.Recovery,
        FriendSortType.Cost => -player.LeaderHorse.Master.Cost,
        FriendSortType.Sex => (int)player.LeaderHorse.Master.Sex,
        FriendSortType.Rarity => -(int)player.LeaderHorse.Master.Rank,
        FriendSortType.Element => (int)player.LeaderHorse.Master.Element,
        FriendSortType.Type => (int)player.LeaderHorse.Master.MainType,
        _ => 0,
    };

    private static ListChoice SavedOrder(FriendSortCategory category) => ListChoice.InText(
        static () => SaveData.UserSortIds, static text => SaveData.UserSortIds = text, (int)category, (int)FriendSortCategory.Max);

    private sealed class Latest
    {
        public FriendSortCategory Category { get; set; }
    }
}
