using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>How a rival chooses what it does: down its list, at random from it, or by rules.</summary>
public enum AIAttackSelect
{
    AIType1_NoRandom,
    AIType1_Random,
    AIType2,
}

/// <summary>What a rival does before the player's first turn of a step.</summary>
public enum FirstStrikeKind
{
    None,
    Attack,
    Skill,
}

/// <summary>How strong a rival is in a step, how it fights, and what it leaves behind. Spelled so on the wire.</summary>
public sealed class NwDataRaceParamater
{
    public long HorseId { get; set; }
    public int DropRarity { get; set; }
    public int Stamina { get; set; }

    /// <summary>Follows the stamina with which the rival comes.</summary>
    public int MaxStamina { get; set; }

    /// <summary>Turns until it strikes.</summary>
    public int AttackCount { get; set; }

    public int Speed { get; set; }
    public int DefensePoint { get; set; }
    public int ExpValue { get; set; }
    public NwDataRaceTreasure[] Treasures { get; set; } = [];

    public FirstStrikeKind FastAtk { get; set; }

    public int FastAtkSkillId { get; set; }

    public AIAttackSelect AtkSelect { get; set; }

    /// <summary>Actions: 0 is the normal attack, others are skills, -1 is an empty place.</summary>
    public int[] AtkPattern { get; set; } = [];

    [JsonPropertyName("atk_pattern2")]
    public ActionElement[] AtkPattern2 { get; set; } = [];

    /// <summary>A copy with treasures of its own.</summary>
    public NwDataRaceParamater Clone()
    {
        var copy = (NwDataRaceParamater)MemberwiseClone();
        copy.Treasures = [.. Treasures];
        return copy;
    }
}

public enum TreasureType
{
    Horse = 0,
    Lei = 1,
    GachaTicket = 6,
    RaceTicket = 7,
    Harness = 9,
}

/// <summary>What a beaten rival drops.</summary>
public sealed record NwDataRaceTreasure(TreasureType Type, int Id, int ItemValue, int CapsuleColorId);
