namespace Rosette.Tests;

/// <summary>What some careers of each kind of player add up to, as the table in the season's design.</summary>
public static class PaceTable
{
    public const int LongestStop = 3;

    /// <summary>The last stage of each grade. The last race counts apart from its grade.</summary>
    private static readonly (string Name, SeasonStage Stage)[] Milestones =
    [
        .. from one in Career.Road
           group one.Stage by one.Race == Career.Road[^1].Race ? one.Race.Name : $"{one.Race.Grade}" into part
           select (part.Key, part.Last()),
    ];

    public static string Write(ILookup<PlayerKind, Career> careers)
    {
        string[] head = ["", .. Milestones.Select(one => one.Name), "Fastest to slowest", "Combos", "Last rank", "Long stops"];
        IEnumerable<string[]> rows = [head, [.. head.Select(_ => "---")], .. careers.Select(kind => Row(kind.Key, [.. kind]))];
        return string.Join('\n', rows.Select(row => $"| {string.Join(" | ", row)} |"));
    }

    public static int Median(this IEnumerable<Career> careers, Func<Career, int> value) =>
        careers.Select(value).Order().ElementAt(careers.Count() / 2);

    private static string[] Row(PlayerKind kind, Career[] careers) =>
    [
        kind.Name,
        .. Milestones.Select(one => $"{careers.Median(career => career.WonOn(one.Stage) ?? int.MaxValue)}"),
        $"{careers.Min(career => career.Evening)} to {careers.Max(career => career.Evening)}",
        $"{Combos(careers, _ => 1):0.0} to {Combos(careers, career => career.Evening):0.0}",
        $"{careers.Median(career => career.Accounts[^1].Rank)}",
        $"{careers.Average(career => Career.Road.Count(one => career.EveningsStoppedBy(one.Stage) > LongestStop)):0.0}",
    ];

    private static double Combos(Career[] careers, Func<Career, int> evening)
    {
        Ride[] rides = [.. careers.SelectMany(career => career.Rides.Where(ride => ride.Evening == evening(career)))];
        return (double)rides.Sum(ride => ride.Combos) / rides.Sum(ride => ride.Turns);
    }
}
