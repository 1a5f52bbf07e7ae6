namespace Rosette.Server;

/// <summary>Opening, finding, entering and leaving a lobby.</summary>
public static class LobbyEntrance
{
    private const int MostFound = 50;
    private const int KeyDigits = 4;

    private static readonly Refusal WrongLatlon = new("latlon parameter error");
    private static readonly Refusal WrongKey = new("lobby_key parameter error");

    /// <summary>Opens a lobby, and cancels those that the host has left behind. Nothing is paid yet.</summary>
    [Api("multiplay_lobby_create")]
    public static Answer<NwDataMultiLobbyId> Create(LobbyCreateRequest request, Account player, World world)
    {
        if (FindFault(request, player, world) is { } wrong)
            return wrong;
        if (FindFault(request.Latlon, request.LobbyKey) is { } malformed)
            return malformed;
        if (world.Season.Races.Find(request.RaceId, request.StageId) is not (SeasonRace race, SeasonStage stage))
            return Refusal.NotFound;
        if (!race.CanBeShared(stage))
            return RaceStart.NotOpened;

        int price = world.Quote(RaceCalendar.EntryPoints(race, stage, world));
        if (RaceStart.FindObstacle(race, stage, price, player, world) is { } obstacle)
            return obstacle;

        player.UseTeamId = request.UseTeamId;
        if (Lobbies.FindFault(stage, player.Rank, player.LobbyTeam) is { } fault)
            return fault;

        world.DeleteExpiredLobbies();
        foreach (Lobby old in world.LobbiesOfHost(player.Id).Where(old => old is { HasBegun: false, IsCanceled: false }))
            Cancel(old, player, world);

        var lobby = new Lobby
        {
            RaceId = race.Id,
            StageId = stage.Id,
            EntryPrice = price,
            RaceEdition = request.RaceEdition,
            Key = request.LobbyKey == "" ? 0 : int.Parse(request.LobbyKey),
            RoomComment = request.RoomComment,
            Relay = world.Home,
            Members = [MemberFor(request, world)],
        };
        world.SaveLobby(lobby);
        return new NwDataMultiLobbyId(lobby.Id);
    }

    /// <summary>Only the host may cancel, and only until the race is over.</summary>
    [Api("multiplay_lobby_cancel")]
    public static Answer<NwDataMultiStatus> Cancel(MemberRequest request, Account player, World world)
    {
        if (world.LoadLobby(request.LobbyId) is not { } lobby)
            return Refusal.NotFound;
        if (request.UserId != player.Id || lobby.Host.UserId != player.Id)
            return Lobbies.WrongUser;
        if (lobby.Phase > LobbyPhase.Racing)
            return Lobbies.NoMatchStatus;

        Cancel(lobby, player, world);
        return Lobbies.Ok;
    }

    /// <summary>The lobbies with a seat for the player, or those of one key. The keys are in the reply: the client compares them.</summary>
    [Api("multiplay_lobby_search", ReadOnly = true)]
    public static Answer<NwDataMultiLobbyList> Search(LobbySearchRequest request, Account player, World world)
    {
        if (FindFault(request.Latlon, request.LobbyKey) is { } malformed)
            return malformed;

        int? key = request.LobbyKey == "" ? null : int.Parse(request.LobbyKey);
        List<Lobby> found = request.LobbyId == 0 ? world.OpenLobbies(MostFound, key)
            : world.LoadLobby(request.LobbyId) is { } one && (key ?? one.Key) == one.Key ? [one]
            : [];

        Place? place = Place.Read(request.Latlon);
        return new NwDataMultiLobbyList([.. found.Select(lobby => Offer(lobby, player, place, world)).OfType<NwDataMultiLobbyData>()]);
    }

    [Api("multiplay_guest_entry")]
    public static Answer<NwDataMultiGuestEntry> Enter(GuestEntryRequest request, Account player, World world)
    {
        if (FindFault(request, player, world) is { } wrong)
            return wrong;
        if (world.LoadLobby(request.LobbyId) is not { } lobby || Lobbies.StageOf(lobby, world) is not (_, SeasonStage stage))
            return Refusal.NotFound;
        if (FindObstacle(lobby, player, world) is { } obstacle)
            return obstacle;
        if (FindOlderGame(request.RaceEdition, lobby.RaceEdition) is { } older)
            return older;
        if (lobby.Find(player.Id) != null)
            return new Refusal("alreadyEntry");

        player.UseTeamId = request.UseTeamId;
        if (Lobbies.FindFault(stage, player.Rank, player.LobbyTeam) != null)
            return Lobbies.InvalidTeam;

        LobbyMember guest = MemberFor(request, world);
        foreach (LobbyMember other in lobby.Members)
        {
            Introduce(other, guest, world);
            Introduce(guest, other, world);
        }

        lobby.Members.Add(guest);
        world.SaveLobby(lobby);

        // This server may listen on all its interfaces; the guest knows under which name it is reached.
        return new NwDataMultiGuestEntry(NwDataMultiStatus.Ok, $"{(lobby.Relay == world.Home ? world.Address : lobby.Relay)}");
    }

