using System.Text.Json;

namespace Rosette.Tests;

public class RaceRecordTests
{
    [Fact]
    public void A_race_is_read_with_full_rivals_and_without_doubles()
    {
        const string race = """
            {"race_exec_id":5,"horses":[{"horse_id":-1},{"horse_id":7}],
             "steps":[{"step":1,"parameters":[{"horse_id":7,"stamina":900,"max_stamina":1,"atk_pattern2":[{"condition":{"rate":2,"type":7,"parameters":[3]},"actions":[0,12]}]}]}]}
            """;

        var action = Wire.Read<NwDataRaceAction>(race, new());

        NwDataRaceParamater rival = action.Steps[0].Parameters[0];
        Assert.Equal(900, rival.MaxStamina);
        Assert.Equal((ConditionType.OverTurnInRound, 12), (rival.AtkPattern2[0].Condition.Type, rival.AtkPattern2[0].Actions[1]));
        Assert.Equal((1, -1), (action.GetHorseIndex(7), action.GetHorseIndex(8)));
        Assert.Throws<JsonException>(() => Wire.Read<NwDataRaceAction>(race.Replace("-1}", "7}"), new()));
    }
}
