using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>The monkey rides stages of the whole season with ready skills, uses every menu, and must always find its way out.</summary>
public sealed class RaceMonkeyTests
{
    private const int StepsInRound = 25;
    private const int StepsToLeave = 1500;

    public static TheoryData<int> FiftySeeds => [.. Enumerable.Range(100, 50)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_race_never_sticks(int seed) => Ride(seed, rounds: 3);

    [Theory(Explicit = true)]
    [MemberData(nameof(FiftySeeds))]
    public void Nor_do_fifty(int seed) => Ride(seed, rounds: 12);

    private static void Ride(int seed, int rounds)
    {
        using var game = TestGame.Start(Samples.Veteran, breakingLine: seed % 2 == 0);
        GameLogic screen = Enter(game, seed);
        bool mayLeave = false;
        var monkey = new Monkey(game, seed) { Avoids = node => !mayLeave && node is Button { Caption.Text: "Leave" } };

        for (int round = 0; round < rounds && screen.Alive; round++)
        {
            monkey.Play(StepsInRound, until: () => !screen.Alive);
            monkey.Play(StepsInRound, until: () => !screen.Alive || IsBoardFree());
            game.Seconds(1);
            if (game.Do(IsBoardFree))
                PlayGoodTurn(game, screen);
        }

        mayLeave = true;
        monkey.Play(StepsToLeave, until: () => !screen.Alive);

        if (screen.Alive)
            game.Fail("The race doesn't end.");

        // Horses and rivals answer a tap only in the player's turn.
        Assert.DoesNotContain(monkey.DeadButtons, name => !name.Contains(nameof(EnemyGauge)) && !name.Contains(nameof(HorsePanel)));

        bool IsBoardFree() => screen.Alive && screen.IsWaitingForPlayer && !CommonWindow.IsActive;
    }

    /// <summary>The monkey alone drags too seldom to meet a boss or a defeat.</summary>
    private static void PlayGoodTurn(TestGame game, GameLogic screen)
    {
        int turn = screen.Race.Turns.TurnInRace;
        game.Do(() => screen.Ridden(turns: 1));
        game.WaitFor(() => screen.Race.Turns.TurnInRace > turn || screen.Race.Phase != GamePhase.Puzzle);
        game.WaitFor(() => screen.IsWaitingForPlayer || CommonWindow.IsActive);
    }

    /// <summary>The server knows the race as the player's next one, so it sells continues; the rivals are those of any stage.</summary>
    private static GameLogic Enter(TestGame game, int seed)
    {
        var random = new Random(seed);
        game.Finish(async () => Assert.True(await StageEntry.EnterNext()));
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(isResume: false));

        var stage = SampleRaces.Stages.ElementAt(random.Next(SampleRaces.Stages.Count()));
        var race = new Race(SampleRaces.Setup(stage, SampleRaces.Team(random.Next(2) == 0 ? HorseRank.B : HorseRank.SS, seed)), seed);
        race.Play(new Move.StartGame());
        race.Play(new Move.ReadySkills());
        return game.Open(() => new GameLogic(race));
    }
}
