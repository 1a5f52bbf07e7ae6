namespace Rosette.Client;

/// <summary>
/// A dialog in front of everything. There is one at a time: the next one waits until the player has answered.
/// <code>if (await CommonWindow.Ask("Select", "Sell them all?") == 0) ...</code>
/// </summary>
public class CommonWindow : Node
{
    private static readonly Clip<CommonWindow> Open = new(0.25)
    {
        { (window, zoom) => window.Panel.Zoom = zoom, Ease.QuadOut, (0, 0.8), (0.17, 1.04), (0.25, 1) },
        { (window, alpha) => window.Panel.Alpha = alpha, (0, 0), (0.12, 1) },
        { (window, dark) => window.curtain.Alpha = dark, (0, 0), (0.25, 1) },
    };

    private static readonly Clip<CommonWindow> Close = new(0.15)
    {
        { (window, zoom) => window.Panel.Zoom = zoom, Ease.QuadIn, (0, 1), (0.15, 0.85) },
        { (window, alpha) => window.Panel.Alpha = alpha, (0.05, 1), (0.15, 0) },
        { (window, dark) => window.curtain.Alpha = dark, (0, 1), (0.15, 0) },
    };

    private readonly Curtain curtain = new(Colors.Veil);
    private int? answer;

    protected CommonWindow(WindowPanel panel)
    {
        Z = Depths.Window;
        Panel = panel;
        panel.At = new(GlobalConfig.DefaultWindowWidth / 2, -GlobalConfig.DefaultWindowHeight / 2);
        Add(curtain, panel);
    }

    /// <summary>Whether a dialog is open, from the start of its opening to the end of its closing.</summary>
    public static bool IsActive => Layer.Open.Exists();

    /// <summary>Whether an error dialog is open or about to open.</summary>
    public static bool IsErrorPending => Layer.Urgent.Exists();

    protected WindowPanel Panel { get; }

    private bool MustGiveWay => Layer.Urgent is { answer: null } urgent && urgent != this;

    private static WindowLayer Layer => App.Current.Overlay<WindowLayer>();

    /// <summary>Shows a dialog and waits for the player. The result is the index of the button, or -1 if the game took the dialog away.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?)"/>
    /// <param name="at">The dialog's centre, to keep something behind it in view. The middle of the screen by default.</param>
    /// <param name="disabled">Indexes of the buttons that are greyed out.</param>
    public static Routine<int> Ask(string format, string? detail = null, Vector2? size = null, Vector2? at = null, int[]? disabled = null)
    {
        var panel = new WindowPanel(format, detail, size);
        var window = new CommonWindow(panel);
        if (at is { } centre)
            panel.At = PopupLayer.KeepOnScreen(centre, panel.Size);
        foreach (int index in disabled ?? [])
            panel.Buttons[index].Enabled = false;
        return window.Ask();
    }

    /// <summary>Shows an error in front of everything. A dialog that is open goes away without an answer, also an older error.</summary>
    /// <inheritdoc cref="WindowPanel(string, string, Vector2?)"/>
    public static Routine<int> AskNow(string format, string? detail = null, Vector2? size = null) =>
        new CommonWindow(new(format, detail, size)).AskNow();

    /// <summary>Closes the open dialog with the result -1, unless it is an error: those stay until the player answers.</summary>
    public static void Dismiss()
    {
        if (Layer.Open.Exists() && Layer.Open != Layer.Urgent)
            Layer.Open.answer ??= -1;
    }

    /// <summary>Takes the place of all others.</summary>
    protected Routine<int> AskNow()
    {
        Dismiss();
        Layer.Urgent?.answer ??= -1;
        (Layer.Urgent, Z) = (this, Depths.Assert);
        return Ask();
    }

    /// <summary>Comes in, waits for the player, and leaves.</summary>
    protected async Routine<int> Ask()
    {
        try
        {
            await Until(() => answer != null || !(IsActive || MustGiveWay));
            if (answer != null)
                return -1;

            Layer.Open = this;
            Layer.Add(this);

            // A screen that couldn't come would keep the player's hands off for ever.
            App.Current.Overlay<ScreenTraffic>().Release();

            Panel.Chosen = index => answer ??= index;
            await Move(Open);
            await Until(() => answer != null);
            await Move(Close);
            return answer ?? -1;
        }
        finally
        {
            answer ??= -1;
            Destroy();
        }
    }

    private async Routine Move(Clip<CommonWindow> clip)
    {
        using (App.Current.InputLock.Hold("window"))
            await this.Play(clip).Done;
    }

    /// <summary>Where dialogs lie: the one that is open, and the error that nothing may keep waiting.</summary>
    private sealed class WindowLayer : Node
    {
        public CommonWindow? Open { get; set; }

        public CommonWindow? Urgent { get; set; }
    }
}
