/*
 * Starts a game server in a temporary folder and fills its world directly, not through requests.
 * The constructor registers the players one by one, and Register takes each past the tutorial and
 * into a race. OpenLobby works later on the same world, with tokens that the constructor has
 * issued. Both change the world inside server.Edit and block until that is done, so a caller finds
 * everything in place.
 */
using Rosette.Client.Multiplayer;
using Rosette.Server;

namespace Rosette.Bench;

/// <summary>
/// A server whose players own 500 horses each, are logged in and in the middle of a race. The first has all others as
/// friends. It ends with the process.
/// </summary>
internal sealed class CrowdedServer
{
    private readonly GameServer server;

    /// <param name="horses">For a measurement that loads no stable.</param>
    public CrowdedServer(int players, int horses = 500)
    {
        string folder = Directory.CreateTempSubdirectory("rosette-bench-").FullName;
        server = GameServer.Start(new(folder, GameContent.Folder) { Log = ServerLog.ToConsole() }).Result;
        // The server works in the folder, so the handler waits until it is disposed of before it
        // deletes the folder.
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            server.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        };

        Address = server.Address;
        Tokens = server.Edit(world =>
        {
            Account[] accounts = [.. Enumerable.Range(0, players).Select(_ => Register(world, horses))];
            accounts[0].Friends.AddRange(accounts.Skip(1).Select(friend => friend.Id));
            return accounts.Select(player => $"{player.Id}-{player.Credentials.IssueToken(world.Now)}").ToArray();
        }).Result;
    }

    public Uri Address { get; }

    /// <summary>
    /// Each is an account id, a dash and the issued token, in the order of registration. OpenLobby
    /// reads the id back from before the dash.
    /// </summary>
    public string[] Tokens { get; }

    /// <summary>The first of these players opens a lobby, and the others enter it.</summary>
    public int OpenLobby(string[] tokens) => server.Edit(world =>
    {
        const string Place = "0,0";
        string nat = MultiLobbyStatus.NatInfoType;
        Account[] members = [.. tokens.Select(token => world.Edit(int.Parse(token.Split('-')[0]))!)];
        var opening = new LobbyCreateRequest(members[0].Id, Place, LobbyKey: "", RaceId: 1, StageId: 11, nat, UseTeamId: 1, RoomComment: 1);
        // The lobby's id comes from the reply to the first member, so creation must precede the
        // guests' entry.
        int lobbyId = ((NwDataMultiLobbyId)LobbyEntrance.Create(opening, members[0], world).Reply!).LobbyId;
        foreach (Account guest in members[1..])
            LobbyEntrance.Enter(new(Place, lobbyId, guest.Id, nat, UseTeamId: 1), guest, world);
        return lobbyId;
    }).Result;

    private static Account Register(World world, int horses)
    {
        int[] team = [.. world.Season.Economy.StartingTeams[0].Horses.Select(horse => horse.HorseCardId)];
        var registered = (NwDataRegistUser)Registration.Register(new(Protocol.GameVersion, "a", "Hazel", team), world).Reply!;
        Account player = world.Edit(registered.UserId)!;
        Tutorial.End(new(null), player, world);
        player.GoldHorseShoes = 1_000_000;

        MasterHorseData[] cards = [.. world.Season.Tables.Horses.Where(card => !card.IsPowerupHorse)];
        // Horses that the player already has count too. The cards start again from the first when
        // they run out, and with 0 horses nothing is added.
        while (player.Horses.Count < horses)
            player.Add(cards[player.Horses.Count % cards.Length], world);

        RaceStart.Make(new(RaceId: 1, StageId: 11, HelperId: 1, UseTeamId: 1, HelperTeamId: 1, IsFixedRace: false), player, world);
        // Run takes the race's id from the player, so it has to follow Make.
        RaceStart.Run(new(player.LastRaceExecId, HelperTeamId: 1, IsResume: false, IsFixedRace: false), player, world);
        return player;
    }
}
