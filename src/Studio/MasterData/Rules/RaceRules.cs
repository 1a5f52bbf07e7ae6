/*
 * Tests races, stages, calls and tactics of a season against each other and against the source
 * tables. Check starts with rules for the season as a whole, then takes each race with its stages,
 * and ends with the tactics of the rivals. A broken rule goes to Findings and the run goes on, but
 * some lookups use First and throw when the row is missing. CheckCalendar is shared with
 * RewardRules, which tests the days of missions and events with it.
 */
using System.Text.RegularExpressions;

namespace Rosette.Studio;

/// <summary>Races that can be entered, shown and won.</summary>
internal static partial class RaceRules
{
    public static void Check(Season season, Findings findings)
    {
        RaceSeason races = season.Races;
        SeasonStage[] stages = [.. races.Races.SelectMany(race => race.Stages)];

        // Each entry condition above None0 must occur in at least one stage, so a new enum value
        // also needs a stage that uses it. The same holds for the special terms below.
        foreach (NwDataStageData.Category entry in Enum.GetValues<NwDataStageData.Category>().Where(entry =>
            entry > NwDataStageData.Category.None0))
            findings.Rule(stages.Any(stage => stage.Entry == entry), "stages", $"none has the entry condition {entry}");
        foreach (SpecialTermsIdType terms in Enum.GetValues<SpecialTermsIdType>())
            findings.Rule(stages.Any(stage => stage.Terms == terms), "stages", $"none has the special terms {terms}");

        // Follows each race to the one named by its After id. Names serve as nodes so that the
        // finding can show them, and an After that matches no race simply ends the path.
        findings.Ends("race", races.Races.Select(race => race.Name), name =>
            races.Races.Where(race => race.Id == races.Races.First(other => other.Name == name).After).Select(race => race.Name));

        // The player is told once that they are open.
        IEnumerable<SeasonRace> events = races.Races.Where(static race => race.Kind is RaceKind.Ranking or RaceKind.Coop);
        // Counts the different After values of ranking and coop races together; having no such
        // race passes too.
        findings.Rule(events.DistinctBy(static race => race.After).Count() <= 1, "events", "don't all open with the same win");

        foreach (SeasonRace race in races.Races)
        {
            string at = $"race {race.Id} {race.Name}";
            findings.Fits(at, race.Name, 20);
            findings.Fits(at, race.Subtitle, 40);
            findings.Rule(
                race.Kind is not (RaceKind.Event or RaceKind.Ranking or RaceKind.Coop) || race.Opens != "", at, "must say when it opens");
            CheckCalendar(at, race.Opens, findings);
            findings.Rule(race.MusicId is >= 1 and <= 4, at, $"there is no music {race.MusicId}");
            foreach (SeasonStage stage in race.Stages)
                Check(race, stage, season, findings);
        }

        foreach (SourceRow stage in season.Sources.Stages.Rows)
            findings.Rule(season.Sources.Races.FindId(stage.Text("race")) != null, stage, "belongs to no race");
        foreach (CallMoment moment in Enum.GetValues<CallMoment>())
            findings.Rule(races.Calls.ContainsKey(moment), "calls", $"there is nothing to say at the moment {moment}");
        // The 50 letters include the placeholder itself, not the name that replaces it.
        foreach (string call in races.Calls.Values.SelectMany(calls => calls))
            findings.Rule(call.Contains("{0}") && call.Length <= 50, $"call '{call}'", "names nobody or is too long");

        CheckTactics(season, findings);
    }

