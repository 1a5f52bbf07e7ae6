namespace Rosette.Server;

/// <summary>The helpers that a player meets at the track: friends, some invented players, and the guests of a race.</summary>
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

    /// <summary>A helper as this player sees them; null when there is nobody of this id.</summary>
    public static NwDataUserData? Find(int id, Account viewer, World world)
    {
        NwDataUserData? other = Players.Find(id, viewer, world) ?? Guests.Find(id, world);
        if (other == null || id == viewer.Id)
            return null;

        HelperRules rules = world.Season.Economy.Helper;
        TimeSpan rest = TimeSpan.FromHours(rules.HoursUntilAgain) - (world.Now - viewer.Helpers.GetValueOrDefault(id));
        other.GetFriendPoint = rest > TimeSpan.Zero ? 0 : other.IsFriend ? rules.FriendPoints : rules.FriendPointsOfStrangers;

        // The client shows the wait as 24 hours minus this.
        other.LastPlayTime = rest > TimeSpan.Zero ? (int)(TimeSpan.FromDays(1) - rest).TotalSeconds : 0;
        return other;
    }
}
