namespace Rosette.Tests;

public sealed class TimeTests
{
    [Fact]
    public void Countdowns_count_from_the_last_time_in_whole_seconds()
    {
        using var game = TestGame.Start();
        Assert.Equal(0, Passed());

        game.Do(() => TimeManager.SaveNowTime(SaveTimeType.RecoveryTime));
        game.Seconds(2.9f);
        Assert.Equal(2, Passed());

        game.Do(() => TimeManager.SaveNowTime(SaveTimeType.RecoveryTime));
        Assert.Equal(0, Passed());

        int Passed() => game.Do(() => TimeManager.GetIntervalTime(SaveTimeType.RecoveryTime));
    }
}
