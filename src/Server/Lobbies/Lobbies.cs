namespace Rosette.Server;

/// <summary>The frame of the lobby commands: it finds the lobby and the caller's seat, and notes that the caller is alive.</summary>
internal static class Lobbies
{
    public static readonly Refusal Canceled = new("lobbyCanceled");
    public static readonly Refusal TimedOut = new("lobbyTimeout");

    /// <summary>The command doesn't fit the phase or the caller's role, or the caller has no seat.</summary>
    public static readonly Refusal NoMatchStatus = new("noMatchStatus");

    /// <summary>A member's horses break the stage's condition.</summary>
    public static readonly Refusal InvalidTeam = new("invalidTeam");

    public static readonly Refusal WrongUser = new("user_id parameter error");
    public static readonly Refusal WrongNatinfo = new("natinfo parameter error");

    public static readonly NwDataMultiStatus Ok = new(NwDataMultiStatus.Ok);
    public static readonly NwDataMultiStatus Waiting = new("WAIT");

    private const int LongestNatinfo = 128;

    // The name that the lobby commands have for any leader who may not run.
    private static readonly Refusal NoLeader = new("invalidLeaderFemale");

    // Longer than the relay takes between its reports, so that the polls of those who hold it write nothing.
    private static readonly TimeSpan StampInterval = TimeSpan.FromSeconds(3);

    public static bool IsNatinfo(string text) => text.Length <= LongestNatinfo && text.Split(',') is [_, _, _, _, _];

    /// <summary>Notes that a player holds the lobby's relay. False if the player has no seat, or the lobby is over.</summary>
    public static bool HoldsRelay(World world, int lobbyId, int userId)
    {
        if (world.LoadLobby(lobbyId) is not { } lobby || lobby.Find(userId) is not { } member)
            return false;

        // A game that hangs keeps its line. So whoever owes a step, and everybody after the race, is heard only by polling.
        if (lobby.Phase < LobbyPhase.Finished && (member == lobby.Host || member.Phase == lobby.Phase))
            lobby.Hear(member, world.Now);

        // In a race it is the relay that tells the guests of a lost host, so they stay connected.
        lobby.DropSilentGuests(world.Now);
        bool isOver = lobby.IsCanceled || (lobby.Phase < LobbyPhase.Racing && lobby.EndFor(userId, world.Now) != null);
        if (isOver || lobby.Find(userId) == null)
            return false;

        world.SaveLobby(lobby);
        return true;
    }

    /// <summary>Answers whether a condition holds yet.</summary>
    public static Answer<NwDataMultiStatus> Check(LobbyRequest request, Caller caller, World world, Func<Lobby, bool> isDone) =>
        Visit<NwDataMultiStatus>(request.LobbyId, caller, world, (lobby, _) => isDone(lobby) ? Ok : Waiting);

    /// <summary>Answers a guest at the end of the race whether he may follow into a phase.</summary>
    public static Answer<NwDataMultiStatus> CheckAfterRace(LobbyRequest request, Caller caller, World world, LobbyPhase phase) =>
        Visit<NwDataMultiStatus>(request.LobbyId, caller, world, (lobby, _) => lobby.HasReached(phase) ? Ok : Waiting, isAfterRace: true);

    /// <summary>Runs a step that only the host may take.</summary>
    public static Answer<T> AsHost<T>(MemberRequest request, Caller caller, World world, Func<Lobby, Answer<T>> step)
        where T : class => request.UserId != caller.Id
        ? WrongUser
        : Visit(request.LobbyId, caller, world, (lobby, member) => member == lobby.Host ? step(lobby) : NoMatchStatus);

    /// <summary>Runs a step by which a guest follows the host into a phase.</summary>
    public static Answer<T> Follow<T>(
        MemberRequest request, Caller caller, World world, LobbyPhase phase, Func<Lobby, LobbyMember, Answer<T>> step)
        where T : class
    {
        return request.UserId != caller.Id ? WrongUser : Visit(request.LobbyId, caller, world, Step, phase >= LobbyPhase.Finished);

        Answer<T> Step(Lobby lobby, LobbyMember guest)
        {
            if (guest == lobby.Host || !lobby.HasReached(phase))
                return NoMatchStatus;

            Answer<T> answer = step(lobby, guest);
            guest.Reach(phase);
            return answer;
        }
    }

    /// <summary>
    /// Runs a command of a member and stores the lobby. A read-only poll gets by without the write lock, unless a seat has to
    /// be freed or the caller's time stamp is due.
    /// </summary>
    /// <param name="isAfterRace">The command leads a guest to his result, which the loss of the host must not take from him.</param>
    public static Answer<T> Visit<T>(
        int lobbyId, Caller caller, World world, Func<Lobby, LobbyMember, Answer<T>> command, bool isAfterRace = false)
        where T : class
    {
        if (world.LoadLobby(lobbyId) is not { } lobby)
            return Refusal.NotFound;

        // Whoever calls is there, so that is noted before anybody is judged by his silence.
        LobbyMember? member = lobby.Find(caller.Id);
        bool hasChanged = world.Now - member?.Seen >= StampInterval;
        if (member != null)
            lobby.Hear(member, world.Now);

        hasChanged |= isAfterRace && lobby.LeaveToGuests(caller.Id, world.Now);
        if (lobby.EndFor(caller.Id, world.Now) is { } end)
            return end;

        hasChanged |= lobby.DropSilentGuests(world.Now);
        if (member == null)
            return NoMatchStatus;
        if (world.IsReadOnly)
            return hasChanged ? Refusal.NeedsWriteLock : command(lobby, member);

        Answer<T> answer = command(lobby, member);
        world.SaveLobby(lobby);
        return answer;
    }

    /// <summary>The lobby's stage, unless a new season has dropped it.</summary>
    public static (SeasonRace Race, SeasonStage Stage)? StageOf(Lobby lobby, World world) =>
        world.Season.Races.Find(lobby.RaceId, lobby.StageId) is (SeasonRace race, SeasonStage stage) ? (race, stage) : null;

    /// <summary>Why a player's horses may not run.</summary>
    public static Refusal? FindFault(SeasonStage stage, int rank, NwDataUserHorse[] team) =>
        team.Length == 0 ? NoLeader : RaceStart.FindBrokenCondition(RaceStart.ConditionOf(stage).InLobby(), rank, team);
}
