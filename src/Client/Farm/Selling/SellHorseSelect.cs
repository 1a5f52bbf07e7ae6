/*
 * Sells single horses picked from a list, with a HorseSale that holds the picks, words the totals
 * and runs the sale. Marks decides what a tap does: a free horse is toggled in the sale, another
 * one opens its detail. Picks that can no longer be spared drop out at each redraw.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The selling counter for horses. Favourites and members of a team are not for sale.</summary>
public sealed class SellHorseSelect : HorseListManageBase
{
    private readonly HorseSale sale = new();

    public SellHorseSelect() : base(HorseSortCategory.SellHorse)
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

    /// <summary>
    /// Team membership is tested first, so a horse that is also a favourite keeps the Used label
    /// but gets the Unavailable status. Favourite only counts by itself in the second case.
    /// </summary>
    protected override CardMarks Marks(NwDataUserHorse horse) => horse switch
    {
        { IsOrganized: true } => new(horse.IsFavorite ? CardStatus.Unavailable : CardStatus.Used, CardLabelType.Used),
        { IsFavorite: true } => new(CardStatus.Unavailable, CardLabelType.Favorite),
        _ => CardMarks.None,
    };

    protected override async Routine Tap(NwDataUserHorse horse)
    {
        if (Marks(horse).IsFree)
            sale.Toggle(horse);
        else
            await ShowDetail(horse);
    }

    private async Routine Sell()
    {
        await sale.Sell(NetworkManager.GetCmd<NwCmdHorseSell>());
        Redraw();
    }
}
