using Rosette.Client.Rewards;

namespace Rosette.Client.Farm;

/// <summary>The question before an exchange: the goods, their price, and the points that will be left.</summary>
public sealed class HorsePointExchangeConfirmWindow : CommonWindow
{
    private HorsePointExchangeConfirmWindow(NwDataHorsePointGoodsListElement good, bool isUnanswered)
        : base(new("HorsePointExchange", isUnanswered ? TextManager.GetText("common/unanswered") : Price(good), size: new(298, 246)))
    {
        var name = new Label(PresentItemHelper.Describe(good.Reward), Styles.Name) { MaxWidth = Panel.Paper.Width };
        Panel.Add(new Column(new PresentIcons(good.Reward), name, Panel.Detail) { At = Panel.Paper.Middle });
    }

    /// <summary>True if the player wants the goods.</summary>
    /// <param name="isUnanswered">The exchange has been sent, and its reply is lost.</param>
    public static async Routine<bool> Ask(NwDataHorsePointGoodsListElement good, bool isUnanswered = false) =>
        await new HorsePointExchangeConfirmWindow(good, isUnanswered).Ask() == 0;

    private static string Price(NwDataHorsePointGoodsListElement good) =>
        TextManager.Format("farm/horsepoint/confirmDetail", good.RequirePoint, UserDataManager.GetHorsePoint() - good.RequirePoint);
}
