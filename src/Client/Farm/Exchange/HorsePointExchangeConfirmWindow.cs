using Rosette.Client.Rewards;

namespace Rosette.Client.Farm;

/// <summary>The question before an exchange: the goods, their price, and the points that will be left.</summary>
public sealed class HorsePointExchangeConfirmWindow : CommonWindow
{
    private HorsePointExchangeConfirmWindow(NwDataHorsePointGoodsListElement good)
        : base(new("HorsePointExchange", Price(good), size: new(298, 246)))
    {
        var name = new Label(PresentItemHelper.Describe(good.Reward), Styles.Name) { MaxWidth = Panel.Paper.Width };
        Panel.Add(new Column(new PresentIcons(good.Reward), name, Panel.Detail) { At = Panel.Paper.Middle });
    }

    /// <summary>True if the player wants the goods.</summary>
    public static async Routine<bool> Ask(NwDataHorsePointGoodsListElement good) =>
        await new HorsePointExchangeConfirmWindow(good).Ask() == 0;

    private static string Price(NwDataHorsePointGoodsListElement good) =>
        TextManager.Format("farm/horsepoint/confirmDetail", good.RequirePoint, UserDataManager.GetHorsePoint() - good.RequirePoint);
}
