namespace Rosette.Rules;

/// <summary>
/// Who runs where on the course. Front-runners start in front. A beaten horse falls in right behind the player, who so
/// passes everyone, one after the other.
/// </summary>
public sealed class RunningOrder
{
    private readonly List<int> horses = [];
    private readonly int player;

    /// <summary>Lines the horses up by their running styles, in the order in which the race lists them.</summary>
    public RunningOrder(IReadOnlyList<NwDataRaceHorse> field)
    {
        player = field.Index().FirstOrDefault(horse => horse.Item.HorseId == NwDataRaceHorse.PlayerId, (-1, null!)).Index;

        for (int horse = 0; horse < field.Count; horse++)
        {
            HorseFootType style = field[horse].FootType;
            int place = horses.FindIndex(other => field[other].FootType >= style);
            if (place < 0)
                place = horses.Count;
            else if (horse == player && field[horses[place]].FootType == style)
                place++;

            horses.Insert(place, horse);
        }
    }

    /// <summary>The places of the horses in the race's list, the leader first.</summary>
    public IReadOnlyList<int> Horses => horses;

    public int Player => horses.IndexOf(player);

    public bool IsAhead(int horse) => horses.IndexOf(horse) < Player;

    public void Beat(int horse)
    {
        horses.Remove(horse);
        horses.Insert(Player + 1, horse);
    }
}
