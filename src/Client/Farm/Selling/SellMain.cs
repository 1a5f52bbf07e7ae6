using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The choice of what to sell: horses, power-up horses or Leis.</summary>
public sealed class SellMain : MenuPage
{
    protected override HelpMessageType? Help => HelpMessageType.Sell;

    protected override string Words => "farm/sell/menu";

    protected override IEnumerable<MenuRow> Rows =>
    [
        new("farm/6", () => Run(Enter<SellHorseSelect>())),
        new("farm/7", () => Run(Enter<SellPowerupHorseSelect>())),
        new("farm/9", () => Run(Enter<SellEvolutionSelect>())),
    ];
}
