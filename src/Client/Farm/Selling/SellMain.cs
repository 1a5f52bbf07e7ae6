using Rosette.Client.Menus;

namespace Rosette.Client.Farm;

/// <summary>The choice of what to sell: horses, power-up horses or Leis.</summary>
public sealed class SellMain : MenuPage
{
    protected override HelpMessageType? Help => HelpMessageType.Sell;

    protected override IEnumerable<MenuRow> Rows =>
    [
        Row<SellHorseSelect>(0, "farm/6"),
        Row<SellPowerupHorseSelect>(1, "farm/7"),
        Row<SellEvolutionSelect>(2, "farm/9"),
    ];

    private MenuRow Row<T>(int number, string icon) where T : MenuBase, new() =>
        new(TextManager.GetTexts("farm/sell/menu")[number], icon, () => Run(Enter<T>()));
}
