using System.Net.WebSockets;
using System.Text;
using Rosette.Client.Multiplayer;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>The hub through bare lines, for the members of one lobby.</summary>
public sealed class RelayHubTests : IDisposable
{
    private readonly TestTable table = new(Samples.Newcomer, Samples.Newcomer, Samples.Newcomer);
    private readonly RelayJoinRequest[] members;

    public RelayHubTests()
    {
        table.Meet();
        members = [.. table.Games.Select(game =>
            game.Do(static () => new RelayJoinRequest(RelayProtocol.Version, NwConfig.AccessToken, MultiLobbyStatus.LobbyId)))];
    }

    public void Dispose() => table.Dispose();

    [Fact]
    public async Task Only_a_logged_in_member_with_the_same_version_gets_in()
    {
        using TestPlayer stranger = table.Server.Player().Register();

        Assert.Equal(RelayRefusal.WrongVersion, (await Join(members[0] with { Version = "0.9" })).Refusal);
        Assert.Equal(RelayRefusal.NotLoggedIn, (await Join(members[0] with { AccessToken = members[0].AccessToken[..^1] })).Refusal);
        Assert.Equal(RelayRefusal.NotAMember, (await Join(members[0] with { AccessToken = stranger.Token })).Refusal);
        Assert.Equal(RelayRefusal.NotAMember, (await Join(members[0] with { LobbyId = members[0].LobbyId + 1 })).Refusal);
        Assert.NotNull((await HubLine.Join("nowhere", members[0])).Cause);
    }

    [Fact]
    public async Task All_hear_the_calls_of_all_in_one_order_also_the_last_of_one_who_leaves()
    {
        const int Calls = 200;
        IRelayLine[] lines = [.. (await Task.WhenAll(members.Select(Join))).Select(join => join.Line!)];

        Parallel.ForEach(lines, line =>
        {
            for (int i = 0; i < Calls; i++)
                line.Send(RelayCall.ReceiveChatData, [i, 0]);
        });
        lines[2].Dispose();

        List<(int Sender, int Number)>[] heard = [.. lines[..2].Select(line =>
            Receive(line, 3 * Calls, RelayCall.ReceiveChatData).Select(call => (call.Sender, call.Arguments[0])).ToList())];
        Assert.Equal(heard[0], heard[1]);
        Assert.All(heard[0].GroupBy(call => call.Sender), own => Assert.Equal(Enumerable.Range(0, Calls), own.Select(call => call.Number)));
    }

    [Fact]
    public async Task A_player_who_falls_silent_is_cut_off()
    {
        await using GameServer impatient = table.Server.Impatient();
        using var socket = new ClientWebSocket();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(25));
        await socket.ConnectAsync(new UriBuilder(impatient.Address) { Scheme = "ws", Path = Protocol.RelayPath }.Uri, patience.Token);

        // The handshake and a first ping, each with SignalR's separator.
        byte[] hello = Encoding.UTF8.GetBytes("{\"protocol\":\"json\",\"version\":1}\u001e{\"type\":6}\u001e");
        await socket.SendAsync(hello, WebSocketMessageType.Text, endOfMessage: true, patience.Token);

        while ((await socket.ReceiveAsync(new byte[1024], patience.Token)).MessageType != WebSocketMessageType.Close)
        {
        }
    }

    private static List<RelayMessage> Receive(IRelayLine line, int count, RelayCall kind)
    {
        List<RelayMessage> calls = [];
        Assert.True(SpinWait.SpinUntil(HasAll, TimeSpan.FromMinutes(1)), $"{calls.Count} calls came. {line.Failure}");
        return calls;

        bool HasAll()
        {
            while (line.TryReceive(out RelayMessage? call))
            {
                if (call.Call == kind)
                    calls.Add(call);
            }

            return calls.Count >= count;
        }
    }

    private Task<RelayJoin> Join(RelayJoinRequest request) => HubLine.Join(table.Server.Address.ToString(), request);
}
