using System.Text.Json.Serialization;

namespace Rosette.Rules;

/// <summary>How a horse fights when it runs against the player. Strengths are percentages of what its stage says.</summary>
public sealed record Rival(
    MasterHorseData Horse,
    int Stamina,
    int Attack,
    int Defence,
    int Countdown,
    bool StrikesFirst,
    string Tactic,
    bool FollowsWinner);

/// <summary>What a rival does: actions down a list or at random, or rules. 0 is the normal attack, others are skills.</summary>
public sealed record Tactic(AIAttackSelect Select, int[] Actions, ActionElement[] Rules);

/// <summary>Something that a beaten rival may drop, with its chance in percent.</summary>
public sealed record Prize(bool IsFromBoss, float Chance, TreasureType Type, int Id, int Count)
{
    /// <summary>The id that stands for the beaten horse itself.</summary>
    public const int Itself = 0;

    [JsonIgnore]
    public bool IsRival => Type == TreasureType.Horse && Id == Itself;
}
