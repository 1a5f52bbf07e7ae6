/*
 * Sums up simulated careers as three text tables and puts them into an existing page. Renew is the
 * entry: it takes careers grouped by player kind, builds the tables and swaps each for the old one
 * with the same head row. The careers must have been lived beforehand, since the figures come from
 * their rides, evenings and accounts. FirstStarts and Median are public extensions because the
 * pace tests measure with them too.
 */
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>What some careers of each kind of player add up to, as the tables in the season's design.</summary>
public static class PaceTable
{
    /// <summary>The last stage of each grade. The last race counts apart from its grade.</summary>
    private static readonly (string Name, SeasonStage Stage)[] Milestones =
    [
        .. from one in Career.Road
           group one.Stage by one.Race == Career.Road[^1].Race ? one.Race.Name : $"{one.Race.Grade}" into part
           select (part.Key, part.Last()),
    ];

    /// <summary>Puts each table in the place of the one with the same head.</summary>
    public static void Renew(string file, ILookup<PlayerKind, Career> careers)
    {
        string page = File.ReadAllText(file);
        foreach (string table in (string[])[WritePace(careers), WriteBalance(careers), WriteBosses(careers)])
        {
            // The head row with its line feed is the key, so the page must already hold it word
            // for word. After renaming a column, rename it in the page too, or the slice throws
            // and the file stays as it was.
            int start = page.IndexOf(table[..(table.IndexOf('\n') + 1)], StringComparison.Ordinal);
            // The old table reaches to the next blank line, which is kept; a page whose table ends
            // without one makes the slice throw.
            page = page[..start] + table + page[page.IndexOf("\n\n", start, StringComparison.Ordinal)..];
        }

        File.WriteAllText(file, page);
    }

    private static string WritePace(ILookup<PlayerKind, Career> careers)
    {
        // These heads must stay in the order in which Row lists its values.
        string[] head = ["", .. Milestones.Select(one => one.Name), "Fastest to slowest", "Combos", "Last rank", "Longest stop"];
        return Table(head, careers.Select(kind => Row(kind.Key, [.. kind])));
    }

    /// <summary>For each grade the new starts won without a continue, and the length of such a race.</summary>
    private static string WriteBalance(ILookup<PlayerKind, Career> careers)
    {
        RaceGrade[] grades = Enum.GetValues<RaceGrade>();
        return Table(
            ["", .. grades.Select(grade => $"{grade}"), "Of all races: new, lost"],
            from kind in careers
            let rides = kind.SelectMany(career => career.Rides).ToArray()
            let starts = rides.Where(ride => ride.IsNew && ride.Race.Kind == RaceKind.Season).ToLookup(ride => ride.Race.Grade)
            let all = $"{Share(rides, ride => ride.IsNew)}, {Share(rides, ride => !ride.IsWon)}"
            select (string[])[kind.Key.Name, .. grades.Select(grade => Balance(starts[grade])), all]);

        // Three starts with two clean wins of 90 and 150 seconds give "67 %, 2.0 min". Without a
        // clean win Average throws, so each kind needs one in each grade.
        static string Balance(IEnumerable<Ride> starts) =>
            $"{Share(starts, ride => ride.IsCleanWin)}, {starts.Where(ride => ride.IsCleanWin).Average(ride => ride.Seconds) / 60:0.0} min";
    }

    /// <summary>
    /// For the last stage of each race its boss with his trick, the first starts that are won, and those that take half of the stamina.
    /// </summary>
    private static string WriteBosses(ILookup<PlayerKind, Career> careers) => Table(
        ["", .. careers.Select(kind => kind.Key.Name)],
        from stages in Career.Road.GroupBy(one => one.Race, one => one.Stage)
        let last = stages.Last()
        select (string[])[$"{stages.Key.Name}: {NameBoss(last)}", .. careers.Select(kind => WonAndFeared([.. kind.FirstStarts(last)]))]);

    /// <summary>
    /// Careers that never started the stage drop out, so shares built on this count only those that
    /// got there.
    /// </summary>
    public static IEnumerable<Ride> FirstStarts(this IEnumerable<Career> careers, SeasonStage stage) =>
        careers.Select(career => career.Rides.Find(ride => ride.Stage == stage)).OfType<Ride>();

    /// <summary>
    /// Takes the upper middle of an even count: of 20 values the 11th smallest, of 21 the true
    /// middle. An empty sequence throws.
    /// </summary>
    public static int Median(this IEnumerable<Career> careers, Func<Career, int> value) =>
        careers.Select(value).Order().ElementAt(careers.Count() / 2);

    private static string NameBoss(SeasonStage stage)
    {
        MasterTables tables = Samples.Season.Tables;
        string name = tables.GetHorseData(stage.Boss).Name;
        return tables.GetSkillData(stage.BossOpening) is { } trick ? $"{name}, \"{trick.Name}\"" : name;
    }

    /// <summary>
    /// The two shares overlap, as a clean win may also have fallen to half.
    /// </summary>
    private static string WonAndFeared(Ride[] starts) =>
        $"{Share(starts, ride => ride.IsCleanWin)}, {Share(starts, ride => ride.FallsToHalf)}";

    private static string Share(IEnumerable<Ride> rides, Func<Ride, bool> counts) => $"{100.0 * rides.Count(counts) / rides.Count():0} %";

    /// <summary>
    /// The last Prepend comes out on top, so the head stands above the dashes. No line feed follows
    /// the last row, because Renew keeps the blank line behind the table.
    /// </summary>
    private static string Table(string[] head, IEnumerable<string[]> rows) =>
        string.Join('\n', rows.Prepend([.. head.Select(_ => "---")]).Prepend(head).Select(row => $"| {string.Join(" | ", row)} |"));

    /// <summary>
    /// A stage without a winning evening counts as int.MaxValue, which sorts it behind all real
    /// evenings instead of leaving it out of the median.
    /// </summary>
    private static string[] Row(PlayerKind kind, Career[] careers) =>
    [
        kind.Name,
        .. Milestones.Select(one => $"{careers.Median(career => career.WonOn(one.Stage) ?? int.MaxValue)}"),
        $"{careers.Min(career => career.Evening)} to {careers.Max(career => career.Evening)}",
        $"{Combos(careers, _ => 1):0.0} to {Combos(careers, career => career.Evening):0.0}",
        $"{careers.Median(career => career.Accounts[^1].Rank)}",
        $"{careers.Max(career => Career.Road.Max(one => career.EveningsStoppedBy(one.Stage)))}",
    ];

    /// <summary>
    /// Divides all combos by all turns, so long races weigh more: 30 combos in 10 turns and 5 in 5
    /// give 2.3, not 2. The evening is picked per career, as careers end on different ones.
    /// </summary>
    private static double Combos(Career[] careers, Func<Career, int> evening)
    {
        Ride[] rides = [.. careers.SelectMany(career => career.Rides.Where(ride => ride.Evening == evening(career)))];
        return (double)rides.Sum(ride => ride.Combos) / rides.Sum(ride => ride.Turns);
    }
}
