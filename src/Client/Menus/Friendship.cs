namespace Rosette.Client.Menus;

/// <summary>How the player makes friends.</summary>
public static class Friendship
{
    private static HashSet<int> Asked => App.Current.Service<Sent>().Players;

    /// <summary>Whether the player has asked this one since the game was started.</summary>
    public static bool HasAsked(int userId) => Asked.Contains(userId);

    /// <summary>
    /// Asks another player to be a friend. Two who ask each other are friends at once, and the player hears of that. False if the
    /// request has failed.
    /// </summary>
    /// <param name="sent">The dialog that says that the answer is still to come. Without one the player isn't told.</param>
    public static async Routine<bool> Offer(NwDataUserData other, string? sent = null)
    {
        var waiting = NetworkManager.GetCmd<NwCmdFriendRequestList>();
        if (await Requests.Try(waiting.ExecCmd) != NetworkError.NoError)
            return false;

        bool hasAsked = waiting.GetData().Any(asker => asker.UserId == other.UserId);
        if (await Requests.Try(() => NetworkManager.GetCmd<NwCmdFriendRequest>().ExecCmd(other.UserId)) != NetworkError.NoError)
            return false;

        Asked.Add(other.UserId);
        if (hasAsked)
        {
            BadgeManager.NewFriendRequestNum--;
            await Announce(other.Nickname);
        }
        else if (sent != null)
            await CommonWindow.Ask(sent);
        return true;
    }

    public static async Routine Announce(string friend) =>
        await CommonWindow.Ask("FriendEachOther", TextManager.Format("FriendEachOther/detail", TextType.CommonWindow, friend));

    private sealed class Sent
    {
        public HashSet<int> Players { get; } = [];
    }
}
