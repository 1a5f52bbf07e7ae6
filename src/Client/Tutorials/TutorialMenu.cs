using Rosette.Client.Menus;
using Rosette.Client.Startup;

namespace Rosette.Client.Tutorials;

/// <summary>The first menu of a player who is still in the tutorial.</summary>
[TopMenu(MenuType.Tutorial)]
public sealed class TutorialMenu : MenuBase
{
    public override void In()
    {
        TutorialManager.StartTutorial();
        base.In();
        MainMenuLogic.Instance?.LockFooterHeader();
        TitleBoardManager.Instance.SetTitleText(nameof(TutorialMenu));
        Run(TutorialSkip());
    }

    /// <summary>The load chain tells the server, and downloads what a player beyond the tutorial needs.</summary>
    private static async Routine TutorialSkip()
    {
        TutorialManager.CurPhase = TutorialPhase.End;
        await GameController.LoadDatas();
        await App.Current.FadeTo(static () => new MainMenuLogic { From = Color.Black }, 0.4f);
    }
}
