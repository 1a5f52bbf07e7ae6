namespace Rosette.Client;

/// <summary>
/// A modal dialog. One is open at a time; the next waits until the player has answered.
/// <code>if (await CommonWindow.Ask("Select", "Sell them all?") == 0) ...</code>
/// </summary>
public class CommonWindow : Node
{
    private const float OverDialog = -20;

    private static readonly Clip<CommonWindow> Open = new(0.25)
    {
        { (window, zoom) => window.Panel.Zoom = zoom, Ease.QuadOut, (0, 0.8), (0.17, 1.04), (0.25, 1) },
        { (window, alpha) => window.Panel.Alpha = alpha, (0, 0), (0.12, 1) },
        { (window, dark) => window.Curtain.Alpha = dark, (0, 0), (0.25, 1) },
    };

    private static readonly Clip<CommonWindow> Close = new(0.15)
    {
        { (window, zoom) => window.Panel.Zoom = zoom, Ease.QuadIn, (0, 1), (0.15, 0.85) },
        { (window, alpha) => window.Panel.Alpha = alpha, (0.05, 1), (0.15, 0) },
        { (window, dark) => window.Curtain.Alpha = dark, (0, 1), (0.15, 0) },
    };

    private int? answer;

    protected CommonWindow(WindowPanel panel)
    {
        Z = Depths.Window;
        Panel = panel;
        panel.At = new(GlobalConfig.DefaultWindowWidth / 2, -GlobalConfig.DefaultWindowHeight / 2);
        Add(Curtain, panel);
    }

    /// <summary>Whether a dialog is open, from the start of its opening to the end of its closing.</summary>
    public static bool IsActive => Layer.Open.Exists();

    /// <summary>Whether an error dialog is open or about to open.</summary>
    public static bool IsErrorPending => Layer.Urgent.Exists();

    /// <summary>Whether a dialog is open and neither answered nor dismissed.</summary>
    internal static bool AwaitsAnswer => IsActive && Layer.Open!.answer == null;

    protected WindowPanel Panel { get; }

    protected Curtain Curtain { get; } = new(Colors.Veil);

    private bool MustGiveWay => Layer.Urgent is { answer: null } urgent && urgent != this;

    private static WindowLayer Layer => App.Current.Overlay<WindowLayer>();

    /// <summary>Shows a dialog and returns the index of the button that was tapped, or -1 if the game dismissed it.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?, bool)"/>
    /// <param name="at">The dialog's centre, to keep something behind it in view, undimmed. The middle of the screen by default.</param>
    /// <param name="disabled">Indexes of the buttons that are greyed out.</param>
    public static Routine<int> Ask(string format, string? detail = null, Vector2? size = null, Vector2? at = null, int[]? disabled = null)
    {
        var panel = new WindowPanel(format, detail, size);
        var window = new CommonWindow(panel);
        if (at is { } centre)
        {
            panel.At = PopupLayer.KeepOnScreen(centre, panel.Size);
            window.Curtain.Color = Color.Clear;
        }

        foreach (int index in disabled ?? [])
            panel.Buttons[index].Enabled = false;
        return window.Ask();
    }

    /// <summary>Shows an error dialog at once. An open dialog, also an older error, closes with the result -1.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?, bool)"/>
    public static Routine<int> AskNow(string format, string? detail = null, Vector2? size = null) =>
        new CommonWindow(new(format, detail, size)).AskNow();

    /// <summary>Closes the open dialog with the result -1, unless it is an error: those stay until the player answers.</summary>
    public static void Dismiss()
    {
        if (Layer.Open.Exists() && Layer.Open != Layer.Urgent)
            Layer.Open.answer ??= -1;
    }

    /// <summary>Opens as an error dialog, in place of any other.</summary>
    protected Routine<int> AskNow()
    {
        Dismiss();
        Layer.Urgent?.answer ??= -1;
        Layer.Urgent = this;
        Z = Depths.Assert;
        return Ask();
    }

    /// <summary>Opens, waits for the answer, and closes.</summary>
    protected async Routine<int> Ask()
    {
        try
        {
            await Until(() => answer != null || !(IsActive || MustGiveWay));
            if (answer != null)
                return -1;

            Layer.Open = this;
            Layer.Add(this);

            // A screen change that failed would otherwise keep the input locked.
            App.Current.Overlay<ScreenTransition>().Release();

            return await ShowUntil(() => answer != null);
        }
        finally
        {
            answer ??= -1;
            Destroy();
        }
    }

    /// <summary>Doesn't wait for an open dialog, but lies over it, and goes with it.</summary>
    protected async Routine<int> AskOnTop()
    {
        if (!AwaitsAnswer)
            return await Ask();

        CommonWindow below = Layer.Open!;
        try
        {
            Z = OverDialog;
            below.Add(this);
            return await ShowUntil(() => answer != null || below.answer != null);
        }
        finally
        {
            Destroy();
        }
    }

    private async Routine<int> ShowUntil(Func<bool> isOver)
    {
        Panel.Chosen = index => answer ??= index;
        await Move(Open);
        await Until(isOver);
        await Move(Close);
        return answer ?? -1;
    }

    private async Routine Move(Clip<CommonWindow> clip)
    {
        using (App.Current.InputLock.Hold("window"))
            await this.Play(clip).Done;
    }

    /// <summary>Holds the open dialog and the latest error dialog, which goes ahead of all that wait.</summary>
    private sealed class WindowLayer : Node
    {
        public CommonWindow? Open { get; set; }

        public CommonWindow? Urgent { get; set; }
    }
}
