/*
 * Builds the menu of the farm tab, where each row opens one FarmPhase and some carry a badge, a
 * purse or a reason for being closed. The phases are the ones that FarmMenu turns into screens.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The rows of the farm tab.</summary>
public sealed class FarmTop : MenuPage
{
    public FarmTop() => Panel = new SuggestPanel("farm/banner", static () => MainMenuLogic.OpenAddress(GlobalConfig.BeginnerUrl));

    protected override HelpMessageType? Help => HelpMessageType.Farm;

    protected override string Words => "farm/menu";

    /// <summary>
    /// The rows are made anew at each read, so the badges and the closed exchange follow the
    /// player's data of that moment.
    /// </summary>
    protected override IEnumerable<MenuRow> Rows =>
    [
        new("farm/0", Opens(FarmPhase.Team)),
        new("farm/1", Opens(FarmPhase.Enhance)),
        new("farm/2", Opens(FarmPhase.Evolution)),
        new("farm/3", Opens(FarmPhase.Sell)),
        new("farm/4", Opens(FarmPhase.Breakthrough)),
        new("farm/5", Opens(FarmPhase.HorsePointExchange))
        {
            WhyClosed = IsExchangeOpen ? null : TextManager.GetText("farm/horsepoint/openCondition"),
            Extra = static () => new Purse("farm/5", 70) { Text = $"{UserDataManager.GetHorsePoint():N0}pt" },
        },
        new("farm/6", Opens(FarmPhase.Farm)) { Badge = BadgeManager.GetNewHorseCountWithoutPowerup() },
        new("farm/7", Opens(FarmPhase.PowerupHorse)),
        new("farm/8", Opens(FarmPhase.HarnessBox)),
        new("farm/9", Opens(FarmPhase.EvolutionBox)) { Badge = BadgeManager.GetNewLeiIds().Count },
        new("farm/10", Opens(FarmPhase.NewCollection)),
    ];

    /// <summary>
    /// While the basic info is not known, the comparison with null is false and the exchange stays
    /// closed. A PlateNo equal to OpeningPlate already opens it.
    /// </summary>
    private static bool IsExchangeOpen => NwCmdBasicInfo.Known?.PlateNo >= NwDataHorsePointGoodsList.OpeningPlate;
}
