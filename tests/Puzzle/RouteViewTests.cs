/*
 * Checks that a suggestion scales the base rate, 4 * 0.25 = 1, only with the Auto setting and
 * outside multiplayer, and otherwise leaves it at 4.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Tests;

public sealed class RouteViewTests
{
    [Theory]
    [InlineData(NaviType.Auto, false, 1)]
    [InlineData(NaviType.Auto, true, 4)]
    [InlineData(NaviType.None, false, 4)]
    public void Suggestions_lower_a_rate_only_for_who_rides_alone(NaviType setting, bool isMulti, float rate)
    {
        using TestGame game = TestGame.Start();
        game.Do(() => (RaceData.IsNaviRace, SaveData.NaviStatus) = (true, setting));

        Assert.Equal(rate, game.Do(() => RouteView.GetNaviSkillAdjust(baseRate: 4, isMulti, rate: 0.25f)));
    }
}
