namespace Rosette.Shared;

/// <summary>A piece of harness, which gives the horse that wears it an ability.</summary>
public sealed record MasterHarnessData
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public string Explain { get; init; } = "";
    public HarnessType Type { get; init; }
    public int ImageVersion { get; init; }

    /// <summary>Which ability it gives, 1 to 27.</summary>
    public int PatternId { get; init; }

    public float[] PatternParameters { get; init; } = new float[7];
}
