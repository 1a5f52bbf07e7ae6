namespace Rosette.Server;

/// <summary>What is paid, given and allowed in this season.</summary>
public sealed record Economy(
    RankRules Ranks,
    EntryPointRules EntryPoints,
    int ContinueGoldHorseShoes,
    int[] SkillUpPercentByStars,
    EnhanceRules Enhance,
    HorsePointGood[] HorsePointGoods,
    HelperRules Helper,
    ExtensionRules Extensions,
    ShopRules Shop,
    StartRules Start,
    TutorialRace[] Tutorial,
    Dictionary<string, Reward[]> TutorialRewards,
    StartingTeam[] StartingTeams,
    LoginRules Login,
    Reward[] StampRally,
    BreakthroughReward[] BreakthroughRewards,
    LimitedEvent[] LimitedEvents,
    CampaignHorses[] CampaignHorses,
    PlayerTitle[] Titles,
    RankingRules Ranking,
    string[] InventedPlayers)
{
    /// <summary>The prices that the game shows.</summary>
    public GoldPrices GoldPrices =>
        new(EntryPoints.RefillGoldHorseShoes, ContinueGoldHorseShoes, Shop.TicketRace.GoldHorseShoes, Extensions.Options);
}

public sealed record EntryPointRules(int SecondsPerPoint, int RefillGoldHorseShoes);

public sealed record HelperRules(int FriendPoints, int FriendPointsOfStrangers, int HoursUntilAgain, int PointsWhenOthersTakeYours);

public sealed record StartRules(int Money, int GoldHorseShoes, int FriendPoints, int HorseBox, int LeiBox);

public sealed record TutorialHelper(string Name, MasterHorseData Horse);

public sealed record TutorialRace(string Race, TutorialHelper[] Helpers, MasterHorseData[] Drops);

public sealed record StartingTeam(int Set, string Name, MasterHorseData[] Horses, HorseElement Silks);

public sealed record LoginRules(Reward[] EachDay, int[] MoneyByDaysInARow, Reward[] EveryFifthDay);

/// <param name="Points">The total of breakthrough points that it needs.</param>
public sealed record BreakthroughReward(int Id, int Points, Reward Gives);

public sealed record LimitedEvent(
    string Opens,
    LimitedEventType Type,
    NwDataLimitedEvent.ValueCalcType Calc,
    float Value,
    string[] Races,
    string Title,
    string Detail);

public sealed record CampaignHorses(string Opens, MasterHorseData[] Horses, float Coefficient, string[] Races);

/// <summary>What a player of a rank may have.</summary>
public readonly record struct RankLimits(int Cost, int EntryPoints, int Friends)
{
    public static RankLimits operator +(RankLimits a, RankLimits b) =>
        new(a.Cost + b.Cost, a.EntryPoints + b.EntryPoints, a.Friends + b.Friends);
}

/// <summary>The limits of the first ranks, and how they grow from there.</summary>
public sealed record RankRules(RankLimits[] First, RankRules.Growth[] Then, RankLimits Most)
{
    private RankLimits[]? limits;

    public RankLimits Limits(int rank) => (limits ??= [.. All()])[Math.Min(rank, PlayerRank.Last) - 1];

    private IEnumerable<RankLimits> All()
    {
        RankLimits sum = default;
        for (int rank = 1; rank <= PlayerRank.Last; rank++)
        {
            sum = rank <= First.Length
                ? First[rank - 1]
                : Then.Where(rule => rule.Applies(rank)).Aggregate(sum, (all, rule) => all + rule.Limits);
            yield return new(
                Math.Min(sum.Cost, Most.Cost),
                Math.Min(sum.EntryPoints, Most.EntryPoints),
                Math.Min(sum.Friends, Most.Friends));
        }
    }

    /// <summary>From a rank on, every so many ranks bring a little more.</summary>
    public sealed record Growth(int From, int Every, int Cost = 0, int EntryPoints = 0, int Friends = 0)
    {
        public RankLimits Limits => new(Cost, EntryPoints, Friends);

        public bool Applies(int rank) => rank >= From && rank % Every == 0;
    }
}
