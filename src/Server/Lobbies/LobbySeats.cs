/*
 * Shows the members of a lobby to each other, notes the host's sub-captain and lets guests declare
 * their teams fixed. Each endpoint's lambda gets the lobby from a wrapper in Lobbies and changes
 * or reads it there. MayRun is shared with LobbyStart.Call, which applies it to host and guests
 * alike before the lobby closes, so a change to it alters both steps.
 */
namespace Rosette.Server;

/// <summary>What the members do while they wait in an open lobby.</summary>
public static class LobbySeats
{
    [Api("multiplay_player_search", ReadOnly = true)]
    public static Answer<NwDataMultiUserList> List(LobbyRequest request, Caller player, World world) =>
        Lobbies.Visit<NwDataMultiUserList>(request.LobbyId, player, world, (lobby, viewer) =>
        {
            NwDataMultiUserData[] members = [.. lobby.Members.Select(member => Show(lobby, member, viewer, world))];
            // Worked out on each request, because the stored id outlives a swap: when the horse
            // leaves its team the list says NoHorse, and when it returns the choice shows again.
            bool hasSubCaptain = members.SelectMany(member => member.TeamList).Any(horse => horse.HorseId == lobby.SubCaptainId);
            return new NwDataMultiUserList
            {
                IsReady = lobby.Phase >= LobbyPhase.Ready,
                PlayerList = members,
                SubLeaderHorseId = hasSubCaptain ? lobby.SubCaptainId : NwDataMultiUserList.NoHorse,
            };
        });

    /// <summary>Notes the host's choice. The list shows it for as long as a member brings that horse.</summary>
    [Api("multiplay_post_subleader", Idempotent = true)]
    public static Answer<NwDataMultiStatus> ChooseSubCaptain(SubCaptainRequest request, Caller player, World world) =>
        Lobbies.AsHost<NwDataMultiStatus>(new(request.LobbyId, player.Id), player, world, lobby =>
        {
            if (lobby.Phase == LobbyPhase.Open)
                lobby.SubCaptainId = request.SubLeaderHorseId;
            // Once the lobby has closed the choice stands. With 7 stored, a repeated request for 7
            // still succeeds, while one for 8 gets NoMatchStatus.
            return lobby.SubCaptainId == request.SubLeaderHorseId ? Lobbies.Ok : Lobbies.NoMatchStatus;
        });

    [Api("multiplay_guest_race_ready_announce", Idempotent = true)]
    public static Answer<NwDataMultiStatus> FixTeam(LobbyRequest request, Caller player, World world) =>
        Lobbies.Follow<NwDataMultiStatus>(new(request.LobbyId, player.Id), player, world, LobbyPhase.Open, (lobby, guest) =>
        {
            if (!MayRun(lobby, guest, world))
                return Lobbies.InvalidTeam;

            // Sets a flag that the list shows. The team itself is copied only in LobbyStart.Call,
            // which tests it again.
            guest.IsTeamFixed = true;
            return Lobbies.Ok;
        });

    /// <summary>Members can change their horses in the lobby, so the stage's condition is tested again.</summary>
    internal static bool MayRun(Lobby lobby, LobbyMember member, World world) =>
        Lobbies.StageOf(lobby, world) is (_, SeasonStage stage)
        && Lobbies.FindFault(stage, world.ProfileOf(member.UserId)!.Rank, lobby.TeamOf(member, world)) == null;

    private static NwDataMultiUserData Show(Lobby lobby, LobbyMember member, LobbyMember viewer, World world)
    {
        Profile profile = world.ProfileOf(member.UserId)!;
        // Friendship is seen from the viewer's side, so two viewers can get different rows for one
        // member. Without an entry the row says no friend and 0 points.
        Companion? companion = viewer.Companions.GetValueOrDefault(member.UserId);
        return new()
        {
            UserId = member.UserId,
            Nickname = profile.Nickname,
            Rank = profile.Rank,
            TeamList = lobby.TeamOf(member, world),
            IsGeoCampaignIncentive = lobby.HasNeighbour(member),
            IsFriend = companion?.IsFriend ?? false,
            GetFriendPoint = companion?.FriendPoints ?? 0,
            PlateNo = profile.PlateNo,
            IsTeamFixed = member.IsTeamFixed,
        };
    }
}
