namespace Rosette.Client.Horses;

/// <summary>Horses of the player's team side by side, the first in front. The node stands where their hooves do.</summary>
public sealed class TeamFigures : Node
{
    private const float GroupZoom = 0.75f;

    /// <summary>Each next one is so much smaller, as it is further away: a leader that rears would look like the others' foal.</summary>
    private const float Distance = 0.09f;

    /// <summary>From one horse to the next, at their full size: the heads are free in any pose.</summary>
    private static readonly Vector2 Step = new(64, 12);

    /// <summary>Whom to show: the active team, and where it has too few, the rarest others of the stable.</summary>
    public static IEnumerable<NwDataUserHorse> Lineup => UserDataManager.GetUseTeamHorses().OfType<NwDataUserHorse>().Union(
        from horse in UserDataManager.GetHorseList()
        where horse.Master.CanRace
        orderby horse.Master.Rank descending
        select horse);

    /// <param name="height">What a horse alone may take, from the hooves to the tips of the ears.</param>
    /// <param name="awaited">So many of the last ones are only shapes: somebody may still come.</param>
    public TeamFigures(IEnumerable<NwDataUserHorse> horses, float height, int awaited = 0)
    {
        NwDataUserHorse[] all = [.. horses];
        float zoom = height / HorseFigureSprite.Tallest * (all.Length > 1 ? GroupZoom : 1);
        for (int row = all.Length - 1; row >= 0; row--)
        {
            var figure = new HorseFigureSprite { Zoom = zoom * (1 - Distance * row), IsAmongOthers = all.Length > 1 };
            figure.At = zoom * Step * new Vector2(row - (all.Length - 1) / 2f, row);
            figure.Y -= HorseFigureSprite.Ground * figure.Zoom;
            if (row >= all.Length - awaited)
                figure.Shade((float)row / all.Length);
            figure.SetData(all[row].Master);
            Add(figure);
        }
    }
}
