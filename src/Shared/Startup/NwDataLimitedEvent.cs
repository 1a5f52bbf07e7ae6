namespace Rosette.Shared;

/// <summary>What a limited event changes.</summary>
public enum LimitedEventType
{
    InviteIncentive = 100,
    InitGoldHorseShoeBonus = 110,
    InitFriendPointBonus = 111,
    InitMoneyBonus = 112,
    ReduceEntryPoint = 120,
    DropBonus = 121,
    PrizeMoneyBonus = 130,
    PrizeExpBonus = 131,
    EnhanceExpBonus = 140,
    EnhanceSkillBonus = 141,
    EnhanceTrainingBonus = 142,
}

/// <summary>A time of better prices, prizes or chances.</summary>
public sealed class NwDataLimitedEvent
{
    public enum ValueCalcType
    {
        Const,
        Multiple,
        Additive,
    }

    public int EventCategory { get; set; }
    public int EventId { get; set; }
    public LimitedEventType EventType { get; set; }
    public ValueCalcType CalcType { get; set; }
    public float Value { get; set; }

    /// <summary>The races it is for; none means all of them.</summary>
    public int[] RaceIds { get; set; } = [];
    public string Title { get; set; } = "";
    public string Detail { get; set; } = "";

    /// <summary>Seconds from the reply to the end of the event.</summary>
    public int CloseTime { get; set; }
    public string CloseDatetime { get; set; } = "";

    /// <summary>What the event says, such as "Payday: Prize money is doubled."</summary>
    public string GetWords() => $"{Title}: {Detail}";

    /// <summary>What the event makes of a price, a prize or a chance.</summary>
    public int GetCalcValue(int before) => CalcType switch
    {
        ValueCalcType.Const => (int)Value,
        ValueCalcType.Multiple => (int)MathF.Ceiling(before * Value),
        ValueCalcType.Additive => (int)(before + Value),
        _ => 0,
    };
}
