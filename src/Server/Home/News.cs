namespace Rosette.Server;

/// <summary>What the game advertises: the news page, made from the season's calendar, and the banners of the home screen.</summary>
public static class News
{
    private const string SeasonBanner = "HomeBanner/webview_001_banner_asb";

    // Where each banner leads, in the order of their numbers.
    private static readonly string[] BannerLinks = ["race/normal", "gacha", "race/special", "race/event"];

    [Page("webview_000_info", ReadOnly = true)]
    public static string Today(World world)
    {
        IEnumerable<string> races =
            from race in world.Season.Races.Races
            where race.Opens != "" && OpenDays.Include(race.Opens, world.Now)
            select $"{race.Name}: {race.Subtitle}";

        IEnumerable<string> events = RaceCalendar.Events(world).Select(limited => $"{limited.Title}: {limited.Detail}");
        IEnumerable<string> campaigns =
            from campaign in world.Season.Economy.CampaignHorses
            where OpenDays.Include(campaign.Opens, world.Now)
            let horses = string.Join(", ", campaign.Horses.Select(horse => horse.Name))
            select $"In top form{(campaign.Races.Length > 0 ? " for the ranking races" : "")}, × {campaign.Coefficient}: {horses}.";

        return Page.Write(
            "news",
            ("day", $"{world.Now:dddd, d MMMM}"),
            ("banner", $"{Protocol.ArchivePath}{SeasonBanner}"),
            ("races", string.Join('\n', races)),
            ("events", string.Join('\n', events.Concat(campaigns).DefaultIfEmpty("A quiet day, and a good one to train."))));
    }

    public static IEnumerable<NwDataHomeBanner> Banners(Archives archives) =>
        from banner in archives.VersionsIn("HomeBanner/webview_")
        let id = int.Parse(banner.Name[..3])
        orderby id
        select new NwDataHomeBanner(id, banner.Version, HomeLinkType.JumpAppScene, $"appnav://{BannerLinks[id - 1]}");
}
