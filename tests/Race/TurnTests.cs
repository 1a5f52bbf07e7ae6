using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

public sealed class TurnTests
{
    [Fact]
    public void A_race_goes_from_step_to_step_and_pays_on_the_way_to_the_goal()
    {
        TestRival first = Rival(stamina: 1500, attack: 300);
        first.Param.ExpValue = 40;
        first.Param.Treasures = [new(TreasureType.RaceTicket, 1, 1, CapsuleColorId: 12)];
        var race = new TestRace(Setup([Horse()], [[first], [Rival(stamina: 1000)]]));

        Told turn = race.Drag("R R R");
        Assert.Equal((1000, 300, 1700), (turn.Damage, turn.Taken, race.Stamina));

        Assert.Equal(GamePhase.EncountReady, race.Drag("R R R").After.Phase);
        race.SaveAndResume();
        race.Play(new Move.StartBattle());
        RaceSnapshot goal = race.Drag("R R R").After;

        Assert.Equal((GamePhase.Goal, 200, 40), (goal.Phase, goal.Treasures.Money, goal.Treasures.Exp));
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 1], goal.Treasures.Capsules);
    }
}
