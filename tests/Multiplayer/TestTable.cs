using System.Runtime.CompilerServices;
using Rosette.Client.Multiplayer;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>
/// Several games on one server, with the real relay between them. They run frame by frame together, whichever of them a test
/// taps or waits for, and the server's clock runs with them. Time stands still until the relay has delivered all calls.
/// </summary>
public sealed class TestTable : IDisposable
{
    private const int FramesBetweenPresenceReports = 120;
    private const int FramesOfLongestRace = 60 * 60 * 20;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly List<TestGame> games = [];
    private readonly List<(TestGame Game, TestRelayLine Line)> lines = [];
    private readonly Random random;
    private readonly int seed;
    private int frames;
    private int marks;

    /// <summary>Logs the players in. The first is meant to be the host.</summary>
    public TestTable(params SamplePlayer[] players) : this(seed: 0, players)
    {
    }

    /// <param name="seed">Decides the delays, and the luck of the games.</param>
    public TestTable(int seed, params SamplePlayer[] players)
    {
        this.seed = seed;
        random = new(seed);
        foreach (SamplePlayer player in players)
            Seat(player);
    }

    public event Action? FramePassed;

    public TestServer Server { get; } = new();

    /// <summary>The games that haven't been killed.</summary>
    public IReadOnlyList<TestGame> Games => games;

    /// <summary>Games that run no frames, while their lines stay open.</summary>
    public HashSet<TestGame> Hanging { get; } = [];

    /// <summary>The <see cref="TestRelayLine.MostDelay"/> of lines that are made from now on.</summary>
    public int MostDelay { get; set; }

    public TestGame this[int index] => games[index];

    /// <summary>Starts another game, in which nobody has logged in. On the disk of a killed game it is that game's restart.</summary>
    /// <param name="breakingLine">Its requests go through a <see cref="TestGame.Line"/>. The relay's calls pass that by.</param>
    public TestGame Add(Storage? disk = null, bool breakingLine = false)
    {
        TestGame game = TestGame.Start(this, disk, breakingLine ? new(Server.Address, seed: 0, faults: 0) : null, seed + 1);
        game.Do(() => RelayRoom.Dial =
            (address, request) => Dial(game, SaveData.UserId, breakingLine ? $"{Server.Address}" : address, request));
        games.Add(game);
        return game;
    }

    /// <summary>Starts another game and logs a player in.</summary>
    public TestGame Seat(SamplePlayer player, bool breakingLine = false)
    {
        TestGame game = Add(breakingLine: breakingLine);
        game.Finish(() => player.LogIn(Server.Game));
        return game;
    }

    /// <summary>The line with which a game has joined a room last.</summary>
    public TestRelayLine LineOf(TestGame game) => Lines().Last(one => one.Game == game).Line;

    /// <summary>Without screens, the first player opens a lobby, the others enter it, and all join its room.</summary>
    public void Meet(int raceId = 1, int stageId = 11)
    {
        TestGame host = games[0];
        host.Send(() => NetworkManager.GetCmd<NwCmdMultiLobbyCreate>().ExecCmd(raceId, stageId, commentId: 1));
        int lobbyId = host.Do(static () => NetworkManager.GetCmd<NwCmdMultiLobbyCreate>().GetData().LobbyId);
        foreach (TestGame game in games)
        {
            game.Finish(async () =>
            {
                MultiLobbyStatus.LobbyId = lobbyId;
                MultiLobbyStatus.MultiType = game == host ? MultiType.Host : MultiType.Guest;
                var entry = NetworkManager.GetCmd<NwCmdMultiGuestEntry>();
                if (game != host)
                    Assert.Equal(NetworkError.NoError, await entry.ExecCmd());
                Assert.True(await (game == host ? RelayRoom.CreateRoom() : RelayRoom.JoinRoom(entry.GetData().RelayAddress)));
            });
        }

        foreach (TestGame game in games)
            game.Send(static () => NetworkManager.GetCmd<NwCmdMultiPlayerSearch>().ExecCmd());
    }

