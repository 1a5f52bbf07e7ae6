namespace Rosette.Client.Growth;

/// <summary>The values of a horse that growing changes, as names and texts for a table.</summary>
internal static class GrowthValues
{
    /// <summary>The lines of level and skill level come first, those of speed, stamina and recovery after them.</summary>
    public const int LevelLines = 2;

    public static IReadOnlyList<string> Names => TextManager.GetTexts("farm/evolution/values");

    public static string[] Of(NwDataUserHorse horse) =>
    [
        horse.GetLevelString(),
        string.Join(" / ", Enumerable.Range(0, horse.Master.Skills[1] == null ? 1 : 2).Select(horse.GetSkillLevelString)),
        WithPlus(horse.Speed, horse.SpeedPlus),
        WithPlus(horse.Stamina, horse.StaminaPlus),
        WithPlus(horse.Recovery, horse.RecoveryPlus),
    ];

    private static string WithPlus(int value, int plus) =>
        plus > 0 ? TextManager.Format("farm/evolution/withPlus", value, plus) : $"{value:N0}";
}
