namespace Rosette.Rules;

/// <summary>What a drag has brought.</summary>
/// <param name="Cleared">The combos that went off on the board.</param>
/// <param name="Added">So many more count because of leader skills.</param>
public sealed record Combos(IReadOnlyList<ComboData> Cleared, int Added, bool HadSpecialBlock)
{
    public static readonly Combos None = new([], 0, false);

    public int Count => Cleared.Count + Added;
}
