/*
 * Lets the player pick Leis from a list and sell them together at one price. A tap toggles a Lei
 * in the selection that the list shares with the panel texts, and the button hands the picks to
 * SellConfirmWindow along with the command. Entering the page empties the selection before the
 * base class takes over.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The selling counter for Leis.</summary>
public sealed class SellEvolutionSelect : EvolutionListManageBase
{
    private readonly Selection<NwDataUserLei> picks = new(Sale.Most, static lei => lei.Id);

    public SellEvolutionSelect() : base(LeiSortCategory.Sell)
    {
        Panel = new SelectPanel("", TouchClear, () => Run(Sell()), "farm/sell/button");
        Selection = picks;
    }

    protected override (string? Name, string Value) SelectTexts =>
        (TextManager.Format("farm/sell/pickedLeis", picks.Count, Sale.Most),
        TextManager.Format("farm/sell/price", Sale.Price(picks.Things)));

    public override void In()
    {
        picks.Clear();
        base.In();
    }

    protected override void Redraw()
    {
        // Sell ends in a redraw whatever the outcome, so a pick goes only when its Lei is no
        // longer found in the account, not because of the sale's result.
        picks.Keep(static (lei, _) => UserDataManager.GetLei(lei.Id) != null);
        base.Redraw();
    }

    protected override async Routine Tap(NwDataUserLei lei) => picks.Toggle(lei);

    private async Routine Sell()
    {
        IReadOnlyList<NwDataUserLei> leis = picks.Things;
        string question = TextManager.Format("farm/sell/sellLeiConfirmFormat", Sale.Price(leis));
        Payment sale = NetworkManager.GetCmd<NwCmdEvolutionItemSell>().ExecCmd([.. leis.Select(static lei => lei.Id)], Sale.Price(leis));
        await SellConfirmWindow.Sell(sale, "SellLeis", question, leis, static lei => new EvolutionItemSprite(lei));
        Redraw();
    }
}
