namespace Rosette.Shared;

public enum BreakthroughBonusParamType
{
    None,
    Speed,
    Stamina,
    Recovery,
    MaxDistance,
    MinDistance,
}

/// <summary>
/// What a horse gains for good once it has broken through its last limit. A package belongs to one card, or to all
/// horses of a type.
/// </summary>
public sealed record MasterBreakthroughBonusData
{
    public int Id { get; init; }
    public int HorseTypeId { get; init; }
    public int[] HorseCardIds { get; init; } = [];
    public BreakthroughBonusParamType BonusType { get; init; }
    public int BonusValue { get; init; }

    public bool IsForCards => HorseCardIds.Any(id => id != 0);

    /// <summary>How much the package adds to one of the values; it adds to no more than one.</summary>
    public int Adds(BreakthroughBonusParamType type) => type == BonusType ? BonusValue : 0;
}
