namespace Rosette.Rules;

/// <summary>
/// Who runs in a race, and whom the player meets in each step. The player starts behind as many rivals as there are to
/// pass, and takes on the nearest ones. The boss leads until the last step. A beaten rival falls in behind the player
/// and comes again only when nobody fresh is left there; who has rested longest comes first.
/// </summary>
public sealed class LineUp
{
    private const int MostBesideBoss = 6;

    private readonly List<Rival?> order;
    private readonly List<Rival> beaten = [];

    public LineUp(RaceSeason season, SeasonStage stage, MasterHorseData leader, SeededRandom random)
    {
        // Front-runners start ahead of the player, if they are drawn at all. The leader's own family comes last: it would meet itself.
        Rival boss = season.Rival(stage.Boss);
        List<Rival> others =
        [
            .. stage.Field.Where(card => card != stage.Boss)
                .Select(season.Rival)
                .OrderBy(rival => rival.Horse.Groups.Card == leader.Groups.Card ? 1 : random.Sample())
                .Take(MostBesideBoss)
                .OrderBy(rival => rival.Horse.FootType),
        ];

        int ahead = stage.Encounters.Sum(encounter => encounter.Ahead);
        order = [boss, .. others.Take(ahead - 1), null, .. others.Skip(ahead - 1)];
        Start = [.. order];
        Steps = [.. stage.Encounters.Select(Meet)];
    }

    /// <summary>The field at the start, the leader first. The player is the gap.</summary>
    public IReadOnlyList<Rival?> Start { get; }

    public IReadOnlyList<Rival[]> Steps { get; }

    private Rival[] Meet(Encounter encounter)
    {
        int player = order.IndexOf(null);
        IEnumerable<Rival?> front = order.Take(player).TakeLast(encounter.Ahead).Reverse();
        IEnumerable<Rival?> back = order.Skip(player + 1).OrderBy(rival => beaten.LastIndexOf(rival!)).Take(encounter.Behind);
        Rival[] met = [.. front.Concat(back).OfType<Rival>()];

        foreach (Rival rival in met)
        {
            order.Remove(rival);
            order.Insert(order.IndexOf(null) + 1, rival);
            beaten.Add(rival);
        }

        return met;
    }
}
