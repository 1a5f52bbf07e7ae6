namespace Rosette.Client.Menus;

/// <summary>A curtain that fades in and out. It blocks touches from the moment it starts to close until it starts to open.</summary>
internal sealed class SoftCurtain : Sprite
{
    public SoftCurtain(Color color, float seconds = GlobalConfig.MenuOutTime) : base("white")
    {
        FadeTime = seconds;
        Anchor = Anchor.TopLeft;
        Size = new(App.Width, LayoutAdjuster.Screen_16_9_WindowHeigt + 1);
        Color = color;
        Alpha = 0;
    }

    public float FadeTime { get; set; }

    public bool IsClosed => Touchable;

    public bool IsMoving => Alpha != (IsClosed ? 1 : 0);

    public void Close() => Touchable = true;

    public void Open() => Touchable = false;

    protected override void Update() => Alpha = Math.Clamp(Alpha + (IsClosed ? 1 : -1) * App.Current.Clock.Delta / FadeTime, 0, 1);
}
