using Rosette.Client.Multiplayer;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>One game's handshake, with another member who sends the commands by hand.</summary>
public sealed class HandshakeTests : IDisposable
{
    private readonly TestGame game = TestGame.Start(Samples.Veteran);
    private readonly LobbyPlayer other;

    public HandshakeTests() => other = new(game.Server.Player(), "Rowan");

    public void Dispose()
    {
        other.Dispose();
        game.Dispose();
    }

    [Fact]
    public void The_host_pays_and_has_the_race_once_the_guest_has_answered()
    {
        int points = game.Do(UserDataManager.GetEntryPoint);
        Routine<bool> handshake = CallAsHost();
        game.Seconds(1);
        Assert.False(handshake.IsCompleted);

        other.Do(109);
        game.WaitFor(() => MultiLobbyStatus.IsP2P);

        NwDataRaceAction guests = other.Get<NwDataRaceAction>(113);
        game.Do(() =>
        {
            Assert.Equal(guests.PlayerList, MultiLobbyStatus.UserList);
            Assert.Equal((true, 11, -1), (RaceData.IsMultiplay, RaceData.StageId, SaveData.LobbyIdJustBefore));
            Assert.Equivalent(guests.Horses, NwCmdRaceAction.MakeNwDataRaceAction(SaveData.RaceActionCmd).Horses);
            Assert.True(UserDataManager.GetEntryPoint() < points);
        });
    }

    [Fact]
    public void The_host_gives_up_on_a_guest_who_never_answers()
    {
        Routine<bool> handshake = CallAsHost();
        game.Seconds(29);
        Assert.False(game.Sees("OK"));

        game.Tap("OK");

        game.WaitFor(() => handshake.IsCompleted);
        Assert.False(game.Do(() => MultiLobbyStatus.IsP2P));
    }

    [Theory]
    [InlineData(111, true), InlineData(102, false)]
    public void A_guest_waits_until_the_host_starts_or_cancels(int hostsStep, bool isLive)
    {
        other.Create();
        game.Do(() => (MultiLobbyStatus.MultiType, MultiLobbyStatus.LobbyId) = (MultiType.Guest, other.LobbyId));
        game.Send(() => NetworkManager.GetCmd<NwCmdMultiGuestEntry>().ExecCmd());
        other.SubCaptainId = other.Members().PlayerList[1].TeamList[0].HorseId;
        other.Do(107);

        Routine<bool> handshake = game.Do(MultiMatchAPI.Run);
        game.WaitFor(() => other.Do(110) == "OK");
        other.Do(hostsStep);
        if (!isLive)
            game.Tap("OK");

        game.WaitFor(() => handshake.IsCompleted);
        Assert.Equal(isLive, game.Do(() => MultiLobbyStatus.IsP2P));
    }

    private Routine<bool> CallAsHost()
    {
        var create = game.Do(NetworkManager.GetCmd<NwCmdMultiLobbyCreate>);
        game.Do(() => (MultiLobbyStatus.MultiType, MultiLobbyStatus.LobbyKey) = (MultiType.Host, "----"));
        game.Send(() => create.ExecCmd(matchId: 1, stageId: 11, commentId: 1));
        other.Enter(game.Do(() => MultiLobbyStatus.LobbyId = SaveData.LobbyIdJustBefore));
        game.Finish(static async () => Assert.True(await RelayRoom.CreateRoom()));
        game.Do(() => MultiLobbyStatus.SubCaptainId = other.Members().PlayerList[1].TeamList[0].HorseId);
        game.Send(() => NetworkManager.GetCmd<NwCmdMultiMatchReadyAnnounce>().ExecCmd());
        return game.Do(MultiMatchAPI.Run);
    }
}
