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
        player = PlayerIn(field);
        for (int horse = 0; horse < field.Count; horse++)
        {
            HorseFootType style = field[horse].FootType;
            int place = horses.FindIndex(other => field[other].FootType >= style);
            if (place < 0)
                place = horses.Count;
            else if (field[horse].HorseId == NwDataRaceHorse.PlayerId && field[horses[place]].FootType == style)
                place++;

            horses.Insert(place, horse);
        }
    }

    /// <summary>Goes on with a saved order. One that doesn't name every horse once counts as that of the start.</summary>
    public RunningOrder(IReadOnlyList<NwDataRaceHorse> field, IReadOnlyList<int> saved) : this(field)
    {
        if (saved.Order().SequenceEqual(Enumerable.Range(0, field.Count)))
            horses = [.. saved];
    }

    /// <summary>The horses by their indexes in the race's list, the leader first.</summary>
    public IReadOnlyList<int> Horses => horses;

    /// <summary>The player's place; 0 leads.</summary>
    public int Player => horses.IndexOf(player);

    /// <summary>The index of the player's horse. In a field without one the first horse takes its part.</summary>
    public static int PlayerIn(IReadOnlyList<NwDataRaceHorse> field) =>
        field.Index().FirstOrDefault(horse => horse.Item.HorseId == NwDataRaceHorse.PlayerId).Index;

    public void Beat(int horse)
    {
        horses.Remove(horse);
        horses.Insert(Player + 1, horse);
    }
}
