using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// One horse of a player. The server owns it; the client keeps what the server sent. Both link it with its master rows,
/// so what follows from them (levels, prices, strength in a race) is the same everywhere.
/// </summary>
public sealed class NwDataUserHorse
{
    /// <summary>Each copy of the horse that it is fed unlocks so many levels.</summary>
    public const int LevelsPerExceed = 4;

    public const int MaxExceedCount = 5;

    private MasterHarnessData?[] harness = new MasterHarnessData?[8];

    public NwDataUserHorse()
    {
    }

    /// <summary>A horse as the card has it, owned by nobody.</summary>
    public NwDataUserHorse(MasterHorseData card, int level)
    {
        HorseId = -1;
        Become(card);
        Level = level;
        SkillLevelList = [.. card.Skills.Select(skill => skill == null ? -1 : 1)];
        NextExp = this.GetNeedExp();
        UpdateParams();
    }

    public long HorseId { get; set; }

    [JsonPropertyName("horse_card_id")]
    public MasterHorseData Master { get; set; } = new();

    /// <summary>How many there are of a horse that is owned in numbers.</summary>
    public int HorseCount { get; set; } = 1;

    /// <inheritdoc cref="HorseGroups"/>
    public int HorseCardGroupId { get; set; }

    public int HorseRarityGroupId { get; set; }
    public int HorseTypeId { get; set; }
    public int RarityRankPlus { get; set; }

    public int Speed { get; set; }
    public int Stamina { get; set; }
    public int Recovery { get; set; }
    public int Level { get; set; }
    public int ExceedCount { get; set; }

    /// <summary>The levels of both skills; -1 where the horse has none.</summary>
    public int[] SkillLevelList { get; set; } = [-1, -1];

    public bool IsFavorite { get; set; }

    /// <summary>Experience gathered within the level.</summary>
    public int Exp { get; set; }

    /// <summary>Experience that is missing to the next level.</summary>
    public int NextExp { get; set; }

    /// <summary>What training has added. A Plus pony always has the values that it gives, which stand on its card.</summary>
    public int SpeedPlus { get => Master.MainType == HorseType.Plus ? Master.SpeedPlusMax : field; set; }
    public int StaminaPlus { get => Master.MainType == HorseType.Plus ? Master.StaminaPlusMax : field; set; }
    public int RecoveryPlus { get => Master.MainType == HorseType.Plus ? Master.RecoveryPlusMax : field; set; }

    [JsonPropertyName("breakthrough_bonus_id")]
    public MasterBreakthroughBonusData? Breakthrough { get; set; }

    /// <summary>What the horse wears, the oldest piece first. It has a place for each star.</summary>
    [JsonIgnore]
    public IEnumerable<MasterHarnessData> Harness
    {
        get => harness.Take(Master.Rarity).OfType<MasterHarnessData>();
        set
        {
            // The new pieces may be a query over the old ones.
            MasterHarnessData[] pieces = [.. value];
            Array.Clear(harness);
            pieces.CopyTo(harness, 0);
        }
    }

    /// <summary>Lists of reincarnations show a copy of the horse for each of its routes, 1 to 3; 0 is the horse itself.</summary>
    [JsonIgnore]
    public int ReincarnationRoute { get; set; }

    /// <summary>The horse has just come and wears a badge.</summary>
    [JsonIgnore]
    public bool IsNew { get; set; }

    /// <summary>How many of the player's teams the horse is in.</summary>
    [JsonIgnore]
    public int MemberCount { get; set; }

    [JsonIgnore]
    public bool IsOrganized => MemberCount > 0;

    [JsonInclude, JsonPropertyName("harness_1")] private MasterHarnessData? Harness1 { get => harness[0]; set => harness[0] = value; }
    [JsonInclude, JsonPropertyName("harness_2")] private MasterHarnessData? Harness2 { get => harness[1]; set => harness[1] = value; }
    [JsonInclude, JsonPropertyName("harness_3")] private MasterHarnessData? Harness3 { get => harness[2]; set => harness[2] = value; }
    [JsonInclude, JsonPropertyName("harness_4")] private MasterHarnessData? Harness4 { get => harness[3]; set => harness[3] = value; }
    [JsonInclude, JsonPropertyName("harness_5")] private MasterHarnessData? Harness5 { get => harness[4]; set => harness[4] = value; }
    [JsonInclude, JsonPropertyName("harness_6")] private MasterHarnessData? Harness6 { get => harness[5]; set => harness[5] = value; }
    [JsonInclude, JsonPropertyName("harness_7")] private MasterHarnessData? Harness7 { get => harness[6]; set => harness[6] = value; }
    [JsonInclude, JsonPropertyName("harness_8")] private MasterHarnessData? Harness8 { get => harness[7]; set => harness[7] = value; }

    /// <summary>Gives the horse another card, and the groups that go with it.</summary>
    public void Become(MasterHorseData card)
    {
        Master = card;
        HorseCardGroupId = card.Groups.Card;
        HorseRarityGroupId = card.Groups.Rarity;
        HorseTypeId = card.Groups.Type;
        RarityRankPlus = card.IsRankPlus ? 1 : 0;
    }

    /// <summary>Computes the three values by the card's growth; the server's own numbers need no computing.</summary>
    public void UpdateParams()
    {
        Speed = Master.Speed.At(Level, Master.MaxLevel);
        Stamina = Master.Stamina.At(Level, Master.MaxLevel);
        Recovery = Master.Recovery.At(Level, Master.MaxLevel);
    }

    /// <summary>Takes over what the server knows better. Whether it is a favourite, new or in a team stays as it is.</summary>
    public void UpdateData(NwDataUserHorse newer)
    {
        Master = newer.Master;
        HorseCardGroupId = newer.HorseCardGroupId;
        HorseRarityGroupId = newer.HorseRarityGroupId;
        HorseTypeId = newer.HorseTypeId;
        RarityRankPlus = newer.RarityRankPlus;
        Level = newer.Level;
        ExceedCount = newer.ExceedCount;
        SkillLevelList = [.. newer.SkillLevelList];
        Exp = newer.Exp;
        NextExp = newer.NextExp;
        Speed = newer.Speed;
        Stamina = newer.Stamina;
        Recovery = newer.Recovery;
        SpeedPlus = newer.SpeedPlus;
        StaminaPlus = newer.StaminaPlus;
        RecoveryPlus = newer.RecoveryPlus;
        Breakthrough = newer.Breakthrough;
        harness = [.. newer.harness];
    }

    /// <summary>A copy that can be changed without touching this horse.</summary>
    public NwDataUserHorse Clone()
    {
        var copy = (NwDataUserHorse)MemberwiseClone();
        copy.SkillLevelList = [.. SkillLevelList];
        copy.harness = [.. harness];
        return copy;
    }
}
