using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>The monkey rides stages of the whole season with ready skills, uses every menu, and must always find its way out.</summary>
public sealed class RaceMonkeyTests
{
    private const int StepsOfRiding = 250;
    private const int StepsToLeave = 1500;

    public static TheoryData<int> FiftySeeds => [.. Enumerable.Range(100, 50)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_race_never_sticks(int seed)
    {
        using var game = TestGame.Start(Samples.Veteran, breakingLine: seed % 2 == 0);
        GameLogic screen = Enter(game, seed);
        bool mayLeave = false;
        var monkey = new Monkey(game, seed) { Avoids = node => !mayLeave && node is Button { Caption.Text: "Leave" } };

        monkey.Play(StepsOfRiding, until: () => !screen.Alive);
        mayLeave = true;
        monkey.Play(StepsToLeave, until: () => !screen.Alive);

        if (screen.Alive)
            game.Fail("The race doesn't end.");
        Assert.Empty(monkey.DeadButtons);
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(FiftySeeds))]
    public void Nor_do_fifty(int seed) => A_race_never_sticks(seed);

    /// <summary>The server knows the race as the player's next one, so it sells continues; the rivals are those of any stage.</summary>
    private static GameLogic Enter(TestGame game, int seed)
    {
        var random = new Random(seed);
        game.Finish(async () => Assert.True(await StageEntry.EnterNext()));
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(isResume: false));

        var stage = SampleRaces.Stages.ElementAt(random.Next(SampleRaces.Stages.Count()));
        var race = new Race(SampleRaces.Setup(stage, SampleRaces.Team(random.Next(2) == 0 ? HorseRank.A : HorseRank.SS, seed)), seed);
        race.Play(new Move.StartGame());
        race.Play(new Move.ReadySkills());
        return game.Open(() => new GameLogic(race));
    }
}
