namespace Rosette.Client;

/// <summary>Tracks the screens that are sliding, and locks input until the next one has arrived.</summary>
public sealed class ScreenTransition : Node
{
    private readonly HashSet<MenuBase> moving = [];
    private IDisposable? inputLock;

    public MenuBase? Current { get; set; }

    /// <summary>A screen that has slid out but is still loading or saving.</summary>
    public MenuBase? Busy { get; set; }

    public bool IsBroken { get; set; }

    public bool IsFree => moving.Count == 0 && !Busy.Exists();

    /// <summary>
    /// Whether the player could touch the screen just now: nothing moves or loads, no finger is down, no lesson is taught, and nothing
    /// lies over it.
    /// </summary>
    public static bool IsWithinReach =>
        MenuBase.IsFinished && !App.Current.InputLock.Locked && App.Current.Touches.Now == null
        && !TutorialManager.IsExecutingTutorialType() && !PopupLayer.IsOpen && !IsCovered;

    // Windows, shows and lessons take every touch, also one at the edge, where screens have nothing.
    private static bool IsCovered =>
        App.Current.Touches.Find(new(1, MenuFrame.Area.Middle.Y)) is { } nearest && nearest.StageZ < Depths.FooterPanel;

    // In the frame of the reply, before the player can tap anything that is no longer true.
    protected override void LateUpdate()
    {
        if (Current is { Alive: true, Suspended: false })
            Current.DrawLoaded();
    }

    public void Begin(MenuBase screen)
    {
        moving.Add(screen);

        // The next screen may be waiting for the answer, and the dialog's curtain blocks all other touches.
        if (!CommonWindow.AwaitsAnswer)
            inputLock ??= App.Current.InputLock.Hold("screen change");
    }

    public void Leave(MenuBase screen) => moving.Remove(screen);

    public void Arrive(MenuBase screen)
    {
        Leave(screen);
        Release();
    }

    /// <summary>Unlocks input although no screen has arrived, so that a dialog can be answered.</summary>
    public void Release()
    {
        inputLock?.Dispose();
        inputLock = null;
    }
}
