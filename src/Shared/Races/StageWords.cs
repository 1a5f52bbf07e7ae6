using static Rosette.Shared.NwDataStageData;

namespace Rosette.Client.RaceEntry;

/// <summary>The rules of a stage in words. What a list of names doesn't know is left out.</summary>
public static class ConditionTexts
{
    private const string Separator = "・";

    /// <summary>All rules of a stage in one line: terms, blocks and team.</summary>
    public static string GetLimitName(NwDataStageData stage) => Join(
        Separator,
        GetRaceLimit(stage.SpecialTermsId, stage.SpecialTermsValue),
        GetPuzzleLimit(stage.UnuseBlock),
        stage.Condition.GetConditionString(stage.IsFixedRace));

    public static string GetRaceLimit(SpecialTermsIdType terms, int value)
    {
        if (!Enum.IsDefined(terms))
            return "";

        string limit = terms switch
        {
            SpecialTermsIdType.LimitedTimeAndNoContinue or SpecialTermsIdType.NoReloadGameAndLimitedTimeAndNoContinue =>
                TextManager.Format("race/raceLimitSecondsLimit", value),
            SpecialTermsIdType.LimitedTurnAndNoContinue or SpecialTermsIdType.NoReloadGameAndLImitedTurnAndNoContinue =>
                TextManager.Format("race/raceLimitTurnLimit", value),
            _ => "",
        };
        return Join(
            Separator,
            limit,
            terms.AllowsContinue() ? "" : TextManager.GetText("race/raceLimitNoContinue"),
            terms >= SpecialTermsIdType.NoReloadGame ? TextManager.GetText("race/raceNoReloadGame") : "");
    }

    public static string GetPuzzleLimit(int unuseBlock) => Entry("race/puzzleLimitList", unuseBlock);

    public static string GetGroundConditionText(NwDataStageData stage) => TextManager.Format(
        "race/groundConditionFormat",
        stage.CourseName,
        Entry("race/groundIDs", (int)stage.GroundId),
        stage.Distance,
        Entry("race/groundConditions", (int)stage.GroundConditionId)).TrimEnd(',', ' ');

    /// <summary>A stage's name with the numeral of its class.</summary>
    public static string GetStageName(NwDataStageData stage) =>
        Join(" ", stage.Name, Entry("race/difficultyClass", stage.DifficultyClassId));

    public static string GetConditionString(this RaceCondition condition, bool isFixedRace = false) =>
        Join(" ", isFixedRace ? TextManager.GetText("race/deckLimitFixedTeam") : "", Demand(condition));

    private static string Demand(RaceCondition condition)
    {
        string who = condition.IsWordedForLeader ? "Leader" : "Team";
        int first = condition.Values.FirstOrDefault();
        return condition.Category switch
        {
            Category.Sex => Limit($"{who}Female"),
            Category.Cost => Limit("TeamCost", first),
            Category.Element => Limit($"{who}Element", Names("elementName")),
            Category.Type => Limit($"{who}Type", Names("typeName")),
            Category.Rare => Limit($"{who}Rarity", first),
            Category.Same => Limit("SameHorse"),
            Category.Horse => Limit($"{who}CardGroupId"),
            Category.Card => Limit($"{who}CardId"),
            Category.HorseRankMoreEquals or Category.HorseRankLessEquals or Category.HorseRankEquals =>
                Limit($"{who}{condition.Category}", Names("horseRankName")),
            Category.UserRankMoreEquals or Category.UserRankLessEquals => Limit($"{condition.Category}", first),
            _ => "",
        };

        string Names(string list) => Join(", ", condition.Values.Select(value => Entry($"common/horse/{list}", value - 1)));
    }

    private static string Limit(string name, object? value = null) => TextManager.Format($"race/deckLimit{name}", value);

    private static string Entry(string list, int index) => TextManager.GetTexts(list).ElementAtOrDefault(index) ?? "";

    private static string Join(string separator, params IEnumerable<string> parts) =>
        string.Join(separator, parts.Where(static part => part.Length > 0));
}
