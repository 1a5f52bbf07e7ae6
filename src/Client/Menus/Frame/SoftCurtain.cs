namespace Rosette.Client.Menus;

/// <summary>A curtain that fades in and out. It blocks touches from the moment it starts to close until it starts to open.</summary>
internal sealed class SoftCurtain : Sprite
{
    private readonly Sprite view = new() { Anchor = Anchor.TopLeft, Y = MenuFrame.Top, Color = Colors.ShadeDeep };
    private float closed;

    public SoftCurtain(Color color, float seconds = GlobalConfig.MenuOutTime) : base("white")
    {
        FadeTime = seconds;
        Anchor = Anchor.TopLeft;
        Size = new(App.Width, LayoutAdjuster.Screen_16_9_WindowHeigt + 1);
        Color = color;
        Alpha = 0;
        view.Size = Size;
        Add(view);
    }

    /// <summary>A view on the cloth. It appears once the cloth covers the one behind, or both would show through each other.</summary>
    public Picture? View { set => view.Picture = value; }

    public float FadeTime { get; set; }

    public bool IsClosed => Touchable;

    public bool IsMoving => closed != (IsClosed ? 1 : 0);

    public void Close() => Touchable = true;

    public void Open() => Touchable = false;

    protected override void Update()
    {
        closed = Math.Clamp(closed + (IsClosed ? 1 : -1) * App.Current.Clock.Delta / FadeTime, 0, 1);
        Alpha = view.Picture == null ? closed : MathF.Min(1, 2 * closed);
        view.Alpha = MathF.Max(0, 2 * closed - 1);
    }
}
