namespace Rosette.Client;

/// <summary>A full-screen colour that blocks touches on what is behind it.</summary>
public sealed class Curtain : Sprite
{
    public Curtain(Color color) : base("white")
    {
        Anchor = Anchor.TopLeft;
        Color = color;
        Touchable = true;
        Size = new(App.Width, LayoutAdjuster.Screen_16_9_WindowHeigt + 1);
    }
}
