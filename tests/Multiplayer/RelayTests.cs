using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Three games in one room of the real hub, without a race on their screens.</summary>
public sealed class RelayTests : IDisposable
{
    private readonly TestTable table = new([.. new[] { "Ann", "Bob", "Cat" }.Select(name => Samples.Newcomer with { Name = name })]);
    private readonly TestGame ann;
    private readonly TestGame bob;
    private readonly TestGame cat;
    private readonly int[] ids;

    public RelayTests()
    {
        table.MostDelay = 10;
        table.Meet();
        ann = table[0];
        bob = table[1];
        cat = table[2];
        ids = [.. table.Games.Select(game => game.Do(static () => SaveData.UserId))];
    }

    public void Dispose() => table.Dispose();

    [Fact]
    public void Calls_are_held_until_the_race_is_ready_and_malformed_ones_never_arrive()
    {
        int[] longDrag = [.. Enumerable.Repeat(int.MinValue, 20_000)];
        StartRace();
        cat.Do(RelayManager.StopMessageQueue);

        bob.Do(() =>
        {
            RelayManager.Send(RelayCall.ReceiveSkillData, 1);
            RelayManager.Send(RelayCall.ReceiveChatData);
            RelayManager.Send((RelayCall)99);
            RelayManager.Send(RelayCall.PlayerLeft);
            RelayManager.SendSeedData(13);
            RelayManager.Send(RelayCall.ReceiveDragData, longDrag);
        });
        bob.Seconds(1);
        Assert.Empty(Take(cat));
        cat.Do(RelayManager.RunMessageQueue);
        cat.Frames(1);

        RelayMessage drag = Assert.Single(Take(cat));
        Assert.Equal(ids[1], drag.Sender);
        Assert.Equal(longDrag, drag.Arguments);
        Assert.False(cat.Do(RelayManager.ExistsReceivedSeedData), "Only the host's seed counts.");
        Assert.Empty(Take(bob));
    }

    [Fact]
    public void A_player_who_is_one_barrier_ahead_is_not_forgotten_and_a_frozen_one_is_left_behind()
    {
        StartRace();
        int[] passed = [0, 0, 0];
        foreach ((int seat, TestGame game) in table.Games.Index())
            game.Do(() => game.App.Root.Run(PassBarriers(seat)));

        while (passed[2] < 20)
        {
            ann.Frames(1);
            Assert.InRange(passed.Max() - passed.Min(), 0, 1);
        }

        table.LineOf(cat).IsFrozen = true;
        ann.WaitFor(() => passed[0] == 30 && passed[1] == 30);

        Assert.True(ann.Sees("Cat has left") && bob.Sees("Cat has left"));
        cat.WaitFor(() => cat.Sees("We lost touch with the other riders"));
        Assert.Equal(ids[..2], ann.Do(static () => MultiLobbyStatus.UserList!.Select(player => player.UserId)));

        async Routine PassBarriers(int seat)
        {
            for (; passed[seat] < 30; passed[seat]++)
                await RelayManager.SuccessCheck();
        }
    }

    [Fact]
    public void A_host_who_goes_to_the_background_rides_on_alone_and_his_guests_go_home()
    {
        ann.App.SendToBackground(true);
        ann.App.SendToBackground(false);
        Assert.True(ann.Do(static () => RelayManager.IsConnected), "A lobby waits for him.");
        StartRace();

        ann.App.SendToBackground(true);

        Assert.False(ann.Do(static () => RelayManager.IsConnected || MultiLobbyStatus.UserList != null));
        ann.WaitFor(() => ann.Sees("You ride on") && bob.Sees("Your host Ann has left"));
        bob.Tap("OK");
        bob.WaitFor(static () => MainMenuLogic.Instance != null);
    }

    [Fact]
    public void A_guest_who_goes_to_the_background_hears_that_the_host_rode_on()
    {
        StartRace();

        bob.App.SendToBackground(true);
        bob.App.SendToBackground(false);

        bob.WaitFor(() => bob.Sees("You were away, and Ann rode on"));
        ann.WaitFor(() => ann.Sees("Bob has left"));
    }

    [Fact]
    public void A_guest_who_left_while_the_lobby_still_listed_him_is_lost_when_the_race_begins()
    {
        table.Kill(cat);
        ann.Seconds(1);

        StartRace();
        ann.Seconds(1);

        Assert.All(table.Games, game => Assert.Equal((ids[2], RelayCall.PlayerLeft), Take(game).Select(m => (m.Sender, m.Call)).Single()));
    }

    [Fact]
    public void A_guest_whose_line_broke_on_the_way_to_the_race_and_came_back_is_lost_to_nobody()
    {
        bob.Do(RelayManager.StopMessageQueue);
        table.LineOf(cat).Cut();
        cat.WaitFor(static () => !RelayManager.IsConnected);
        Routine<bool> back = cat.Do(static () => App.Current.Root.Run(RelayRoom.Return()));
        cat.WaitFor(() => back.IsCompleted);
        Assert.True(back.GetResult());

        StartRace();
        bob.Do(RelayManager.RunMessageQueue);
        ann.Seconds(1);

        foreach (TestGame game in table.Games)
            Assert.Equal(ids, game.Do(static () => MultiLobbyStatus.UserList!.Select(player => player.UserId)));
    }

    [Fact]
    public void Who_holds_the_relay_keeps_his_seat_without_polling_and_who_gives_up_his_seat_loses_the_relay()
    {
        cat.Send(static () => NetworkManager.GetCmd<NwCmdMultiGuestEntryCancel>().ExecCmd());

        ann.Seconds(30);

        ann.Send(static () => NetworkManager.GetCmd<NwCmdMultiPlayerSearch>().ExecCmd());
        Assert.Equal(ids[..2], ann.Do(static () => MultiLobbyStatus.Members.Select(member => member.UserId)));
        Assert.False(cat.Do(static () => RelayManager.IsConnected));

        Routine<bool> again = cat.Do(() => RelayRoom.JoinRoom(table.Server.Address.ToString()));
        cat.WaitFor(() => cat.Sees("couldn't get into that room"));
        cat.Tap("OK");
        cat.WaitFor(() => again.IsCompleted);
        Assert.False(again.GetResult());
    }

    private static List<RelayMessage> Take(TestGame game) => game.Do(static () =>
    {
        List<RelayMessage> calls = [];
        while (RelayManager.TryTake(out RelayMessage? call))
            calls.Add(call);
        return calls;
    });

    private void StartRace()
    {
        foreach (TestGame game in table.Games)
        {
            game.Do(() =>
            {
                MultiLobbyStatus.SetGameData(new() { PlayerList = [.. ids.Select(id => new NwDataMultiNatInfo(id, ""))] });
                MultiLobbyStatus.MultiGameStartFunc();
            });
        }
    }
}
