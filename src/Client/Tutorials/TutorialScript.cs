using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Rewards;

namespace Rosette.Client.Tutorials;

/// <summary>
/// Runs a lesson on the farm's real screens, with lent horses. It lies over them and lets only those touches through that the
/// lesson asks for, and those on the skip button. Whether skipped or finished, it tidies up and tells the server.
/// </summary>
public sealed class TutorialScript : Node, IHoldsInvitations
{
    private const float FadeOutTime = 0.8f;
    private const float FadeInTime = 1;

    private readonly SoftCurtain curtain = new(Color.Black, FadeOutTime);
    private readonly TutorialEndType lesson;
    private readonly Func<TutorialScript, Routine> teach;
    private Node? allowed;
    private bool isSkipped;

    private TutorialScript(TutorialEndType lesson, Func<TutorialScript, Routine> teach)
    {
        this.lesson = lesson;
        this.teach = teach;
        Z = Depths.Window + 0.5f;
        Touchable = true;
        Add(curtain);
    }

    private static MainMenuLogic Shell => MainMenuLogic.Instance!;

    /// <summary>Starts a lesson. From now on the stable holds only what is lent.</summary>
    public static void Begin(
        TutorialEndType lesson, Func<TutorialScript, Routine> teach, IEnumerable<NwDataUserHorse> horses, params NwDataUserLei[] leis)
    {
        var script = new TutorialScript(lesson, teach);
        TutorialManager.SetExecutingTutorialType(Enum.Parse<TutorialExecutingType>($"{lesson}"));
        MultiLobbyStatus.MultiType = MultiType.Single;
        UserDataManager.Lend(horses, leis);
        TitleBoardManager.Instance.LessonSkip = () => script.isSkipped = true;
        Shell.LockFooterHeader();
        Shell.Add(script);
    }

    /// <summary>Waits until a screen has come in.</summary>
    public static async Routine<T> Screen<T>() where T : MenuBase
    {
        await Until(static () => MenuBase.CurMenuBase is T && MenuBase.IsFinished && !App.Current.InputLock.Locked);

        // Lists make their cells in their first frame. The player may be tapping the skip button already.
        await NextFrame;
        await Until(static () => App.Current.Touches.Now == null);
        return (T)MenuBase.CurMenuBase!;
    }

    public override bool Covers(Vector2 point) =>
        allowed?.Covers(point) != true && (SubMenu.IsOpen || !TitleBoardManager.Instance.IsOnExtraButton(point));

    /// <summary>Shows messages of the lesson by their numbers, which count from 1.</summary>
    public async Routine Say(params int[] messages)
    {
        foreach (int number in messages)
            await TutorialWindow.Say(Message(number));
    }

    /// <summary>Draws a ring around a node until the next touch.</summary>
    public async Routine Circle(Node target)
    {
        Shell.Pointer.ShowCircle(target);
        await ScreenTouchReactionObject.NextRelease();
        Shell.Pointer.HideCircle();
    }

    /// <summary>Points at a button until the player taps it. Nothing on it can be held or tapped for itself.</summary>
    /// <param name="message">The number of the words that ask for the tap.</param>
    /// <param name="acts">False keeps the tap from doing what it usually does.</param>
    public async Routine PointAt(Button button, int? message = null, bool acts = true)
    {
        (Action? tapped, Action? held) = (button.Tapped, button.Held);
        bool isTapped = false;
        foreach (Button inner in button.All<Button>().Where(inner => inner != button))
            inner.Touchable = false;
        button.Held = null;
        button.Tapped = () => isTapped = true;
        allowed = button;
        Button[] locked = [.. App.Current.Root.All<Button>().Where(IsLocked)];
        foreach (Button other in locked)
            other.Enabled = false;

        // Above the button of a window stands what the player reads.
        bool isPointedAtFromBelow = button.StageAt.Y > -App.Current.Height / 3 || button.Above<SubMenu>() != null;
        Shell.Pointer.ShowArrow(button, isPointedAtFromBelow ? TutorialPointer.FromBelow : 0);
        if (message is { } number)
            _ = Run(TutorialWindow.Say(Message(number), floor: FloorBeside(button), until: () => isTapped));
        try
        {
            await Until(() => isTapped);
        }
        finally
        {
            // Also when the lesson is skipped, nothing asks for the tap any more.
            isTapped = true;
            (button.Tapped, button.Held) = (tapped, held);
            allowed = null;
            foreach (Button other in locked)
                other.Enabled = true;
            MainMenuLogic.Instance?.Pointer.HideArrow();
        }

        if (acts)
            tapped?.Invoke();
    }

    /// <summary>Lets every touch through until something has happened, as in a detail window that the player reads and closes.</summary>
    public async Routine Allow(Func<bool> until)
    {
        Touchable = false;
        await Until(until);
        Touchable = true;
    }

    /// <summary>Fades everything but the dialogs to black, until the lesson has left its screens.</summary>
    public Routine DropCurtain()
    {
        curtain.Close();
        return Until(() => !curtain.IsMoving);
    }

    protected override void Start() => Run(Play());

    private string Message(int number) => TextManager.GetTexts($"{lesson}", TextType.TutorialMenu)[number - 1];

    // Also when an error leads to the title in mid-lesson.
    protected override void Destroyed()
    {
        UserDataManager.ReturnLent();
        TutorialManager.SetExecutingTutorialType(TutorialExecutingType.None);
    }

    private async Routine Play()
    {
        Routine teaching = Run(teach(this));
        await Until(() => teaching.IsCompleted || isSkipped);
        teaching.Stop();
        Touchable = true;
        Shell.Pointer.HideCircle();

        await TutorialManager.TutorialEnd(lesson);
        UserDataManager.ReturnLent();
        if (await LessonGifts.Fetch() is { Length: > 0 } gifts)
            await RewardWindow.Ask("LessonGift", gifts);
        if (lesson == TutorialEndType.Evolution && !isSkipped)
            await DropCurtain();

        Leave();
        curtain.FadeTime = FadeInTime;
        curtain.Open();
        await Until(() => !curtain.IsMoving);
        Destroy();
    }

    /// <summary>Whether a button looks as if it could be tapped, but lies under the lesson.</summary>
    private bool IsLocked(Button button) =>
        button is { Enabled: true, ActiveInTree: true, SuspendedInTree: false } && button.StageZ > StageZ && Covers(button.StageAt);

    // The words stand low, or else above what they ask for.
    private static float FloorBeside(Button asked)
    {
        Box place = TutorialPointer.PlaceOf(asked);
        bool isLow = place.Bottom + App.Current.Height < MenuFrame.FooterHeight + TutorialWindow.UsualHeight;
        return isLow ? place.Top + App.Current.Height + TutorialPointer.ArrowRoom : MenuFrame.FooterHeight;
    }

    private static void Leave()
    {
        TitleBoardManager.Instance.LessonSkip = null;
        Shell.UnlockFooterHeader();
        if (TutorialManager.InTutorialFromHelp())
        {
            TutorialManager.EndTutorialFromHelp();
            MainMenuLogic.RequestGoToTutorialMenu();
            MainMenuLogic.TouchFriend();
        }
        else
        {
            MainMenuLogic.TouchFarm();
        }
    }
}
