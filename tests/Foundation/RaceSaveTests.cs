namespace Rosette.Tests;

public sealed class RaceSaveTests
{
    private readonly Storage disk = new();

    [Fact]
    public void A_race_survives_a_kill_after_every_save()
    {
        Play(() =>
        {
            SaveData.RaceActionCmd = """{"name":"Clover Meadow Stakes"}""";
            (RaceData.RaceExecId, RaceData.RaceId, RaceData.LoadGameStatus().CurStep) = (7, 3, 0);
            RaceData.Save(SavePoint.Entered);
        });

        Play(() =>
        {
            RaceData.LoadStatus();
            Assert.True(RaceData.IsContinue());

            RaceSaveData race = RaceData.LoadGameStatus();
            race.CurStep = 2;
            race.Pieces = [1, 65536 + 2];
            race.HorseParams = [new() { Stamina = 420, AiData = "angry" }];
            race.LeaderSkillCounts = [1.5f, 0, 0, 0, 0, 0.25f];
            RaceData.Save(SavePoint.AtRest);
        });

        Play(() =>
        {
            RaceData.LoadStatus();
            RaceSaveData race = RaceData.LoadGameStatus();
            Assert.True(RaceData.IsContinue());
            Assert.Equal((2, 7, DateTime.MaxValue), (race.CurStep, race.RaceExecId, race.StartTime));
            Assert.Equal([1, 65538], race.Pieces);
            Assert.Equal((420, "angry"), (race.HorseParams![0].Stamina, race.HorseParams[0].AiData));
            Assert.Equal(0.25f, race.LeaderSkillCounts[5]);

            // The goal: the race ends, its result waits for the server.
            RaceData.Reset();
            RaceData.MyOrder = 0;
            RaceData.Save(SavePoint.GoalReached);
        });

        Play(() =>
        {
            RaceData.LoadStatus();
            Assert.False(RaceData.IsContinue());
            Assert.Equal((0, 7), (RaceData.MyOrder, RaceData.RaceExecId));
        });
    }

    [Theory]
    [InlineData("race_exec_id\\\":7", "race_exec_id\\\":8")]
    [InlineData("Clover", "Closer")]
    [InlineData("RaceCode", "RaceCoda")]
    public void A_saved_race_that_was_tampered_with_is_discarded(string was, string now)
    {
        Play(() =>
        {
            SaveData.RaceActionCmd = """{"name":"Clover Meadow Stakes"}""";
            (RaceData.RaceExecId, RaceData.RaceId, RaceData.LoadGameStatus().CurStep) = (7, 3, 0);
            RaceData.Save(SavePoint.Entered);
        });

        string settings = disk.Read("settings.json")!;
        Assert.Contains(was, settings);
        disk.Write("settings.json", settings.Replace(was, now));

        Play(() =>
        {
            RaceData.LoadStatus();
            Assert.False(RaceData.IsContinue());
            Assert.Equal((-1, ""), (RaceData.MyOrder, SaveData.GameStatus));
        });
    }

    [Fact]
    public void A_race_of_a_later_version_is_left_to_that_version()
    {
        string stored = """{"version":2,"race_id":3,"race_exec_id":7,"cur_step":0,"weather":"rain"}""";
        Play(() =>
        {
            SaveData.GameStatus = stored;
            SaveData.RaceCode = RaceData.GetRecoveryCode();

            RaceData.LoadStatus();

            Assert.False(RaceData.IsContinue());
            Assert.Equal(stored, SaveData.GameStatus);
        });
    }

    /// <summary>Runs an action in a game that is killed right afterwards.</summary>
    private void Play(Action what)
    {
        using (new App(disk).Enter())
            what();
    }
}
