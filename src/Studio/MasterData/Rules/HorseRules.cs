/*
 * Tests the horse cards of a season and hands each broken rule to Findings, so one run can report
 * many of them. Check first looks for the cards that must exist in the finished table, then walks
 * the source rows and tests the card with the same id. The row is passed along as the place that a
 * finding names.
 */
namespace Rosette.Studio;

/// <summary>What every horse card must be.</summary>
internal static class HorseRules
{
    // Cards that the game itself names: the player's first, the tutorials' and their prizes.
    private static readonly int[] KnownCards =
        [1, 12, 13, 1840, 131, 126, 104, 120, 255, 413, 1090, 1991, 1992, 1847, 1238, 1848, 1851, 1949, 1557];

    public static void Check(Season season, Findings findings)
    {
        // Two cards with one id make this throw, and so does the lookup below for a row whose id
        // is not in the table.
        Dictionary<int, MasterHorseData> horses = season.Tables.Horses.ToDictionary(horse => horse.HorseCardId);
        foreach (int card in KnownCards.Concat(MasterHorseData.PowerupHorseCardIds.Where(id => id > 0)))
            findings.Rule(horses.ContainsKey(card), $"horse {card}", "the game needs this card");

        foreach (SourceRow row in season.Sources.Horses.Rows)
        {
            MasterHorseData horse = horses[row.Int("id")];

            findings.Fits(row, horse.Name, 16);
            findings.Fits(row, row.Text("character"), 66);
            findings.Rule(horse.EponymName.Length <= 28, row, "the title is too long");
            findings.Rule(horse.IsPowerupHorse == horse.IsTeacher, row, "is a power-up by its type or by its id, not by both");
            findings.Rule(horse.MaxLevel > 1, row, "needs more than one level");
            findings.Rule(horse.Rarity is >= 1 and <= 8 && horse.Cost > 0, row, "stars or cost");
            findings.Rule(
                horse.MinDistance <= horse.BestDistance && horse.BestDistance <= horse.MaxDistance,
                row,
                "the best distance lies outside the range");
            findings.Rule(Grows(horse.Speed) && Grows(horse.Stamina) && Grows(horse.Recovery), row, "shrinks as it learns");
            findings.Rule(
                horse.IsTeacher || (horse.Skills[0] != null && horse.LeaderSkills[0] != null), row, "has no skill or no leader skill");
            findings.Rule(horse.IsTeacher || (row.Int("cardGroup") > 0 && row.Int("rarityGroup") > 0), row, "has no group");

            foreach (string column in new[] { "skill", "skill2" })
            {
                // A negative id passes before the lookup. For any other id a row must exist, since
                // First throws when it finds none.
                int skill = row.Id(column, season.Sources.Skills);
                findings.Rule(
                    skill < 0 || SkillRules.IsForHorses(season.Sources.Skills.Rows.First(other => other.Int("id") == skill)),
                    row,
                    "has a rival's skill");
            }
        }
    }

    /// <summary>
    /// A flat curve is allowed: 5 to 5 passes, while 0 to 10 fails at its start and 10 to 5 at its
    /// end.
    /// </summary>
    private static bool Grows(GrowthCurve curve) => curve.Min > 0 && curve.Min <= curve.Max;
}
