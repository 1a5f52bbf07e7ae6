using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>How far a lobby has come. The host takes each step first, and the guests follow.</summary>
internal enum LobbyPhase
{
    Open,

    /// <summary>Called to the start: nobody enters or leaves any more, and the teams are fixed.</summary>
    Ready,
    Racing,
    Finished,
    Paid,
}

/// <summary>
/// Up to three players on their way through one race, stored as one JSON document that every server of the database can
/// answer for. No timer watches it: who has gone silent follows from the time stamps whenever it is loaded.
/// </summary>
internal sealed class Lobby
{
    public const int Seats = RelayProtocol.RoomSize;

    /// <summary>The comment of a lobby that was opened for invited guests.</summary>
    private const int InvitationComment = 3;

    private static readonly TimeSpan InvitationPatience = TimeSpan.FromMinutes(10);

    [JsonIgnore]
    public int Id { get; set; }

    public int RaceId { get; init; }
    public int StageId { get; init; }

    /// <summary>What the host will pay, on whatever day the race begins. Null in lobbies of earlier builds.</summary>
    public int? EntryPrice { get; init; }

    /// <inheritdoc cref="Protocol.RaceEdition"/>
    public int RaceEdition { get; set; } = Protocol.FirstRaceEdition;

    public int Key { get; init; }
    public int RoomComment { get; init; }

    /// <summary>The code in the link of an invitation, once the host has asked for one.</summary>
    public string? InviteCode { get; set; }

    /// <summary>The listening address of the server that holds the relay room.</summary>
    public required Uri Relay { get; set; }

    /// <summary>In the order of their turns, host first.</summary>
    public List<LobbyMember> Members { get; init; } = [];

    public long SubCaptainId { get; set; } = NwDataMultiUserList.NoHorse;
    public LobbyPhase Phase { get; set; }
    public bool IsCanceled { get; set; }
    public bool HasContinued { get; set; }

    /// <summary>What the host has reported.</summary>
    public bool IsWon { get; set; }

    /// <summary>The host has retired from the race, as he does after a defeat. No guest can have won it then.</summary>
    public bool IsGivenUp { get; set; }

    /// <summary>The host fell silent while a guest waited for the result. From then on each guest's own report counts.</summary>
    public bool IsLeftToGuests { get; set; }

    [JsonIgnore]
    public LobbyMember Host => Members[0];

    [JsonIgnore]
    public IEnumerable<LobbyMember> Guests => Members.Skip(1);

    /// <summary>The host is in the race. Until then nobody can ride it, and he may have his entry back.</summary>
    [JsonIgnore]
    public bool HasBegun => Phase > LobbyPhase.Racing || Host.Phase >= LobbyPhase.Racing;

    /// <summary>The host has paid for the race, and isn't in it yet.</summary>
    [JsonIgnore]
    public bool IsOnlyPaid => Phase == LobbyPhase.Racing && !HasBegun && !IsCanceled;

    [JsonIgnore]
    public bool IsForInvited => RoomComment == InvitationComment;

    public LobbyMember? Find(int userId) => Members.Find(member => member.UserId == userId);

    /// <summary>Members who are near each other earn the area bonus.</summary>
    public bool HasNeighbour(LobbyMember member) => Members.Exists(other => other != member && Place.AreNear(member.Place, other.Place));

    /// <summary>Notes that a member is there. While nobody at all was heard, the server stood still: that time counts for no one.</summary>
    public void Hear(LobbyMember member, DateTimeOffset now)
    {
        // If a guest was still heard long after the host, all were sent away. He must not pay for a race with them, nor with one whose
        // game has died meanwhile.
        if (Phase == LobbyPhase.Ready && member == Host && member.IsSilent(now)
            && Guests.Any(guest => guest.Seen - Host.Seen >= LobbyMember.LongestSilence / 2))
        {
            Members.RemoveRange(1, Members.Count - 1);
        }

        TimeSpan pause = now - Members.Max(static other => other.Seen);
        if (Phase < LobbyPhase.Racing && pause >= LobbyMember.LongestSilence)
            Members.ForEach(other => other.Seen += pause);
        member.Seen = now;
    }

