namespace Rosette.Server;

/// <summary>
/// A player's id on a social network, and those of their friends there. The server can't verify them, so they count only between
/// players who are friends in the game as well.
/// </summary>
public sealed record SocialIds(string Own, string[] Friends)
{
    private const int LongestId = 64;
    private const int MostFriends = 1000;

    /// <summary>Null if the player isn't logged in to the network.</summary>
    public static SocialIds? Of(LoginRequest login) =>
        IsId(login.FacebookId) ? new(login.FacebookId, [.. login.FacebookFriendList.Split(',').Where(IsId).Take(MostFriends)]) : null;

    /// <summary>The friends from the network whose records are public, by the stage that each has to win next.</summary>
    public static ILookup<int, NwDataFacebookId> FriendsByStage(Account player, SeasonRace[] road, World world)
    {
        string[] known = player.Facebook?.Friends ?? [];
        SeasonStage[] stages = [.. road.SelectMany(race => race.Stages)];
        return (known.Length == 0 ? [] : player.Friends)
            .Select(world.Read)
            .OfType<Account>()
            .Where(friend => friend is { IsPlayDataPublic: true, Facebook: { } ids } && known.Contains(ids.Own))
            .ToLookup(NextStage, friend => new NwDataFacebookId(friend.Id, friend.Facebook!.Own));

        int NextStage(Account friend) =>
            (stages.FirstOrDefault(stage => friend.StatusOf(stage) != StageClearStatus.Clear) ?? stages[^1]).Id;
    }

    private static bool IsId(string text) => text.Length is > 0 and <= LongestId;
}
