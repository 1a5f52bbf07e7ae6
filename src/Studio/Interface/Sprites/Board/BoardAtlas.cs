namespace Rosette.Studio;

/// <summary>The blocks of the board and their effects.</summary>
public static class BoardAtlas
{
    [Atlas("board")]
    public static IEnumerable<Sprite> All() =>
        [.. Blocks.All(), .. Bursts.All(), .. BoardLights.All(), .. RaceParts.All(), .. Praise.All()];
}
