/*
 * Takes a lobby from Open through Ready to Racing, while host and guests poll for each other's
 * steps. The host's Call closes the lobby; guests notice through IsCalled and reply with
 * AnswerCall. When HaveAllAnswered agrees, the host's Make stores one shared plan, which guests
 * notice through IsMade and collect with Fetch. Call writes each member's Team and the later steps
 * build the deck from it, so it has to stay unchanged from then on. Make and Fetch both end in
 * Join, which enters the race in the member's account.
 */
namespace Rosette.Server;

/// <summary>From the host's call to the moment when every member has the same race. Each step may be repeated.</summary>
public static class LobbyStart
{
    private static readonly Refusal GuestNotFound = new("guestNotFound");

    /// <summary>Closes the lobby, and fixes the teams and the sub-captain.</summary>
    [Api("multiplay_race_ready_announce", Idempotent = true)]
    public static Answer<NwDataMultiStatus> Call(ReadyAnnounceRequest request, Caller player, World world) =>
        Lobbies.AsHost<NwDataMultiStatus>(new(request.LobbyId, request.UserId), player, world, lobby =>
        {
            if (!Lobbies.IsNatinfo(request.Natinfo))
                return Lobbies.WrongNatinfo;
            // A repeated call succeeds without touching anything, even if it names another
            // sub-captain: the first successful call decides.
            if (lobby.Phase != LobbyPhase.Open)
                return Lobbies.Ok;
            if (!lobby.Guests.Any())
                return GuestNotFound;
            if (!lobby.Members.All(member => LobbySeats.MayRun(lobby, member, world)))
                return Lobbies.InvalidTeam;

            // Has to precede DeckOf, which reads these copies and not the members' current teams.
            // If the sub-captain is then refused, the phase is still Open, and the next call
            // copies the teams afresh.
            lobby.Members.ForEach(member => member.Team = lobby.TeamOf(member, world));
            if (!DeckOf(lobby).Any(horse => horse?.HorseId == request.SubLeaderHorseId))
                return new Refusal("subLeaderNotFound");

            lobby.SubCaptainId = request.SubLeaderHorseId;
            lobby.Host.Natinfo = request.Natinfo;
            lobby.Phase = LobbyPhase.Ready;
            return Lobbies.Ok;
        });

