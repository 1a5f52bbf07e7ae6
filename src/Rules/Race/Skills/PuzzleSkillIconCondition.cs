namespace Rosette.Rules;

/// <summary>What the icon of a running skill shows.</summary>
public sealed record PuzzleSkillIconCondition(SkillCategory Category, SkillIconType Icon = SkillIconType.None)
{
    public PieceColor Element { get; init; } = PieceColor.None;
    public HorseType HorseType { get; init; } = HorseType.None;
    public ArrowType Arrow { get; init; } = ArrowType.None;
    public bool IsCrossed { get; init; }

    public IconCustomizer Customizer { get; init; }

    /// <summary>The picture that the customizer adds.</summary>
    public SkillIconType SecondIcon { get; init; } = SkillIconType.None;

    /// <summary>Shown when above 0.</summary>
    public int Count { get; init; }

    /// <summary>The turns that are left; -1 for a skill that doesn't count down.</summary>
    public int Turn { get; init; } = -1;

    /// <summary>The words that a tap on the icon opens.</summary>
    public string Description { get; init; } = "";
}

/// <summary>The pictures <c>skill-All</c>, <c>skill-Attack</c> ..., which are drawn in <c>src/Studio/Interface/Sprites/Signs</c>.</summary>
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

/// <summary>How an icon departs from the usual arrangement of its pictures.</summary>
public enum IconCustomizer
{
    None,

    /// <summary>The picture shrinks to the upper left, so that the element or type stands out.</summary>
    ChangeTypeAndElement,

    /// <summary>The second picture stands small at the upper left.</summary>
    Counter,

    /// <summary>The second picture lies in front of the first, a little up and to the right.</summary>
    DuplicateBaseIcon,

    /// <summary>The second picture lies behind the first, a little up and to the right.</summary>
    MultiAttack,

    /// <summary>The element or type shrinks to the lower right.</summary>
    MarkToBottomRight,

    CountToBottomRight,

    /// <summary>Picture and turns are grey: the skill doesn't work yet.</summary>
    GrayOut,
}
