namespace Rosette.Server;

/// <summary>
/// The other people at the track. Players meet their friends, and invented ones who are always there: each has a name,
/// a character and a career that grows beside the player's own.
/// </summary>
public static class Neighbours
{
    private const int MostHelpers = 12;

    /// <summary>Who would lend a horse today: friends first.</summary>
    [Api("race_helper_list", ReadOnly = true)]
    public static Answer<NwDataHelperList> Helpers(HelperListRequest request, Account player, World world)
    {
        // The invented ones take turns, so that each day brings other faces.
        int people = world.Season.Economy.InventedPlayers.Length;
        var today = new SeededRandom(player.Id + world.Now.DayOfYear);
        int[] met = [.. Enumerable.Range(1, people).OrderBy(_ => today.Sample()).Take(MostHelpers)];
        IEnumerable<int> ids = player.Friends.Union(met).Concat(Guests.IdsFor(request.RaceId, world));
        return new NwDataHelperList
        {
            JockeyEventVersion = Plates(world.Season.Archives),
            HelperList = [.. ids.Select(id => Find(id, player, world)).OfType<NwDataUserData>()],
        };
    }

    /// <summary>The plates behind the names of helpers.</summary>
    public static NwDataJockeyEventVersion[] Plates(Archives archives) =>
    [
        .. archives.VersionsIn("JockeyEvent/jockey_plate_")
            .Select(plate => new NwDataJockeyEventVersion(int.Parse(plate.Name), plate.Version)),
    ];

    /// <summary>Another player as this one sees them; null when there is nobody of this id.</summary>
    public static NwDataUserData? Find(int id, Account viewer, World world)
    {
        NwDataUserData? other = id >= Account.FirstId ? Real(id, world)
            : id >= 1 && id <= world.Season.Economy.InventedPlayers.Length ? Invent(id, viewer, world)
            : Guests.Find(id, world);
        if (other == null || id == viewer.Id)
            return null;

        HelperRules rules = world.Season.Economy.Helper;
        TimeSpan rest = TimeSpan.FromHours(rules.HoursUntilAgain) - (world.Now - viewer.Helpers.GetValueOrDefault(id));
        other.IsFriend = viewer.Friends.Contains(id);
        other.GetFriendPoint = rest > TimeSpan.Zero ? 0 : other.IsFriend ? rules.FriendPoints : rules.FriendPointsOfStrangers;

        // The client shows the wait as 24 hours minus this.
        other.LastPlayTime = rest > TimeSpan.Zero ? (int)(TimeSpan.FromDays(1) - rest).TotalSeconds : 0;
        return other;
    }

    private static NwDataUserData? Real(int id, World world)
    {
        if (world.ProfileOf(id) is not { Leader: { } leader } other)
            return null;

        return new()
        {
            Id = id,
            UserId = id,
            AliasCd = other.AliasCd,
            Nickname = other.Nickname,
            Rank = other.Rank,
            PlateNo = other.PlateNo,
            TeamId = other.TeamId,
            LeaderHorse = leader,
            OpenPlayDataFlg = other.IsPlayDataPublic ? 1 : 0,
            ElapsedTime = (int)(world.Now - other.LastLogin).TotalSeconds,
        };
    }

    private static NwDataUserData Invent(int id, Account viewer, World world)
    {
        var character = new SeededRandom(id);
        int rank = (int)(viewer.Rank * character.Range(0.7f, 1.5f)) + character.Range(1, 4);

        // A leader takes up to half of the cost that the rank allows. Everybody has favourites among those they can afford.
        int cost = world.Season.Economy.Ranks.Limits(rank).Cost / 2;
        MasterHorseData[] affordable = [.. world.Season.Tables.Horses
            .Where(horse => !horse.IsPowerupHorse && horse.Cost <= cost && horse.LeaderSkills[0] != null)
            .OrderByDescending(horse => horse.Cost)
            .Take(20)];
        MasterHorseData card = affordable[character.Range(0, affordable.Length)];

        return new()
        {
            Id = id,
            UserId = id,
            AliasCd = $"TRACK{id:D3}",
            Nickname = world.Season.Economy.InventedPlayers[id - 1],
            Rank = rank,
            TeamId = 1,
            LeaderHorse = new(card, Math.Max(1, (int)(card.MaxLevel * character.Range(0.4f, 0.9f)))),
            OpenPlayDataFlg = 1,
            ElapsedTime = character.Range(60, 60 * 60 * 12),
        };
    }
}
