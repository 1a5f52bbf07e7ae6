/*
 * Lists the rewards for breakthrough points, read from the data of the list command, which must
 * have run before this screen is entered. A tap leads through Receive: Confirm shows the reward,
 * the server is asked for it, what came back is booked locally, and the list is requested again
 * and redrawn. The total on the plate is refreshed in both In and Redraw.
 */
using Rosette.Client.Menus;
using Rosette.Client.Rewards;
using PointBonus = Rosette.Shared.NwDataBreakthroughPointBonusListElement;

namespace Rosette.Client.Growth;

/// <summary>The player's breakthrough points and the rewards that they unlock. Each is received once; the points stay.</summary>
public sealed class BreakthroughPointBonusListMain : ListScreen<PointBonus>
{
    private const float PlateHeight = 34;
    /// <summary>
    /// The answer of the reward window that means the player takes it.
    /// </summary>
    private const int Collect = 0;

    private readonly Sprite plate = new("panel-night") { X = 160, Size = new(296, PlateHeight) };
    private readonly Label total = new(Styles.Title.In(Colors.Gold)) { X = 136, Anchor = Anchor.Right };

    public BreakthroughPointBonusListMain()
    {
        Preload("cards");
        Panel = null;
        List.RowLength = OfferBoard.BoardSize.Y;
        plate.Add(
            new Sprite("farm/4") { X = -126, Size = new(26) },
            new Label(TextManager.GetText("farm/breakthrough/total"), Styles.Value.In(Colors.Cream)) { X = -106, Anchor = Anchor.Left },
            total);
        // RoomAbove is 34 + 8 = 42, so the plate's middle lies 22 below the top of the area and
        // the plate fits in the room kept free.
        Add(plate, new LayoutAdjuster(() => plate.Y = Area.Top - RoomAbove / 2 - 1));
    }

    protected override IEnumerable<PointBonus> Items => Bonuses.GetData().PointBonuses ?? [];

    protected override string EmptyText => "farm/breakthrough/noRewards";

    protected override float RoomAbove => PlateHeight + 8;

    private static NwCmdBreakthroughPointBonusList Bonuses => NetworkManager.GetCmd<NwCmdBreakthroughPointBonusList>();

    public override void In()
    {
        ShowTotal();
        base.In();
    }

    protected override void Redraw()
    {
        ShowTotal();
        base.Redraw();
    }

    protected override Node Cell(PointBonus bonus)
    {
        Row price = OfferBoard.Price(Points(bonus.BreakthroughPoint), Missing(bonus) <= 0 ? "chosen" : null);
        // Received is tested first: points aren't spent, so a received reward would otherwise
        // still count as ready.
        string state =
            bonus.IsReceived != 0 ? TextManager.GetText("farm/breakthrough/received")
            : Missing(bonus) <= 0 ? TextManager.GetText("farm/breakthrough/ready")
            : "";
        return new OfferBoard(new PresentIcons(bonus.ToReward(), bonus.ImageId), NameOf(bonus), state)
        {
            End = price,
            IsClosed = bonus.IsReceived != 0,
            Tapped = () => Run(Receive(bonus)),
        };
    }

    private static string Points(int points) => $"{points:N0}pt";

    /// <summary>
    /// Zero or less means the reward is reached: a reward at 500 points gives 80 for a player with
    /// 420, and -120 for one with 620.
    /// </summary>
    private static int Missing(PointBonus bonus) => bonus.BreakthroughPoint - UserDataManager.GetBreakthroughPoint();

    private static string NameOf(PointBonus bonus) => PresentItemHelper.Describe(bonus.ToReward());

    /// <summary>Shows a reward, and either offers it or tells how many points are missing.</summary>
    private static async Routine<bool> Confirm(PointBonus bonus)
    {
        if (Missing(bonus) <= 0)
            return await RewardWindow.Ask("BreakthroughReward", bonus.ToReward(), NameOf(bonus)) == Collect;

        string missing = TextManager.Format("farm/breakthrough/confirmPoint", Missing(bonus));
        await RewardWindow.Ask("BreakthroughRewardLocked", bonus.ToReward(), $"{NameOf(bonus)}\n{missing}");
        return false;
    }

    private void ShowTotal() => total.Text = Points(UserDataManager.GetBreakthroughPoint());

    private async Routine Receive(PointBonus bonus)
    {
        var receive = NetworkManager.GetCmd<NwCmdBreakthroughPointBonusReceive>();
        // Confirm comes first, so a reward that is locked or turned down causes no request.
        if (!await Confirm(bonus) || !await Take(() => receive.ExecCmd(bonus.Id), Bonuses.ExecCmd))
            return;

        NwDataBreakthroughPointBonusReceive got = receive.GetData();
        PresentItemHelper.ReceiveItem(
            got.GoldHorseShoe, got.SilverHorseShoe, got.Money, got.PlatinumHorseShoe, got.Horses, got.Leis, got.Harnesses);
        BadgeManager.PresentNum += PresentItemHelper.CountOver(bonus.ToReward(), got.Horses, got.Leis);
        SoundManager.PlaySe(SeType.GetItem);
        // The offer is made only when the server reports something added to the present box. If it
        // returns true, the method ends without refreshing the list.
        if (got.AddPresentBox && await ItemOver.Offer(ItemOver.BoxOf(bonus.ToReward().Type)))
            return;
        // The new list carries the changed IsReceived; if the request fails, the old cells stay.
        if (!await Request(Bonuses.ExecCmd))
            return;

        Redraw();
    }
}
