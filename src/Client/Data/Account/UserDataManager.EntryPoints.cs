namespace Rosette.Client;

/// <summary>Entry points, which starting a race costs. They come back one by one while time passes.</summary>
public static partial class UserDataManager
{
    private const int UsualSecondsPerPoint = 180;

    /// <summary>How many the player has at this moment. Some gifts lift them above the maximum.</summary>
    public static int GetEntryPoint()
    {
        int regained = PointsIn(Data.RecoveryTime) - PointsIn(GetRecoveryTime());
        return Math.Max(Data.EntryPoint, Math.Min(Data.MaxEntryPoint, Data.EntryPoint + regained));
    }

    public static int GetMaxEntryPoint() => Data.MaxEntryPoint;

    public static int GetUsableEntryPoint() => Math.Min(GetEntryPoint(), GetMaxEntryPoint());

    /// <summary>Seconds until all of them are back.</summary>
    public static int GetRecoveryTime() => Math.Max(0, Data.RecoveryTime - TimeManager.GetIntervalTime(SaveTimeType.RecoveryTime));

    /// <summary>Seconds in which one comes back.</summary>
    public static int GetOneRecoveryTime() =>
        NwCmdBasicInfo.Known is { CostRecoveryTime: > 0 and int seconds } ? seconds : UsualSecondsPerPoint;

    public static void UpdateEntryPoint(int points) => SetEntryPoint(points, GetRecoveryTime());

    public static void UpdateMaxEntryPoint(int points) => Data.MaxEntryPoint = points;

    public static void UpdateRecoveryTime(int seconds) => SetEntryPoint(GetEntryPoint(), seconds);

    public static void RecoveryEntryPoint() => SetEntryPoint(GetMaxEntryPoint(), 0);

    /// <summary>Adds a whole set to what is there.</summary>
    public static void RecoveryOverEntryPoint() => SetEntryPoint(GetEntryPoint() + GetMaxEntryPoint(), 0);

    public static void RecoveryEntryPointHalf()
    {
        int half = (GetMaxEntryPoint() + 1) / 2;
        SetEntryPoint(GetEntryPoint() + half, Math.Max(0, GetRecoveryTime() - half * GetOneRecoveryTime()));
    }

    /// <summary>
    /// Each new rank refills the entry points, and the reply to a race already counts that. This goes back to what the
    /// player had before, so that the result can show one refill after the other.
    /// </summary>
    public static void UpdateEntryPointByLevelUpData(NwDataRaceResult result)
    {
        int points = result.EntryPoint;
        int most = result.MaxEntryPoint;
        foreach (NwDataLevelUpParam levelUp in result.LevelUpParams.Reverse())
        {
            points -= most;
            most -= levelUp.EntryPoint;
        }

        SetEntryPoint(points, result.RecoveryTime);
    }

    private static void SetEntryPoint(int points, int secondsToFull)
    {
        (Data.EntryPoint, Data.RecoveryTime) = (points, secondsToFull);
        TimeManager.SaveNowTime(SaveTimeType.RecoveryTime);
    }

    /// <summary>How many come back in a time, counting the one that is on its way.</summary>
    private static int PointsIn(int seconds) => (seconds + GetOneRecoveryTime() - 1) / GetOneRecoveryTime();
}
