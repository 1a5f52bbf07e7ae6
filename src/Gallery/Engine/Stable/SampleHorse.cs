namespace Rosette.Gallery;

public sealed record SampleHorse(string Name, int Level, int Price)
{
    /// <summary>As many as are wanted, all with names of their own.</summary>
    public static IEnumerable<SampleHorse> Some(int count)
    {
        string[] first = ["Emerald", "Silver", "Crimson", "Thunder", "Golden"];
        string[] last = ["Gale", "Arrow", "Comet", "Lily", "Rocket"];
        return Enumerable.Range(0, count).Select(i => new SampleHorse($"{first[i % 5]} {last[i / 5 % 5]}", 1 + i * 4, (1 + i) * 100));
    }
}
