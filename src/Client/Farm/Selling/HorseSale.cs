using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>The horses or stacks that the player has picked for a sale, and the sale itself.</summary>
public sealed class HorseSale() : Selection<NwDataUserHorse>(Sale.Most, static horse => horse.HorseId)
{
    public (string Count, string Price) CountAndPrice =>
        (TextManager.Format("farm/sell/pickedHorses", TotalCount, Sale.Most, Sale.HorsePoints(Picks)),
        TextManager.Format("farm/sell/price", Sale.Price(Picks)));

    /// <summary>Asks the player, and sells. The picks stay unless they are sold.</summary>
    public async Routine Sell(NwCmdSellHorses command)
    {
        Keep(UserDataManager.CanSpare);
        if (Count == 0)
            return;

        int price = Sale.Price(Picks);
        NwDataUserHorse[] each = [.. Picks.SelectMany(static pick => Enumerable.Repeat(pick.Thing, pick.Count))];
        string question = TextManager.Format("farm/sell/sellHorseConfirmFormat", price, Sale.HorsePoints(Picks));
        Payment sale = command.ExecCmd(Picks, price);
        if (await SellConfirmWindow.Sell(sale, "SellHorses", question, each, static horse => new HorseCardSprite(horse) { Text = "" }))
            Clear();
    }
}
