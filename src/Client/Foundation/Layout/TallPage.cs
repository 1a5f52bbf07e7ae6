namespace Rosette.Client;

/// <summary>Holds what is designed for the taller screen. On the other one all of it is there, only smaller.</summary>
public sealed class TallPage : Node
{
    public TallPage()
    {
        Zoom = GlobalConfig.DefaultWindowHeight / LayoutAdjuster.Screen_16_9_WindowHeigt;
        X = (1 - Zoom) * GlobalConfig.DefaultWindowWidth / 2;
    }
}
