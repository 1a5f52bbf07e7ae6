namespace Rosette.Client.Racing;

/// <summary>A dark plate above the course with an icon on the left and a value on the right. Its place is its left edge.</summary>
public class Counter : Sprite
{
    private const float IconX = 11;

    private readonly Node icon;

    public Counter(float width, Node icon) : base("panel-night")
    {
        this.icon = icon;
        Anchor = Anchor.Left;
        Size = new(width, 21);
        icon.X += IconX;
        Add(icon, Value = new Label(Styles.Value.OnCloth()) { X = width - 6, Anchor = Anchor.Right, MaxWidth = width - icon.X - 15 });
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
