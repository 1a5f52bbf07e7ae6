namespace Rosette.Shared;

/// <summary>A skill that a horse lends to its whole team while it leads it.</summary>
public sealed record MasterLSkillData
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public string Description { get; init; } = "";
    public string DescriptionShort { get; init; } = "";
    public int SkillPatternId { get; init; }
    public int[] Values { get; init; } = new int[8];

    /// <summary>A value by its number from 1 to 8.</summary>
    public int GetValue(int number, int defaultValue = 0) => number is >= 1 and <= 8 ? Values[number - 1] : defaultValue;
}
