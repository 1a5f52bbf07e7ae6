using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>The window's bounds on the desktop, in pixels, without its decorations.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool FullScreen = false)
{
    /// <summary>The saved bounds, if there are any.</summary>
    public static WindowPlace? Remembered(Preferences preferences) =>
        preferences.GetInt("Window.Width") is > 0 and int width
            ? new(
                preferences.GetInt("Window.X"),
                preferences.GetInt("Window.Y"),
                width,
                preferences.GetInt("Window.Height"),
                preferences.GetInt("Window.FullScreen") != 0)
            : null;

    public void Remember(Preferences preferences)
    {
        preferences.Set("Window.X", X);
        preferences.Set("Window.Y", Y);
        preferences.Set("Window.Width", Width);
        preferences.Set("Window.Height", Height);
        preferences.Set("Window.FullScreen", FullScreen ? 1 : 0);
    }
}
