/*
 * Opens selling and exchange screens for Samples.Veteran. Most go through Script.Opens, whose
 * callback taps cards or raises a question once it is handed the screen. The exchange page instead
 * adds a plate to the player first and passes a fetch step along.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class SellPages
{
    [Gallery("Farm/Sell/Horses", Frames = [90])]
    public static Node Horses() => Script.Opens<SellHorseSelect>(Samples.Veteran, static async screen => Pick(screen, 7));

    [Gallery("Farm/Sell/Question", Frames = [120])]
    public static Node Question() => Script.Opens<SellEvolutionSelect>(Samples.Veteran, static async screen =>
    {
        Pick(screen, 23);
        Script.Tap(screen, "Sell");
    });

    /// <summary>
    /// ElementAt(1) is the second card, and throws if the screen has fewer than two.
    /// </summary>
    [Gallery("Farm/Sell/Power-ups", Frames = [90])]
    public static Node Powerups() =>
        Script.Opens<SellPowerupHorseSelect>(Samples.Veteran, static async screen => screen.All<Card>().ElementAt(1).Tap());

    [Gallery("Farm/Sell/Point exchange")]
    public static Node Exchange() => Samples.Veteran
        .With(static (player, _) => player.Plates.Add(NwDataHorsePointGoodsList.OpeningPlate))
        .Opens(static () => new HorsePointExchangeMain(), static async () => await HorsePointExchangeMain.Fetch());

    [Gallery("Farm/Sell/Point exchange, question")]
    public static Node ExchangeQuestion() => Script.Opens<PowerupHorseMain>(Samples.Veteran, static async _ =>
        await HorsePointExchangeConfirmWindow.Ask(new(true, "", 1, HorsePointGoodsType.Horse, 1809, 3, 1200)));

    private static void Pick(Node screen, int count)
    {
        // ToList ends the search before the first tap, since a tap may change which cards are free
        // while the query still runs. With fewer free cards than the count, it taps those there
        // are.
        foreach (Card card in screen.All<Card>().Where(static card => card.Marks.IsFree).Take(count).ToList())
            card.Tap();
    }
}
