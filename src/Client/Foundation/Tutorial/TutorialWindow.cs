namespace Rosette.Client;

/// <summary>
/// A tutorial's dialog. It stands low and dims nothing, so that what it talks about stays in view, and is dark, so that it stands
/// out from the panels that it lies on.
/// </summary>
public sealed class TutorialWindow : CommonWindow
{
    public const float UsualHeight = 140;

    private const float Rim = 5;

    /// <summary>A little wider than any panel that it lies on, or their rims would frame it a second time.</summary>
    private const float PanelWidth = 314;

    private Routine<Touch>? touch;

    private TutorialWindow(string format, string words, float floor)
        : base(new(format, words, new(PanelWidth, 0)))
    {
        Panel.Y = floor + Panel.Height / 2 - App.Current.Height;

        // The dark pane lets some light through; on top of the plain one nothing shows through it.
        Panel.Insert(0, new Sprite("panel-night") { Size = Panel.Size - new Vector2(Rim) });
        Panel.Detail.Style = Styles.Text.OnCloth();
        TutorialSpeaker.Sign(Panel, Colors.Gold);
        Curtain.Color = Color.Clear;

        // A lesson blocks touches by itself, all but those on its skip button.
        Curtain.Touchable = !TutorialManager.IsExecutingTutorialType();
    }

    /// <summary>Returns the index of the button that was tapped. No words are no dialog.</summary>
    /// <param name="format">The key of the buttons' texts.</param>
    /// <param name="floor">The room that stays free under the dialog.</param>
    /// <param name="until">What the words ask for. The player can do it at once, and the dialog ends with it.</param>
    public static async Routine<int> Say(
        string words, string format = "Confirm", float floor = MenuFrame.FooterHeight, Func<bool>? until = null) =>
        words.Length == 0 ? -1 : await new TutorialWindow(format, words, floor) { EndsWhen = until }.Ask();

    /// <summary>Asks something that can wait: a touch on any button beside the dialog puts it off, and counts where it lands.</summary>
    /// <inheritdoc cref="Say"/>
    public static async Routine<int> Offer(string words, string format)
    {
        bool isPutOff = false;
        void Follow(Touch touch) => isPutOff |= touch.Target is Button button && button.Above<TutorialWindow>() == null;
        App.Current.Touches.Any += Follow;
        try
        {
            return await Say(words, format, until: () => isPutOff);
        }
        finally
        {
            App.Current.Touches.Any -= Follow;
        }
    }

    /// <summary>Says something by the way: the next touch ends it, and counts wherever it lands.</summary>
    /// <returns>False if the touch came before the words could be read.</returns>
    /// <inheritdoc cref="Say"/>
    public static async Routine<bool> Mention(string words, float floor = MenuFrame.FooterHeight)
    {
        if (words.Length == 0)
            return true;

        var window = new TutorialWindow("Confirm", words, floor);

        // The second click of a double click doesn't end it, but no drag may run under the words.
        window.EndsWhen = () => window.touch is { IsCompleted: true } || App.Current.Touches.Now is { Travel: >= Touches.DragTravel };
        return await window.Ask() != Unseen;
    }

    protected override void Start() => touch = Run(ScreenTouchReactionObject.NextTouch());
}
