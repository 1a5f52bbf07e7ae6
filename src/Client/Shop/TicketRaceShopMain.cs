using Rosette.Client.Menus;

namespace Rosette.Client.Shop;

/// <summary>Sells race tickets. Their list has just been loaded when it comes in.</summary>
public sealed class TicketRaceShopMain : ShopCounter
{
    /// <summary>In gold horse shoes.</summary>
    public const int Price = 1;

    private static NwDataTicketRaceShop[]? Tickets => NetworkManager.GetCmd<NwCmdTicketRaceShop>().GetData();

    public override void In()
    {
        List.Fill(Tickets ?? [], ticket => new TicketRaceShopBoard(ticket, () => Run(SelectProduct(ticket))));
        base.In();
    }

    protected override void EndInAnim()
    {
        if (Tickets == null)
            Run(SayNothingIsOnSale());
    }

    private static async Routine SayNothingIsOnSale()
    {
        if (await Ask("CantBuyTicketRaceShop"))
            TitleBoardManager.Instance.TouchBack();
    }

    private static async Routine SelectProduct(NwDataTicketRaceShop ticket)
    {
        if (!await Ask("TicketRaceShopConfirm", ticket.OwnTicketNum, Price))
            return;

        var buy = NetworkManager.GetCmd<NwCmdTicketRaceShopAction>();
        if (await Purchase.Pay(Price, () => buy.ExecCmd(ticket.RaceTicketId)))
        {
            UserDataManager.UpdateGoldHorseShoe(buy.GetData().GoldHorseShoe);
            SoundManager.PlayJingle(SeType.JingleGetItem);
            await Ask("TicketRaceShopResult", buy.GetData().OwnTicketNum);
            MainMenuLogic.TouchShop(ShopPhase.TicketRaceShop);
            return;
        }

        bool isListOutdated =
            buy.LastError == NetworkError.Inconsistent && buy.GetError() != NwCmdTicketRaceShopAction.ErrorType.ShortHorseShoe;
        MainMenuLogic.TouchShop(isListOutdated ? ShopPhase.TicketRaceShop : ShopPhase.Top);
    }
}
