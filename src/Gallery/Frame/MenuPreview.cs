using Rosette.Client.Menus;

namespace Rosette.Gallery;

/// <summary>The main menu, opened at a single screen. Its back button leads home.</summary>
public class MenuPreview(MenuBase screen) : MainMenuLogic
{
    protected override void Start()
    {
        // A page without a player has never been through the tutorial, during which screens have no titles.
        if (TutorialManager.CurPhase == TutorialPhase.Boot)
            TutorialManager.CurPhase = TutorialPhase.End;

        BackGroundManager.Change(BackGroundType.Menu);
        if (!screen.GetType().IsDefined(typeof(TopMenuAttribute), inherit: false))
            TitleBoardManager.Instance.SetCallback(static () => TouchHome(isConnect: false));
        Show(screen);
    }
}
