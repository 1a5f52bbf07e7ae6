using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The pieces of the board, a set for each design and a picture for each colour in the order of the game: pink, red, blue, green,
/// yellow, brown, clear, poison, special. A cell is 44 units wide; no block leaves its cell.
/// </summary>
public static class Blocks
{
    private static readonly Action<SKCanvas>[][] Designs =
    [
        [BlockElements.Life, BlockElements.Fire, BlockElements.Water, BlockElements.Wind, BlockElements.Light, BlockElements.Earth],
        [BlockSilks.Life, BlockSilks.Fire, BlockSilks.Water, BlockSilks.Wind, BlockSilks.Light, BlockSilks.Earth],
        [BlockTreats.Life, BlockTreats.Fire, BlockTreats.Water, BlockTreats.Wind, BlockTreats.Light, BlockTreats.Earth],
    ];

    private static readonly Action<SKCanvas>[] InAllDesigns = [BlockSpecials.Clear, BlockSpecials.Poison, BlockSpecials.Special];

    public static IEnumerable<Sprite> All() =>
    [
        .. Designs.SelectMany((colors, design) =>
            colors.Concat(InAllDesigns).Select((paint, color) => Sprite.Centred($"block-{design}/{color}", 44, 0, paint))),
        Sprite.Centred("block-dark", 44, 0, BlockSpecials.DarkHorse),
    ];
}
