namespace Rosette.Rules;

/// <summary>
/// All random numbers of a race, made from one seed. Each use has a generator of its own, so that a skill never changes
/// which blocks fall.
/// </summary>
public sealed class RaceRandom
{
    public RaceRandom(int seed)
    {
        // Neighbouring seeds give this generator related sequences, so the four seeds are drawn.
        var seeds = new SeededRandom(seed);
        Seed = seed;
        Blocks = Next();
        Leaders = Next();
        Skills = Next();
        Enemies = Next();

        SeededRandom Next() => new(seeds.Range(0, int.MaxValue));
    }

    public int Seed { get; }
    public SeededRandom Blocks { get; }
    public SeededRandom Leaders { get; }
    public SeededRandom Skills { get; }
    public SeededRandom Enemies { get; }
}
