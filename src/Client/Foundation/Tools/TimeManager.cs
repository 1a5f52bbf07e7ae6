using System.Globalization;

namespace Rosette.Client;

/// <summary>The events that countdowns are measured from.</summary>
public enum SaveTimeType
{
    /// <summary>The basic info was received.</summary>
    BasicTime,

    /// <summary>The entry points' recovery time was received.</summary>
    RecoveryTime,

    /// <summary>The ticket shop's restock time was received.</summary>
    TicketsRepurchTime,
}

/// <summary>Keeps the timestamps of a few events while the game runs, and turns times into texts.</summary>
public static class TimeManager
{
    /// <summary>The player's local time.</summary>
    public static DateTime Now => App.Current.WallClock.GetLocalNow().DateTime;

    // In UTC, so that daylight saving time doesn't shift an interval.
    private static Dictionary<SaveTimeType, DateTimeOffset> Saved => App.Current.Service<Dictionary<SaveTimeType, DateTimeOffset>>();

    public static void SaveNowTime(SaveTimeType type) => Saved[type] = App.Current.WallClock.GetUtcNow();

    /// <summary>Whole seconds since the event; 0 if it has not happened yet.</summary>
    public static int GetIntervalTime(SaveTimeType type) =>
        Saved.TryGetValue(type, out DateTimeOffset then) ? (int)(App.Current.WallClock.GetUtcNow() - then).TotalSeconds : 0;

    /// <summary>The duration between two dates that are given as texts, such as "1.02:30:00".</summary>
    public static string GetIntervalTime(string beforeTime, string afterTime) => $"{Parse(afterTime) - Parse(beforeTime)}";

    /// <summary>Writes a date that is given as a text in another format.</summary>
    public static string GetFormatDateTimeString(string baseString, string formatString) =>
        Parse(baseString).ToString(formatString, CultureInfo.InvariantCulture);

    /// <summary>Fills a text with a date that the server has written. One that can't be read stands there as it was sent.</summary>
    /// <param name="path">The text, whose {0} has a format for dates.</param>
    public static string FormatDate(string path, string date) =>
        TextManager.Format(path, DateTime.TryParse(date, CultureInfo.InvariantCulture, out DateTime time) ? time : date);

    public static TimeData GetTimeData(int seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return new(Year: 0, Month: 0, span.Days, span.Hours, span.Minutes, span.Seconds);
    }

    private static DateTime Parse(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>A duration in its parts.</summary>
    public readonly record struct TimeData(int Year, int Month, int Day, int Hour, int Minutes, int Seconds)
    {
        /// <summary>Fills a format whose {0} to {5} are the parts, from the year down.</summary>
        public string GetFormat(string format) => string.Format(format, Year, Month, Day, Hour, Minutes, Seconds);
    }
}
