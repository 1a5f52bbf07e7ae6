using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>Sells race tickets. Their list has just been loaded when it comes in.</summary>
public sealed class TicketRaceShopMain : ShopCounter
{
    private const string Picture = "race-ticket";
    private const float LowestPoster = 150;

    private bool hasJustSold;

    public TicketRaceShopMain() => Preload("posters");

    private static NwDataTicketRaceShop[]? Tickets => NetworkManager.GetCmd<NwCmdTicketRaceShop>().GetData();

    public override void In()
    {
        Redraw();
        base.In();
    }

    protected override void Redraw()
    {
        NwDataTicketRaceShop[] tickets = Tickets ?? [];
        List.RowLength = Math.Max(LowestPoster, (List.Height - 2 * List.Padding) / Math.Max(1, tickets.Length) - List.Gap);
        List.Fill(tickets, ticket => new TicketRaceShopBoard(ticket, List.RowLength, () => Run(SelectProduct(ticket))));
    }

    protected override void EndInAnim()
    {
        // Who has bought the last ticket needs no telling that there is none.
        if (Tickets == null && hasJustSold)
            MainMenuLogic.TouchShop(ShopPhase.Top);
        else if (Tickets == null)
            Run(SayNothingIsOnSale());
        hasJustSold = false;
    }

    private static async Routine SayNothingIsOnSale()
    {
        if (await CommonWindow.Ask("CantBuyTicketRaceShop") == 0)
            TitleBoardManager.Instance.TouchBack();
    }

    private async Routine SelectProduct(NwDataTicketRaceShop ticket)
    {
        var buy = NetworkManager.GetCmd<NwCmdTicketRaceShopAction>();
        NetworkError? error = await Purchase.PayGold(
            buy.ExecCmd(ticket.RaceTicketId), "TicketRaceShopConfirm", Picture, () => [ticket.RaceName, ticket.OwnTicketNum]);
        if (error == null)
            return;

        if (error == NetworkError.NoError)
        {
            await HandOver("TicketRaceShopResult", Picture, buy.GetData().OwnTicketNum);
            hasJustSold = true;
            MainMenuLogic.TouchShop(ShopPhase.TicketRaceShop);
            return;
        }

        bool isListOutdated =
            error == NetworkError.Inconsistent && buy.GetError() != NwCmdTicketRaceShopAction.ErrorType.ShortHorseShoe;
        MainMenuLogic.TouchShop(isListOutdated ? ShopPhase.TicketRaceShop : ShopPhase.Top);
    }
}
