using static Rosette.Shared.NwDataStageData;

namespace Rosette.Shared;

/// <summary>A stage in the game's words: its name, course and rules. What a list of names doesn't know is left out.</summary>
public sealed class StageWords(TextBook texts)
{
    public const string Separator = "・";

    /// <summary>A stage's name with the numeral of its class.</summary>
    public string NameOf(NwDataStageData stage) => NameOf(stage.Name, stage.DifficultyClassId);

    /// <inheritdoc cref="NameOf(NwDataStageData)"/>
    public string NameOf(string name, int classId) => Join(" ", name, Entry("race/difficultyClass", classId));

    public string CourseOf(NwDataStageData stage) => Format(
        "race/groundConditionFormat",
        stage.CourseName,
        Entry("race/groundIDs", (int)stage.GroundId),
        stage.Distance,
        Entry("race/groundConditions", (int)stage.GroundConditionId)).TrimEnd(',', ' ');

    /// <summary>What a player has to know before the start: the rules, whether aptitude counts, and rivals who strike first.</summary>
    /// <inheritdoc cref="RulesOf"/>
    public string ConditionsOf(NwDataStageData stage, bool asksAptitude, IReadOnlyList<NwDataUserHorse?>? team = null) => Join(
        Separator,
        RulesOf(stage, team),
        asksAptitude ? Text("race/asksAptitude") : "",
        stage.HasFirstStrikers ? Text("race/firstStrikers") : "");

    /// <summary>All rules of a stage in one line: terms, blocks and team.</summary>
    /// <param name="team">The horses that would run, to tell their cost beside a limit on it, and whether they keep to the rule.</param>
    /// <param name="mostNames">How many invited horses are named before the others are only counted.</param>
    public string RulesOf(NwDataStageData stage, IReadOnlyList<NwDataUserHorse?>? team = null, int mostNames = int.MaxValue) => Join(
        Separator,
        TermsOf(stage),
        Entry("race/puzzleLimitList", stage.UnuseBlock),
        Join(" ", stage.IsFixedRace ? Text("race/deckLimitFixedTeam") : "", Marked(stage.Condition, team, mostNames)));

    /// <summary>What a stage asks of horses or player.</summary>
    /// <inheritdoc cref="RulesOf"/>
    public string DemandOf(RaceCondition condition, IReadOnlyList<NwDataUserHorse?>? team = null, int mostNames = int.MaxValue)
    {
        string who = condition.IsWordedForLeader ? "Leader" : "Team";
        int first = condition.Values.FirstOrDefault();
        return condition.Category switch
        {
            Category.Sex => Limit($"{who}Female"),
            Category.Cost when team != null =>
                Format("race/costOfTeam", Limit("TeamCost", first), team.Sum(static horse => horse?.Master.Cost ?? 0)),
            Category.Cost => Limit("TeamCost", first),
            Category.Element => Limit($"{who}Element", Names("elementName")),
            Category.Type => Limit($"{who}Type", Names("typeName")),
            Category.Rare => Limit($"{who}Rarity", first),
            Category.Same => Limit("SameHorse"),
            Category.Horse => Limit($"{who}CardGroupId", Invited(condition.Invited, mostNames)),
            Category.Card => Limit($"{who}CardId", Invited(condition.Invited, mostNames)),
            Category.HorseRankMoreEquals or Category.HorseRankLessEquals or Category.HorseRankEquals =>
                Limit($"{who}{condition.Category}", Names("horseRankName")),
            Category.UserRankMoreEquals or Category.UserRankLessEquals => Limit($"{condition.Category}", first),
            _ => "",
        };

        string Names(string list) => Join(", ", condition.Values.Select(value => Entry($"common/horse/{list}", value - 1)));
    }

    // What the team keeps to is no warning.
    private string Marked(RaceCondition condition, IReadOnlyList<NwDataUserHorse?>? team, int mostNames)
    {
        string demand = DemandOf(condition, team, mostNames);
        bool isKept = demand.Length > 0 && team?.Any(static horse => horse != null) == true && condition.Admits(team);
        return isKept ? Format("race/keptRule", demand) : demand;
    }

    private string TermsOf(NwDataStageData stage)
    {
        SpecialTermsIdType terms = stage.SpecialTermsId;
        if (!Enum.IsDefined(terms))
            return "";

        string limit = terms switch
        {
            SpecialTermsIdType.LimitedTimeAndNoContinue or SpecialTermsIdType.NoReloadGameAndLimitedTimeAndNoContinue =>
                Format("race/raceLimitSecondsLimit", stage.SpecialTermsValue),
            SpecialTermsIdType.LimitedTurnAndNoContinue or SpecialTermsIdType.NoReloadGameAndLImitedTurnAndNoContinue =>
                Format("race/raceLimitTurnLimit", stage.SpecialTermsValue),
            _ => "",
        };
        return Join(
            Separator,
            limit,
            terms.AllowsContinue() ? "" : Text("race/raceLimitNoContinue"),
            terms >= SpecialTermsIdType.NoReloadGame ? Text("race/raceNoReloadGame") : "");
    }

    private string Invited(string[] names, int most) =>
        names.Length == 0 ? Text("race/invited")
        : names.Length - 1 <= most ? Join(", ", names)
        : Format("race/invitedFormat", Join(", ", names.Take(most)), names.Length - most);

    private string Limit(string name, object? value = null) => Format($"race/deckLimit{name}", value);

    private string Format(string path, params ReadOnlySpan<object?> values) => string.Format(Text(path), values);

    private string Text(string path) => texts.GetText(TextType.Normal, path) ?? "";

    private string Entry(string list, int index) => texts.GetTexts(TextType.Normal, list)?.ElementAtOrDefault(index) ?? "";

    private static string Join(string separator, params IEnumerable<string> parts) =>
        string.Join(separator, parts.Where(static part => part.Length > 0));
}
