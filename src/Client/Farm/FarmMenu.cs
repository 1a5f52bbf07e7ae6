/*
 * Decides which screen each phase of the farm tab opens. Most phases name only a screen; the
 * exchange also hands over Fetch, so that its goods are loaded first, and Enhance and Evolution
 * offer their tutorials in a prepare step.
 */
using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Tutorials;

namespace Rosette.Client.Farm;

/// <summary>The farm tab: everything about the player's horses and their things.</summary>
[TopMenu(MenuType.FarmList)]
public sealed class FarmMenu : TabMenu<FarmPhase>
{
    /// <summary>
    /// A phase without an arm gives null, so a new FarmPhase opens nothing until it is added here.
    /// </summary>
    protected override Route? RouteOf(FarmPhase phase) => phase switch
    {
        FarmPhase.Top => To<FarmTop>(),
        FarmPhase.Team => To<TeamMain>(),

        FarmPhase.Enhance => To<EnhanceMain>(prepare: static _ => GrowthTutorials.OfferEnhance()),
        FarmPhase.Sell => To<SellMain>(),
        FarmPhase.HorsePointExchange => To<HorsePointExchangeMain>(HorsePointExchangeMain.Fetch),
        FarmPhase.PowerupHorse => To<PowerupHorseMain>(),

        FarmPhase.Evolution => To<EvolutionMain>(prepare: static _ => GrowthTutorials.OfferEvolution()),
        FarmPhase.Breakthrough => To<BreakthroughMain>(),

        FarmPhase.Farm => To<FarmMain>(),
        FarmPhase.HarnessBox => To<HarnessListMain>(),
        FarmPhase.EvolutionBox => To<EvolutionItemBox>(),
        FarmPhase.NewCollection => To<NewCollectionMain>(),
        FarmPhase.Collection => To<CollectionMain>(),

        FarmPhase.Tutorial => To<FarmTutorial>(),
        _ => null,
    };
}
