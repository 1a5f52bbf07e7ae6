namespace Rosette.Server;

/// <summary>The banner of the ranking race that is open, and the page behind it.</summary>
public static class RankingNews
{
    [Page("ranking", ReadOnly = true)]
    public static string Write(RankingPageRequest request, World world)
    {
        if (Open(world) is not { } race)
            return Page.Write("ranking_over");

        Season season = world.Season;
        Account? player = world.ReadByCode(request.AliasCd);
        long points = player?.Ranking is { } record && record.IsOf(race, world.Now) ? record.Points : 0;
        return Page.Write(
            "ranking",
            ("race", race.Name),
            ("end", OpenDays.End(race.Opens, world.Now).AddDays(-1).ToString("d MMMM")),
            ("points", $"{points:N0}"),
            ("prizes", Prizes(season)));
    }

    /// <summary>A line for each prize that the points of a ranking race bring.</summary>
    public static string Prizes(Season season) => string.Join('\n', season.Economy.Ranking.Rewards.Select(prize =>
        $"{prize.Points:N0} points: {prize.Gives.Describe(season.Tables)}"));

    /// <summary>How far it is to the next of these prizes; nothing once all are won.</summary>
    public static string NextPrize(long points, Season season) =>
        season.Economy.Ranking.Rewards.FirstOrDefault(prize => prize.Points > points) is { } next
            ? $"{next.Points - points:N0} points to your next prize: {next.Gives.Describe(season.Tables)}"
            : "";

    /// <summary>How the last ranking race has ended for a player who ran in it. By the end of the next one it is old news.</summary>
    public static string LastResult(Account? player, World world)
    {
        const int DaysUntilNextEnds = 10;
        if (player?.Ranking is not { } record || (Open(world) is { } open && record.IsOf(open, world.Now)))
            return "";

        // A new season may have dropped the race meanwhile.
        if (Races(world).FirstOrDefault(race => race.Id == record.RaceId) is not { } race)
            return "";

        DateTimeOffset lastDay = OpenDays.Latest(race.Opens, world.Now);
        if (!record.IsOf(race, lastDay) || (world.Now - lastDay).Days > DaysUntilNextEnds)
            return "";

        int place = RankingRace.FindPlace(race, record.Points, lastDay, world);
        return $"{race.Name} is over. Your place: {place}, with {record.Points:N0} points.";
    }

    public static void Announce(NwDataBasicInfo info, World world)
    {
        if (Open(world) is not { } race)
            return;

        info.RankingBannerId = 1 + Array.IndexOf([.. Races(world)], race);
        info.RankingBannerIversion = world.Season.Archives.Version($"RankingEventBanner/ranking_banner_{info.RankingBannerId}");
        info.RankingEventUrl = info.RankingEventResultUrl = new Uri(world.Address, "?pid=ranking").ToString();
    }

    private static IEnumerable<SeasonRace> Races(World world) => world.Season.Races.Races.Where(race => race.Ranking != RankingKind.None);

    private static SeasonRace? Open(World world) => Races(world).FirstOrDefault(race => OpenDays.Include(race.Opens, world.Now));
}

public sealed record RankingPageRequest(string? AliasCd = null);
