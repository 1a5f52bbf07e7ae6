using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Where the window's frame begins on the desktop, and how large the window is inside it, in pixels.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool FullScreen = false)
{
    /// <summary>In a smaller window nothing can be read.</summary>
    public const int LeastWidth = 360, LeastHeight = 540;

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

    /// <summary>
    /// Where to open the window: where it was, but moved wholly onto its screen. If that screen is gone or too small for it, the window is
    /// centred on the main one, and as large as that allows.
    /// </summary>
    /// <param name="aspectRatio">Width divided by height.</param>
    public static WindowPlace On(IReadOnlyList<Sdl.Area> screens, WindowPlace? last, float aspectRatio)
    {
        if (last is { } place)
        {
            Sdl.Area home = screens.Where(screen => place.Width <= screen.Width && place.Height <= screen.Height)
                .OrderByDescending(place.Overlap)
                .FirstOrDefault();
            if (place.Overlap(home) > 0)
            {
                return place with
                {
                    X = Math.Clamp(place.X, home.X, home.X + home.Width - place.Width),
                    Y = Math.Clamp(place.Y, home.Y, home.Y + home.Height - place.Height),
                };
            }
        }

        // The title bar needs some room too.
        Sdl.Area screen = screens[0];
        int height = Math.Max(LeastHeight, (int)(0.9f * Math.Min(screen.Height, screen.Width / aspectRatio)));
        int width = (int)(height * aspectRatio);
        return new(
            screen.X + (screen.Width - width) / 2, screen.Y + (screen.Height - height) / 2 - 12, width, height, last?.FullScreen ?? false);
    }

    /// <summary>
    /// The window after the player has chosen another shape: as high as before if its screen is wide enough for that, and wholly on it.
    /// </summary>
    public WindowPlace Reshaped(IReadOnlyList<Sdl.Area> screens, float aspectRatio)
    {
        int height = (int)Math.Min(Height, screens.MaxBy(Overlap).Width / aspectRatio);
        int width = (int)(height * aspectRatio);
        return On(screens, this with { X = X + (Width - width) / 2, Width = width, Height = height }, aspectRatio);
    }

    public void Remember(Preferences preferences)
    {
        preferences.Set("Window.X", X);
        preferences.Set("Window.Y", Y);
        preferences.Set("Window.Width", Width);
        preferences.Set("Window.Height", Height);
        preferences.Set("Window.FullScreen", FullScreen ? 1 : 0);
    }

    private long Overlap(Sdl.Area screen) =>
        Math.Max(0L, Math.Min(X + Width, screen.X + screen.Width) - Math.Max(X, screen.X))
        * Math.Max(0L, Math.Min(Y + Height, screen.Y + screen.Height) - Math.Max(Y, screen.Y));
}
