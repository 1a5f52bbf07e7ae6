namespace Rosette.Client.Horses;

/// <summary>Where there is room above a window, horses of the team look over its edge.</summary>
public sealed class WatchedWindow : Node
{
    private const float Pitch = 72;

    // How much of the horses is seen above the window.
    private const float Least = 52;
    private const float Most = 74;

    private readonly Node horses = new();
    private readonly Node window;

    public WatchedWindow(Node window)
    {
        this.window = window;
        Add(horses, window);
    }

    /// <summary>Who looks, if it isn't the team.</summary>
    public NwDataUserHorse? Watcher { get; set; }

    /// <summary>The room for both. Set it whenever the screen comes in, because the team may have changed.</summary>
    public Box Area
    {
        set
        {
            float seen = MathF.Min(Most, value.Height - window.Height - 12);
            NwDataUserHorse[] team = Watcher != null ? [Watcher] : [.. UserDataManager.GetUseTeamHorses(3).OfType<NwDataUserHorse>()];
            horses.Clear();
            At = value.Middle;
            if (seen < Least || team.Length == 0)
                return;

            Y -= seen / 2;
            float zoom = seen / HorseFigureSprite.Head;
            float y = window.Height / 2 + seen - (HorseFigureSprite.Tallest + HorseFigureSprite.Ground) * zoom;
            foreach ((int place, NwDataUserHorse horse) in team.Index())
            {
                var figure = new HorseFigureSprite { At = new(((team.Length - 1) / 2f - place) * Pitch, y), Zoom = zoom, LooksOver = true };
                figure.SetData(horse.Master);
                horses.Add(figure);
            }
        }
    }
}
