namespace Rosette.Server;

/// <summary>Invitations, which travel as links. One to a friendship carries the inviter's code, and pays nothing.</summary>
public static class Invitations
{
    public const string Explanation = "One invitation, and you are friends!";
    public const string Subject = "Race with me in Rosette";

    private static readonly string Link = new Invitation(SchemeType.FriendInvite, "{0}").Link;

    [Api("friend_invite_message", ReadOnly = true)]
    public static Answer<NwDataFriendInviteMessage> Write(Caller player, World world)
    {
        string where = On(world.Address, world.Home);
        return new NwDataFriendInviteMessage($"{Subject}! Find me by my code {{0}}, or start the game{where} with this link: {Link}");
    }

    /// <summary>Tells friends where to play, unless only this machine reaches the server.</summary>
    /// <param name="named">The server as the inviter's game calls it. A loopback address would mean each reader's own machine.</param>
    /// <param name="home">Where the server listens.</param>
    public static string On(Uri named, Uri home)
    {
        Uri server = named.IsLoopback ? ReachableAddresses.Of(home)[0] : named;
        return server.IsLoopback ? "" : $" on the server {server.GetLeftPart(UriPartial.Authority)}";
    }

    [Api("friend_invite_fixed")]
    public static Answer<NwDataFriendInviteFixed> Follow(InviteRequest request, Account player, World world)
    {
        if (PlayerCode.NumberOf(request.Code) == null)
            return new Refusal("code parameter error");
        if (Players.IdOf(request.Code, world) is not { } id || Players.ProfileOf(id, player, world) is not { } inviter)
            return Refusal.NotFound;
        if (id == player.Id)
            return new NwDataFriendInviteFixed(inviter.Nickname, IsInvitedUser: false);
        if (player.Friends.Contains(id))
            return new Refusal("alreadyInvited");
        if (Friendships.Join(player, id, world) != null)
            return Refusal.InvalidRequest;

        return new NwDataFriendInviteFixed(inviter.Nickname, IsInvitedUser: true);
    }
}
