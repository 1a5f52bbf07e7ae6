namespace Rosette.Client;

/// <summary>How the children of a screen slide in and out.</summary>
public enum MenuAnimType
{
    /// <summary>In from below, the upper ones first, and out to the right.</summary>
    Default,

    /// <summary>In from below and out to below.</summary>
    UpDown,

    /// <summary>In without an animation, and out to the right: for long lists.</summary>
    ScrollListHigh,
}

/// <summary>
/// Base class of the menu screens. Its direct children slide in and out, except sub-screens, which slide by themselves.
/// Input is locked from the moment a screen starts to leave until the next one has arrived.
/// </summary>
public abstract partial class MenuBase : Node
{
    private const float InDelay = 0.04f;
    private const float OutDelay = 0.025f;
    private const int DiscardButton = 1;

    private Routine? slide;
    private int timesLoaded;

    protected MenuBase() => Suspended = true;

    /// <summary>The screen that came in last.</summary>
    public static MenuBase? CurMenuBase => Transition.Current;

    /// <summary>Whether no screen is sliding or loading.</summary>
    public static bool IsFinished => Transition.IsFree;

    /// <summary>Whether the current screen change has been cancelled by <see cref="ForceBreak"/>.</summary>
    public static bool IsForceBreak => Transition.IsBroken;

    /// <summary>Whether the account has been loaded since the screen was drawn.</summary>
    protected bool IsOutdated => timesLoaded != UserDataManager.TimesLoaded;

    protected MenuAnimType AnimType { get; set; }

    /// <summary>Whether the screen is away or on its way out.</summary>
    protected bool HasLeft { get; private set; } = true;

    /// <summary>The room between title bar and footer, less the <see cref="Panel"/>. Read it in a <see cref="LayoutAdjuster"/>.</summary>
    protected Box Area =>
        new(0, MenuFrame.Top, App.Width, MenuFrame.FooterHeight + (Panel?.Room ?? 0) - App.Current.Height);

    /// <summary>The screen's own title bar. Without one it keeps what its hub has set: <see cref="TitleBar.Plain"/>.</summary>
    protected virtual TitleBar? Bar => null;

    /// <summary>Whether title and ticker name this screen between the guided races too. Others keep what stood there.</summary>
    protected virtual bool IsNamedInTutorial => false;

    /// <summary>The name of the screen's line in the ticker.</summary>
    protected virtual string InfoText => GetType().Name;

    /// <summary>The word of help that opens at the player's first visit.</summary>
    protected virtual HelpMessageType? Help => null;

    /// <summary>The panel on the footer, which comes and goes with the screen. Set it before anything reads <see cref="Area"/>.</summary>
    protected FooterPanel? Panel
    {
        get;
        set
        {
            field?.Active = false;
            field = value;
            value?.Active = true;
            if (value is { Parent: null })
                Add(value);
        }
    }

    private static ScreenTransition Transition => App.Current.Overlay<ScreenTransition>();

    private static Vector2 Below => new(0, App.Current.Height * -1.4f);

    private static Vector2 Beside => new(App.Width, 0);

    /// <summary>The children that slide.</summary>
    private IEnumerable<Node> Parts => Children.Where(static child => child is not (MenuBase or LayoutAdjuster));

    public static void CurrentMenuOut() => CurMenuBase?.Out();

    /// <summary>Cancels the screen change that is under way, for example because the leaving screen could not save.</summary>
    public static void ForceBreak()
    {
        Transition.IsBroken = true;
        Transition.Busy = null;
    }

    /// <summary>Shows the screen. Overrides read here what may have changed since the last visit.</summary>
    public virtual void In()
    {
        Transition.Current = this;
        Transition.IsBroken = false;
        timesLoaded = UserDataManager.TimesLoaded;
        Bar?.Show();
        if (IsNamedInTutorial || TutorialManager.CurPhase == TutorialPhase.End)
        {
            TitleBoardManager.Instance.SetTitleText(GetType().Name);
            MenuFrame.Current?.SetInfoText(InfoText);
        }

        slide = Run(SlideIn());
    }

    public virtual void Out() => Leave(immediately: false);

    public void OutImmediately() => Leave(immediately: true);

    /// <summary>
    /// Sends what the server may not know yet, and tells whether it got through: the changes that the screen saves on leaving, or else the
    /// teams. Null if there is nothing.
    /// </summary>
    public virtual Routine<bool>? SaveChanges() => UserDataManager.HasUnsavedTeams ? TeamSave.Send() : null;

    /// <summary>
    /// Draws what the account says anew. Called when it has been loaded since the screen came in, as soon as the player could touch it:
    /// what a lost reply has changed is seen before the player pays again.
    /// </summary>
    protected virtual void Redraw()
    {
    }

    /// <summary>Called when the last child has arrived and input is unlocked.</summary>
    protected virtual void EndInAnim()
    {
    }

    /// <summary>Called when the last child has left.</summary>
    protected virtual void EndOutAnim()
    {
    }

