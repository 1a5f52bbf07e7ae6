namespace Rosette.Server;

/// <summary>The player's side of the friendships. <see cref="Friendships"/> changes both sides.</summary>
public sealed partial class Account
{
    public List<int> Friends { get; init; } = [];

    public SortedSet<int> FavoriteFriends { get; init; } = [];

    /// <summary>The players who wait for this one's answer, and when they asked.</summary>
    public SortedDictionary<int, DateTimeOffset> FriendRequests { get; init; } = [];

    /// <summary>The invented players whom this one has asked, and when they will accept.</summary>
    public SortedDictionary<int, DateTimeOffset> ComingFriends { get; init; } = [];

    /// <summary>What the player's game has last told of their social network; null if it never has.</summary>
    public SocialIds? Facebook { get; set; }

    public int MaxFriends(World world) => Limits(world).Friends + ExtraFriends;

    public bool HasRoomForFriend(World world) => Friends.Count < MaxFriends(world);

    public void AddFriend(int id)
    {
        Friends.Add(id);
        FriendRequests.Remove(id);
        ComingFriends.Remove(id);
    }

    public void RemoveFriend(int id)
    {
        Friends.Remove(id);
        FavoriteFriends.Remove(id);
    }

    /// <summary>Lets the invented players accept whose time has come. Without room, they go on waiting.</summary>
    internal void WelcomeComingFriends(World world)
    {
        foreach ((int id, DateTimeOffset time) in ComingFriends.OrderBy(coming => coming.Value).ToArray())
        {
            if (time > world.Now || !HasRoomForFriend(world))
                continue;

            AddFriend(id);
            world.Welcomes[(Id, id)] = time;
        }
    }
}
