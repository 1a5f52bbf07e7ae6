using System.Runtime.CompilerServices;
using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Two or three games of a <see cref="TestTable"/> in one race, on slow lines. The race is the test's own.</summary>
public sealed class TestField : IDisposable
{
    private const int LongestDelay = 19;
    private const int MostTurns = 50;

    private readonly TestTable table;

    /// <param name="setup">The race, whose six horses are shared among the players.</param>
    /// <param name="inLobby">Their lobby has started a race, so the server sells continues and has a result.</param>
    public TestField(int players, RaceSetup setup, int seed = 1, int shoes = 0, bool inLobby = false)
    {
        table = new(seed) { MostDelay = LongestDelay };
        SamplePlayer player = Samples.Newcomer.With((account, _) => account.GoldHorseShoes = shoes);
        for (int seat = 0; seat < players; seat++)
            table.Seat(player with { Name = $"Rider{seat + 1}" }, breakingLine: inLobby);
        All = [.. table.Games.Select(game => new Racer(table, game))];
        table.Meet();
        if (inLobby)
            table.StartRace();

        NwDataUserHorse[][] teams = [.. setup.Horses.OfType<NwDataUserHorse>().Chunk(Deck.MemberMax / players)];
        NwDataMultiUserData[] members =
            [.. All.Zip(teams, (racer, team) => new NwDataMultiUserData { UserId = racer.Id, Nickname = racer.Name, TeamList = team })];
        setup.Reply.PlayerList = [.. All.Select(racer => new NwDataMultiNatInfo(racer.Id, ""))];

        foreach (Racer racer in All)
            racer.Game.Do(() => Enter(setup, members));
        Until(() => All.All(racer => racer.Screen != null));
    }

    /// <summary>By their seats, the host first.</summary>
    public Racer[] All { get; }

    /// <summary>Those whose games still run.</summary>
    public IEnumerable<Racer> Living => All.Where(racer => !racer.Hangs && table.Games.Contains(racer.Game));

    public Racer this[int seat] => All[seat];

    public void Seconds(float seconds) => Living.First().Game.Seconds(seconds);

    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "") => table.Until(condition, what);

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
    public void Kill(int seat) => table.Kill(this[seat].Game);

    /// <summary>Starts a killed game again, at its title.</summary>
    public TestGame Restart(int seat) => table.Add(this[seat].Game.App.Storage);

    /// <summary>The living have played the same moves, and had the same state after each.</summary>
    public void AssertAlike()
    {
        Assert.NotEmpty(Living.First().History);
        Assert.All(Living, racer => Assert.Equal(Living.First().History, racer.History));
    }

    public void Dispose() => table.Dispose();

    private static void Enter(RaceSetup setup, NwDataMultiUserData[] members)
    {
        MultiLobbyStatus.Members = members;
        MultiLobbyStatus.SubCaptainId = members[^1].TeamList[0].HorseId;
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
