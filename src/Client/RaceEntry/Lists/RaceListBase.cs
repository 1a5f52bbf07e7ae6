namespace Rosette.Client.RaceEntry;

/// <summary>One of the three lists of races behind the tabs of the title bar. The few that aren't on every day have posters.</summary>
/// <param name="page">What is saved as the page that was opened last.</param>
public abstract class RaceListBase(RaceType page, TitleBoardType bar) : PlateListScreen<ListedRace>(roomAbove: 34)
{
    private const float LowestPoster = 120;
    private const float HighestPoster = 360;

    public Action<ListedRace>? Chosen { get; set; }

    protected static NwDataRaceList Reply => NetworkManager.GetCmd<NwCmdRaceList>().GetData();

    protected abstract IEnumerable<ListedRace> Races { get; }

    protected override TitleBar Bar => new(bar);

    private bool HasPosters => page != RaceType.Normal;

    /// <param name="raceId">The race to scroll to. Without one the list starts at the next race that is still closed.</param>
    public void Open(int? raceId)
    {
        SaveData.RacePage = page;
        List<ListedRace> races = [.. Races.Where(static race => race.IsShown)];
        int linked = races.FindIndex(race => race.Data.Id == raceId);
        List.EmptyText = RaceTabs.WhyEmpty(page);
        int firstRow = linked >= 0 ? linked : races.FindLastIndex(IsClosed);
        Show(races, races.Count(IsClosed), firstRow, fromTheSide: linked >= 0 || page == RaceType.Normal);

        // Only the road of the season knows such a race.
        static bool IsClosed(ListedRace race) => race.Data == race.Progress;
    }

    protected override Node Row(ListedRace race)
    {
        return HasPosters ? new RacePoster(race, List.RowLength, Choose) : new RaceListItem(race, Choose);

        void Choose() => Chosen?.Invoke(race);
    }

    protected override float RowLength(float share) => HasPosters ? Math.Clamp(share, LowestPoster, HighestPoster) : base.RowLength(share);
}

/// <summary>The road of the season, the newest race first. What the player can't enter yet is listed too.</summary>
public sealed class RaceList() : RaceListBase(RaceType.Normal, TitleBoardType.RaceNormal)
{
    protected override IEnumerable<ListedRace> Races => ListedRace.Season;
}

/// <summary>The tab "Special": races of the day, and those that take a ticket. The server calls them events.</summary>
public sealed class RaceEventList() : RaceListBase(RaceType.Special, TitleBoardType.RaceSpecial)
{
    protected override IEnumerable<ListedRace> Races => Reply.EventRaceList.Select(static race => new ListedRace(race, RaceType.Special));

    /// <summary>Players hold tickets long before that race opens.</summary>
    protected override string InfoText =>
        Races.Any(static race => race.IsTicketRace) ? base.InfoText : "RaceEventListBeforeTickets";
}

/// <summary>The tab "Events": ranking races, which the server calls special, and co-op races.</summary>
public sealed class RaceRankingEventList() : RaceListBase(RaceType.Ranking, TitleBoardType.RaceRankingEvent)
{
    protected override IEnumerable<ListedRace> Races =>
    [
        .. Reply.SpecialRaceList.Select(static race => new ListedRace(race, RaceType.Ranking)),
        .. Reply.CoopplayEventMyRaceList.Select(static race => new ListedRace(race, RaceType.MyCoop)),
        .. Reply.CoopplayEventRequestRaceList.Select(static race => new ListedRace(race, RaceType.RequestCoop)),
    ];
}
