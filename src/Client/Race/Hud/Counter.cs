namespace Rosette.Client.Racing;

/// <summary>A dark plate above the course with an icon on the left and a value on the right. Its place is its left edge.</summary>
public class Counter : Sprite
{
    private const float IconX = 11;
    private const float Margin = 6;

    private readonly Node icon;
    private readonly float width;

    public Counter(float width, Node icon) : base("panel-night")
    {
        this.icon = icon;
        this.width = width;
        Anchor = Anchor.Left;
        Height = 21;
        icon.X += IconX;
        Add(icon, Value = new Label(Styles.Value.OnCloth()) { Anchor = Anchor.Right });
        IsNarrow = false;
    }

    /// <summary>The width without its icon.</summary>
    public float NarrowWidth { get; init; }

    /// <summary>Shows the value alone, where room is short.</summary>
    public bool IsNarrow
    {
        set
        {
            icon.Active = !value;
            Width = value ? NarrowWidth : width;
            Value.X = Width - Margin;
            Value.MaxWidth = value ? Width - 2 * Margin : Width - icon.X - 15;
        }
    }

    public string Text { set => Value.Text = value; }

    public Vector2 IconPosition => icon.StageAt;

    protected Label Value { get; }

    public void Pop()
    {
        icon.StopTweens();
        icon.Zoom = 1.7f;
        icon.ScaleTo(1, 0.35f, Ease.BackOut);
    }
}
