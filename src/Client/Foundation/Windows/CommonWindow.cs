namespace Rosette.Client;

/// <summary>
/// A modal dialog. One is open at a time; the next waits until the player has answered. Only the player answers: a question that
/// an error covers comes back after it, and one whose screen leaves ends the routine that has asked.
/// <code>if (await CommonWindow.Ask("Select", "Sell them all?") == 0) ...</code>
/// </summary>
public class CommonWindow : Node
{
    private const float OverDialog = -20;

    /// <summary>The answer of a dialog whose <see cref="EndsWhen"/> has come true before the player has answered.</summary>
    private const int Unneeded = -1;

    /// <summary>The same, if that was so before the dialog had opened.</summary>
    protected const int Unseen = -2;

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
    private bool isDismissed;

    protected CommonWindow(WindowPanel panel)
    {
        Z = Depths.Window;
        Panel = panel;
        panel.At = new(App.Width / 2, -App.Current.Height / 2);
        Add(Curtain, panel);
    }

    /// <summary>Whether a dialog is open, from the start of its opening to the end of its closing.</summary>
    public static bool IsActive => Layer.Open.Exists();

    /// <summary>Whether an error dialog is open or about to open.</summary>
    public static bool IsErrorPending => Layer.Urgent.Exists();

    /// <summary>Whether an open dialog, or one on top of it, dims all that lies behind it.</summary>
    public static bool DimsGame => Layer.Open is { Dims: true };

    /// <summary>Whether the game waits for an open dialog that is neither answered nor dismissed.</summary>
    internal static bool AwaitsAnswer => IsActive && Layer.Open is { IsOver: false, EndsWhen: null };

    protected WindowPanel Panel { get; }

    protected Curtain Curtain { get; } = new(Colors.Veil);

    /// <summary>For a dialog that stands beside the game and blocks no touch: it also ends when this has come true.</summary>
    protected Func<bool>? EndsWhen
    {
        get;
        set
        {
            field = value;
            Curtain.Active = value == null;
        }
    }

    private bool Dims => Curtain is { Active: true, Color.A: > 0 } || Child<CommonWindow>() is { Dims: true };

    private bool IsOver => answer != null || isDismissed || EndsWhen?.Invoke() == true;

    /// <summary>What follows from the error that has covered the dialog is under way, perhaps a change of scene.</summary>
    private bool IsHeldBack => Suspended && App.Current.InputLock.Locked;

    private bool MustGiveWay => Layer.Urgent is { IsOver: false } urgent && urgent != this;

    private static WindowLayer Layer => App.Current.Overlay<WindowLayer>();

    /// <summary>Shows a dialog and returns the index of the button that was tapped.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?, bool, float)"/>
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

    /// <summary>Closes all dialogs that have been opened, but no error: those stay until the player answers.</summary>
    public static void Dismiss()
    {
        foreach (CommonWindow window in Layer.Children.OfType<CommonWindow>().Where(static window => window != Layer.Urgent))
            window.isDismissed = true;
    }

    /// <summary>Shows an error dialog at once. Null if a newer one has taken its place: <see cref="AssertManager"/> minds that.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?, bool, float)"/>
    internal static Routine<int?> AskNow(string format, string? detail = null, Vector2? size = null) =>
        new CommonWindow(new(format, detail, size)).AskNow();

    /// <summary>Opens as an error dialog, in place of any other.</summary>
    protected Routine<int?> AskNow()
    {
        Layer.Urgent?.isDismissed = true;
        Layer.Urgent = this;
        Z = Depths.Assert;
        return Show();
    }

    /// <summary>Opens, waits for the answer, and closes.</summary>
    protected async Routine<int> Ask() => await Show() ?? throw new OperationCanceledException();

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
            await ShowUntil(() => IsOver || below.IsOver);
            return answer ?? throw new OperationCanceledException();
        }
        finally
        {
            Destroy();
        }
    }

    /// <summary>Returns null if the dialog was dismissed.</summary>
    private async Routine<int?> Show()
    {
        try
        {
            while (!IsOver)
            {
                await Until(() => IsOver || !(IsActive || MustGiveWay || IsHeldBack));
                if (IsOver)
                    break;

                Layer.Open = this;
                Suspended = false;
                if (Parent == null)
                    Layer.Add(this);

                // A screen change that failed would otherwise keep the input locked.
                App.Current.Overlay<ScreenTransition>().Release();

                await ShowUntil(() => IsOver || MustGiveWay);
                Layer.Open = null;
                Suspended = true;
            }

            return answer ?? (isDismissed ? null : Unneeded);
        }
        finally
        {
            isDismissed = true;
            Destroy();
        }
    }

    private async Routine ShowUntil(Func<bool> isOver)
    {
        Panel.Chosen = index => answer ??= index;
        Routine opening = Run(Move(Open));
        await Until(() => opening.IsCompleted || EndsWhen?.Invoke() == true);

        // What stands beside the game makes way at once for a hand that was faster than the words.
        if (!opening.IsCompleted)
        {
            opening.Stop();
            answer ??= Unseen;
            return;
        }

        await Until(isOver);

        // It may pass again, as an open menu does.
        if (EndsWhen?.Invoke() == true)
            answer ??= Unneeded;
        await Move(Close);
    }

    private async Routine Move(Clip<CommonWindow> clip)
    {
        using (EndsWhen == null ? App.Current.InputLock.Hold("window") : null)
            await this.Play(clip).Done;
    }

    /// <summary>Holds the open dialog and the latest error dialog, which goes ahead of all that wait.</summary>
    private sealed class WindowLayer : Node
    {
        public CommonWindow? Open { get; set; }

        public CommonWindow? Urgent { get; set; }
    }
}
