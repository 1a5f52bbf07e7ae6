/*
 * Tests how race data is read from JSON and how NwDataRaceList.Init prepares a list for display.
 * Reading fills in and checks the race itself, while Init derives each race's status from its
 * stages, orders the races and drops those that the player's rank shuts out.
 */
using System.Text.Json;

namespace Rosette.Tests;

public sealed class RaceRecordTests
{
    [Fact]
    public void A_race_is_read_with_full_rivals_and_without_doubles()
    {
        const string race = """
            {"race_exec_id":5,"horses":[{"horse_id":-1},{"horse_id":7}],
             "steps":[{"step":1,"parameters":[{"horse_id":7,"stamina":900,"max_stamina":1,
               "atk_pattern2":[{"condition":{"rate":2,"type":7,"parameters":[3]},"actions":[0,12]}]}]}]}
            """;

        var action = Wire.Read<NwDataRaceAction>(race, new());

        NwDataRaceParamater rival = action.Steps[0].Parameters[0];
        // The text says max_stamina 1, but a rival starts full, so the maximum follows the stamina
        // of 900.
        Assert.Equal(900, rival.MaxStamina);
        Assert.Equal((ConditionType.OverTurnInRound, 12), (rival.AtkPattern2[0].Condition.Type, rival.AtkPattern2[0].Actions[1]));
        Assert.Equal((1, -1), (action.GetHorseIndex(7), action.GetHorseIndex(8)));
        // The replacement turns the player's -1 into a second horse 7, and a doubled id must stop
        // the reading.
        Assert.Throws<JsonException>(() => Wire.Read<NwDataRaceAction>(race.Replace("-1}", "7}"), new()));
    }

    /// <summary>
    /// A race is Clear only when all its stages are. One new stage makes it New, and a cleared
    /// stage beside one that can't be played gives Normal.
    /// </summary>
    [Theory]
    [InlineData(StageClearStatus.New, new[] { 0, 2 })]
    [InlineData(StageClearStatus.Normal, new[] { 2, 1 })]
    [InlineData(StageClearStatus.Normal, new[] { -1, 2 })]
    [InlineData(StageClearStatus.DontPlay, new[] { -1, -1 })]
    [InlineData(StageClearStatus.Clear, new[] { 2, 2 })]
    public void A_race_sums_up_its_stages(StageClearStatus race, int[] stages)
    {
        var list = new NwDataRaceList
        {
            NormalRaceList =
            [
                new() { Id = 1, StageList = [.. stages.Select(status => new NwDataStageData { Status = (StageClearStatus)status })] },
                new() { Id = 2, StageList = [new()] },
            ],
        };

        list.Init(playerRank: 1);

        // Init puts race 2 before race 1, so the race under test is found at index 1.
        Assert.Equal((2, race), (list.NormalRaceList[0].Id, list.NormalRaceList[1].Status));
    }

    /// <summary>
    /// The limit itself still counts as within: rank 10 sees the race and rank 11 doesn't. A
    /// condition without a value hides the race even from rank 1.
    /// </summary>
    [Theory]
    [InlineData(10, new[] { 10 }, true)]
    [InlineData(11, new[] { 10 }, false)]
    [InlineData(1, new int[0], false)]
    public void A_race_for_beginners_hides_from_others(int rank, int[] highest, bool isShown)
    {
        var list = new NwDataRaceList
        {
            EventRaceList =
            [
                new() { StageList = [new() { ConditionCategory = NwDataStageData.Category.UserRankLessEquals, ConditionValue = highest }] },
            ],
        };

        list.Init(rank);

        Assert.Equal(isShown, list.EventRaceList.Length == 1);
    }
}
