namespace Rosette.Bench;

/// <summary>
/// Marks a static method without parameters that prepares a measurement and returns it as a <see cref="Pair"/>. It makes
/// one line of the bench.
/// </summary>
/// <param name="name">What to call it by: <c>./bench NAME</c>.</param>
/// <param name="unit">What its numbers count.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BenchAttribute(string name, string unit) : Attribute
{
    public string Name { get; } = name;

    public string Unit { get; } = unit;

    /// <summary>Seconds that the line may take. Slower machines measure fewer times.</summary>
    public double Budget { get; init; } = 4;
}

/// <summary>A figure and what it is compared with. Each call measures once, in the line's unit.</summary>
public sealed record Pair(Func<double> Figure, Func<double> Yardstick);
