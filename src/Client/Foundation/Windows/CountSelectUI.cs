namespace Rosette.Client;

/// <summary>
/// Picks a number with plus and minus buttons, which count on while they are held. A touch elsewhere closes it, and so does the wheel.
/// </summary>
public sealed class CountSelectUI : Node
{
    public const float BoxHeight = 54;

    // The seconds between two numbers while a button is held.
    private const float LongestPause = 0.12f;
    private const float ShortestPause = 0.03f;
    private const float Quickening = 0.92f;

    // How far its owner may still move, as in a list that springs back. A notch of the wheel moves it further.
    private const float Slack = 20;

    private readonly Label number = new(Styles.Large);
    private readonly int min;
    private readonly int max;
    private bool closed;

    private CountSelectUI(int count, int min, int max)
    {
        (this.min, this.max) = (min, max);
        Size = new(150, BoxHeight);
        Add(new Sprite("panel") { Size = Size, Touchable = true }, Stepper("button-minus", -1), number, Stepper("button-plus", 1));
        Show(count);
    }

    public int Count { get; private set; }

    /// <summary>Called with each new number.</summary>
    public Action<int>? Changed { get; init; }

    /// <summary>Shows the picker over a node and returns the number that the player has chosen.</summary>
    public static async Routine<int> Ask(Node over, int count, int min, int max, Action<int>? changed = null)
    {
        var picker = new CountSelectUI(count, min, max) { Changed = changed };
        Vector2 place = over.StageAt;
        PopupLayer.Show(picker, over, Vector2.Transform(over.Extent.Middle, over.ToStage));
        try
        {
            await Until(() => picker.closed || !PopupLayer.IsShown(over) || Vector2.Distance(over.StageAt, place) > Slack);
            return picker.Count;
        }
        finally
        {
            picker.Destroy();
        }
    }

    protected override void Start() => App.Current.Touches.Any += CloseIfOutside;

    protected override void Destroyed() => App.Current.Touches.Any -= CloseIfOutside;

    private void CloseIfOutside(Touch touch) => closed |= touch.Target?.Above<CountSelectUI>() != this;

    private Button Stepper(string look, int step)
    {
        var button = new Button { X = 48 * step, Look = look, Tapped = () => Change(step) };
        button.Held = () => Run(CountOn(button, step));
        return button;
    }

    private async Routine CountOn(Button held, int step)
    {
        int sound = SoundManager.PlaySe(SeType.ResultCountUp, isLoop: true);
        try
        {
            for (float pause = LongestPause; held.State == ButtonState.Pressed && Change(step); pause *= Quickening)
                await Seconds(Math.Max(ShortestPause, pause));
        }
        finally
        {
            SoundManager.StopSe(sound);
        }
    }

    private bool Change(int step)
    {
        int count = Math.Clamp(Count + step, min, max);
        if (count == Count)
            return false;

        Show(count);
        Changed?.Invoke(count);
        return true;
    }

    private void Show(int count)
    {
        Count = count;
        number.Text = $"{count}";
    }
}
