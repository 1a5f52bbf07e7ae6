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

    [Fact]
    public void Durations_and_dates_become_texts()
    {
        Assert.Equal("1d 1:01:01", TimeManager.GetTimeData(90061).GetFormat("{2}d {3}:{4:00}:{5:00}"));
        Assert.Equal("1.02:30:00", TimeManager.GetIntervalTime("2026-07-01 09:00:00", "2026-07-02 11:30:00"));
        Assert.Equal("1 July", TimeManager.GetFormatDateTimeString("2026-07-01 09:00:00", "d MMMM"));
    }
}
