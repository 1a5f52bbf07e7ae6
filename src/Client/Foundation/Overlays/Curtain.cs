namespace Rosette.Client;

/// <summary>A sheet of colour over the whole screen, however high that is. What lies behind can't be touched.</summary>
public sealed class Curtain : Sprite
{
    public Curtain(Color color) : base("white")
    {
        (Anchor, Color, Touchable) = (Anchor.TopLeft, color, true);
        Size = new(LayoutAdjuster.Screen_Width, LayoutAdjuster.Screen_16_9_WindowHeigt + 1);
    }
}
