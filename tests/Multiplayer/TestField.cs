using System.Runtime.CompilerServices;
using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Two or three games in one race, on the lines of a <see cref="SlowRoom"/>. The race is the test's own.</summary>
public sealed class TestField : IDisposable
{
    private const int Patience = 60 * 60 * 20;
    private const int MostTurns = 50;

    private readonly TestServer server = new();

    /// <param name="setup">The race, whose six horses are shared among the players.</param>
    /// <param name="inLobby">They have started a race in a lobby, so the server sells continues and has a result.</param>
    public TestField(int players, RaceSetup setup, int seed = 1, int shoes = 0, bool inLobby = false)
    {
        Room = new(seed);
        HostLine = new(server.Address, seed: 0, faults: 0);
        All =
        [
            .. Enumerable.Range(0, players).Select(seat =>
                new Racer(server, seat == 0 ? HostLine.Address : server.Address, $"Rider{seat + 1}", seed + seat, shoes)),
        ];
        if (inLobby)
            LobbySteps.StartRace([.. All.Select(racer => racer.Game)]);

        NwDataUserHorse[][] teams = [.. setup.Horses.OfType<NwDataUserHorse>().Chunk(Deck.MemberMax / players)];
        NwDataMultiUserData[] members =
            [.. All.Zip(teams, (racer, team) => new NwDataMultiUserData { UserId = racer.Id, Nickname = racer.Name, TeamList = team })];
        setup.Reply.PlayerList = [.. All.Select(racer => new NwDataMultiNatInfo(racer.Id, ""))];

        foreach (Racer racer in All)
            racer.Game.Do(() => Enter(racer, setup, members));
        Until(() => All.All(racer => racer.Screen != null));
    }

    public SlowRoom Room { get; }

    /// <summary>The host's line to the game server.</summary>
    public FaultyLine HostLine { get; }

    /// <summary>By their seats, the host first.</summary>
    public Racer[] All { get; }

    /// <summary>Those whose games still run.</summary>
    public IEnumerable<Racer> Living => All.Where(racer => !racer.IsKilled);

    public Racer this[int seat] => All[seat];

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Room.Step();
            foreach (Racer racer in Living)
                racer.Frame();
        }
    }

    public void Seconds(float seconds) => Frames((int)(seconds / Clock.Step));

    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (int frame = 0; !condition(); frame++)
        {
            if (frame > Patience)
                Living.First().Game.Fail($"Waited in vain for: {what}\n{string.Join("\n", Living)}");
            Frames(1);
        }
    }

    /// <summary>Waits until all have left the race. One that neither side can win ends after many turns, when all are level.</summary>
    public void Finish(Action? eachFrame = null) => Until(() =>
    {
        eachFrame?.Invoke();
        return Living.All(racer => racer.HasLeftRace)
            || Living.All(racer => racer.Race.Turns.TurnInRace > MostTurns && racer.History.Count == Living.First().History.Count);
    });

    /// <summary>Waits until it is this player's turn, and the others have come to rest too.</summary>
    public Racer TurnOf(int seat)
    {
        Until(() => this[seat].Screen!.IsWaitingForPlayer);
        Seconds(1);
        return this[seat];
    }

    /// <summary>Ends a game as a crash does.</summary>
    public void Kill(int seat)
    {
        this[seat].IsKilled = true;
        this[seat].Game.Do(RelayManager.Finish);
    }

    /// <summary>The living have played the same moves, and had the same state after each.</summary>
    public void AssertAlike()
    {
        Assert.NotEmpty(Living.First().History);
        Assert.All(Living, racer => Assert.Equal(Living.First().History, racer.History));
    }

    public void Dispose()
    {
        foreach (Racer racer in All)
            racer.Game.Dispose();
        HostLine.Dispose();
        server.Dispose();
    }

    private void Enter(Racer racer, RaceSetup setup, NwDataMultiUserData[] members)
    {
        MultiLobbyStatus.MultiType = racer == All[0] ? MultiType.Host : MultiType.Guest;
        MultiLobbyStatus.Members = members;
        MultiLobbyStatus.SubCaptainId = members[^1].TeamList[0].HorseId;
        RelayManager.Attach(Room.Join(racer.Id));
        RelayManager.StopMessageQueue();
        MultiLobbyStatus.SetGameData(setup.Reply);
        MultiLobbyStatus.MultiGameStartFunc();

        RaceData.IsMultiplay = RaceData.IsNaviRace = true;
        RaceData.SpecialTermsId = setup.Terms;
        RaceData.SpecialTermsValue = setup.TermsValue;
        SaveData.RaceActionCmd = Wire.Write(setup.Reply);
        App.Current.Load(RaceLoader.Open);
    }
}

/// <summary>One player of a <see cref="TestField"/>.</summary>
public sealed class Racer
{
    public Racer(TestServer server, Uri address, string name, int seed, int shoes)
    {
        Name = name;
        Game = TestGame.Start(new App { Server = Task.FromResult(address), Random = new(seed) });
        SamplePlayer player = Samples.Newcomer.With((account, _) => account.GoldHorseShoes = shoes) with { Name = name };
        Game.Finish(() => player.LogIn(server.Game));
        Id = Game.Do(static () => SaveData.UserId);
    }

    public TestGame Game { get; }
    public string Name { get; }
    public int Id { get; }
    public bool IsKilled { get; set; }

    /// <summary>The race on the screen, also when it has ended.</summary>
    public GameLogic? Screen { get; private set; }

    public Race Race => Screen!.Race;

    public bool HasLeftRace => Screen is { Alive: false };

    /// <summary>Each move with the seat that had the turn, and the state after it.</summary>
    public List<(string Move, int Seat, long Hash)> History { get; } = [];

    public IEnumerable<int> DraggingSeats => History.Where(played => played.Move == nameof(Move.Drag)).Select(played => played.Seat);

    public void Frame()
    {
        Game.Frames(1);
        if (Screen != null || Game.App.Scenes.First() is not GameLogic screen)
            return;

        Screen = screen;
        screen.MovePlayed += move => History.Add((move.GetType().Name, MultiPlayManager.TrueTurnNumber, Race.Hash));
    }

    /// <summary>Swaps two blocks in a corner.</summary>
    public void Drag() => Game.Do(() => Screen!.Ridden(turns: 1, [new(0, 0), new(1, 0)]));

    public override string ToString() => $"{Name}: {Screen?.Race.Phase}, {History.Count} moves, the last {History.LastOrDefault()}";
}
