namespace Rosette.Studio;

/// <summary>Tells from the tables of prizes in which races each Lei can be won, the likeliest first.</summary>
internal sealed class LeiRaces(SeasonSources season)
{
    private readonly ILookup<string, string> names = season.Stages.Rows
        .SelectMany(stage => Chances(season, stage))
        .OrderByDescending(static lei => lei.Chance)
        .ToLookup(static lei => lei.Name, static lei => NameWithDay(lei.Race));

    public string Of(SourceRow lei) => $"{NameList.Write(names[lei.Text("name")])}.";

    /// <summary>How many of each Lei a win in the stage brings on average.</summary>
    private static IEnumerable<(string Name, SourceRow Race, float Chance)> Chances(SeasonSources season, SourceRow stage)
    {
        SourceRow race = season.Races.Rows.First(race => race.Text("name") == stage.Text("race"));
        string drops = stage.Text("drops") == "" ? race.Text("drops") : stage.Text("drops");
        int rivals = season.Plans.Rows
            .Where(step => step.Text("plan") == stage.Text("plan"))
            .Sum(step => step.Int("ahead") + step.Int("behind"));
        return season.Drops.Rows
            .Where(prize => prize.Text("table") == drops && prize.Text("kind") == "Lei")
            .GroupBy(prize => prize.Text("item"), prize => prize.Float("chance") * (prize.Text("who") == "Boss" ? 1 : rivals))
            .Select(chances => (chances.Key, race, chances.Sum()));
    }

    private static string NameWithDay(SourceRow race)
    {
        (string name, string opens) = (race.Text("name"), race.Text("opens"));
        bool isToldByName = opens == "" || name.Contains(opens);
        string[] day = isToldByName ? [] : Array.FindAll(Enum.GetNames<DayOfWeek>(), day => day.StartsWith(opens));
        return day is [var only] ? $"{name} ({only}s)" : name;
    }
}
