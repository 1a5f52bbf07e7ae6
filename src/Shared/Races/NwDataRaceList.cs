using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// Every race the player may choose. The lists have crossed names: ranking races come as "special", and two more lists
/// are for races that are run together.
/// </summary>
public sealed class NwDataRaceList
{
    public NwDataRaceData[] NormalRaceList { get; set; } = [];
    public NwDataRaceData[] EventRaceList { get; set; } = [];
    public NwDataRaceData[] SpecialRaceList { get; set; } = [];
    public NwDataRaceData[] CoopplayEventMyRaceList { get; set; } = [];
    public NwDataRaceData[] CoopplayEventRequestRaceList { get; set; } = [];
    public NwDataJockeyEventVersion[] JockeyEventVersion { get; set; } = [];

    /// <summary>
    /// What a player without any special race has to win, or to wait for; null while there is one, even if it can't be shared, and if
    /// none ever can.
    /// </summary>
    [Since(3)]
    public NwDataComingRace? ComingSpecial { get; set; }

    /// <summary>The same for the ranking and co-op races.</summary>
    [Since(3)]
    public NwDataComingRace? ComingEvent { get; set; }

    /// <summary>What the lists beside the season's wait for, by their names in links.</summary>
    [JsonIgnore]
    public (string List, NwDataComingRace? Race)[] Coming => [("special", ComingSpecial), ("event", ComingEvent)];

    // Sent, but shown nowhere.
    public NwDataRaceData[] NewNormalRaceList { get; set; } = [];
    public NwDataRaceData[] NewEventRaceList { get; set; } = [];
    public NwDataRaceData[] NewSpecialRaceList { get; set; } = [];
    public NwDataRaceData[] RankingEventRaceList { get; set; } = [];

    /// <summary>Whether a ranking race or a co-op race is on. They share a list on the screen.</summary>
    [JsonIgnore]
    public bool HasRankingEvent => SpecialRaceList.Length + CoopplayEventMyRaceList.Length + CoopplayEventRequestRaceList.Length > 0;

    /// <summary>Leaves what a player of this rank may see, the newest race of the season first.</summary>
    public void Init(int playerRank)
    {
        NormalRaceList = [.. Shown(NormalRaceList).OrderByDescending(race => race.Id)];
        EventRaceList = [.. Shown(EventRaceList)];
        SpecialRaceList = [.. Shown(SpecialRaceList)];

        NwDataRaceData[][] all = [NormalRaceList, EventRaceList, SpecialRaceList, CoopplayEventMyRaceList, CoopplayEventRequestRaceList];
        foreach (NwDataRaceData race in all.SelectMany(races => races))
            race.Init();

        IEnumerable<NwDataRaceData> Shown(NwDataRaceData[] races) => races.Where(race => race.IsShownTo(playerRank));
    }
}

/// <summary>A race that the player can't enter yet.</summary>
/// <param name="After">The race whose stages must be won first.</param>
/// <param name="Day">When it begins, such as "1 August"; empty if it is on.</param>
public sealed record NwDataComingRace(string Name, string After, string Day);

/// <summary>The races of the season, with the friends who have come as far.</summary>
public sealed class NwDataRaceFriendList
{
    public NwDataRaceData[] NormalRaceList { get; set; } = [];

    public void Init()
    {
        NormalRaceList = [.. NormalRaceList.OrderByDescending(race => race.Id)];
        foreach (NwDataRaceData race in NormalRaceList)
            race.Init();
    }
}

/// <summary>Who would lend a horse for a race.</summary>
public sealed class NwDataHelperList
{
    public NwDataUserData[] HelperList { get; set; } = [];
    public NwDataJockeyEventVersion[] JockeyEventVersion { get; set; } = [];

    public int GetImageVersion(int imageId) =>
        JockeyEventVersion.FirstOrDefault(image => image.ImageId == imageId)?.ImageVersion ?? 0;
}