    [Api("multiplay_race_ready_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> IsCalled(LobbyRequest request, Caller player, World world) =>
        Lobbies.Check(request, player, world, lobby => lobby.Phase >= LobbyPhase.Ready);

    [Api("multiplay_race_ready_exec", Idempotent = true)]
    public static Answer<NwDataMultiStatus> AnswerCall(ReadyExecRequest request, Caller player, World world) =>
        Lobbies.Follow<NwDataMultiStatus>(new(request.LobbyId, request.UserId), player, world, LobbyPhase.Ready, (_, guest) =>
        {
            guest.Natinfo = request.Natinfo;
            return Lobbies.IsNatinfo(request.Natinfo) ? Lobbies.Ok : Lobbies.WrongNatinfo;
        });

    /// <summary>
    /// Asks how far the members themselves have got, whereas IsCalled looks only at the phase of
    /// the lobby.
    /// </summary>
    [Api("multiplay_race_ready_complete_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> HaveAllAnswered(LobbyRequest request, Caller player, World world) =>
        Lobbies.Check(request, player, world, lobby => lobby.HaveAllReached(LobbyPhase.Ready, world.Now));

    /// <summary>Makes the race and takes its entry from the host, both once. Guests ride for nothing.</summary>
    [Api("multiplay_host_race_start", Idempotent = true)]
    public static Answer<NwDataRaceAction> Make(MemberRequest request, Caller caller, Account player, World world) =>
        Lobbies.AsHost<NwDataRaceAction>(request, caller, world, lobby =>
        {
            // The race exists already, so a repeated request skips the price and the plan and gets
            // the same race again.
            if (lobby.Phase >= LobbyPhase.Racing)
                return Join(lobby, lobby.Host, player, world);
            if (!lobby.HaveAllReached(LobbyPhase.Ready, world.Now))
                return Lobbies.NoMatchStatus;
            if (!lobby.Guests.Any())
                return GuestNotFound;
            if (Lobbies.StageOf(lobby, world) is not (SeasonRace race, SeasonStage stage))
                return Refusal.NotFound;

            int price = lobby.PriceOf(race, stage, world);
            // Tested before anything is stored or paid, so after a refusal the lobby is still
            // Ready and the host can try again.
            if (RaceStart.FindObstacle(race, stage, price, player, world) is { } obstacle)
                return obstacle;

            NwDataUserHorse?[] deck = DeckOf(lobby);
            // This slot may be empty, in which case the plan is made without a sub-captain. Slot 0
            // has to hold a horse.
            NwDataUserHorse? subCaptain = deck[Deck.FindHelperSlot(deck, lobby.SubCaptainId)];
            NwDataRaceAction plan = RaceStart.Plan(race, stage, deck[0]!.Master, subCaptain?.Master, world);
            plan.PlayerList = [.. lobby.Members.Select(member => new NwDataMultiNatInfo(member.UserId, member.Natinfo))];
            plan.CampaignHorses = [.. BasicInfo.CampaignHorses(world)];
            // Join reads the plan back from the database, so it must be stored before the call
            // below.
            world.SavePlan(lobby, plan);

            RaceStart.PayEntry(race, price, player, world);
            // Together with the test at the top, this keeps a repeated request from paying the
            // entry twice.
            lobby.Phase = LobbyPhase.Racing;
            return Join(lobby, lobby.Host, player, world);
        });

    [Api("multiplay_guest_race_start_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> IsMade(LobbyRequest request, Caller player, World world) =>
        Lobbies.Check(request, player, world, lobby => lobby.Phase >= LobbyPhase.Racing);

    [Api("multiplay_guest_race_start", Idempotent = true)]
    public static Answer<NwDataRaceAction> Fetch(MemberRequest request, Caller caller, Account player, World world) =>
        Lobbies.Follow(request, caller, world, LobbyPhase.Racing, (lobby, guest) => Join(lobby, guest, player, world));

    /// <summary>The host asks this from the race itself, which proves that he has got it.</summary>
    [Api("multiplay_race_start_complete_check", ReadOnly = true)]
    public static Answer<NwDataMultiStatus> HaveAllFetched(LobbyRequest request, Caller player, World world) =>
        Lobbies.Visit<NwDataMultiStatus>(request.LobbyId, player, world, (lobby, member) =>
        {
            // The endpoint is declared read-only, but the host's first poll has to record that he
            // has reached the phase. Without write access it asks for the lock; once his phase has
            // caught up, polls pass without it.
            if (world.IsReadOnly && member == lobby.Host && member.Phase < lobby.Phase)
                return Refusal.NeedsWriteLock;
            if (member == lobby.Host)
                member.Reach(lobby.Phase);
            return lobby.HaveAllReached(LobbyPhase.Racing, world.Now) ? Lobbies.Ok : Lobbies.Waiting;
        });

    /// <summary>
    /// Built from the teams that Call has copied, so it is the same deck at each step. Empty slots
    /// are null.
    /// </summary>
    private static NwDataUserHorse?[] DeckOf(Lobby lobby) => Deck.ForPlayers([.. lobby.Members.Select(member => member.Team)]);

    /// <summary>The lobby's race with this member's own figures. The first time, it becomes the race of the account.</summary>
    private static Answer<NwDataRaceAction> Join(Lobby lobby, LobbyMember member, Account player, World world)
    {
        if (Lobbies.StageOf(lobby, world) is not (SeasonRace race, SeasonStage stage))
            return Refusal.NotFound;

        // Parsed anew from the database on each call, so the member's own figures set below reach
        // neither the stored plan nor the other members.
        NwDataRaceAction plan = world.LoadPlan(lobby);
        // Zero marks a member who hasn't joined yet. Everything in this block happens once per
        // member; a repeated request only refreshes the figures below.
        if (member.RaceExecId == 0)
        {
            // Numbers come from the account's own counter: after 41 the race gets 42. Members of
            // one lobby can therefore have different numbers for the same race.
            member.RaceExecId = ++player.LastRaceExecId;
            // Only those horses of the member that are in the shared deck, since a team may bring
            // more than the deck takes.
            int[] cards = [.. DeckOf(lobby).Intersect(member.Team).Select(horse => horse!.Master.HorseCardId)];
            player.Race = new(plan, HelperPoints: 0) { Cards = cards, HasStarted = true, IsInLobby = true };
            // A member may ride a stage that isn't open to him, but then it isn't added to his
            // stages. TryAdd leaves the value of a known stage as it is.
            if (race.IsOpen(stage, player, world))
                player.Stages.TryAdd(stage.Id, 0);

            player.Deeds.CountRace(stage, cards, world.Now);
            player.Deeds.Count(member == lobby.Host ? Deed.RaceAsHost : Deed.RaceAsGuest, world.Now);
            // Covers one direction only: this member earns points for the others, and they earn
            // theirs when they join.
            foreach (LobbyMember other in lobby.Members.Where(other => other != member))
                RaceStart.EarnFriendPoints(other.UserId, RaceHelpers.PointsFor(other.UserId, player, world), player, world);
        }

        plan.RaceExecId = member.RaceExecId;
        plan.EntryPoint = player.EntryPointsNow(world);
        plan.RecoveryTime = player.RecoveryTime(world);
        plan.FriendPoint = player.FriendPoints;
        return plan;
    }
}
