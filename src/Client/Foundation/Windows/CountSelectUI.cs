namespace Rosette.Client;

/// <summary>A popup that picks a number with plus and minus buttons. A tap outside closes it.</summary>
public sealed class CountSelectUI : Node
{
    private readonly Label number;
    private readonly int min;
    private readonly int max;
    private bool closed;

    private CountSelectUI(int count, int min, int max)
    {
        (this.min, this.max) = (min, max);
        Size = new(150, 54);
        Vector2 blocker = new Vector2(GlobalConfig.DefaultWindowWidth, GlobalConfig.DefaultWindowHeight) * 2;
        Add(
            new Button { Size = blocker, Silent = true, Tapped = () => closed = true },
            new Sprite("panel") { Size = Size, Touchable = true },
            new Button { X = -48, Look = "button-minus", Tapped = () => Change(Count - 1) },
            number = new Label(Styles.Large),
            new Button { X = 48, Look = "button-plus", Tapped = () => Change(Count + 1) });
        Show(count);
    }

    public int Count { get; private set; }

    /// <summary>Called with each new number.</summary>
    public Action<int>? Changed { get; init; }

    /// <summary>Shows the picker over a node and returns the number that the player has chosen.</summary>
    public static async Routine<int> Ask(Node over, int count, int min, int max, Action<int>? changed = null)
    {
        var picker = new CountSelectUI(count, min, max) { Changed = changed };
        PopupLayer.Show(picker, over, Vector2.Transform(over.Extent.Middle, over.ToStage));
        try
        {
            await Until(() => picker.closed || !PopupLayer.IsShown(over));
            return picker.Count;
        }
        finally
        {
            picker.Destroy();
        }
    }

    private void Change(int count)
    {
        count = Math.Clamp(count, min, max);
        if (count == Count)
            return;

        Show(count);
        Changed?.Invoke(count);
    }

    private void Show(int count)
    {
        Count = count;
        number.Text = $"{count}";
    }
}
