namespace Rosette.Client.Horses;

/// <summary>Where there is room above a window, horses of the team stand behind it on podiums and watch.</summary>
public sealed class WatchedWindow : Node
{
    private const float Pitch = 230;

    // How much of a podium is seen below the hooves.
    private const float Turf = 22;

    // How high a tall horse and its podium reach above the window. Three podiums are then as wide as the window.
    private const float Least = 60;
    private const float Most = 88;

    private readonly Node horses = new();
    private readonly Node window;

    public WatchedWindow(Node window)
    {
        this.window = window;
        Add(horses, window);
    }

    /// <summary>The room for both. Set it whenever the screen comes in, because the team may have changed.</summary>
    public Box Area
    {
        set
        {
            float height = MathF.Min(Most, value.Height - window.Height - 6);
            NwDataUserHorse[] team = [.. UserDataManager.GetUseTeamHorses(3).OfType<NwDataUserHorse>()];
            horses.Clear();
            At = value.Middle;
            if (height < Least || team.Length == 0)
                return;

            Y -= height / 2;
            horses.Zoom = height / (HorseFigureSprite.Tallest + Turf);
            horses.Y = window.Height / 2 + (Turf - HorseFigureSprite.Ground) * horses.Zoom;
            foreach ((int place, NwDataUserHorse horse) in team.Index())
            {
                var figure = new HorseFigureSprite { IsAmongOthers = team.Length > 1 };
                figure.SetData(horse.Master);
                horses.Add(new Node
                {
                    X = ((team.Length - 1) / 2f - place) * Pitch,
                    Nodes = [HorseFigureSprite.Podium(), figure],
                });
            }
        }
    }
}
