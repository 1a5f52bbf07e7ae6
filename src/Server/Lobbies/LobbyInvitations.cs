using System.Security.Cryptography;

namespace Rosette.Server;

/// <summary>Links that lead into a lobby.</summary>
public static class LobbyInvitations
{
    private const int CodeLength = 12;

    /// <summary>
    /// Writes the invitation. A restarted host asks for it again, and so brings the relay room to his new server. If he has updated
    /// his game meanwhile, the guests give up their seats, and hear at the door who has to update.
    /// </summary>
    [Api("multiplay_invite_message", Idempotent = true)]
    public static Answer<NwDataMultiInviteMessage> Write(LobbyInvitationRequest request, Caller player, World world)
    {
        if (world.LoadLobby(request.LobbyId) is not { } lobby || lobby.Host.UserId != player.Id || !IsWaiting(lobby, world))
            return new Refusal("lobbyNotFound");
        if (Lobbies.StageOf(lobby, world) is not (_, SeasonStage stage))
            return new Refusal("raceNotFound");

        if (request.RaceEdition is { } edition && edition != lobby.RaceEdition)
        {
            lobby.RaceEdition = edition;
            lobby.Members.RemoveAll(member => member != lobby.Host);
        }

        lobby.InviteCode ??= RandomNumberGenerator.GetHexString(CodeLength, lowercase: true);
        lobby.Relay = world.Home;
        lobby.Host.Seen = world.Now;
        world.SaveLobby(lobby);

        string link = new Invitation(SchemeType.MultiRoom, lobby.InviteCode).Link;
        string where = Invitations.On(world.Address, world.Home);
        string gate = world.Season.NameOf(stage);
        string message = $"{Invitations.Subject}! I am waiting at the gates of {gate}. Start the game{where} with this link: {link}";
        return new NwDataMultiInviteMessage(message, link, lobby.InviteCode);
    }

    [Api("multiplay_invite_entry", ReadOnly = true)]
    public static Answer<NwDataMultiInviteEntry> Follow(InviteRequest request, Caller player, World world) =>
        request.Code == "" ? new Refusal("code parameter error")
        : world.LobbyWithCode(request.Code) is not { } lobby || !IsWaiting(lobby, world) ? Refusal.NotFound
        : new NwDataMultiInviteEntry(lobby.Host.UserId == player.Id, $"{lobby.Id}");

    private static bool IsWaiting(Lobby lobby, World world) =>
        lobby.Phase == LobbyPhase.Open && lobby.EndFor(lobby.Host.UserId, world.Now) == null;
}
