namespace Rosette.Shared;

/// <summary>
/// Levels and the experience they take. A horse grows up to the highest level of its card, and four levels further for
/// each copy of itself that it has been fed.
/// </summary>
public static class HorseLevels
{
    /// <summary>Experience gathered from level 1 until the end of a level.</summary>
    private static int TotalExp(NwDataUserHorse horse, int level) =>
        level < 1 ? 0 : (int)MathF.Round(horse.Master.ExpRate * MathF.Pow(level * 50f / 49f, 2.5f));

    /// <summary>What it takes from the horse's level to the next.</summary>
    public static int GetNeedExp(this NwDataUserHorse horse) => horse.GetNeedExpAnyLevel(horse.Level);

    public static int GetNeedExpAnyLevel(this NwDataUserHorse horse, int level) =>
        Math.Max(1, TotalExp(horse, level) - Math.Max(1, TotalExp(horse, level - 1)));

    /// <summary>Everything a horse has learned when it comes to a level.</summary>
    public static int GetLevelExp(this NwDataUserHorse horse, int level)
    {
        int sum = horse.GetNeedExpAnyLevel(0);
        for (int passed = 1; passed < level; passed++)
            sum += horse.GetNeedExpAnyLevel(passed);
        return sum;
    }

    /// <summary>
    /// The level that the horse reaches with experience counted from the start of its current level, after
    /// <paramref name="exceeds"/> more copies. Always the level that <see cref="Learn"/> arrives at.
    /// </summary>
    public static int GetLevelAddedExp(this NwDataUserHorse horse, int exp, int exceeds = 0)
    {
        int cap = horse.GetLevelCap(exceeds);
        int level = horse.Level;
        for (; level < cap && exp >= horse.GetNeedExpAnyLevel(level); level++)
            exp -= horse.GetNeedExpAnyLevel(level);
        return level;
    }

    /// <summary>The most experience that a feeding may promise, which is one level more than the horse can use.</summary>
    public static int GetLimitSettingExp(this NwDataUserHorse horse, int exp, int exceeds = 0)
    {
        int cap = horse.GetLevelCap(exceeds);
        int limit = horse.NextExp;
        if (horse.Level + 1 < cap)
        {
            for (int level = horse.Level + 1; level <= cap; level++)
                limit += horse.GetNeedExpAnyLevel(level);
        }

        return Math.Min(exp, limit);
    }

    /// <summary>Lets the horse learn. At its last level it keeps a full bar, and what is more is lost.</summary>
    public static void Learn(this NwDataUserHorse horse, int exp)
    {
        horse.Exp += exp;
        while (horse.Level < horse.GetLevelCap() && horse.Exp >= horse.GetNeedExp())
        {
            horse.Exp -= horse.GetNeedExp();
            horse.Level++;
        }

        horse.Exp = Math.Min(horse.Exp, horse.GetNeedExp());
        horse.NextExp = horse.GetNeedExp() - horse.Exp;
        horse.UpdateParams();
    }

    /// <summary>The highest level the horse can reach after <paramref name="exceeds"/> more copies.</summary>
    public static int GetLevelCap(this NwDataUserHorse horse, int exceeds = 0) =>
        horse.Master.MaxLevel + NwDataUserHorse.LevelsPerExceed * (horse.ExceedCount + exceeds);

    /// <summary>The highest level the horse can ever reach.</summary>
    public static int GetLastLevel(this NwDataUserHorse horse) => horse.Master.MaxLevel + horse.GetMaxExceedLevel();

    /// <summary>How many levels copies can unlock in all.</summary>
    public static int GetMaxExceedLevel(this NwDataUserHorse horse) =>
        horse.Master.IsTeacher ? 0 : NwDataUserHorse.LevelsPerExceed * NwDataUserHorse.MaxExceedCount;

    public static bool IsMaxLevel(this NwDataUserHorse horse) => horse.Level >= horse.Master.MaxLevel;

    public static bool IsMaxLevelAndFillExceedLevel(this NwDataUserHorse horse) => horse.Level >= horse.GetLevelCap();

    public static bool IsMaxLevelAndMaxExceedLevel(this NwDataUserHorse horse) => horse.Level >= horse.GetLastLevel();

    public static bool IsMaxExceedCount(this NwDataUserHorse horse, int plus = 0) =>
        horse.ExceedCount + plus >= NwDataUserHorse.MaxExceedCount;
}
