/*
 * Tests ordinary skills and leader skills: their texts, their patterns, and whether anybody has
 * them. Check first gathers each skill id that horses, tactics, other skills or boss openings use,
 * then tests each skill against that set, and finally asks that each known pattern occurs in some
 * skill. Ordinary and leader skills have separate pattern lists, so one number can stand in both.
 * IsForHorses also serves HorseRules and RaceRules to keep the two sides apart.
 */
namespace Rosette.Studio;

/// <summary>Skills must do something, say truly what, and be known to somebody.</summary>
internal static class SkillRules
{
    // These use another skill, whose id stands in their values.
    private const int ForcedUse = 123;
    private const int RandomUse = 124;

    /// <summary>
    /// Patterns whose effect needs an ActiveTurn above 0. The second argument of Range is a count,
    /// not an end: Range(50, 5) covers 50 to 54.
    /// </summary>
    private static readonly HashSet<int> Lasting =
    [
        9, 13, 14, 15, 18, 28, 29, 35, 36, 37, 44, 45, .. Enumerable.Range(50, 5), .. Enumerable.Range(56, 13), 72, 73,
        .. Enumerable.Range(75, 8), .. Enumerable.Range(85, 11), .. Enumerable.Range(98, 11), 111, .. Enumerable.Range(113, 10),
        .. Enumerable.Range(125, 5), 135, 136,
    ];

    // Their first value, or the fourth, is a step of turns or stamina.
    private static readonly HashSet<int> StepByFirst = [46, 49, 60, 62, 74, 75];
    /// <summary>
    /// Compared with the patterns of leader skills, as StepByFirst is, while Lasting and the two
    /// ids above belong to effects of ordinary skills.
    /// </summary>
    private const int StepByFourth = 61;

    public static bool IsForHorses(SourceRow skill) => skill.Text("side") == "Horse";

    public static void Check(Season season, Findings findings)
    {
        // Takes the actions of a tactic and of its rules alike, whichever the tactic selects.
        // OfType drops the empty skill slots of horses.
        HashSet<int> used =
        [
            .. season.Tables.Horses.SelectMany(horse => horse.Skills).OfType<MasterSkillData>().Select(skill => skill.Id),
            .. season.Races.Tactics.Values.SelectMany(tactic => tactic.Actions.Concat(tactic.Rules.SelectMany(rule => rule.Actions))),
            .. season.Tables.Skills.SelectMany(Called),
            .. season.Races.Races.SelectMany(race => race.Stages).Select(stage => stage.BossOpening),
        ];

        foreach (SourceRow row in season.Sources.Skills.Rows)
            Check(row, season.Tables.GetSkillData(row.Int("id"))!, season.Tables, used, findings);

        HashSet<MasterLSkillData> led = [.. season.Tables.Horses.SelectMany(horse => horse.LeaderSkills).OfType<MasterLSkillData>()];
        foreach (MasterLSkillData skill in season.Tables.LeaderSkills)
            Check(skill, led.Contains(skill), findings);

        IEnumerable<int> patterns = season.Tables.Skills.SelectMany(skill => skill.Effects).Select(effect => effect.PatternId);
        IEnumerable<int> leaderPatterns = season.Tables.LeaderSkills.Select(skill => skill.SkillPatternId);
        // A pattern added to MasterSkillParamManager is reported until some skill uses it.
        int[] unused = [.. MasterSkillParamManager.PatternIds.Except(patterns)];
        int[] unusedByLeaders = [.. MasterSkillParamManager.LeaderPatternIds.Except(leaderPatterns)];
        findings.Rule(unused.Length == 0, "skills", $"none has pattern {string.Join(", ", unused)}");
        findings.Rule(unusedByLeaders.Length == 0, "leader skills", $"none has pattern {string.Join(", ", unusedByLeaders)}");
    }

    private static void Check(SourceRow row, MasterSkillData skill, MasterTables tables, HashSet<int> used, Findings findings)
    {
        findings.Fits(row, skill.Name, 18);
        findings.Fits(row, skill.Description, 72);
        findings.Rule(skill.Id is < 20001 or > 20005, row, "the id is reserved");
        findings.Rule(used.Contains(skill.Id), row, "nobody uses it");
        // With 8 turns to charge a horse's skill may have 1 to 7 levels; 8 would be too many.
        // Rivals' skills are exempt.
        findings.Rule(!IsForHorses(row) || (skill.MaxLevel > 0 && skill.MaxLevel < skill.UseTurn), row, "more levels than turns to charge");

        foreach (SkillEffect effect in skill.Effects)
        {
            int pattern = effect.PatternId;
            MasterSkillParamData? meaning = MasterSkillParamManager.GetParamData(pattern);
            findings.Rule(meaning != null, row, $"there is no pattern {pattern}");
            // Passes when the pattern is unknown, because the rule above has already reported
            // that.
            findings.Rule(meaning == null || meaning.Works(!IsForHorses(row)), row, $"pattern {pattern} does nothing on this side");
            findings.Rule(effect.ActiveTurn > 0 || !Lasting.Contains(pattern), row, $"pattern {pattern} needs turns");
        }

        // A called skill must exist and may not call another itself, so calls go one level deep
        // and a skill can't call itself.
        foreach (int other in Called(skill))
            findings.Rule(tables.GetSkillData(other) is { } called && !Called(called).Any(), row, $"can't use skill {other}");
        // The values of a calling skill include skill ids, so its text is not compared with them.
        // Otherwise the turns count as a value too.
        if (!Called(skill).Any())
            findings.Explains(row, skill.Description, skill.Effects.SelectMany(effect => effect.Values.Append(effect.ActiveTurn)));
    }

    private static void Check(MasterLSkillData skill, bool isUsed, Findings findings)
    {
        string at = $"leader skill {skill.Id} {skill.Name}";
        float[] values = [.. skill.Values.Select(value => (float)value)];

        findings.Fits(at, skill.Name, 18);
        findings.Fits(at, skill.DescriptionShort, 70);
        findings.Fits(at, skill.Description, 120);
        // A value of 1.5, for example, lets the text say 1.5, 0.5, 50 or 98.5, and 2 is accepted
        // for any skill.
        findings.Explains(at, skill.Description, values);
        findings.Explains(at, skill.DescriptionShort, values);
        findings.Rule(isUsed, at, "no horse has it");
        findings.Rule(
            MasterSkillParamManager.GetLParamData(skill.SkillPatternId) != null, at, $"there is no pattern {skill.SkillPatternId}");
        findings.Rule(!StepByFirst.Contains(skill.SkillPatternId) || skill.GetValue(1) > 0, at, "value 1 must be a step above 0");
        findings.Rule(skill.SkillPatternId != StepByFourth || skill.GetValue(4) > 0, at, "value 4 must be a step above 0");
    }

    /// <summary>
    /// For the two calling patterns each value is a skill id and -1 marks an unused place: 12 and
    /// -1 give just 12.
    /// </summary>
    private static IEnumerable<int> Called(MasterSkillData skill) =>
        skill.Effects
            .Where(effect => effect.PatternId is ForcedUse or RandomUse)
            .SelectMany(effect => effect.Values)
            .Where(id => id != -1)
            .Select(id => (int)id);
}
