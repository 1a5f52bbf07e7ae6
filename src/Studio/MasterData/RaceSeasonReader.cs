/*
 * Turns the rows of the season's sheets and two JSON documents into one RaceSeason. Read starts
 * everything: Race gathers its own stages, Stage adds the encounters of its plan, and Prize, Silks
 * and Tactic turn words into numbers and ids. The tables passed in must already hold the horses,
 * because rivals are taken from there. Unknown colours and skills are reported and replaced by 0,
 * so that reading goes on and one run can tell several problems.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Studio;

/// <summary>Reads races, stages, rivals and prizes from the season's sources.</summary>
public sealed class RaceSeasonReader(SeasonSources season, MasterTables tables)
{
    /// <summary>
    /// Also sets the ids of stages, which leave one decimal digit for the stage number. Another
    /// value here would renumber the stages of every race.
    /// </summary>
    private const int MostStages = 9;

    // Numbers of the colours that a jockey can wear.
    private static readonly Dictionary<string, int> SilkColors = new()
    {
        ["white"] = 1, ["black"] = 2, ["red"] = 3, ["blue"] = 4, ["yellow"] = 5, ["green"] = 6, ["orange"] = 7, ["purple"] = 10,
    };

    /// <summary>
    /// Keeps the encounters of a plan in the order of their rows. A plan that has no rows gives a
    /// stage without encounters and no error.
    /// </summary>
    private readonly ILookup<string, Encounter> plans = season.Plans.Rows.ToLookup(
        row => row.Text("plan"),
        row => new Encounter(row.Word<RaceCourseType>("course"), row.Int("ahead"), row.Int("behind")));

    /// <summary>
    /// Silks need exactly one row for an element, since a second one makes ToDictionary throw.
    /// Prizes and calls are grouped first, so many rows can share a table or a moment.
    /// </summary>
    public RaceSeason Read() => new(
        [.. season.Races.Rows.Select(Race)],
        Rivals(),
        Tactics(),
        season.Drops.Rows.GroupBy(row => row.Text("table"), Prize).ToDictionary(table => table.Key, table => table.ToArray()),
        season.Silks.Rows.ToDictionary(row => row.Word<HorseElement>("element"), Silks),
        season.Calls.Rows
            .GroupBy(row => row.Word<CallMoment>("moment"), row => row.Text("text"))
            .ToDictionary(calls => calls.Key, calls => calls.ToArray()));

    private SeasonRace Race(SourceRow row)
    {
        // The rows must already stand in order, as they are compared with 1, 2, 3 and so on
        // without sorting: stages 1, 3, 2 are blamed just like a gap or a repeated number.
        List<SourceRow> stages = [.. season.Stages.Rows.Where(stage => stage.Text("race") == row.Text("name"))];
        if (stages.Count is 0 or > MostStages
            || !stages.Select(stage => stage.Int("stage")).SequenceEqual(Enumerable.Range(1, stages.Count)))
            row.Blame($"needs 1 to {MostStages} stages, numbered in order");

        // Built even after the blame above. Where an id or number can be negative for want of a
        // value, Math.Max turns it into 0.
        return new()
        {
            Id = row.Int("id"),
            Kind = row.Word<RaceKind>("list"),
            Name = row.Text("name"),
            Subtitle = row.Text("subtitle"),
            Grade = row.Word<RaceGrade>("grade"),
            Element = row.Word<HorseElement>("element"),
            Opens = row.Text("opens"),
            After = Math.Max(0, row.Id("after", season.Races)),
            TrackId = row.Id("course", season.Courses),
            CourseName = row.Text("course"),
            TurnDir = row.Word<RaceTurnDir>("turn"),
            MusicId = row.Int("music"),
            AsksAptitude = row.Int("aptitude") == 1,
            Ranking = row.WordOrNone<RankingKind>("ranking") ?? RankingKind.None,
            TicketId = Math.Max(0, row.Int("ticket")),
            Stages = [.. stages.Select(stage => Stage(stage, row))],
        };
    }

    /// <summary>
    /// Takes the race's row too, for the stage's id and for what the stage leaves empty. The id is
    /// the race's times 10 plus the stage number, so stage 3 of race 12 is 123; with at most 9
    /// stages no two races can meet.
    /// </summary>
    private SeasonStage Stage(SourceRow row, SourceRow race)
    {
        // What a stage doesn't say, its race says for all.
        SourceRow whoRuns = row.Text("field") == "" ? race : row;
        // Chosen apart from the field, so a stage can have its own prizes and still run against
        // the horses of its race.
        SourceRow whatDrops = row.Text("drops") == "" ? race : row;
        // Read before the rest because it decides how entryValues is understood: as names of
        // horses for Card, otherwise as plain numbers.
        var entry = row.WordOrNone<NwDataStageData.Category>("entry") ?? NwDataStageData.Category.None;

        return new()
        {
            Id = race.Int("id") * (MostStages + 1) + row.Int("stage"),
            Name = row.Text("name"),
            ClassId = row.Int("class"),
            After = Math.Max(0, row.Id("after", season.Races)),
            Difficulty = row.Int("difficulty"),
            EntryPoints = row.Int("points"),
            Encounters = [.. plans[row.Text("plan")]],
            Boss = row.Id("boss", season.Horses),
            BossTactic = row.Text("bossTactic"),
            BossOpening = Math.Max(0, row.Id("opening", season.Skills)),
            Tagline = row.Text("tagline"),
            Field = whoRuns.Ids("field", season.Horses),
            Stamina = row.Int("stamina"),
            Attack = row.Int("attack"),
            Defence = row.Int("defence"),
            BossStamina = row.Int("bossStamina"),
            BossAttack = row.Int("bossAttack"),
            Exp = row.Int("exp"),
            Money = row.Int("money"),
            Drops = whatDrops.Text("drops"),
            FirstReward = row.Text("first"),
            Distance = row.Int("distance"),
            Ground = row.Word<RaceGroundID>("ground"),
            Condition = row.Word<RaceGroundConditionID>("condition"),
            Entry = entry,
            IsEntryForTeam = row.Text("entryOf") == "Team",
            EntryValues = entry == NwDataStageData.Category.Card ? row.Ids("entryValues", season.Horses) : row.Ints("entryValues"),
            Terms = row.Word<SpecialTermsIdType>("terms"),
            TermsValue = row.Int("termsValue"),
            UnuseBlock = row.Int("noBlock"),
            HasRouteHint = row.Int("routeHint") == 1,
            LentTeam = row.Ids("team", season.Horses),
        };
    }

    private Rival[] Rivals()
    {
        using var draws = JsonDocument.Parse(season.Text("draws.json"));
        // Holds names of horses, compared letter by letter with the horse column of the rivals.
        // They are copied into strings, and the rivals below are all made before the document is
        // disposed.
        HashSet<string> keptAway = [.. draws.RootElement.GetProperty("keptAway").EnumerateArray().Select(name => name.GetString()!)];

        return [.. season.Rivals.Rows.Select(row => new Rival(
            tables.GetHorseData(row.Id("horse", season.Horses)),
            row.Int("stamina"),
            row.Int("attack"),
            row.Int("defence"),
            row.Int("countdown"),
            StrikesFirst: row.Text("opening") == "Strike",
            row.Text("tactic"),
            FollowsWinner: !keptAway.Contains(row.Text("horse"))))];
    }

    /// <summary>
    /// The kind decides what the item column means: the name of a horse, Lei or harness, or else a
    /// number. The word "itself" stands for a special id only with the kind Horse. The chance stays
    /// in percent, as the sheet has it; LeiRaces divides the same column by 100.
    /// </summary>
    private Prize Prize(SourceRow row)
    {
        var type = row.Word<TreasureType>("kind");
        int id = type switch
        {
            TreasureType.Horse => row.Text("item") == "itself" ? Rules.Prize.Itself : row.Id("item", season.Horses),
            TreasureType.Lei => row.Id("item", season.Leis),
            TreasureType.Harness => row.Id("item", season.Harness),
            _ => row.Int("item"),
        };
        return new(row.Text("who") == "Boss", row.Float("chance"), type, id, row.Int("count"));
    }

    private static Silks Silks(SourceRow row)
    {
        return new(row.Int("body"), Color("bodyMain"), Color("bodySub"), row.Int("sleeve"), Color("sleeveMain"), Color("sleeveSub"));

        int Color(string column)
        {
            // A failed lookup sets the colour to 0, which no silk uses, and that is returned after
            // the blame.
            if (!SilkColors.TryGetValue(row.Text(column), out int color))
                row.Blame($"there is no silk '{row.Text(column)}'");
            return color;
        }
    }

    private Dictionary<string, Tactic> Tactics()
    {
        // The web defaults match property names whatever their case, and the converter lets
        // conditions name enum values as words.
        var options = new JsonSerializerOptions(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };
        return JsonSerializer.Deserialize<Dictionary<string, SourceTactic>>(season.Text("tactics.json"), options)!
            .ToDictionary(tactic => tactic.Key, tactic => Tactic(tactic.Key, tactic.Value));
    }

    /// <summary>
    /// The name serves only to tell in which tactic a problem lies. Any other word for the
    /// selection, or none, gives AIType2. The rules keep the order of the document.
    /// </summary>
    private Tactic Tactic(string name, SourceTactic source)
    {
        return new(
            source.Select switch
            {
                "InOrder" => AIAttackSelect.AIType1_NoRandom,
                "AtRandom" => AIAttackSelect.AIType1_Random,
                _ => AIAttackSelect.AIType2,
            },
            Actions(source.Actions),
            [.. source.Rules.Select(rule => new ActionElement(rule.Condition, Actions(rule.Actions)))]);

        // 0 is the normal attack; everything else names a skill.
        int[] Actions(JsonElement[] actions) =>
            [.. actions.Select(action => action.ValueKind == JsonValueKind.Number ? action.GetInt32() : Skill(action.GetString()!))];

        // An unknown skill becomes 0, the normal attack, so the tactic can still be built while
        // the problem is noted.
        int Skill(string skill)
        {
            if (season.Skills.FindId(skill) is { } id)
                return id;

            season.Problems.Add($"tactic {name}: there is no skill '{skill}'");
            return 0;
        }
    }

    /// <summary>
    /// Actions are kept as raw JSON elements because one array may mix numbers and names, as in [0,
    /// "some skill"].
    /// </summary>
    private sealed record SourceTactic(string Select, JsonElement[] Actions, SourceRule[] Rules)
    {
        /// <summary>
        /// A tactic may leave out its actions or its rules. The serializer then passes null, and
        /// the empty array spares Tactic a check before it goes through them.
        /// </summary>
        public JsonElement[] Actions { get; } = Actions ?? [];
        public SourceRule[] Rules { get; } = Rules ?? [];
    }

    private sealed record SourceRule(ActionCondition Condition, JsonElement[] Actions);
}
