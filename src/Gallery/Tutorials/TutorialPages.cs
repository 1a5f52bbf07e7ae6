/*
 * Builds gallery pages for the lessons of a new player. Starts and the slides page hand a lesson
 * to Script, which plays it for the newcomer. Race enters a tutorial race during the login and
 * then opens it with guided drags. The pointer page needs no player and puts its parts into a
 * plain scene.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Racing;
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

    /// <summary>Around a card with the words under it, and at a button.</summary>
    [Gallery("Tutorials/Pointer")]
    public static Node Pointer()
    {
        var card = new HorseCardSprite(Samples.Horse(HorseRank.SS)) { Y = 40, Text = "Level 12" };
        var button = new Button("Train") { Y = -60 };
        var pointer = new TutorialPointer();
        pointer.ShowCircle(card);
        pointer.ShowArrow(button, TutorialPointer.FromLeft);
        // The card and the button share a node at y -284, so they stand at -244 and -344. The
        // pointer is a child of the scene itself and comes after them.
        return new Scene
        {
            new Sprite("ground-menu") { Anchor = Anchor.TopLeft, Size = new(320, 569) },
            new Node { At = new(160, -284), Nodes = [card, button] },
            pointer,
        };
    }

    [Gallery("Tutorials/First race", Frames = [1200, 1230])]
    public static Node FirstRace() => Race(TutorialPhase.Phase1, drags: 3);

    /// <summary>
    /// The same race as the page above; only the attribute asks for the short screen.
    /// </summary>
    [Gallery("Tutorials/First race, short screen", Frames = [1200, 1230], IsShort = true)]
    public static Node FirstRaceShort() => FirstRace();

    [Gallery("Tutorials/Second race", Frames = [1040, 1240])]
    public static Node SecondRace() => Race(TutorialPhase.Phase2, drags: 1);

    [Gallery("Tutorials/Second race, short screen", Frames = [1040, 1240], IsShort = true)]
    public static Node SecondRaceShort() => SecondRace();

    private static Scene Race(TutorialPhase phase, int drags) => Samples.Newcomer.Opens(
        () =>
        {
            GameLogic race = ((GameLogic)RaceLoader.Open()).Guided(drags);
            // Only the first race gets a script that taps "OK"; the second goes without.
            if (phase == TutorialPhase.Phase1)
                race.Add(new Script(static () => Visitor.Tap("OK")));
            return race;
        },
        before: () =>
        {
            // The login awaits this step before it makes the scene, so the phase is set and the
            // race entered by the time RaceLoader opens it.
            TutorialManager.StartTutorialFromHelp(phase);
            return TutorialMenu.EnterRace();
        });

    /// <summary>
    /// The lesson is a plain action, so it is wrapped in a routine that ends as soon as the lesson
    /// has been started.
    /// </summary>
    private static Scene Starts(Action lesson) => Script.Over(Samples.Newcomer, async () => lesson());
}
