using System.Text.Json.Serialization;

namespace Rosette.Rules;

/// <summary>Everything that the races of a season are made from.</summary>
public sealed record RaceSeason(
    SeasonRace[] Races,
    Rival[] Rivals,
    Dictionary<string, Tactic> Tactics,
    Dictionary<string, Prize[]> Drops,
    Dictionary<HorseElement, Silks> Silks,
    Dictionary<CallMoment, string[]> Calls)
{
    private readonly Dictionary<int, Rival> rivals = Rivals.ToDictionary(rival => rival.Horse.HorseCardId);

    public Rival Rival(int horseCardId) => rivals[horseCardId];

    /// <summary>Those of a stage who strike before the player's first turn. Of its field, not all run in each race.</summary>
    public IEnumerable<Rival> FirstStrikers(SeasonStage stage) =>
        stage.Field.Prepend(stage.Boss).Select(Rival).Where(static rival => rival.StrikesFirst);

    /// <summary>
    /// Names a race that the player may not have come to yet, with its place on the road: "Beekeepers' Cup, race 6 of the season".
    /// </summary>
    public string Locate(SeasonRace race) =>
        race.Kind == RaceKind.Season ? $"{race.Name}, race {PlaceOnRoad(race)} of the season" : race.Name;

    public int PlaceOnRoad(SeasonRace race) =>
        1 + Races.Where(static one => one.Kind == RaceKind.Season).TakeWhile(one => one != race).Count();

    /// <summary>The player's jockey wears pink silks, as no rival does, with a sash in the colour of an element.</summary>
    public Silks PlayerSilks(HorseElement element) => PlayerSilks(Silks[element].BodyMain);

    /// <param name="sash">The number of its colour.</param>
    public static Silks PlayerSilks(int sash)
    {
        const int White = 1, Pink = 8, Sash = 4, Plain = 1;
        return new(Sash, Pink, sash, Plain, Pink, White);
    }

    /// <summary>A stage and its race; null when this season has none of these numbers.</summary>
    public (SeasonRace Race, SeasonStage Stage)? Find(long raceId, int stageId)
    {
        SeasonRace? race = Array.Find(Races, race => race.Id == raceId);
        return race?.Stages.FirstOrDefault(stage => stage.Id == stageId) is { } stage ? (race, stage) : null;
    }
}

/// <summary>Where the player finds a race.</summary>
public enum RaceKind
{
    /// <summary>The road that everybody travels, race after race.</summary>
    Season,

    /// <summary>Open on some days only.</summary>
    Event,

    /// <summary>Open for a week, with points for how it was run.</summary>
    Ranking,

    /// <summary>Costs a ticket.</summary>
    Ticket,

    /// <summary>Many players run it for one goal, each alone.</summary>
    Coop,

    Tutorial,
}

public enum RaceGrade
{
    Village = 1,
    County,
    Crown,
    Grand,
    Legend,
}

/// <summary>What a ranking race gives points for.</summary>
public enum RankingKind
{
    None,
    Combo,
    Score,
    Point,
}

public sealed record SeasonRace
{
    public int Id { get; init; }
    public RaceKind Kind { get; init; }
    public string Name { get; init; } = "";
    public string Subtitle { get; init; } = "";
    public RaceGrade Grade { get; init; }
    public HorseElement Element { get; init; }

    /// <summary>Weekdays or days of the month, such as "Sat Sun" or "1-7"; empty is always.</summary>
    public string Opens { get; init; } = "";

    /// <summary>The race that must be won before; 0 is none.</summary>
    public int After { get; init; }

    public int TrackId { get; init; }
    public string CourseName { get; init; } = "";
    public RaceTurnDir TurnDir { get; init; }
    public int MusicId { get; init; }

    /// <summary>Distance, ground and going change what the horses can do.</summary>
    public bool AsksAptitude { get; init; }

    public RankingKind Ranking { get; init; }

    /// <summary>The ticket that lets the player in; 0 is none.</summary>
    public int TicketId { get; init; }

    public SeasonStage[] Stages { get; init; } = [];

    /// <summary>Bunting and balloons hang over the course. The schools, each with its element, teach on the everyday one.</summary>
    [JsonIgnore]
    public bool IsFestive => Kind is RaceKind.Ranking or RaceKind.Coop || (Kind == RaceKind.Event && Element == HorseElement.None);

    /// <summary>Legends have come for one night.</summary>
    [JsonIgnore]
    public bool IsOfLegends => Kind == RaceKind.Event && Grade == RaceGrade.Legend;
}

/// <summary>What a jockey wears: a pattern for body and sleeves, each in two colours.</summary>
public sealed record Silks(int Body, int BodyMain, int BodySub, int Sleeve, int SleeveMain, int SleeveSub);
