namespace Rosette.Shared;

/// <summary>
/// A way from one card to another: an evolution takes Leis, a reincarnation takes other horses. A card has three of
/// each; one that leads nowhere has the target -1.
/// </summary>
public sealed record HorseRoute(int TargetId, int[] MaterialIds, int Money)
{
    public static readonly HorseRoute None = new(-1, [], 0);

    public bool Exists => TargetId >= 0;

    /// <summary>How many of each material the route takes.</summary>
    public IEnumerable<KeyValuePair<int, int>> Needs =>
        MaterialIds.Where(id => id > 0).CountBy(id => id);
}
