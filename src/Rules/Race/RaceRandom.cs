namespace Rosette.Rules;

/// <summary>
/// All random numbers of a race, made from one seed. Each use has a generator of its own, so that a skill never changes
/// which blocks fall.
/// </summary>
public sealed class RaceRandom
{
    private readonly SeededRandom seeds;
    private readonly Dictionary<int, SeededRandom> lists = [];
    private int listSeed;

    public RaceRandom(int seed)
    {
        // Neighbouring seeds give this generator related sequences, so the other seeds are drawn.
        seeds = new(seed);
        Seed = seed;
        Blocks = new(NextSeed());
        Leaders = new(NextSeed());
        Skills = new(NextSeed());
        Enemies = new(NextSeed());
        listSeed = NextSeed();
    }

    public int Seed { get; }
    public SeededRandom Blocks { get; }
    public SeededRandom Leaders { get; }
    public SeededRandom Skills { get; }

    /// <summary>Draws the rivals' rules, and whether harness saves a horse from their skills.</summary>
    public SeededRandom Enemies { get; }

    /// <summary>Draws the actions of one rival from its list. Those of a step all start from the same seed.</summary>
    internal SeededRandom GetList(int enemy) => lists.GetValueOrDefault(enemy) ?? (lists[enemy] = new(listSeed));

    internal void RestartList(int enemy) => lists.Remove(enemy);

    internal void RestartLists(bool withNewSeed)
    {
        lists.Clear();
        if (withNewSeed)
            listSeed = NextSeed();
    }

    private int NextSeed() => seeds.Range(0, int.MaxValue);
}
