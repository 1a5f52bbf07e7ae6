using Rosette.Client.Menus;

namespace Rosette.Client.Result;

/// <summary>The first menu after a race: sends its result, shows the prizes and leads home.</summary>
[TopMenu(MenuType.Result)]
public sealed class ResultMenu : MenuBase
{
    public override void In()
    {
        base.In();
        Run(ShowResult());
    }

    private static async Routine ShowResult()
    {
        string format = RaceData.MyOrder == 0 ? "RaceWon" : "RaceLost";
        if (RaceReport.IsOwed && await RaceReport.Send() is { } result)
            await CommonWindow.Ask(format, TextManager.Format($"{format}/detail", TextType.CommonWindow, result.GetMoney, result.GetExp));
        MainMenuLogic.TouchHome(isConnect: false);
    }
}
