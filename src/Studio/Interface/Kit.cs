using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Every sprite of the interface, by the atlas it lies in. Names are unique in the whole game.</summary>
public static class Kit
{
    public static IReadOnlyDictionary<string, Func<IEnumerable<Sprite>>> Atlases { get; } = new Dictionary<string, Func<IEnumerable<Sprite>>>
    {
        ["kit"] = () =>
        [
            .. Panels.All(), .. Buttons.All(), .. Bars.All(), .. Rows.All(), .. Gauges.All(), .. Badges.All(), .. Guides.All(), .. Icons(),
            .. Controls.All(), .. Sparks.All(), .. FarmIcons.All(), .. Capsules.All(),
        ],
        ["signs"] = () => [.. SkillIcons.All(), .. HorseTypeIcons.All()],
        ["cards"] = () => [.. RankMarks.All(), .. CardParts.All(), .. Honours.All()],
        ["board"] = () => [.. Blocks.All(), .. Bursts.All(), .. BoardLights.All(), .. RaceParts.All(), .. Praise.All()],
        ["words"] = () => [.. Words.All()],
        ["draw"] = () => [.. DrawMachine.All()],
        ["title"] = () => [.. TitlePictures.All()],
        ["grounds"] = () => [.. Grounds.All()],
    };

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
        return [
            .. menu.Select(icon => Sprite.Centred($"icon-{icon.Name}", 38, 1, icon.Paint)),
            .. treasures.Select(icon => Sprite.Centred(icon.Name, 26, 1, icon.Paint))];
    }
}
