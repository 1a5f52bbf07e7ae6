namespace Rosette.Client.Horses;

/// <summary>The player's team on the grass, where a list leaves room.</summary>
public sealed class WaitingTeam : Node
{
    private const float Smallest = 100;
    private const float Largest = 190;

    /// <summary>What the list leaves free. Set it whenever the screen comes in, because the team may have changed.</summary>
    public Box Room
    {
        set
        {
            Clear();
            float height = MathF.Min(Largest, value.Height);
            if (height < Smallest)
                return;

            At = new(value.Middle.X, value.Bottom + 9 + (value.Height - height) / 4);
            Add(new TeamFigures(TeamFigures.Lineup.Take(3), height));
        }
    }
}
