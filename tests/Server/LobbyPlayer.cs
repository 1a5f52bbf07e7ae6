using System.Text.Json.Nodes;

namespace Rosette.Tests;

/// <summary>A player without a game who sends the commands of a lobby, by their numbers.</summary>
public sealed class LobbyPlayer : IDisposable
{
    private const string Natinfo = "127.0.0.1,12345,,0,relay";

    public LobbyPlayer(TestPlayer player, string name)
    {
        Player = player.Register(name);
        Player.Send("tutorial_end");
        Player.LogIn();
    }

    public TestPlayer Player { get; set; }

    public int Id => Player.UserId;

    public int LobbyId { get; set; }

    // What the next commands send.
    public string Latlon { get; set; } = "-999,-999";
    public long SubCaptainId { get; set; }
    public int[] Alive { get; set; } = [];
    public int Order { get; set; } = 1;
    public int RaceEdition { get; set; } = Protocol.RaceEdition;

    public int Create(string key = "", int comment = 1, int race = 1, int stage = 11) => LobbyId = Player.Get<NwDataMultiLobbyId>(
        "multiplay_lobby_create",
        new LobbyCreateRequest(Id, Latlon, key, race, stage, Natinfo, UseTeamId: 1, comment, RaceEdition: RaceEdition)).LobbyId;

    public NwDataMultiLobbyData[] Search(int lobbyId = 0, string key = "") =>
        Player.Get<NwDataMultiLobbyList>("multiplay_lobby_search", new LobbySearchRequest(Latlon, key, Natinfo, lobbyId)).LobbyList;

    public NwDataMultiGuestEntry Enter(int lobbyId)
    {
        LobbyId = lobbyId;
        return Get<NwDataMultiGuestEntry>(104);
    }

    public NwDataMultiUserList Members() => Get<NwDataMultiUserList>(106);

    public T Get<T>(int api) => Player.Get<T>(NameOf(api), RequestOf(api));

    /// <summary>The status of the reply, "OK" for one that has none, or the error of a refusal.</summary>
    public string Do(int api)
    {
        (string status, string body) = Player.Send(NameOf(api), RequestOf(api));
        Assert.True(status is "200" or "400", $"{api}: {status}");
        return (string?)JsonNode.Parse(body)![status == "200" ? "status" : "error"] ?? NwDataMultiStatus.Ok;
    }

    public void Dispose() => Player.Dispose();

    private static string NameOf(int api) => ApiCatalogue.All.Single(command => command.ApiId == api).ApiName;

    private object RequestOf(int api) => api switch
    {
        104 => new GuestEntryRequest(Latlon, LobbyId, Id, Natinfo, UseTeamId: 1, RaceEdition: RaceEdition),
        126 => new LobbyInvitationRequest(LobbyId, RaceEdition),
        107 or 109 or 125 => new ReadyAnnounceRequest(LobbyId, Id, Natinfo, SubCaptainId),
        114 => new LobbyExitRequest(LobbyId, Id, string.Join(',', Alive)),

        // Says more than anybody can do in two turns.
        118 or 120 => new MultiResultRequest(
            LobbyId, Id, GetExp: 1, ComboNum: 5, Order, 0, ClearTurnNum: 2, AveComboNum: "1e300", ActiveSkillCount: 99, AllClearCount: 99),
        _ => new MemberRequest(LobbyId, Id),
    };
}
