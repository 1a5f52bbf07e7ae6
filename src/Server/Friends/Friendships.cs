namespace Rosette.Server;

/// <summary>Finding players, and making and ending friendships. Both sides change together, within both players' limits.</summary>
public static class Friendships
{
    private static readonly Refusal NoMatchStatus = new("noMatchStatus");
    private static readonly Refusal AlreadyAsked = new("applyRecieved");

    [Api("friend_list", ReadOnly = true)]
    public static Answer<NwDataUserData[]> List(Account player, World world) =>
        player.Friends.Select(id => Players.Find(id, player, world)).OfType<NwDataUserData>().ToArray();

    /// <summary>The players who wait for an answer. Their elapsed time is the age of the request.</summary>
    [Api("friend_request_list", ReadOnly = true)]
    public static Answer<NwDataUserData[]> Requests(Account player, World world)
    {
        List<NwDataUserData> waiting = [];
        foreach ((int id, DateTimeOffset since) in player.FriendRequests)
        {
            if (Players.Find(id, player, world) is not { } asker)
                continue;

            asker.ElapsedTime = Players.SecondsSince(since, world);
            waiting.Add(asker);
        }

        return waiting.ToArray();
    }

    [Api("user_search", ReadOnly = true)]
    public static Answer<NwDataUserData> Search(UserSearchRequest request, Account player, World world) =>
        Players.IdOf(request.AliasCd, world) is { } id && Players.Find(id, player, world) is { } found ? found : Refusal.NotFound;

    /// <summary>Asks a player to be a friend. Two who ask each other are friends at once.</summary>
    [Api("friend_apply")]
    public static Answer Ask(FriendApplyRequest request, Account player, World world)
    {
        int id = request.ApplyUserId;
        if (player.FriendRequests.ContainsKey(id))
            return Join(player, id, world) ?? Answer.Done;
        if (FindObstacle(player, id, world) is { } obstacle)
            return obstacle;

        bool isNew = world.Edit(id) is { } other
            ? other.FriendRequests.TryAdd(player.Id, world.Now)
            : player.ComingFriends.TryAdd(id, world.Now + InventedPlayer.TimeToAnswer(id));
        return isNew ? Answer.Done : AlreadyAsked;
    }

    [Api("friend_request")]
    public static Answer Reply(FriendRegistRequest request, Account player, World world)
    {
        if (request.AllReject == true)
        {
            player.FriendRequests.Clear();
            return Answer.Done;
        }

        // Whoever has not heard that they are friends accepts once more.
        if (request is { ReplyType: true, Id: { } friend } && player.Friends.Contains(friend))
            return Answer.Done;
        if (request.Id is not { } id || !player.FriendRequests.Remove(id))
            return NoMatchStatus;

        return request.ReplyType == true && Join(player, id, world) is { } obstacle ? obstacle : Answer.Done;
    }

    [Api("friend_favorite")]
    public static Answer Mark(FriendFavoriteRequest request, Account player)
    {
        if (!player.Friends.Contains(request.FriendId))
            return NoMatchStatus;

        if (request.IsFavorite)
            player.FavoriteFriends.Add(request.FriendId);
        else
            player.FavoriteFriends.Remove(request.FriendId);
        return Answer.Done;
    }

    [Api("friend_delete")]
    public static Answer End(FriendDeleteRequest request, Account player, World world)
    {
        if (!player.Friends.Contains(request.FriendId))
            return NoMatchStatus;

        player.RemoveFriend(request.FriendId);
        world.Edit(request.FriendId)?.RemoveFriend(player.Id);
        return Answer.Done;
    }

    /// <summary>Makes two players friends, or tells why they can't be.</summary>
    internal static Refusal? Join(Account player, int id, World world)
    {
        if (FindObstacle(player, id, world) is { } obstacle)
            return obstacle;

        player.AddFriend(id);
        world.Edit(id)?.AddFriend(player.Id);
        return null;
    }

    private static Refusal? FindObstacle(Account player, int id, World world)
    {
        // Lists go on showing a player whose account has been damaged since the server's start.
        Account? other = world.Read(id);
        return id == player.Id || (other == null && !InventedPlayer.Exists(id, world)) ? Refusal.NotFound
            : player.Friends.Contains(id) ? NoMatchStatus
            : !player.HasRoomForFriend(world) ? new("selfMaxFriendNum")
            : other?.HasRoomForFriend(world) == false ? new("opponentMaxFriendNum")
            : null;
    }
}
