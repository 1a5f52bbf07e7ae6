namespace Rosette.Server;

/// <summary>
/// One of the people who are always at the track, so that nobody plays alone. Nothing of them is stored: their character comes
/// from their id, which is also the number of their code, and their career grows with the viewer's rank and with the days.
/// </summary>
public sealed class InventedPlayer
{
    private const int Favourites = 20;
    private const int RacesPerRank = 4;
    private const int FirstUltraRank = 30;

    private readonly int id;
    private readonly World world;
    private readonly int rank;

    // Shares: which of the favourites leads and how far it is trained.
    private readonly float taste;
    private readonly float training;
    private readonly DateTimeOffset lastHere;

    // Days since a week before the viewer began, so that the total always includes this week.
    private readonly double daysAtTrack;

    private InventedPlayer(int id, Account viewer, World world)
    {
        this.id = id;
        this.world = world;
        var character = new SeededRandom(id);
        rank = Math.Min(PlayerRank.Last, (int)(viewer.Rank * character.Range(0.7f, 1.5f)) + character.Range(1, 4));
        taste = (float)character.Sample();
        training = character.Range(0.4f, 0.9f);
        lastHere = world.Now.AddSeconds(-character.Range(60, 60 * 60 * 12));
        if (world.Welcomes.TryGetValue((viewer.Id, id), out DateTimeOffset welcome) && welcome > lastHere)
            lastHere = welcome;
        daysAtTrack = Math.Max(0, (world.Now - viewer.Since).TotalDays) + 7;
    }

    private int Days => (int)daysAtTrack + rank;

    private double RacesPerDay => 1 + id * 7 % 10;

    private double Races => RacesPerRank * rank + RacesPerDay * daysAtTrack;

    public static bool Exists(int id, World world) => id >= 1 && id <= world.Season.Economy.InventedPlayers.Length;

    public static InventedPlayer? Find(int id, Account viewer, World world) => Exists(id, world) ? new(id, viewer, world) : null;

    /// <summary>
    /// The titles and ranks that make the field among all players: many beginners, few veterans. Unlike the ranks that a viewer is
    /// shown, these are the same for everybody and never rise, so whoever climbs passes them.
    /// </summary>
    public static IEnumerable<(int Plate, int Rank)> Field(World world)
    {
        int count = world.Season.Economy.InventedPlayers.Length;
        return
            from place in Enumerable.Range(1, count)
            let rank = 1 + (int)Math.Ceiling((PlayerRank.Last - 1) * Math.Pow((double)place / count, 3))
            select (UsualPlate(rank, world), rank);
    }

    /// <summary>How long they take to accept a friend request.</summary>
    public static TimeSpan TimeToAnswer(int id) => TimeSpan.FromMinutes(1 + id % 5);

    public Profile ToProfile()
    {
        MasterHorseData[] cards = Affordable();
        MasterHorseData card = cards[(int)(taste * cards.Length)];
        var leader = new NwDataUserHorse(card, Math.Max(1, (int)(card.MaxLevel * training)));
        return new(
            id,
            PlayerCode.Of(id),
            world.Season.Economy.InventedPlayers[id - 1],
            rank,
            UsualPlate(rank, world),
            TeamId: 1,
            leader,
            LobbyTeam: [],
            LastLogin: lastHere,
            IsPlayDataPublic: true,
            HorseCount: 8 + 2 * rank + Days / 2,
            Total(),
            ThisWeek());
    }

    /// <summary>How often they have run each card: the leader always, the others less and less.</summary>
    public IEnumerable<KeyValuePair<int, int>> CardUses(Profile profile) => Affordable()
        .OrderBy(card => (card != profile.Leader!.Master, card.HorseCardId * id % Favourites))
        .Select((card, place) => KeyValuePair.Create(card.HorseCardId, (int)profile.Total[Deed.Race] * 2 / (place + 2)));

    private static int UsualPlate(int rank, World world) => world.Season.Economy.Titles.Last(title => title.IsUsualAt(rank)).Plate;

    // A leader takes up to half of the cost that the rank allows.
    private MasterHorseData[] Affordable()
    {
        int cost = world.Season.Economy.Ranks.Limits(rank).Cost / 2;
        return [.. world.Season.Tables.Horses
            .Where(horse => !horse.IsPowerupHorse && horse.Cost <= cost && horse.LeaderSkills[0] != null)
            .OrderByDescending(horse => horse.Cost)
            .Take(Favourites)];
    }

    private Tally Total()
    {
        Tally total = Outcome(Races, BestCombo(), default);
        long races = total[Deed.Race];
        total.Counts[Deed.Login] = Days;
        total.Counts[Deed.Money] = 3 * total[Deed.Exp] + 400 * races;
        total.Counts[Deed.FriendPoints] = world.Season.Economy.Helper.FriendPointsOfStrangers * races;
        total.Counts[Deed.Helped] = races / 3;
        total.Counts[Deed.Evolution] = rank / 2;
        total.Counts[Deed.UltimateEvolution] = rank / 15;
        total.Counts[Deed.Reincarnation] = rank / 40;
        return total;
    }

    // Each week finds them in another form.
    private Tally ThisWeek()
    {
        DateOnly monday = new Tally().OrWeekOf(world.Now).Start;
        var form = new SeededRandom(id * monday.DayNumber);
        double days = Math.Max(0, (world.Now.DateTime - monday.ToDateTime(TimeOnly.MinValue)).TotalDays);
        return Outcome(RacesPerDay * days * form.Range(0.3f, 1f), BestCombo() - form.Range(0, 3), monday);
    }

    private int BestCombo() => 4 + id % 4 + (int)Math.Sqrt(rank) / 2;

    /// <summary>What so many races bring: most are won, most wins need no continue, and a few are in the highest class.</summary>
    private Tally Outcome(double races, int bestCombo, DateOnly start)
    {
        const double Clean = 0.85;
        double wins = races * (0.7 + id % 5 * 0.05);
        double ultra = rank < FirstUltraRank ? 0 : 0.05 + id % 4 * 0.03;
        double expPerRace = (PlayerRank.TotalExp(rank - 1) + PlayerRank.TotalExp(rank)) / 2.0 / Races;
        return new()
        {
            Start = start,
            Counts =
            {
                [Deed.Race] = (long)races,
                [Deed.Win] = (long)wins,
                [Deed.WinWithoutContinue] = (long)(wins * Clean),
                [Deed.UltraRace] = (long)(races * ultra),
                [Deed.UltraWin] = (long)(wins * ultra),
                [Deed.UltraWinWithoutContinue] = (long)(wins * ultra * Clean),
                [Deed.BestCombo] = races < 1 ? 0 : bestCombo,
                [Deed.Exp] = races < 1 ? 0 : (long)(races * expPerRace),
            },
        };
    }
}
