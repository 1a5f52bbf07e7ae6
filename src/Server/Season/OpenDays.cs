namespace Rosette.Server;

/// <summary>Days on which something is on: weekdays such as "Sat Sun", or days of the month such as "28-31".</summary>
public static class OpenDays
{
    public static bool Include(string days, DateTimeOffset now) =>
        days == "" || days.Split(' ').Any(day => char.IsDigit(day[0]) ? IsDayOfMonth(day, now.Day) : IsWeekday(day, now.DayOfWeek));

    /// <summary>When this run of open days ends: the first midnight after which they don't go on.</summary>
    public static DateTimeOffset End(string days, DateTimeOffset now)
    {
        // A bare date becomes midnight on this machine, which knows when the clocks change.
        DateTimeOffset midnight = now.Date.AddDays(1);
        for (int i = 0; i < 31 && Include(days, midnight); i++)
            midnight = midnight.Date.AddDays(1);
        return midnight;
    }

    /// <summary>The latest of these days, which may be today.</summary>
    public static DateTimeOffset Latest(string days, DateTimeOffset now)
    {
        DateTimeOffset day = now;
        while (!Include(days, day))
            day = day.AddDays(-1);
        return day;
    }

    private static bool IsDayOfMonth(string day, int today)
    {
        int[] ends = [.. day.Split('-').Select(end => int.Parse(end))];
        return ends[0] <= today && today <= ends[^1];
    }

    private static bool IsWeekday(string day, DayOfWeek today) => today.ToString().StartsWith(day, StringComparison.Ordinal);
}