    /// <summary>
    /// Sends a request and tells whether it succeeded. The player may retry after a connection failure, and sees a dialog
    /// if the server refuses.
    /// <code>if (!await Request(() => sale.ExecCmd(horses.Picks, price))) return;</code>
    /// </summary>
    protected static async Routine<bool> Request(Func<Routine<NetworkError>> send) => await Requests.Try(send) == NetworkError.NoError;

    /// <summary>Keeps the next screen waiting after this one has left, for example until its changes are saved.</summary>
    protected void StartLoading() => Transition.Busy = this;

    protected void FinishLoading() => Transition.Busy = null;

    /// <summary>
    /// For <see cref="Out"/>: the next screen waits for the save. If that fails, the player may stay or leave without the changes.
    /// False if they stay: this screen then slides back.
    /// </summary>
    /// <param name="discard">Takes the changes back.</param>
    protected async Routine<bool> SaveBeforeLeaving(Func<Routine<bool>> save, Action? discard = null)
    {
        StartLoading();
        if (!await save())
        {
            if (await CommonWindow.Ask("NotSaved") != DiscardButton)
            {
                ForceBreak();
                return false;
            }

            discard?.Invoke();
        }

        FinishLoading();
        return true;
    }

    /// <summary>Draws the screen and the hubs around it anew, if they are older than the account copy and within reach.</summary>
    internal void DrawLoaded()
    {
        Above<MenuBase>()?.DrawLoaded();
        if (!IsOutdated || !ScreenTransition.IsWithinReach)
            return;

        timesLoaded = UserDataManager.TimesLoaded;
        Redraw();
    }

    private static void ResetStatus()
    {
        CommonWindow.Dismiss();
        CommonScrollBar.Instance.ResetSettings();
        MenuFrame.Current?.ResetStatus();
    }

    private void Leave(bool immediately)
    {
        ResetStatus();
        LeaveSubScreen(immediately);
        HasLeft = true;
        slide = Run(SlideOut(immediately));
    }

    private async Routine SlideIn()
    {
        slide?.Stop();
        HasLeft = false;
        Suspended = false;
        foreach (Node part in Parts)
            part.Suspended = Shown != null;

        // The player may have chosen another screen height while this screen was suspended.
        foreach (LayoutAdjuster adjuster in All<LayoutAdjuster>())
            adjuster.ApplyIfChanged();

        ScreenTransition transition = Transition;
        transition.Begin(this);
        try
        {
            if (AnimType != MenuAnimType.ScrollListHigh)
                await MoveParts(Below, Vector2.Zero, GlobalConfig.MenuInTime, InDelay, Ease.QuadOut);
        }
        finally
        {
            transition.Arrive(this);
        }

        EndInAnim();

        // Behind a fade the screen may only pass: then this routine ends with it, and the help waits for a longer visit.
        await Until(static () => !FadeControl.IsDark);
        ShowHelp();
    }

    private void ShowHelp()
    {
        if (Help is { } help && !TutorialManager.IsAlreadyReadHelpMessage(help))
            Run(TutorialWindow.Mention(TutorialManager.GetHelpMessage(help)));
    }

    private async Routine SlideOut(bool immediately)
    {
        await HideParts(immediately);

        // A sub-screen is a child of its hub: the hub stays visible until that has left too.
        await Until(() => Children.OfType<MenuBase>().All(static screen => screen.Suspended || !screen.HasLeft));
        Suspended = true;
        EndOutAnim();
    }

    private async Routine HideParts(bool immediately = false)
    {
        slide?.Stop();
        ScreenTransition transition = Transition;
        transition.Begin(this);
        try
        {
            Vector2 target = AnimType == MenuAnimType.UpDown ? Below : Beside;
            if (!immediately)
                await MoveParts(Vector2.Zero, target, GlobalConfig.MenuOutTime, OutDelay, Ease.ExpoOut);
            foreach (Node part in Parts)
                part.Suspended = true;
        }
        finally
        {
            transition.Leave(this);
        }
    }

    /// <summary>Moves the visible children one after another, from the top down, so that none drives through another.</summary>
    private async Routine MoveParts(Vector2 from, Vector2 to, float seconds, float delay, Ease ease)
    {
        Node[] parts = [.. Parts.Where(static part => !part.Suspended).OrderByDescending(static part => LayoutGroup.Bounds(part).Top)];
        float duration = parts.Length == 0 ? 0 : seconds + delay * (parts.Length - 1);
        try
        {
            for (float time = 0; time < duration; time += App.Current.Clock.Delta)
            {
                for (int i = 0; i < parts.Length; i++)
                {
                    Vector2 offset = Vector2.Lerp(from, to, ease.At(Math.Clamp((time - i * delay) / seconds, 0, 1)));
                    parts[i].Displacement = parts[i] is FooterPanel ? Beside * offset.Length() / (to - from).Length() : offset;
                }

                await NextFrame;
            }
        }
        finally
        {
            foreach (Node part in parts)
                part.Displacement = Vector2.Zero;
        }
    }
}
