/*
 * Builds the text of one stage's page by filling the slots of a template, and changes nothing.
 * Write finds the race and stage by id, takes the conditions from the stage as the race lists show
 * it, and the field, boss and drops from the season's own data. Rivals and Prizes yield finished
 * lines, most of them made by List, which gives an empty string where there is nothing to tell;
 * Write strips those before they leave blank lines.
 */
namespace Rosette.Server;

/// <summary>The page of a stage, written from the season itself: its rules, who runs there and what there is to find.</summary>
public static class StageGuide
{
    [Page("race_detail", ReadOnly = true)]
    public static string Write(StagePageRequest request, World world)
    {
        Season season = world.Season;
        // An id that no stage has, such as the default 0 if no stage uses it, ends at the general
        // page. Once a race is found, the lookup of its stage below can't fail.
        SeasonRace? race = season.Races.Races.FirstOrDefault(race => race.Stages.Any(stage => stage.Id == request.RaceDetailId));
        if (race == null)
            return Page.Plain("race_top")!;

        SeasonStage stage = race.Stages.First(stage => stage.Id == request.RaceDetailId);
        NwDataStageData board = season.Show(race).StageList.First(board => board.Id == stage.Id);
        var words = new StageWords(season.Texts);
        string rules = words.ConditionsOf(board, race.AsksAptitude).Replace(StageWords.Separator, "\n");
        if (rules == "")
            rules = season.Texts.GetText(TextType.Normal, "race/noRules")!;
        else if (stage.Entry == NwDataStageData.Category.Horse)
            rules += "\nWhat invited horses evolve into may run, too.";

        string strikers = List("Strike before your first turn", season.Races.FirstStrikers(stage).Select(static rival => rival.Horse.Name));
        string? trick = season.Tables.GetSkillData(stage.BossOpening)?.Name;
        // Without first strikers the last rival line is empty, and TrimEnd removes the line break
        // that it would leave.
        return Page.Write(
            "race_detail",
            ("stage", words.NameOf(board)),
            ("race", race.Name),
            ("course", words.CourseOf(board)),
            ("rules", rules),
            ("boss", Name(season.Tables.GetHorseData(stage.Boss))),
            ("opening", trick == null ? "" : $" Beware of its opening: \"{trick}\"!"),
            ("rivals", string.Join('\n', [.. Rivals(stage, season.Tables), strikers]).TrimEnd()),
            ("prizes", string.Join('\n', Prizes(stage, season).Where(static line => line != ""))),
            ("first", Reward.Parse(stage.FirstReward, season.Tables).Describe(season.Tables)),
            ("points", race.Ranking == RankingKind.None ? "" : $"Every win brings points, too:\n{RankingNews.Prizes(season)}"));

        static string Name(MasterHorseData horse) => $"{horse.Name} ({horse.Element})";
    }

    /// <summary>
    /// Leaves out the boss, who has a slot of its own, and writes one line for each element, in the
    /// order of the enum's values.
    /// </summary>
    private static IEnumerable<string> Rivals(SeasonStage stage, MasterTables tables) =>
        from card in stage.Field
        where card != stage.Boss
        let horse = tables.GetHorseData(card)
        group horse.Name by horse.Element into team
        orderby team.Key
        select $"{team.Key}: {string.Join(", ", team)}";

    private static IEnumerable<string> Prizes(SeasonStage stage, Season season)
    {
        IEnumerable<string> horses = season.Tables.Horses
            .Where(horse => HorseOrigins.Drops(stage, horse.HorseCardId, season.Races))
            .Select(static horse => horse.Name);
        // The cast keeps the number, so each treasure type here must have the same value as its
        // present type. A type that doesn't drop gives an empty sequence, not an exception.
        ILookup<TreasureType, string> things = season.Races.Drops[stage.Drops]
            .Where(static prize => prize.Type != TreasureType.Horse)
            .ToLookup(static prize => prize.Type, prize => new Reward((PresentItemType)prize.Type, prize.Id, 1).NameIn(season.Tables));

        yield return List("Horses", horses);
        yield return List("Leis", things[TreasureType.Lei]);
        yield return List("Harness", things[TreasureType.Harness]);
        yield return List("Tickets", [.. Ticket(TreasureType.GachaTicket, "for draws"), .. Ticket(TreasureType.RaceTicket, "for races")]);

        // Names the use of the tickets, not the tickets: three kinds of race ticket still give a
        // single "for races".
        IEnumerable<string> Ticket(TreasureType type, string use) => things[type].Take(1).Select(_ => use);
    }

    /// <summary>
    /// A name that comes up twice is listed once, so A, B, A becomes "A, B".
    /// </summary>
    private static string List(string kind, IEnumerable<string> names) =>
        names.Any() ? $"{kind}: {string.Join(", ", names.Distinct())}" : "";
}

/// <param name="RaceDetailId">The stage. Without one the page tells of races in general.</param>
public sealed record StagePageRequest(int RaceDetailId = 0);
