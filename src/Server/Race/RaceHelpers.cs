namespace Rosette.Server;

/// <summary>The helpers that a player meets at the track: friends, some strangers, real and invented, and the guests of a race.</summary>
public static class RaceHelpers
{
    private const int MostInvented = 12;
    private const int MostReal = 4;

    // How many real players are looked at to find those.
    private const int Candidates = 32;

    private static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(14);

    /// <summary>Who would lend a horse today: friends first.</summary>
    [Api("race_helper_list", ReadOnly = true)]
    public static Answer<NwDataHelperList> List(HelperListRequest request, Account player, World world)
    {
        // Strangers take turns, so that each day brings other faces.
        int people = world.Season.Economy.InventedPlayers.Length;
        var today = new SeededRandom(player.Id + world.Now.DayOfYear);
        int[] invented = [.. Enumerable.Range(1, people).OrderBy(_ => today.Sample()).Take(MostInvented)];
        IEnumerable<int> real = RealStrangers(player, world.Now, world).Take(MostReal);
        IEnumerable<int> ids = player.Friends.Union(invented).Concat(real).Concat(GuestRiders.IdsFor(request.RaceId, world));
        return new NwDataHelperList
        {
            JockeyEventVersion = Plates(world.Season.Archives),
            HelperList = [.. ids.Select(id => Find(id, request.RaceId, player, world)).OfType<NwDataUserData>()],
        };
    }

    /// <summary>
    /// Whether the player can have found this helper in the list; only real players are kept from others. A list stays open for a
    /// while, so yesterday's strangers count too, and those whom a newcomer has just pushed out.
    /// </summary>
    public static bool IsOffered(int id, Account player, World world) =>
        id < Account.FirstId
        || player.Friends.Contains(id)
        || new[] { world.Now, world.Now.AddDays(-1) }.Any(day => RealStrangers(player, day, world).Take(2 * MostReal).Contains(id));

    /// <summary>The plates behind the names of helpers.</summary>
    public static NwDataJockeyEventVersion[] Plates(Archives archives) =>
    [
        .. archives.VersionsIn("JockeyEvent/jockey_plate_")
            .Select(plate => new NwDataJockeyEventVersion(int.Parse(plate.Name), plate.Version)),
    ];

    /// <summary>A helper as this player sees them; null when there is nobody of this id at this race.</summary>
    public static NwDataUserData? Find(int id, int raceId, Account viewer, World world)
    {
        NwDataUserData? other = Players.Find(id, viewer, world) ?? GuestRiders.Find(id, raceId, world);
        if (other == null || id == viewer.Id)
            return null;

        other.GetFriendPoint = PointsFor(id, viewer, world);

        // The client shows the wait as 24 hours minus this.
        TimeSpan rest = RestOf(id, viewer, world);
        other.LastPlayTime = rest > TimeSpan.Zero ? (int)(TimeSpan.FromDays(1) - rest).TotalSeconds : 0;
        return other;
    }

    /// <summary>The friend points that a race with this other player brings now.</summary>
    public static int PointsFor(int id, Account viewer, World world)
    {
        HelperRules rules = world.Season.Economy.Helper;
        return RestOf(id, viewer, world) > TimeSpan.Zero ? 0
            : viewer.Friends.Contains(id) ? rules.FriendPoints
            : rules.FriendPointsOfStrangers;
    }

    private static IEnumerable<int> RealStrangers(Account player, DateTimeOffset day, World world) => world.Store
        .IdsFrom(new SeededRandom(player.Id + day.DayOfYear).Range(Account.FirstId, int.MaxValue), Candidates)
        .Except([player.Id, .. player.Friends])
        .Where(id => day - world.ProfileOf(id)?.LastLogin < LongestAbsence);

    private static TimeSpan RestOf(int id, Account viewer, World world) =>
        TimeSpan.FromHours(world.Season.Economy.Helper.HoursUntilAgain) - (world.Now - viewer.Helpers.GetValueOrDefault(id));
}
