namespace Rosette.Server;

/// <summary>The players of a server, real and invented ones alike, as one of them sees the others.</summary>
public static class Players
{
    public static Profile? ProfileOf(int id, Account viewer, World world) =>
        InventedPlayer.Find(id, viewer, world)?.ToProfile() ?? world.ProfileOf(id);

    /// <summary>Who has a code, typed with or without its hyphens.</summary>
    public static int? IdOf(string code, World world) =>
        PlayerCode.NumberOf(code) is not { } number ? null
        : InventedPlayer.Exists(number, world) ? number
        : world.IdNamed($"alias/{PlayerCode.Of(number)}");

    /// <summary>The row of a player in a list; null when there is nobody of this id.</summary>
    public static NwDataUserData? Find(int id, Account viewer, World world) =>
        ProfileOf(id, viewer, world) is { } profile ? Show<NwDataUserData>(profile, viewer, world) : null;

    /// <summary>Both times of the row tell how long ago the player was here. Null for a player without a leader.</summary>
    public static T? Show<T>(Profile other, Account viewer, World world) where T : NwDataUserData, new() =>
        other.Leader == null ? null : new()
        {
            Id = other.Id,
            UserId = other.Id,

            // A code is also an invitation, so strangers don't learn it.
            AliasCd = viewer.Friends.Contains(other.Id) ? other.AliasCd : "",
            Nickname = other.Nickname,
            Rank = other.Rank,
            PlateNo = other.PlateNo,
            GrandPrixStatus = other.Crown,
            TeamId = other.TeamId,
            LeaderHorse = other.Leader,
            IsFriend = viewer.Friends.Contains(other.Id),
            IsFavorite = viewer.FavoriteFriends.Contains(other.Id),
            OpenPlayDataFlg = other.IsPlayDataPublic ? 1 : 0,
            LastPlayTime = SecondsSince(other.LastLogin, world),
            ElapsedTime = SecondsSince(other.LastLogin, world),
        };

    public static int SecondsSince(DateTimeOffset time, World world) => (int)Math.Clamp((world.Now - time).TotalSeconds, 0, int.MaxValue);
}
