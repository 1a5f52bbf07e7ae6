namespace Rosette.Studio;

/// <summary>What is laid on cards, and what honours a player.</summary>
public static class CardAtlas
{
    [Atlas("cards")]
    public static IEnumerable<Sprite> All() => [.. RankMarks.All(), .. CardParts.All(), .. Honours.All()];
}
