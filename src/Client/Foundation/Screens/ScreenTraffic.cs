namespace Rosette.Client;

/// <summary>Knows which screens move, and keeps the player's hands off until the next one has come.</summary>
public sealed class ScreenTraffic : Node
{
    private readonly HashSet<MenuBase> moving = [];
    private IDisposable? hands;

    public MenuBase? Current { get; set; }

    /// <summary>A screen that has left but still has something to do.</summary>
    public MenuBase? Busy { get; set; }

    public bool IsBroken { get; set; }

    public bool IsFree => moving.Count == 0 && !Busy.Exists();

    public void Begin(MenuBase screen)
    {
        moving.Add(screen);
        hands ??= App.Current.InputLock.Hold("screen change");
    }

    public void Leave(MenuBase screen) => moving.Remove(screen);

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
