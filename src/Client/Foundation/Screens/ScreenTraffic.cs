namespace Rosette.Client;

/// <summary>Knows which screen moves, and keeps the player's hands off until the next one has come.</summary>
public sealed class ScreenTraffic : Node
{
    private MenuBase? moving;
    private IDisposable? hands;

    public MenuBase? Current { get; set; }

    /// <summary>A screen that has left but still has something to do.</summary>
    public MenuBase? Busy { get; set; }

    public bool IsBroken { get; set; }

    public bool IsFree => !moving.Exists() && !Busy.Exists();

    public void Begin(MenuBase screen)
    {
        moving = screen;
        hands ??= App.Current.InputLock.Hold("screen change");
    }

    public void Leave(MenuBase screen)
    {
        if (moving == screen)
            moving = null;
    }

    public void Arrive(MenuBase screen)
    {
        Leave(screen);
        Release();
    }

    /// <summary>Lets the player act although no screen has come, to answer an error.</summary>
    public void Release()
    {
        hands?.Dispose();
        hands = null;
    }
}
