namespace Rosette.Client.Draws;

/// <summary>The looks of the eight horses in the race of a draw. Their gates give them their caps.</summary>
internal static class GachaRaceRunners
{
    /// <summary>Colours of silks.</summary>
    private const int White = 1, Black = 2, Red = 3, Blue = 4, Yellow = 5, Green = 6, Orange = 7, Purple = 10;

    /// <summary>
    /// The player's horse, a palomino with a hood. It is the same in every draw, or it would give the prize away. Only its jockey is in
    /// pink, as in the player's races.
    /// </summary>
    public static NwDataRaceHorse Hero()
    {
        MasterHorseData palomino = new() { Look = new() { HairColor = 6, Menko = 1 } };
        return RaceMaker.Dress(palomino, id: 0, HorseFootType.Senko, RaceSeason.PlayerSilks(sash: Yellow));
    }

    /// <summary>In another order each time, from the lane next to the player's horse outward. The first of them leads.</summary>
    public static NwDataRaceHorse[] Rivals()
    {
        NwDataRaceHorse[] rivals =
        [
            Runner(coat: 3, face: 1, pattern: 10, Purple, White),
            Runner(coat: 7, face: 0, pattern: 4, Yellow, Blue),
            Runner(coat: 4, face: 3, pattern: 2, Blue, White),
            Runner(coat: 1, face: 1, pattern: 5, Black, Yellow),
            Runner(coat: 8, face: 0, pattern: 6, Green, White),
            Runner(coat: 5, face: 2, pattern: 9, Orange, Black),
            Runner(coat: 2, face: 4, pattern: 7, Red, White),
        ];
        App.Current.Random.Shuffle(rivals);
        return rivals;
    }

    /// <param name="face">Its white mark: none, star, stripe, blaze or snip.</param>
    /// <param name="pattern">Of the jockey's silks; the sleeves have the second colour.</param>
    private static NwDataRaceHorse Runner(int coat, int face, int pattern, int silk, int second) => new()
    {
        HairColor = coat, Star = face, Socks = new int[4], Vantage = new int[4],
        JockeyBody = pattern, JockeyBodyColorMain = silk, JockeyBodyColorSub = second, JockeySleeveColorMain = second,
    };
}
