namespace Rosette.Server;

/// <summary>What the game advertises: the news page, made from the season's calendar, and the banners of the home screen.</summary>
public static class News
{
    private const string SeasonBanner = "HomeBanner/webview_001_banner_asb";

    // Where each banner leads, in the order of their numbers, and which races it speaks of.
    private static readonly (string Link, Func<SeasonRace, bool> Advertises)[] BannerLinks =
    [
        ("race/normal", static race => race.Kind == RaceKind.Season),
        ("gacha", static _ => true),
        ("race/special", static race => race.Name == "Saturday Fair"),
        ("race/event", static race => race.Kind == RaceKind.Ranking),
    ];

    [Page("webview_000_info", ReadOnly = true)]
    public static string Today(NewsRequest request, World world)
    {
        Account? player = world.ReadByCode(request.AliasCd);
        SeasonRace[] season = world.Season.Races.Races;
        IEnumerable<string> races =
            from race in season
            where race.Opens != "" && OpenDays.Include(race.Opens, world.Now)
            let detail = IsOpen(race) ? race.Subtitle : $"win all of {season.First(before => before.Id == race.After).Name} to enter."
            select $"{race.Name}: {detail}";

        bool isNewcomer = !season.Any(race => race.Opens != "" && IsOpen(race));
        IEnumerable<string> events = RaceCalendar.Events(world).Select(limited => $"{limited.Title}: {limited.Detail}");
        IEnumerable<string> campaigns =
            from campaign in world.Season.Economy.CampaignHorses
            where OpenDays.Include(campaign.Opens, world.Now)
                && (campaign.Races.Length == 0 || season.Any(race => campaign.Races.Contains(race.Name) && IsOpen(race)))
            let horses = string.Join(", ", campaign.Horses.Select(horse => horse.Name))
            select $"Bonus{(campaign.Races.Length > 0 ? " in the ranking races" : "")}, ×{campaign.Coefficient} power: {horses}.";

        return Page.Write(
            isNewcomer ? "news_welcome" : "news",
            ("day", $"{world.Now:dddd, d MMMM}"),
            ("banner", $"{Protocol.ArchivePath}{SeasonBanner}"),
            ("races", string.Join('\n', races)),
            ("events", string.Join('\n', events.Concat(campaigns).DefaultIfEmpty("A quiet day, and a good one to train."))));

        bool IsOpen(SeasonRace race) => player == null || race.IsOpen(player, world);
    }

    /// <summary>All banners, so that every game has their pictures. Those of races that are closed to the player lead nowhere.</summary>
    public static IEnumerable<NwDataHomeBanner> Banners(Account? player, World world)
    {
        SeasonRace[] open = [.. world.Season.Races.Races.Where(race => player == null ? race.After == 0 : race.IsOpen(player, world))];
        return
            from banner in world.Season.Archives.VersionsIn("HomeBanner/webview_")
            let id = int.Parse(banner.Name[..3])
            orderby id
            let target = BannerLinks[id - 1]
            let link = open.Any(target.Advertises) ? HomeLinkType.JumpAppScene : HomeLinkType.None
            select new NwDataHomeBanner(id, banner.Version, link, $"appnav://{target.Link}");
    }
}

public sealed record NewsRequest(string? AliasCd = null);
