using Rosette.Client.Menus;
using Rosette.Client.Tutorials;

namespace Rosette.Gallery;

public static class TutorialPages
{
    [Gallery("Tutorials/Training", Frames = [150])]
    public static Node Training() => Starts(static () => MainMenuLogic.TouchFarm(FarmPhase.Enhance));

    [Gallery("Tutorials/Reincarnation", Frames = [150])]
    public static Node Reincarnation() => Starts(GrowthTutorials.StartReincarnation);

    [Gallery("Tutorials/Good to know")]
    public static Node LastWords() => Script.Opens<FarmTutorial>(Samples.Newcomer, static lesson => lesson.ShowSlides());

    private static Scene Starts(Action lesson) => Script.Over(Samples.Newcomer, async () => lesson());
}
