namespace Rosette.Client.Menus;

/// <summary>A curtain that fades in and out. It blocks touches from the moment it starts to close until it starts to open.</summary>
internal sealed class SoftCurtain : Sprite
{
    private readonly float seconds;

    public SoftCurtain(Color color, float seconds = GlobalConfig.MenuOutTime) : base("white")
    {
        this.seconds = seconds;
        Anchor = Anchor.TopLeft;
        Size = new(LayoutAdjuster.Screen_Width, LayoutAdjuster.Screen_16_9_WindowHeigt + 1);
        Color = color;
        Alpha = 0;
    }

    public bool IsClosed => Touchable;

    public bool IsMoving => Alpha != (IsClosed ? 1 : 0);

    public void Close() => Touchable = true;

    public void Open() => Touchable = false;

    protected override void Update() => Alpha = Math.Clamp(Alpha + (IsClosed ? 1 : -1) * App.Current.Clock.Delta / seconds, 0, 1);
}
