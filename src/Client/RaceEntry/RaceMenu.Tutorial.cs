using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>The way into the second guided race, which begins at the stages of the only race there is.</summary>
public sealed partial class RaceMenu
{
    private static bool IsGuided => TutorialManager.IsInTutorial;

    private async Routine Guide()
    {
        TutorialPointer pointer = MainMenuLogic.Instance!.Pointer;
        NwDataRaceData race = NetworkManager.GetCmd<NwCmdRaceList>().GetData().NormalRaceList[0];
        TouchRace(new ListedRace(race, RaceType.Normal, race));
        await Until(() => Shown is RaceSubList && IsFinished);
        pointer.ShowArrow(Find<RaceSubListItem>()!, TutorialPointer.FromBelow);

        await Until(() => Shown is HelperList && IsFinished);
        await TutorialManager.ShowMenuMessage(until: static () => SubMenu.IsOpen);

        await Until(() => Shown is RaceConfirm);
        pointer.ShowArrow(((RaceConfirm)Shown!).StartButton, TutorialPointer.FromLeft);
    }
}
