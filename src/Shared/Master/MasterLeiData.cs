namespace Rosette.Shared;

/// <summary>A Lei, the garland that lets a horse evolve.</summary>
public sealed record MasterLeiData
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Rarity { get; init; }
    public int ImageVersion { get; init; } = 1;

    /// <summary>Where it can be won.</summary>
    public string GetDescription { get; init; } = "";
}
