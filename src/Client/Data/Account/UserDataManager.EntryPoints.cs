namespace Rosette.Client;

/// <summary>Entry points, which are spent to start a race and recover one by one over time.</summary>
public static partial class UserDataManager
{
    private const int UsualSecondsPerPoint = 180;

    /// <summary>The current entry points. Some gifts lift them above the maximum.</summary>
    public static int GetEntryPoint()
    {
        int regained = PointsIn(Data.RecoveryTime) - PointsIn(GetRecoveryTime());
        return Math.Max(Data.EntryPoint, Math.Min(Data.MaxEntryPoint, Data.EntryPoint + regained));
    }

    public static int GetMaxEntryPoint() => Data.MaxEntryPoint;

    public static int GetUsableEntryPoint() => Math.Min(GetEntryPoint(), GetMaxEntryPoint());

    /// <summary>Seconds until the entry points are full.</summary>
    public static int GetRecoveryTime() => Math.Max(0, Data.RecoveryTime - TimeManager.GetIntervalTime(SaveTimeType.RecoveryTime));

    /// <summary>When they are full, as the server has written it at the last load.</summary>
    public static string GetRecoveryDate() => Data.RecoveryDate;

    /// <summary>Seconds that one entry point takes to recover.</summary>
    public static int GetOneRecoveryTime() =>
        NwCmdBasicInfo.Known is { CostRecoveryTime: > 0 and int seconds } ? seconds : UsualSecondsPerPoint;

    public static void UpdateEntryPoint(int points) => SetEntryPoint(points, GetRecoveryTime());

    public static void UpdateMaxEntryPoint(int points) => Data.MaxEntryPoint = points;

    public static void UpdateRecoveryTime(int seconds) => SetEntryPoint(GetEntryPoint(), seconds);

    public static void RecoveryEntryPoint() => SetEntryPoint(GetMaxEntryPoint(), 0);

    /// <summary>Adds the maximum to the current entry points.</summary>
    public static void RecoveryOverEntryPoint() => SetEntryPoint(GetEntryPoint() + GetMaxEntryPoint(), 0);

    public static void RecoveryEntryPointHalf()
    {
        int half = (GetMaxEntryPoint() + 1) / 2;
        SetEntryPoint(GetEntryPoint() + half, Math.Max(0, GetRecoveryTime() - half * GetOneRecoveryTime()));
    }

    /// <summary>
    /// Rolls the entry points of a race reply back to their value before its rank-ups, each of which refills them, so that the
    /// result screen can show the refills one by one.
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

    /// <summary>How many points recover in a time, rounded up.</summary>
    private static int PointsIn(int seconds) => (seconds + GetOneRecoveryTime() - 1) / GetOneRecoveryTime();
}
