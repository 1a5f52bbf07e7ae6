namespace Rosette.Server;

/// <summary>What the game advertises: the news page, made from the season's calendar, and the banners of the home screen.</summary>
public static class News
{
    private const string Fair = "Saturday Fair";

    /// <summary>
    /// The banners in the order of the strip: by its picture, where each leads, and which races it speaks of. What is on today comes
    /// first, since the season has a button of its own.
    /// </summary>
    private static readonly (int Id, string Link, Func<SeasonRace, bool> Advertises)[] BannerLinks =
    [
        (5, "race/special", static race => race is { Kind: RaceKind.Event, Name: not Fair }),
        (3, "race/special", static race => race.Name == Fair),
        (4, "race/event", static race => race.Kind == RaceKind.Ranking),
        (1, "race/normal", static race => race.Kind == RaceKind.Season),
        (2, "gacha", static _ => true),
    ];

    [Page("webview_000_info", ReadOnly = true)]
    public static string Today(NewsRequest request, World world)
    {
        Account? player = world.ReadByCode(request.AliasCd);
        SeasonRace[] season = world.Season.Races.Races;

        // What opens far down the road is no news yet.
        SeasonRace[] road = [.. season.Where(static race => race.Kind == RaceKind.Season)];
        HashSet<int> near = [.. road.Take(road.Count(IsOpen) + 1).Select(static race => race.Id)];
        SeasonRace[] races = [.. season.Where(race =>
            race.Opens != "" && OpenDays.Include(race.Opens, world.Now) && (IsOpen(race) || near.Contains(race.After)))];

        // The first that the player may enter makes the headline. Without any, he is a newcomer.
        SeasonRace? first = races.FirstOrDefault(IsOpen);
        IEnumerable<string> others =
            from race in races
            where race != first
            let detail = IsOpen(race) ? race.Subtitle : $"win all of {season.First(before => before.Id == race.After).Name} to enter."
            select $"{race.Name}: {detail}";

        string[] newWeek =
            world.Now.DayOfWeek == DayOfWeek.Monday ? ["A new week: in your friends' ranking, everybody starts from zero."] : [];
        IEnumerable<string> events =
            from limited in RaceCalendar.Events(world)
            where CanRide(limited.RaceIds)
            select $"{limited.Title}: {limited.Detail}";
        IEnumerable<string> campaigns =
            from campaign in world.Season.Economy.CampaignHorses
            where OpenDays.Include(campaign.Opens, world.Now) && CanRide(RaceCalendar.IdsOf(campaign.Races, world))
            let horses = string.Join(", ", campaign.Horses.Select(horse => horse.Name))
            let kind = campaign.Races.Length > 0 ? "ranking" : "all"
            select $"Bonus horses, {campaign.Coefficient} times as strong in {kind} races: {horses}.";

        int banner = first == null ? 1 : BannerLinks.First(banner => banner.Advertises(first)).Id;
        string[] around = [.. newWeek, .. events, .. campaigns];
        return Page.Write(
            first == null ? "news_welcome" : "news",
            ("day", $"{world.Now:dddd, d MMMM}"),
            ("banner", $"{Protocol.ArchivePath}{BannerPicture(banner)}"),
            ("race", first?.Name ?? ""),
            ("detail", first?.Subtitle ?? ""),
            ("result", RankingNews.LastResult(player, world)),
            ("races", string.Join('\n', others)),
            ("events", string.Join('\n', around.DefaultIfEmpty("A quiet day, and a good one to train."))));

        bool IsOpen(SeasonRace race) => player == null || race.IsOpen(player, world);

        // What counts for all races names none.
        bool CanRide(int[] races) => races.Length == 0 || season.Any(race => races.Contains(race.Id) && IsOpen(race));
    }

    /// <summary>All banners, so that every game has their pictures. Those of races that are closed to the player lead nowhere.</summary>
    public static IEnumerable<NwDataHomeBanner> Banners(Account? player, World world)
    {
        SeasonRace[] open = [.. world.Season.Races.Races.Where(race => player == null ? race.After == 0 : race.IsOpen(player, world))];
        return
            from banner in BannerLinks
            let link = open.Any(banner.Advertises) ? HomeLinkType.JumpAppScene : HomeLinkType.None
            select new NwDataHomeBanner(
                banner.Id, world.Season.Archives.Version(BannerPicture(banner.Id)), link, $"appnav://{banner.Link}");
    }

    private static string BannerPicture(int id) => $"HomeBanner/webview_{id:D3}_banner_asb";
}

public sealed record NewsRequest(string? AliasCd = null);
