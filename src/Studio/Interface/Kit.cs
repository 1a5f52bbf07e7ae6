using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Every sprite of the interface, by the atlas it lies in. Names are unique in the whole game.</summary>
public static class Kit
{
    public static IReadOnlyDictionary<string, IReadOnlyList<Sprite>> Atlases { get; } = new Dictionary<string, IReadOnlyList<Sprite>>
    {
        ["kit"] =
        [
            .. Panels.All(), .. Buttons.All(), .. Bars.All(), .. Rows.All(), .. Gauges.All(), .. Badges.All(), .. Guides.All(), .. Icons(),
            .. Capsules.Ranks.Select(rank => Centred($"capsule-{rank.Rank}", 36, 1, canvas => Capsules.Ball(canvas, rank.Tone, 16))),
        ],
        ["blocks"] = [.. Blocks()],
        ["grounds"] = [.. Grounds.All()],
    };

    /// <summary>A cell of the board is 44 units wide; no block leaves its cell.</summary>
    private static IEnumerable<Sprite> Blocks()
    {
        (string Design, Action<SKCanvas>[] Colours)[] designs =
        [
            ("elements", [BlockElements.Life, BlockElements.Fire, BlockElements.Water, BlockElements.Wind, BlockElements.Light, BlockElements.Earth]),
            ("silks", [BlockSilks.Life, BlockSilks.Fire, BlockSilks.Water, BlockSilks.Wind, BlockSilks.Light, BlockSilks.Earth]),
            ("treats", [BlockTreats.Life, BlockTreats.Fire, BlockTreats.Water, BlockTreats.Wind, BlockTreats.Light, BlockTreats.Earth]),
        ];
        string[] names = ["pink", "red", "blue", "green", "yellow", "brown"];
        foreach (var (design, colours) in designs)
            for (int i = 0; i < names.Length; i++) yield return Centred($"block-{design}-{names[i]}", 44, 0, colours[i]);

        yield return Centred("block-clear", 44, 0, BlockSpecials.Clear);
        yield return Centred("block-poison", 44, 0, BlockSpecials.Poison);
        yield return Centred("block-special", 44, 0, BlockSpecials.Special);
        yield return Centred("block-dark", 44, 0, BlockSpecials.DarkHorse);
    }

    private static IEnumerable<Sprite> Icons()
    {
        (string Name, Action<SKCanvas> Paint)[] menu =
        [
            ("home", MenuIcons.Home), ("race", MenuIcons.Race), ("farm", MenuIcons.Farm), ("shop", MenuIcons.Shop), ("draw", MenuIcons.Draw),
            ("friends", MenuIcons.Friends), ("news", MenuIcons.News), ("present", MenuIcons.Present), ("mission", MenuIcons.Mission),
            ("collection", MenuIcons.Collection), ("settings", MenuIcons.Settings), ("trophy", MenuIcons.Trophy),
        ];
        (string Name, Action<SKCanvas> Paint)[] treasures =
        [
            ("shoe-gold", Treasures.GoldShoe), ("shoe-platinum", Treasures.PlatinumShoe), ("shoe-silver", Treasures.SilverShoe),
            ("coin", Treasures.Coin), ("carrot", Treasures.Carrot), ("ticket", Treasures.Ticket), ("energy", Treasures.Energy),
        ];
        return [.. menu.Select(icon => Centred($"icon-{icon.Name}", 38, 1, icon.Paint)), .. treasures.Select(icon => Centred(icon.Name, 26, 1, icon.Paint))];
    }

    private static Sprite Centred(string name, float size, float margin, Action<SKCanvas> paint) => new(name, size, size, canvas =>
    {
        canvas.Translate(size / 2, size / 2);
        paint(canvas);
    }) { Margin = margin };
}
