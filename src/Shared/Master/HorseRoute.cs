namespace Rosette.Shared;

/// <summary>
/// A way from one card to another: an evolution takes Leis, a reincarnation takes other horses. A card has three of
/// each; one that leads nowhere has the target -1.
/// </summary>
public sealed record HorseRoute(int TargetId, int[] MaterialIds, int Money)
{
    public static readonly HorseRoute None = new(-1, [], 0);

    public bool Exists => TargetId >= 0;

    /// <summary>Whether these kinds of Leis or cards are exactly its materials, in any order.</summary>
    public bool Takes(IEnumerable<int> kinds) => Exists && kinds.Order().SequenceEqual(MaterialIds.Order());

    /// <summary>Whether there are enough Leis for an evolution.</summary>
    /// <param name="countOf">How many the player has of a Lei.</param>
    public bool IsCompletedItem(Func<int, int> countOf) =>
        Exists && MaterialIds.CountBy(id => id).All(need => countOf(need.Key) >= need.Value);

    /// <summary>
    /// The friends who would go into a reincarnation, or null when one is missing. Favourites and horses of a team stay
    /// at home, and each horse goes only once.
    /// </summary>
    /// <param name="ofCard">The player's horses of a card.</param>
    public List<NwDataUserHorse>? FindFriends(Func<int, IEnumerable<NwDataUserHorse>> ofCard)
    {
        List<NwDataUserHorse> friends = [];
        foreach (int card in MaterialIds)
        {
            if (ofCard(card).FirstOrDefault(horse => !horse.IsFavorite && !horse.IsOrganized && !friends.Contains(horse)) is not { } friend)
                return null;
            friends.Add(friend);
        }

        return Exists ? friends : null;
    }
}
