namespace Rosette.Client;

/// <summary>How the parts of a screen come and go.</summary>
public enum MenuAnimType
{
    /// <summary>In from below, one after another, and out to the right.</summary>
    Default,

    /// <summary>In from below and out to below.</summary>
    UpDown,

    /// <summary>At once in their places, and out to the right: for long lists.</summary>
    ScrollListHigh,
}

/// <summary>
/// A screen of the menus. Its direct children slide in and out as they are; screens among them come and go by themselves.
/// One screen moves at a time, and the player's hands are off from the moment a screen leaves until the next one has come.
/// </summary>
public abstract partial class MenuBase : Node
{
    private const float InDelay = 0.04f;
    private const float OutDelay = 0.025f;

    private Routine? slide;

    protected MenuBase() => Away = true;

    /// <summary>The screen that came in last.</summary>
    public static MenuBase? CurMenuBase => Traffic.Current;

    /// <summary>Whether no screen is on its way or busy with its leaving.</summary>
    public static bool IsFinished => Traffic.IsFree;

    /// <summary>A screen could not finish what it had to do before leaving: whoever waits for it must give up.</summary>
    public static bool IsForceBreak => Traffic.IsBroken;

    protected MenuAnimType AnimType { get; set; }

    private static ScreenTraffic Traffic => App.Current.Overlay<ScreenTraffic>();

    // Far below, where parts come from.
    private static Vector2 Below => new(0, GlobalConfig.DefaultWindowHeight * -1.4f);

    private static Vector2 Beside => new(GlobalConfig.DefaultWindowWidth, 0);

    // A screen that is away is neither seen nor touched, but its routines go on.
    private bool Away
    {
        set => (Alpha, X) = value ? (0, GlobalConfig.DefaultWindowWidth * 1.5f) : (1, 0);
    }

    public static void CurrentMenuOut() => CurMenuBase?.Out();

    public static void ForceBreak() => Traffic.IsBroken = true;

    /// <summary>Shows the screen. What may have changed since the last time is read here.</summary>
    public virtual void In()
    {
        Traffic.Current = this;
        Traffic.IsBroken = false;
        if (!TutorialManager.CheckTutorialPhase(TutorialPhase.End))
        {
            TitleBoardManager.Instance.SetTitleText(GetType().Name);
            FooterTicker.Instance.SetInfoText(GetType().Name);
        }

        slide?.Stop();
        slide = Run(ComeIn());
    }

    public virtual void Out() => Leave(GlobalConfig.MenuOutTime, OutDelay);

    public virtual void OutImmediately() => Leave(0, 0);

    /// <summary>What the back button does on this screen.</summary>
    public virtual void TouchBack()
    {
    }

    /// <summary>The last part has arrived, and the player may touch the screen.</summary>
    protected virtual void EndInAnim()
    {
    }

    /// <summary>The last part has left.</summary>
    protected virtual void EndOutAnim()
    {
    }

    /// <summary>
    /// Asks the server for something. The player may try again while the line is down, and hears why it refuses. The
    /// result tells whether it is done.
    /// <code>if (!await Request(() => sale.ExecCmd(horses.Picks, price))) return;</code>
    /// </summary>
    protected static async Routine<bool> Request(Func<Routine<NetworkError>> send) => await Requests.Try(send) == NetworkError.NoError;

    /// <summary>Keeps the next screen waiting although this one has left, for example until its changes are saved.</summary>
    protected void StartLoading() => Traffic.Busy = this;

    protected void FinishLoading() => Traffic.Busy = null;

    private void Leave(float seconds, float delay)
    {
        CommonWindow.Dismiss();
        CommonScrollBar.Instance.ResetSettings();
        Shown?.Leave(seconds, delay);
        Shown = null;
        slide?.Stop();
        slide = Run(GoOut(seconds, delay));
    }

    private async Routine ComeIn()
    {
        ScreenTraffic traffic = Traffic;
        traffic.Begin(this);
        try
        {
            Away = false;
            if (AnimType != MenuAnimType.ScrollListHigh)
                await Move(Below, Vector2.Zero, GlobalConfig.MenuInTime, InDelay, Ease.QuadOut);
        }
        finally
        {
            traffic.Arrive(this);
        }

        EndInAnim();
    }

    private async Routine GoOut(float seconds, float delay)
    {
        ScreenTraffic traffic = Traffic;
        traffic.Begin(this);
        try
        {
            await Move(Vector2.Zero, AnimType == MenuAnimType.UpDown ? Below : Beside, seconds, delay, Ease.ExpoOut);
            Away = true;
        }
        finally
        {
            traffic.Leave(this);
        }

        EndOutAnim();
    }

    /// <summary>Moves the parts one after another. At the end they stand in their places again, whatever happens.</summary>
    private async Routine Move(Vector2 from, Vector2 to, float seconds, float delay, Ease ease)
    {
        (Node Part, Vector2 Place)[] parts = [.. Children.Where(part => part is not (MenuBase or LayoutAdjuster)).Select(part => (part, part.At))];
        float last = parts.Length == 0 ? 0 : seconds + delay * (parts.Length - 1);
        try
        {
            for (float time = 0; time < last; time += App.Current.Clock.Delta)
            {
                for (int i = 0; i < parts.Length; i++)
                    parts[i].Part.At = parts[i].Place + Vector2.Lerp(from, to, ease.At(Math.Clamp((time - i * delay) / seconds, 0, 1)));
                await NextFrame;
            }
        }
        finally
        {
            foreach ((Node part, Vector2 place) in parts)
                part.At = place;
        }
    }
}
