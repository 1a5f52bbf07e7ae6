/*
 * Works out, for every Lei among the prizes, the chance that a win in a stage brings it, and words
 * this as a short text. Places turns one stage into a Place for each Lei it can give; the lookup
 * sorts them once, when the object is made, and Of only reads from it.
 */
namespace Rosette.Studio;

/// <summary>Tells from the tables of prizes where each Lei is won most easily and how often, and in which other races.</summary>
internal sealed class LeiRaces(SeasonSources season)
{
    private static readonly string[] Classes = ["", " I", " II", " III", " IV"];

    /// <summary>
    /// Sorting comes before grouping because a lookup keeps the order inside its groups: the first
    /// place of a Lei is its best. Equal chances stay in the order of the stages.
    /// </summary>
    private readonly ILookup<string, Place> places = season.Stages.Rows
        .SelectMany(stage => Places(season, stage))
        .OrderByDescending(static place => place.Chance)
        .ToLookup(static place => place.Lei);

    /// <summary>
    /// Needs a Lei that at least one stage gives, since the text starts from the first place. Other
    /// stages of that same race are left out of the second sentence.
    /// </summary>
    public string Of(SourceRow lei)
    {
        Place[] all = [.. places[lei.Text("name")]];
        string others = NameList.Write(all.Select(static place => place.Race).Where(race => race != all[0].Race));
        return $"{all[0].Name}: {HowOften(all[0].Chance)}.{(others == "" ? "" : $"@Also {others}.")}";
    }

    private static IEnumerable<Place> Places(SeasonSources season, SourceRow stage)
    {
        SourceRow race = season.Races.Rows.First(race => race.Text("name") == stage.Text("race"));
        // All opponents on the stage's plan count, as each of them can drop the Lei.
        int rivals = season.Plans.Rows
            .Where(step => step.Text("plan") == stage.Text("plan"))
            .Sum(step => step.Int("ahead") + step.Int("behind"));

        // Stages without prizes of their own are all as good.
        bool isSpecial = stage.Text("drops") != "";
        string drops = (isSpecial ? stage : race).Text("drops");
        string raceName = NameWithDay(race);
        string opens = stage.Text("after") is { Length: > 0 } before ? $" (after {before})" : "";
        string name = isSpecial ? $"{raceName},@{stage.Text("name")}{Classes[stage.Int("class")]}{opens}" : raceName;
        // Takes the chance of getting nothing away from 1. With 10% from each of 3 rivals and 20%
        // from the boss it is 1 - 0.9^3 * 0.8, about 0.42, which HowOften tells as 1 win in 2.
        return
            from prize in season.Drops.Rows
            where prize.Text("table") == drops && prize.Text("kind") == "Lei"
            group prize by prize.Text("item") into prizes
            let fromRival = Sum(prizes, "Rival")
            let fromBoss = Sum(prizes, "Boss")
            select new Place(prizes.Key, raceName, name, Chance: 1 - MathF.Pow(1 - fromRival, rivals) * (1 - fromBoss));

        static float Sum(IEnumerable<SourceRow> prizes, string who) =>
            prizes.Where(prize => prize.Text("who") == who).Sum(static prize => prize.Float("chance")) / 100;
    }

    private static string NameWithDay(SourceRow race)
    {
        (string name, string opens) = (race.Text("name"), race.Text("opens"));
        bool isToldByName = opens == "" || name.Contains(opens);
        // The opening is matched as the beginning of a day's English name: "Sat" gives
        // "(Saturdays)", while "T" fits two days and adds nothing.
        string[] day = isToldByName ? [] : Array.FindAll(Enum.GetNames<DayOfWeek>(), day => day.StartsWith(opens));
        return day is [var only] ? $"{name} ({only}s)" : name;
    }

    /// <summary>
    /// The limit of 0.65 keeps the rounding sensible: 1 / 0.65 is 1.54 and reads as 1 win in 2, but
    /// from about two thirds upwards it would read as 1 win in 1.
    /// </summary>
    private static string HowOften(float chance) => chance switch
    {
        > 0.99f => "with every win",
        > 0.65f => "with most wins",
        _ => $"about 1 win in {1 / chance:0}",
    };

    /// <param name="Name">The race, and the stage if it has prizes of its own.</param>
    /// <param name="Chance">That a win brings the Lei.</param>
    private sealed record Place(string Lei, string Race, string Name, float Chance);
}