    /// <summary>Gives a seat up, unless the host has already called to the start. It also succeeds without a seat.</summary>
    [Api("multiplay_guest_entry_cancel")]
    public static Answer<NwDataMultiStatus> Leave(MemberRequest request, Caller player, World world)
    {
        if (world.LoadLobby(request.LobbyId) is not { } lobby)
            return Refusal.NotFound;
        if (request.UserId != player.Id || lobby.Host.UserId == player.Id)
            return Lobbies.WrongUser;

        lobby.DropSilentGuests(world.Now);
        if (lobby.Find(player.Id) is not { } guest)
            return Lobbies.Ok;
        if (lobby.Phase != LobbyPhase.Open && lobby.EndFor(player.Id, world.Now) == null)
            return new Refusal("lobbyClosed");

        lobby.Members.Remove(guest);
        world.SaveLobby(lobby);
        return Lobbies.Ok;
    }

    /// <summary>
    /// Cancels the race that a host has paid for just before his game ended. He may have no points left to open the next lobby with.
    /// </summary>
    internal static void CancelLeft(Account host, World world)
    {
        foreach (Lobby left in world.LobbiesOfHost(host.Id).Where(static lobby => lobby.IsOnlyPaid))
            Cancel(left, host, world);
    }

    /// <summary>
    /// Closes a lobby for good. If its host has paid for the race and never begun it, since his line or his game has failed, he gets the
    /// entry back.
    /// </summary>
    private static void Cancel(Lobby lobby, Account host, World world)
    {
        if (lobby.IsOnlyPaid && Lobbies.StageOf(lobby, world) is (SeasonRace race, SeasonStage stage))
            RaceStart.ReturnEntry(race, lobby.PriceOf(race, stage, world), host, world);

        lobby.IsCanceled = true;
        world.SaveLobby(lobby);
    }

    private static Refusal? FindFault(ISeatRequest request, Account player, World world) =>
        !world.Season.HasTables(request) ? Refusal.OldTables
        : request.UserId != player.Id ? Lobbies.WrongUser
        : !Lobbies.IsNatinfo(request.Natinfo) ? Lobbies.WrongNatinfo
        : null;

    private static Refusal? FindFault(string latlon, string key) =>
        Place.Read(latlon) == null ? WrongLatlon : key.Length > KeyDigits || !key.All(char.IsAsciiDigit) ? WrongKey : null;

    private static LobbyMember MemberFor(ISeatRequest request, World world) =>
        new() { UserId = request.UserId, Natinfo = request.Natinfo, Place = Place.Read(request.Latlon), Seen = world.Now };

    /// <summary>Why the lobby has no seat for this player. One that the player's killed game still holds counts as free.</summary>
    private static Refusal? FindObstacle(Lobby lobby, Account player, World world)
    {
        if (lobby.EndFor(player.Id, world.Now) is { } end)
            return end;
        if (lobby.Phase != LobbyPhase.Open || lobby.Host.UserId == player.Id)
            return Lobbies.NoMatchStatus;

        lobby.DropSilentGuests(world.Now);
        return lobby.Members.Count(member => member.UserId != player.Id) < Lobby.Seats ? null : new("playerNumOver");
    }

    /// <summary>Tells a guest whose race would be another one than the host's who has to update.</summary>
    private static Refusal? FindOlderGame(int guest, int host) =>
        guest == host ? null
        : guest > host ? new("olderHost")
        : guest > Protocol.FirstRaceEdition ? new("olderGuest")
        : Refusal.NeedUpdate;

    private static NwDataMultiLobbyData? Offer(Lobby lobby, Account player, Place? place, World world)
    {
        if (FindObstacle(lobby, player, world) != null
            || Lobbies.StageOf(lobby, world) is not (SeasonRace race, SeasonStage stage)
            || world.ProfileOf(lobby.Host.UserId) is not { } host)
            return null;

        bool isNear = Place.AreNear(place, lobby.Host.Place);
        NwDataRaceData shown = world.Season.Show(race, isShared: true);
        return NwDataMultiLobbyData.For(shown, shown.StageList.First(board => board.Id == stage.Id)) with
        {
            LobbyId = lobby.Id,
            LobbyKey = lobby.Key,
            RoomComment = lobby.RoomComment,
            EntryPoint = lobby.PriceOf(race, stage, world),
            Nickname = host.Nickname,
            Rank = host.Rank,
            Leader = host.Leader,
            IsFriendLobby = player.Friends.Contains(host.Id),
            IsNeighborMulti = isNear,
            IsGeoCampaignIncentive = isNear,
        };
    }

    private static void Introduce(LobbyMember member, LobbyMember other, World world)
    {
        if (world.Read(member.UserId) is not { } account)
            return;

        member.Companions[other.UserId] = new(account.Friends.Contains(other.UserId), RaceHelpers.PointsFor(other.UserId, account, world));
    }
}