    /// <summary>
    /// Frees the seats of silent guests, and tells whether there were any. Once the race is made they keep their seats: the
    /// host says who has finished it, and nobody waits for them meanwhile.
    /// </summary>
    public bool DropSilentGuests(DateTimeOffset now) =>
        Phase < LobbyPhase.Racing && Members.RemoveAll(member => member != Host && member.IsSilent(now)) > 0;

    /// <summary>Lets a guest who has ridden the race go on without a silent host, and tells whether that has just changed.</summary>
    public bool LeaveToGuests(int userId, DateTimeOffset now)
    {
        if (IsLeftToGuests || Phase == LobbyPhase.Paid || userId == Host.UserId || !HasRidden(userId) || !Host.IsSilent(now))
            return false;

        IsLeftToGuests = true;
        return true;
    }

    /// <summary>Whether the guests may follow into a phase.</summary>
    public bool HasReached(LobbyPhase phase) => Phase >= phase || IsLeftToGuests;

    /// <summary>Why the lobby is over for this player; null while it goes on.</summary>
    public Refusal? EndFor(int userId, DateTimeOffset now)
    {
        if (IsCanceled)
            return Lobbies.Canceled;

        // Once the host is paid, the guests need nothing more from him.
        if (!Host.IsSilent(now) || Phase == LobbyPhase.Paid || (IsLeftToGuests && HasRidden(userId)))
            return null;

        bool isAwaited = Phase == LobbyPhase.Open && IsForInvited && now - Host.Seen < InvitationPatience;
        return userId == Host.UserId && (isAwaited || Phase >= LobbyPhase.Racing) ? null : Lobbies.TimedOut;
    }

    /// <summary>Whether the host has reached a phase, and every guest who is still heard has followed.</summary>
    public bool HaveAllReached(LobbyPhase phase, DateTimeOffset now) =>
        Phase >= phase && Guests.All(guest => guest.Phase >= phase || guest.IsSilent(now));

    /// <summary>The horses that a member brings: those of the stored team, until the host calls to the start.</summary>
    public NwDataUserHorse[] TeamOf(LobbyMember member, World world) =>
        Phase == LobbyPhase.Open ? world.ProfileOf(member.UserId)!.LobbyTeam : member.Team;

    public int PriceOf(SeasonRace race, SeasonStage stage, World world) => EntryPrice ?? RaceCalendar.EntryPoints(race, stage, world);

    private bool HasRidden(int userId) => HasBegun && Find(userId) is { RaceExecId: > 0 };
}

/// <summary>A player in a lobby.</summary>
internal sealed class LobbyMember
{
    /// <summary>After so long without a poll or a place in the relay room, a member counts as gone.</summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(8);

    public int UserId { get; init; }
    public string Natinfo { get; set; } = "";
    public Place? Place { get; init; }
    public DateTimeOffset Seen { get; set; }

    /// <summary>The guest has said that the team is ready.</summary>
    public bool IsTeamFixed { get; set; }

    /// <summary>The last step of the host that this member has followed. The host's own tells only whether he has begun the race.</summary>
    public LobbyPhase Phase { get; set; }

    /// <summary>Empty while the lobby is open.</summary>
    public NwDataUserHorse[] Team { get; set; } = [];

    /// <summary>The number of the race in this member's account.</summary>
    public int RaceExecId { get; set; }

    /// <summary>What the others are to this member, by their ids. It is noted when they meet, so that polls load no account.</summary>
    public Dictionary<int, Companion> Companions { get; init; } = [];

    public bool IsSilent(DateTimeOffset now) => now - Seen >= LongestSilence;

    public void Reach(LobbyPhase phase) => Phase = phase > Phase ? phase : Phase;
}

/// <param name="FriendPoints">What a race with this player brings, by the rules for helpers.</param>
internal sealed record Companion(bool IsFriend, int FriendPoints);