    /// <summary>
    /// Splits at spaces and tests each part alone: 'Mon 1-7' gives two valid parts, 'Monday' fails.
    /// An empty text has no parts and passes, so whoever needs a date must ask for it separately,
    /// as Check does for events.
    /// </summary>
    public static void CheckCalendar(object at, string opens, Findings findings)
    {
        foreach (string days in opens.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            findings.Rule(Days().IsMatch(days), at, $"opens '{days}', which is neither a weekday nor days of the month");
    }

    private static void Check(SeasonRace race, SeasonStage stage, Season season, Findings findings)
    {
        string at = $"stage {race.Name} {stage.Name}";
        findings.Fits(at, stage.Name, 20);
        findings.Fits(at, stage.Tagline, 36);

        string ground = season.Sources.Courses.Rows.First(course => course.Int("id") == race.TrackId).Text("ground");
        findings.Rule(ground == "Both" || ground == stage.Ground.ToString(), at, $"the course has no {stage.Ground}");

        // These three conditions are complete without a value; any other needs at least one.
        bool needsNoValue = stage.Entry is NwDataStageData.Category.None or NwDataStageData.Category.Sex or NwDataStageData.Category.Same;
        findings.Rule(needsNoValue || stage.EntryValues.Length > 0, at, "the entry condition has no value");
        // Goes by the name of the enum value: terms with 'Limited' in it, in any case, need a
        // value above 0.
        findings.Rule(
            !stage.Terms.ToString().Contains("Limited", StringComparison.OrdinalIgnoreCase) || stage.TermsValue > 0,
            at,
            "the limit is missing");
        findings.Rule(stage.LentTeam.Length is 0 or 6, at, "lends a team that has not six horses");
        findings.Rule(
            Math.Min(Math.Min(stage.Stamina, stage.Attack), Math.Min(stage.Exp, stage.Money)) > 0,
            at,
            "a strength or a prize is not above 0");

        // Field and boss without a matching rival. Except also drops duplicates, so each stranger
        // is named once.
        string[] strangers =
        [
            .. stage.Field
                .Append(stage.Boss)
                .Except(season.Races.Rivals.Select(rival => rival.Horse.HorseCardId))
                .Select(id => season.Tables.GetHorseData(id).Name),
        ];
        findings.Rule(strangers.Length == 0, at, $"nobody knows how {string.Join(", ", strangers)} fights");
        // Repeated cards count once and the boss not at all, so a field of eight that includes the
        // boss just passes.
        findings.Rule(
            stage.Field.Distinct().Count(card => card != stage.Boss) >= 7, at, "the field has fewer than seven horses beside the boss");
        findings.Rule(season.Races.Drops.ContainsKey(stage.Drops), at, $"there is no drop table '{stage.Drops}'");
        findings.Rule(
            stage.BossTactic == "" || season.Races.Tactics.ContainsKey(stage.BossTactic), at, $"there is no tactic '{stage.BossTactic}'");
        // The pattern also fails for an empty list, so a stage needs at least one encounter.
        findings.Rule(stage.Encounters is [{ Ahead: > 0 }, ..], at, "nobody is ahead at the start");
        foreach (Encounter encounter in stage.Encounters)
            findings.Rule(CanBeShown(encounter), at, $"the course can't show {encounter.Ahead} ahead and {encounter.Behind} behind");
    }

    /// <summary>Two on either side of the player, or three on one.</summary>
    private static bool CanBeShown(Encounter encounter) => encounter switch
    {
        { Ahead: 0, Behind: 0 } => false,
        { Ahead: 0 } or { Behind: 0 } => encounter.Ahead + encounter.Behind <= 3,
        _ => encounter.Ahead <= 2 && encounter.Behind <= 2,
    };

    private static void CheckTactics(Season season, Findings findings)
    {
        foreach (Rival rival in season.Races.Rivals)
            findings.Rule(
                season.Races.Tactics.ContainsKey(rival.Tactic), $"rival {rival.Horse.Name}", $"there is no tactic '{rival.Tactic}'");

        foreach ((string name, Tactic tactic) in season.Races.Tactics)
        {
            string at = $"tactic {name}";
            // One countdown for each stage and rival that uses the tactic, so values may repeat.
            // An empty array means that nobody uses it.
            int[] countdowns = [.. UsersOf(name, season.Races).Select(rival => rival.Countdown)];
            findings.Rule(countdowns.Length > 0, at, "no rival of any stage has it");

            // AIType2 takes its actions from the rules, each with a list of its own; other kinds
            // use the single list of the tactic.
            int[][] lists = tactic.Select == AIAttackSelect.AIType2 ? [.. tactic.Rules.Select(rule => rule.Actions)] : [tactic.Actions];
            findings.Rule(lists.Length > 0 && lists.All(actions => actions.Length > 0), at, "a rule without an action");
            // Action 0 is no skill id and is left out before the lookup, which throws for an id
            // without a row.
            foreach (int action in lists.SelectMany(actions => actions).Where(action => action != 0))
                findings.Rule(
                    !SkillRules.IsForHorses(season.Sources.Skills.Rows.First(skill => skill.Int("id") == action)),
                    at,
                    $"skill {action} is not a rival's");

            foreach (ActionCondition condition in tactic.Rules.Select(rule => rule.Condition))
            {
                findings.Rule(condition.Rate > 0, at, $"{condition.Type} has no weight");
                findings.Rule(!condition.LacksParameter(), at, $"{condition.Type} lacks a parameter");
                // With countdowns of 3 and 5 a limit of turn 3 can be met, but a limit of 2 can't,
                // as nobody acts that early.
                if (condition is { Type: ConditionType.UnderTurnInRound, Parameters: [var lastTurn, ..] })
                    findings.Rule(countdowns.Any(first => first <= lastTurn), at, $"no rival of it acts by turn {lastTurn}");
            }
        }
    }

    /// <summary>
    /// Gives a rival once for each stage in which it fights with this tactic. A boss takes the
    /// tactic of the stage if there is one, so its own doesn't count there; with an empty
    /// BossTactic it keeps its own.
    /// </summary>
    private static IEnumerable<Rival> UsersOf(string tactic, RaceSeason races) =>
        from stage in races.Races.SelectMany(race => race.Stages)
        from rival in races.Rivals
        let isBoss = rival.Horse.HorseCardId == stage.Boss
        where isBoss || stage.Field.Contains(rival.Horse.HorseCardId)
        where tactic == (isBoss && stage.BossTactic != "" ? stage.BossTactic : rival.Tactic)
        select rival;

    /// <summary>
    /// Anchored at both ends and case-sensitive: 'Mon' and '1-7' match, 'mon' and a lone '7' don't.
    /// </summary>
    [GeneratedRegex(@"^(Mon|Tue|Wed|Thu|Fri|Sat|Sun|\d+-\d+)$")]
    private static partial Regex Days();
}
