namespace Rosette.Client.Menus;

/// <summary>How the player makes friends.</summary>
public static class Friendship
{
    private static HashSet<int> Asked => App.Current.Service<Sent>().Players;

    /// <summary>Whether the player has asked this one since the game was started.</summary>
    public static bool HasAsked(int userId) => Asked.Contains(userId);

    /// <summary>
    /// Asks another player to be a friend. Two who ask each other are friends at once, and both hear of that. False if the request
    /// has failed.
    /// </summary>
    /// <param name="sent">The dialog that says that the answer is still to come. Without one the player isn't told.</param>
    public static async Routine<bool> Offer(NwDataUserData other, string? sent = null)
    {
        if (await Requests.Try(() => NetworkManager.GetCmd<NwCmdFriendRequest>().ExecCmd(other.UserId)) != NetworkError.NoError)
            return false;

        Asked.Add(other.UserId);
        if (!await AnnounceIfMutual(other) && sent != null)
        {
            // The other may ask while the player reads this.
            await CommonWindow.Ask(sent);
            await AnnounceIfMutual(other);
        }

        return true;
    }

    public static async Routine Announce(string friend) =>
        await CommonWindow.Ask("FriendEachOther", TextManager.Format("FriendEachOther/detail", TextType.CommonWindow, friend));

    /// <summary>False if the other hasn't asked too.</summary>
    private static async Routine<bool> AnnounceIfMutual(NwDataUserData other)
    {
        var friends = NetworkManager.GetCmd<NwCmdFriendList>();
        if (await Requests.TryOnce(friends.ExecCmd) != NetworkError.NoError)
            return false;
        if (friends.GetData().All(friend => friend.UserId != other.UserId))
            return false;

        // The other's request is no longer open, but the badge may have counted it.
        await Requests.TryOnce(NetworkManager.GetCmd<NwCmdFriendRequestList>().ExecCmd);
        await Announce(other.Nickname);
        return true;
    }

    private sealed class Sent
    {
        public HashSet<int> Players { get; } = [];
    }
}
