namespace Rosette.Client.Horses;

/// <summary>The player's team on the grass, where a list leaves room.</summary>
public sealed class WaitingTeam : Node
{
    private const float Smallest = 100;
    private const float Largest = 190;

    /// <summary>Their hooves are as high over the footer as the grass that is printed on the ground of the menus.</summary>
    private const float Grass = 15;

    private const float FadeTime = 0.15f;

    /// <summary>What the list leaves free. Set it whenever the screen comes in, because the team may have changed.</summary>
    public Box Room
    {
        set
        {
            Clear();
            float height = MathF.Min(Largest, value.Height);
            if (height < Smallest)
                return;

            At = new(value.Middle.X, value.Bottom + Grass);
            Add(new TeamFigures(TeamFigures.Lineup.Take(3), height));
        }
    }

    // Nobody stands behind a message: ears or hooves would stick out of it.
    protected override void LateUpdate()
    {
        float step = App.Current.Clock.Delta / FadeTime;
        Alpha = Math.Clamp(Alpha + (CommonWindow.IsActive ? -step : step), 0, 1);
    }
}
