/*
 * Sells power-up horses by the stack: a tap asks how many of a kind to add to the HorseSale, which
 * then asks the player and sells. Marks and Tap both depend on the room that is left under the
 * limit of a sale.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The selling counter for power-up horses, which are picked by kind and number.</summary>
public sealed class SellPowerupHorseSelect : PowerupShelf
{
    private readonly HorseSale sale = new();

    public SellPowerupHorseSelect()
    {
        Panel = new SelectPanel("", TouchClear, () => Run(Sell()), "farm/sell/button");
        Selection = sale;
        ShowsChecks = true;
    }

    protected override (string? Name, string Value) SelectTexts => sale.CountAndPrice;

    public override void In()
    {
        sale.Clear();
        base.In();
    }

    protected override void Redraw()
    {
        sale.Keep(UserDataManager.CanSpare);
        base.Redraw();
    }

    protected override CardMarks Marks(NwDataUserHorse stack) => RoomFor(stack) > 0 ? base.Marks(stack) : new(CardStatus.Unavailable);

    protected override Routine Tap(NwDataUserHorse stack) => Marks(stack).IsFree ? PickSome(stack, RoomFor(stack)) : ShowDetail(stack);

    /// <summary>
    /// A stack's own picks count as room, so its number can still be changed when the sale is full.
    /// With a limit of 10, 7 picked in all and 3 of them here, the room is 6.
    /// </summary>
    private int RoomFor(NwDataUserHorse stack) => Sale.Most - sale.TotalCount + sale.CountOf(stack);

    private async Routine Sell()
    {
        await sale.Sell(NetworkManager.GetCmd<NwCmdPowerupSell>());
        Redraw();
    }
}
