namespace Rosette.Shared;

/// <summary>An active skill of a horse, or of a rival, with one or two effects.</summary>
public sealed record MasterSkillData
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public string Description { get; init; } = "";

    /// <summary>Turns until the skill is ready.</summary>
    public int UseTurn { get; init; }

    public int MaxLevel { get; init; }
    public SkillEffect[] Effects { get; init; } = [];
}

/// <summary>What a skill does: a pattern, the turns it lasts, and up to seven values whose meaning the pattern gives.</summary>
public sealed record SkillEffect(int PatternId, int ActiveTurn, float[] Values)
{
    /// <summary>A value by its number from 1 to 7; -1 where it is not set.</summary>
    public float Value(int number) => Values[number - 1];
}
