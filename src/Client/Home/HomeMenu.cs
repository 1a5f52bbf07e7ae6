using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>The home tab.</summary>
[TopMenu(MenuType.HomeList)]
public sealed class HomeMenu : TabMenu<HomePhase>
{
    protected override Route? RouteOf(HomePhase phase) => phase switch
    {
        HomePhase.Top => To<HomeTop>(),
        HomePhase.Present => To<PresentList>(PresentList.Fetch),
        HomePhase.Information => To<InformationMain>(),
        HomePhase.Collection => To<NewCollectionMain>(),
        HomePhase.Mission => To<MissionList>(MissionList.Fetch),
        _ => null,
    };

    protected override void Entering(HomePhase phase) =>
        BackGroundManager.Change(phase == HomePhase.Top ? BackGroundType.Home : BackGroundType.Menu);
}
