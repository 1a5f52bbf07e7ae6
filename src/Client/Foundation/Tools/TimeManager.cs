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

/// <summary>Keeps the timestamps of a few events while the game runs.</summary>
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
}