    /// <summary>Without screens, those who have met go through the handshake that makes their race.</summary>
    public void StartRace()
    {
        games[0].Do(static () => MultiLobbyStatus.SubCaptainId = MultiLobbyStatus.Members[1].TeamList[0].HorseId);
        games[0].Send(static () => NetworkManager.GetCmd<NwCmdMultiMatchReadyAnnounce>().ExecCmd());
        Routine<bool>[] starts = [.. games.Select(static game => game.Do(static () => App.Current.Root.Run(MultiMatchAPI.Run())))];
        Until(() => starts.All(static start => start.IsCompleted));
    }

    /// <summary>Ends a game as a crash would: it says nothing more to anybody.</summary>
    public void Kill(TestGame game)
    {
        games.Remove(game);
        foreach ((_, TestRelayLine line) in Lines().Where(one => one.Game == game))
            line.Cut();
        game.Dispose();
    }

    /// <summary>Waits until the condition holds in every game.</summary>
    public void WaitForAll(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        foreach (TestGame game in games.ToArray())
            game.WaitFor(condition, what);
    }

    /// <summary>Waits for a condition outside the games, for as long as a race may take.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (int frame = 0; !condition(); frame++)
        {
            if (frame > FramesOfLongestRace)
                Assert.Fail($"Waited in vain for: {what}\n{string.Join("\n\n", games.Select(static game => game.Tree()))}");
            Frame();
        }
    }

    public void Frame()
    {
        // A game may add another during its frame.
        for (int i = 0; i < games.Count; i++)
        {
            if (!Hanging.Contains(games[i]))
                games[i].OwnFrame();
        }

        Server.Clock.Turn(TimeSpan.FromSeconds(Clock.Step));
        TestRelayLine[] all = [.. Lines().Select(one => one.Line)];
        if (++frames % FramesBetweenPresenceReports == 0)
        {
            // The relay may unseat players now. Their marks never come back, so time stands still until their lines have failed.
            Server.Game.ReportPresence().Wait(Patience);
            Array.ForEach(all, static line => line.HasNews = true);
        }

        // First who has come and gone, then the calls line by line, so that none race each other to the hub.
        foreach (TestRelayLine line in all)
            Deliver(line, all);
        foreach (TestRelayLine line in all)
        {
            line.Frame();
            Deliver(line, all);
        }

        FramePassed?.Invoke();
    }

    public void Dispose()
    {
        foreach (TestGame game in games.ToArray())
            Kill(game);
        Server.Dispose();
    }

    private async Task<RelayJoin> Dial(TestGame game, int userId, string address, RelayJoinRequest request)
    {
        RelayJoin join = await HubLine.Join(address, request).ConfigureAwait(false);
        if (join.Line == null)
            return join;

        lock (lines)
        {
            var line = new TestRelayLine(join.Line, request.LobbyId, userId, new(random.Next())) { MostDelay = MostDelay };
            lines.Add((game, line));
            return new(line);
        }
    }

    private (TestGame Game, TestRelayLine Line)[] Lines()
    {
        lock (lines)
            return [.. lines];
    }

    /// <summary>Waits until the room has got what a line has sent, and knows if its player has left.</summary>
    private void Deliver(TestRelayLine line, TestRelayLine[] all)
    {
        TestRelayLine[] room = Array.FindAll(all, other => other.LobbyId == line.LobbyId);
        if (line is { IsOpen: true, HasNews: true })
        {
            int mark = ++marks;
            line.SendMark(mark);
            WaitFor(room, other => other.HasGot(mark) || !line.IsOpen);
        }

        bool isGone = !room.Any(other => other.IsOpen && other.UserId == line.UserId);
        WaitFor(room, other => !isGone || !other.Knows(line.UserId));
    }

    private static void WaitFor(TestRelayLine[] room, Predicate<TestRelayLine> isDone)
    {
        bool IsDelivered()
        {
            Array.ForEach(room, line => line.Fetch());
            return Array.TrueForAll(room, line => !line.IsOpen || isDone(line));
        }

        Assert.True(SpinWait.SpinUntil(IsDelivered, Patience), "The relay has not delivered.");
    }
}
