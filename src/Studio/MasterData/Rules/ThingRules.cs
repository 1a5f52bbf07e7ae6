/*
 * Checks leis, harnesses, breakthrough packages and draw animations once the season's tables are
 * loaded and its races read. Check hands each rule and the place it concerns to the shared
 * Findings, whose problems Season.Make returns, so one run can name several broken rules.
 * CheckLeis needs the races as well as the tables, because a lei has to be both useful and
 * obtainable.
 */
namespace Rosette.Studio;

/// <summary>Leis, harness, breakthrough packages and the staging of draws.</summary>
internal static class ThingRules
{
    private const int Abilities = 27;

    public static void Check(Season season, Findings findings)
    {
        CheckLeis(season, findings);

        foreach (MasterHarnessData harness in season.Tables.Harnesses)
        {
            string at = $"harness {harness.Id} {harness.Name}";
            findings.Fits(at, harness.Name, 18);
            findings.Fits(at, harness.Explain, 84);
            findings.Explains(at, harness.Explain, harness.PatternParameters);
            findings.Rule(harness.PatternId is >= 1 and <= Abilities, at, $"there is no ability {harness.PatternId}");
        }

        // The count proves completeness only together with the range rule above: ids 1 to 26 and a
        // 28 also make 27 different ones, but then the 28 has already been reported.
        int abilities = season.Tables.Harnesses.Select(harness => harness.PatternId).Distinct().Count();
        findings.Rule(abilities == Abilities, "harness", "not every ability occurs");

        // Goes through the source rows rather than the loaded horses, so that a problem can point
        // at the row a person wrote. Teachers are exempt.
        foreach (SourceRow row in season.Sources.Horses.Rows.Where(row => !season.Tables.GetHorseData(row.Int("id")).IsTeacher))
        {
            int packages = season.Tables.GetBreakthroughBonusDatas(row.Int("id"), row.Int("typeGroup")).Count;
            findings.Rule(packages is >= 1 and <= 5, row, $"has {packages} breakthrough packages");
        }

        foreach (HorseRank rank in new[] { HorseRank.S, HorseRank.SS, HorseRank.L, HorseRank.SL, HorseRank.UL })
            findings.Rule(
                season.Tables.GachaAnimRates.Any(clip => clip.Rate(rank, isRankPlus: false) > 0),
                "draw animation",
                $"nothing stages a draw of rank {rank}");
        // The pattern needs at least three numbers and leaves those after the third unchecked: 0,
        // 1, 1 passes, while 0, 0, 1 fails, because the second begins at 1.
        foreach (MasterGachaAnimRateData clip in season.Tables.GachaAnimRates)
            findings.Rule(
                clip.SceneNumbers is [>= 0 and <= 5, >= 1 and <= 3, >= 1 and <= 5, ..],
                $"draw animation {clip.Id}",
                "there is no such scene");
    }

    private static void CheckLeis(Season season, Findings findings)
    {
        HashSet<int> needed = [.. season.Tables.Horses.SelectMany(horse => horse.Evolutions).SelectMany(way => way.MaterialIds)];
        // A stage whose drops aren't listed counts as giving nothing. The type is checked because
        // a prize of another type may have the same number as a lei.
        HashSet<int> won =
        [
            .. from race in season.Races.Races
               from stage in race.Stages
               from prize in season.Races.Drops.GetValueOrDefault(stage.Drops, [])
               where prize.Type == TreasureType.Lei
               select prize.Id,
        ];

        foreach (MasterLeiData lei in season.Tables.Leis)
        {
            string at = $"Lei {lei.Id} {lei.Name}";
            findings.Fits(at, lei.Name, 18);
            findings.Rule(needed.Contains(lei.Id), at, "no evolution needs it");
            findings.Rule(won.Contains(lei.Id), at, "can't be won anywhere");
        }
    }
}
