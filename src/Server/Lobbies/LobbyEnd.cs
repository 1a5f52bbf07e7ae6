namespace Rosette.Server;

/// <summary>From a lobby's race to everybody's result. Each member is paid once, into his own account.</summary>
public static class LobbyEnd
{
    private const string HostIsLost = "You won, but we lost touch with your host before the judges heard of it. They can't count it.";

    /// <summary>The host buys the continue for all.</summary>
    [Api("multiplay_race_retry")]
    public static Answer<NwDataRaceRetry> Continue(LobbyRequest request, Caller caller, Account player, World world) =>
        Lobbies.AsHost<NwDataRaceRetry>(new(request.LobbyId, caller.Id), caller, world, lobby =>
        {
            if (lobby.Phase != LobbyPhase.Racing)
                return Lobbies.NoMatchStatus;

            lobby.HasContinued = true;
            Answer<NwDataRaceRetry> sale = RaceEnd.Continue(new(lobby.Host.RaceExecId), player, world);
            return sale.Refusal == RaceEnd.ShortForContinue ? new Refusal("shortCoin") : sale;
        });

    /// <summary>
    /// Ends the race: at the goal, or after a defeat before its result. Guests who haven't ridden so far lose their seats, and with
    /// them their result.
    /// </summary>
    [Api("multiplay_lobby_exit_announce", Idempotent = true)]
    public static Answer<NwDataMultiStatus> Finish(LobbyExitRequest request, Caller player, World world) =>
        Lobbies.AsHost<NwDataMultiStatus>(new(request.LobbyId, request.UserId), player, world, lobby =>
        {
            if (lobby.Phase == LobbyPhase.Racing)
            {
                string[] alive = request.AliveUserIds.Split(',');
                lobby.Members.RemoveAll(member => member.UserId != player.Id && !alive.Contains($"{member.UserId}"));
                lobby.Phase = LobbyPhase.Finished;
            }

            return lobby.Phase >= LobbyPhase.Finished ? Lobbies.Ok : Lobbies.NoMatchStatus;
        });

    [Api("multiplay_lobby_exit_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> IsFinished(LobbyRequest request, Caller player, World world) =>
        Lobbies.CheckAfterRace(request, player, world, LobbyPhase.Finished);

    [Api("multiplay_lobby_exit", Idempotent = true)]
    public static Answer<NwDataMultiStatus> Exit(MemberRequest request, Caller player, World world) =>
        Lobbies.Follow<NwDataMultiStatus>(request, player, world, LobbyPhase.Finished, (_, _) => Lobbies.Ok);

    [Api("multiplay_lobby_exit_complete_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> HaveAllExited(LobbyRequest request, Caller player, World world) =>
        Lobbies.Check(request, player, world, lobby => lobby.HaveAllReached(LobbyPhase.Finished, world.Now));

    /// <summary>Pays the host, whose report decides whether the race is won.</summary>
    [Api("multiplay_race_result_announce", Idempotent = true)]
    public static Answer<NwDataRaceResult> PayHost(MultiResultRequest request, Caller caller, Account player, World world) =>
        Lobbies.AsHost<NwDataRaceResult>(new(request.LobbyId, request.UserId), caller, world, lobby =>
        {
            if (lobby.Phase < LobbyPhase.Finished)
                return Lobbies.NoMatchStatus;
            if (lobby.Phase == LobbyPhase.Finished)
                lobby.IsWon = request.Order == RaceEnd.Victory;

            lobby.Phase = LobbyPhase.Paid;
            return Pay(request, lobby, lobby.Host, player, world);
        });

    [Api("multiplay_race_result_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> IsHostPaid(LobbyRequest request, Caller player, World world) =>
        Lobbies.CheckAfterRace(request, player, world, LobbyPhase.Paid);

    [Api("multiplay_race_result", Idempotent = true)]
    public static Answer<NwDataRaceResult> PayGuest(MultiResultRequest request, Caller caller, Account player, World world) =>
        Lobbies.Follow(
            new(request.LobbyId, request.UserId),
            caller,
            world,
            LobbyPhase.Paid,
            (lobby, guest) => Pay(request, lobby, guest, player, world));

    [Api("multiplay_race_result_complete_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> AreAllPaid(LobbyRequest request, Caller player, World world) =>
        Lobbies.Check(request, player, world, lobby => lobby.HaveAllReached(LobbyPhase.Paid, world.Now));

    /// <summary>The host is done. The row stays until it expires, for a guest whose line has held the result up.</summary>
    [Api("multiplay_race_dispose", Idempotent = true)]
    public static Answer<NwDataMultiStatus> Dispose(MemberRequest request, Caller player, World world) =>
        Lobbies.AsHost<NwDataMultiStatus>(
            request, player, world, lobby => lobby.Phase == LobbyPhase.Paid ? Lobbies.Ok : Lobbies.NoMatchStatus);

    /// <summary>Tells the lobby of a race that its host has retired. A guest who does so gives up only his own part.</summary>
    internal static void NoteRetirement(int userId, int raceExecId, World world)
    {
        if (world.LobbiesOfHost(userId).Find(lobby => lobby.Host.RaceExecId == raceExecId) is not { } hosted)
            return;

        hosted.IsGivenUp = true;
        world.SaveLobby(hosted);
    }

    /// <summary>A member who never received the result gets it again.</summary>
    private static Answer<NwDataRaceResult> Pay(MultiResultRequest request, Lobby lobby, LobbyMember member, Account player, World world)
    {
        if (player.LastRace is { } paid && paid.RaceExecId == member.RaceExecId)
            return paid.Result;

        // The guests' word counts for a victory only if the host has reached the goal, and vanished before his own report.
        bool mayBeWon = lobby.Phase == LobbyPhase.Paid ? lobby.IsWon : lobby.Phase == LobbyPhase.Finished && !lobby.IsGivenUp;
        bool isWon = mayBeWon && request.Order == RaceEnd.Victory;
        if (player.Race is not { } race || race.Plan.RaceExecId != member.RaceExecId || (isWon && race.IsGivenUp))
            return Lobbies.NoMatchStatus;
        if (Lobbies.StageOf(lobby, world) is not (SeasonRace season, SeasonStage stage))
            return Refusal.NotFound;

        race.HasContinued |= lobby.HasContinued;
        RaceEnd.CountMoves(RaceEnd.Clamp(AsSingle(request, member)), player.Deeds, world.Now);
        string notice =
            isWon && lobby.HasNeighbour(member) ? PayAreaBonus(player, world)
            : request.Order == RaceEnd.Victory && lobby.Phase == LobbyPhase.Racing ? HostIsLost
            : "";
        NwDataRaceResult result = RaceEnd.Settle(race, season, stage, isWon, request.GetExp, player, world);
        result.MultiplayBonusMessage = notice;
        return result;
    }

    /// <summary>The report as it would come from a race that is run alone.</summary>
    private static RaceResultRequest AsSingle(MultiResultRequest told, LobbyMember member) => new(
        told.Order,
        told.GetExp,
        member.RaceExecId,
        told.ComboNum,
        told.ClearTurnNum,
        told.AveComboNum,
        told.ActiveSkillCount,
        told.AllClearCount,
        told.LeaderHorseId,
        Check: "",
        IsInterrupted: false,
        IsFixedRace: false);

    /// <summary>A victory with a neighbour brings as much as a friend's help. Returns the words that tell it.</summary>
    private static string PayAreaBonus(Account player, World world)
    {
        int points = world.Season.Economy.Helper.FriendPoints;
        player.Earn(PresentItemType.SilverHorseShoe, points, world);
        return $"Area bonus: {points} silver horse shoes!";
    }
}
