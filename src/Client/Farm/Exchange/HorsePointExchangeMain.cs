/*
 * Shows what horse points can buy, horses in one tab and Leis in the other, and carries out the
 * exchange. Fetch loads the goods before the screen comes in, and Items reads them from that
 * command's last reply, so the rows change only after another request. ShowTab sets the tab, its
 * mark in the row and the player's points together, then redraws.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Farm;

/// <summary>Horses and Leis for horse points, in two tabs. The server says what the player can have.</summary>
public sealed class HorsePointExchangeMain : ListScreen<NwDataHorsePointGoodsListElement>
{
    private const int HorseTab = 0;

    private readonly TabRow tabs;
    private readonly Purse points = new("farm/5", width: 84) { At = new(108, 16) };
    private int tab;

    public HorsePointExchangeMain()
    {
        Panel = null;
        List.RowLength = OfferBoard.BoardSize.Y;
        Add(tabs = new TabRow(TextManager.GetTexts("farm/horsepoint/tabs"), ShowTab, width: 204) { Nodes = [points] });
    }

    protected override IEnumerable<NwDataHorsePointGoodsListElement> Items =>
        tab == HorseTab ? Goods.GetData().PointGoodsHorseList : Goods.GetData().PointGoodsItemList;

    protected override string EmptyText => "farm/horsepoint/empty";

    protected override float RoomAbove => TabRow.Room;

    private static NwCmdHorsePointGoodsList Goods => NetworkManager.GetCmd<NwCmdHorsePointGoodsList>();

    /// <summary>Loads the goods, which the screen needs before it comes in.</summary>
    public static Routine<bool> Fetch() => Request(Goods.ExecCmd);

    /// <summary>
    /// Begins with the horses whichever tab was open last, and has the points filled in before the
    /// base class brings the screen in.
    /// </summary>
    public override void In()
    {
        ShowTab(HorseTab);
        base.In();
    }

    /// <summary>
    /// Asks the server again instead of drawing the old reply. Run does not wait, so the new rows
    /// come when Reload gets to ShowTab.
    /// </summary>
    protected override void Redraw() => Run(Reload());

    protected override Node Cell(NwDataHorsePointGoodsListElement good)
    {
        var icon = new PresentIcons(good.Reward);
        // A reward without a card has no detail to open. On the others the card takes the tap,
        // while the board's own tap begins the exchange.
        if (icon.Card is { } card)
            card.Tapped = card.Held = () => Run(ShowDetail(good));

        return new OfferBoard(icon, PresentItemHelper.Describe(good.Reward), OwnedText(good))
        {
            Note = TermOf(good),
            End = OfferBoard.Price(PointText(good.RequirePoint)),
            IsClosed = !good.CanExchange,
            Tapped = () => Run(Exchange(good)),
        };
    }

    private static string PointText(int points) => TextManager.Format("farm/horsepoint/points", points);

    /// <summary>
    /// Horses of one card can be spread over several entries with a count each, so the counts are
    /// summed: entries of 2 and 1 give 3, and no entry gives 0.
    /// </summary>
    private static string OwnedText(NwDataHorsePointGoodsListElement good) => TextManager.Format(
        "farm/horsepoint/owned",
        good.GoodsType == HorsePointGoodsType.Lei
            ? UserDataManager.GetLeiNum(good.ItemId)
            : UserDataManager.GetDataFromCardId(good.ItemId).Sum(static horse => horse.HorseCount));

    private static string TermOf(NwDataHorsePointGoodsListElement good) =>
        string.IsNullOrEmpty(good.ExpiredDatetime) ? "" : TimeManager.FormatDate("farm/horsepoint/termFormat", good.ExpiredDatetime);

    private static Routine ShowDetail(NwDataHorsePointGoodsListElement good) => good.GoodsType == HorsePointGoodsType.Lei
        ? MenuLeiDetail.Show(MasterDataManager.Instance.GetLeiData(good.ItemId))
        : MenuHorseDetail.Show(UserDataManager.CreateHorseDataFromCardId(good.ItemId));

    private void ShowTab(int index)
    {
        // Must come before tab is overwritten below. A redraw of the same tab, as after a failed
        // payment, does not turn the list back.
        if (index != tab)
            List.Turn(0);
        tabs.Chosen = tab = index;
        points.Text = PointText(UserDataManager.GetHorsePoint());
        Refresh();
    }

    /// <summary>Only the server says what the player can have now.</summary>
    private async Routine Reload()
    {
        await Requests.TryOnce(Goods.ExecCmd);
        ShowTab(tab);
    }

    private async Routine Exchange(NwDataHorsePointGoodsListElement good)
    {
        var exchange = NetworkManager.GetCmd<NwCmdHorsePointGoodsExec>();
        Payment price = exchange.ExecCmd(good);
        // Pay gets the question as a callback and tells it whether an earlier try went unanswered.
        // On any result but NoError nothing is received.
        if (await Purchase.Pay(price, isUnanswered => HorsePointExchangeConfirmWindow.Ask(good, isUnanswered)) != NetworkError.NoError)
        {
            ShowTab(tab);
            return;
        }

        NwDataHorsePointGoodsExec bought = exchange.GetData();
        PresentItemHelper.ReceiveItem(bought.Horses, bought.Leis);
        BadgeManager.PresentNum += PresentItemHelper.CountOver(good.Reward, bought.Horses, bought.Leis);
        SoundManager.PlaySe(SeType.GetItem);
        if (bought.AddPresentBox && await ItemOver.Offer(ItemOver.BoxOf(good.Reward.Type)))
            return;

        // The goods must be loaded before ShowTab, or the rows would still show the CanExchange of
        // the time before the purchase.
        await Fetch();
        ShowTab(HorseTab);
    }
}
