using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The sprites that all screens share.</summary>
public static class Kit
{
    [Atlas("kit")]
    public static IEnumerable<Sprite> All() =>
    [
        .. Panels.All(), .. Buttons.All(), .. Bars.All(), .. Rows.All(), .. Gauges.All(), .. Badges.All(), .. Guides.All(), .. Icons(),
        .. Controls.All(), .. Sparks.All(), .. FarmIcons.All(), .. Capsules.All(),
    ];

    private static IEnumerable<Sprite> Icons()
    {
        (string Name, Action<SKCanvas> Paint)[] menu =
        [
            ("home", MenuIcons.Home), ("race", MenuIcons.Race), ("farm", MenuIcons.Farm),
            ("shop", MenuIcons.Shop), ("draw", MenuIcons.Draw),
            ("friends", MenuIcons.Friends), ("news", MenuIcons.News), ("present", MenuIcons.Present), ("mission", MenuIcons.Mission),
            ("collection", MenuIcons.Collection), ("settings", MenuIcons.Settings), ("trophy", MenuIcons.Trophy),
        ];
        (string Name, Action<SKCanvas> Paint)[] treasures =
        [
            ("shoe-gold", Treasures.GoldShoe), ("shoe-platinum", Treasures.PlatinumShoe), ("shoe-silver", Treasures.SilverShoe),
            ("coin", Treasures.Coin), ("ticket", Treasures.Ticket), ("energy", Treasures.Energy),
        ];
        return [
            .. menu.Select(icon => Sprite.Centred($"icon-{icon.Name}", 38, 1, icon.Paint)),
            .. treasures.Select(icon => Sprite.Centred(icon.Name, 26, 2, icon.Paint))];
    }
}
