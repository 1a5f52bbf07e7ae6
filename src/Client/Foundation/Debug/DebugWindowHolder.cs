namespace Rosette.Client;

/// <summary>Holds one <see cref="DebugWindow"/> for as long as that lives: the player may close it at any time.</summary>
public sealed class DebugWindowHolder
{
    private readonly WeakReference<DebugWindow?> held = new(null);

    public DebugWindow Create(string windowName, bool showCloseButton = true)
    {
        DebugWindow window = DebugWindow.Create(windowName, showCloseButton);
        held.SetTarget(window);
        return window;
    }

    public DebugWindow? GetWindow() => held.TryGetTarget(out DebugWindow? window) && window.Alive ? window : null;

    public Vector2 GetWindowPos() => GetWindow()?.At ?? default;

    public void SetWindowPos(Vector2 topLeft) => GetWindow()?.At = topLeft;

    /// <summary>Closes the window.</summary>
    public void Reset() => GetWindow()?.Destroy();
}
