using Rosette.Client.Menus;
using Rosette.Client.Tutorials;

namespace Rosette.Gallery;

public static class TutorialPages
{
    [Gallery("Tutorials/Training", Frames = [150])]
    public static Node Training() => Starts(static () => MainMenuLogic.TouchFarm(FarmPhase.Enhance));

    [Gallery("Tutorials/Reincarnation", Frames = [150])]
    public static Node Reincarnation() => Starts(GrowthTutorials.StartReincarnation);

    private static Scene Starts(Action lesson) => Samples.Newcomer.Opens(() => new LessonStart(lesson));

    /// <summary>An empty screen from which the lesson leads on.</summary>
    private sealed class LessonStart(Action lesson) : MenuBase
    {
        protected override void Start() => lesson();
    }
}
