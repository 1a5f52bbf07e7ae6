namespace Rosette.Client;

/// <summary>What the player's countdowns count from.</summary>
public enum SaveTimeType
{
    /// <summary>The server has told what is on today.</summary>
    BasicTime,

    /// <summary>The game went to the background.</summary>
    SuspendRedium,

    /// <summary>The server has told how long the horses need to recover.</summary>
    RecoveryTime,

    /// <summary>The ticket shop has told when it sells again.</summary>
    TicketsRepurchTime,
}

/// <summary>Remembers when a few things happened last, as long as the game runs.</summary>
public static class TimeManager
{
    /// <summary>The time on the player's clock.</summary>
    public static DateTime Now => App.Current.WallClock.GetLocalNow().DateTime;

    // In universal time, so that nobody gains an hour in autumn.
    private static Dictionary<SaveTimeType, DateTimeOffset> Saved => App.Current.Service<Dictionary<SaveTimeType, DateTimeOffset>>();

    public static void SaveNowTime(SaveTimeType type) => Saved[type] = App.Current.WallClock.GetUtcNow();

    /// <summary>Whole seconds since then; 0 if it has not happened yet.</summary>
    public static int GetIntervalTime(SaveTimeType type) =>
        Saved.TryGetValue(type, out DateTimeOffset then) ? (int)(App.Current.WallClock.GetUtcNow() - then).TotalSeconds : 0;
}
