namespace Rosette.Client;

/// <summary>A container for content designed for 16:9. At 4:3 it is scaled down to fit.</summary>
public sealed class TallPage : Node
{
    public TallPage()
    {
        Zoom = App.Current.Height / LayoutAdjuster.Screen_16_9_WindowHeigt;
        X = (1 - Zoom) * App.Width / 2;
    }
}
