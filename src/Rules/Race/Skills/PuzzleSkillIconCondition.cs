namespace Rosette.Rules;

/// <summary>What the icon of a running skill shows.</summary>
public sealed record PuzzleSkillIconCondition(SkillCategory Category, SkillIconType Icon = SkillIconType.None)
{
    public PieceColor Element { get; init; } = PieceColor.None;
    public HorseType HorseType { get; init; } = HorseType.None;
    public ArrowType Arrow { get; init; } = ArrowType.None;
    public bool IsCrossed { get; init; }

    /// <summary>Shown when above 0.</summary>
    public int Count { get; init; }

    /// <summary>The turns that are left; -1 for a skill that doesn't count down.</summary>
    public int Turn { get; init; } = -1;

    /// <summary>The words that a tap on the icon opens.</summary>
    public string Description { get; init; } = "";
}

public enum SkillIconType
{
    None = -1,
    All, Attack, Clock, Light, Power, Shield, ShieldBrake, Skill, Angel, Bind, Thunder, Question, ElementReverse, ElementInvalidate,
    Zombie, Barrier, PowerRecoveryExchange, Skull, FiveElements, BlockInterference, HeartAndUpOnDark, DownAndPowerUpOnClock,
    HorseDown, PowerUpWithSpecialBlock, PuzzleNavi,
}

public enum ArrowType
{
    None = -1,
    Up,
    Down,
}
