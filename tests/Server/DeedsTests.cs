/*
 * Counts a deed on a Saturday night and again some hours later, and checks the sums by day, by
 * week and in total.
 */
using Rosette.Server;

namespace Rosette.Tests;

public sealed class DeedsTests
{
    /// <summary>
    /// Half an hour before midnight by its own offset. An hour later it is Sunday there but still
    /// Saturday in UTC, so the day must follow the local time.
    /// </summary>
    private static readonly DateTimeOffset SaturdayNight = new(2026, 7, 4, 23, 30, 0, TimeSpan.FromHours(2));

    [Theory]
    [InlineData(0, 5, 5)]
    [InlineData(1, 2, 5)] // Sunday
    [InlineData(25, 2, 2)] // Monday
    [InlineData(-24, 5, 5)] // The clock was put back.
    public void Days_begin_at_midnight_and_weeks_on_Monday(int hoursLater, int today, int thisWeek)
    {
        var deeds = new Deeds();
        DateTimeOffset later = SaturdayNight.AddHours(hoursLater);

        deeds.Count(Deed.SkillUsed, SaturdayNight, 3);
        deeds.Count(Deed.SkillUsed, later, 2);

        Assert.Equal(today, deeds.Today(later)[Deed.SkillUsed]);
        Assert.Equal(thisWeek, deeds.ThisWeek(later)[Deed.SkillUsed]);
        Assert.Equal(5, deeds.Total[Deed.SkillUsed]);
        // Two weeks on, nothing of the 5 counts for that week.
        Assert.Equal(0, deeds.ThisWeek(later.AddDays(14))[Deed.SkillUsed]);
    }
}
