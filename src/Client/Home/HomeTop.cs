using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>The first page of the home tab.</summary>
public sealed class HomeTop : MenuPage
{
    protected override TitleBar Bar => TitleBar.None;

    protected override IEnumerable<MenuRow> Rows =>
    [
        new(Caption(0), "icon-race", MainMenuLogic.TouchRace),
        new(Caption(1), "icon-farm", static () => MainMenuLogic.TouchFarm())
        {
            Badge = BadgeManager.GetNewHorseCountWithoutPowerup() + BadgeManager.GetNewLeiIds().Count,
        },
        new(Caption(2), "icon-news", Opens(HomePhase.Information)),
        new(Caption(3), "icon-present", Opens(HomePhase.Present)) { Badge = BadgeManager.PresentNum },
        new(Caption(4), "icon-mission", Opens(HomePhase.Mission)) { Badge = NwCmdBasicInfo.Known?.AchievedMissionNum ?? 0 },
        new(Caption(5), "icon-collection", Opens(HomePhase.Collection)),
    ];

    private static string Caption(int row) => TextManager.GetTexts("mypage/menu")[row];
}
