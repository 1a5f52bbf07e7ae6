namespace Rosette.Shared;

/// <summary>A horse card: what all horses of this name have in common.</summary>
public sealed record MasterHorseData
{
    /// <summary>Horses that are owned in numbers, one stack a card, in the order of their shelf; below 0 are gaps.</summary>
    public static readonly IReadOnlyList<int> PowerupHorseCardIds =
    [
        .. Enumerable.Range(1809, 25), 1002, 437, 438, 439, 1003, 2729, -1, -2, -3, -4,
        1626, 1629, 1632, 2468, 2471, 1627, 1630, 1633, 2469, 2472, 1628, 1631, 1634, 2470, 2473, -5,
    ];

    public int HorseCardId { get; init; }
    public string Name { get; init; } = "";
    public string EponymName { get; init; } = "";
    public int ImageVersion { get; init; }

    /// <summary>What they say of the horse, in one sentence.</summary>
    public string Character { get; init; } = "";

    public HorseLook Look { get; init; } = new();

    public HorseSex Sex { get; init; } = HorseSex.Male;
    public HorseFootType FootType { get; init; }
    public HorseElement Element { get; init; } = HorseElement.Fire;
    public HorseElement SubElement { get; init; }
    public HorseType MainType { get; init; } = HorseType.None;
    public HorseType SubType { get; init; } = HorseType.None;
    public int TypeParameter { get; init; }

    /// <summary>The stars, 1 to 8. A horse has as many places for harness.</summary>
    public int Rarity { get; init; } = 1;

    public HorseRank Rank { get; init; }

    /// <summary>The card is the plus grade of its rank: SL+ or UL+.</summary>
    public bool IsRankPlus { get; init; }

    public int Cost { get; init; }
    public int MaxLevel { get; init; }
    public int ExpRate { get; init; }
    public GrowthCurve Speed { get; init; }
    public GrowthCurve Stamina { get; init; }
    public GrowthCurve Recovery { get; init; }
    public int SpeedPlusMax { get; init; }
    public int StaminaPlusMax { get; init; }
    public int RecoveryPlusMax { get; init; }

    public int MinDistance { get; init; }
    public int MaxDistance { get; init; }
    public int BestDistance { get; init; }
    public GroundAptitude TurfAptitude { get; init; }
    public GroundAptitude DirtAptitude { get; init; }
    public GroundConditionAptitude HeavyGroundAptitude { get; init; }

    /// <summary>Both active skills; null where the card has none.</summary>
    public MasterSkillData?[] Skills { get; init; } = new MasterSkillData?[2];

    /// <summary>The three leader skills; null where the card has none.</summary>
    public MasterLSkillData?[] LeaderSkills { get; init; } = new MasterLSkillData?[3];

    /// <summary>The branch of its family the card belongs to; 0 before the road parts.</summary>
    public int EvolutionType { get; init; }

    public HorseRoute[] Evolutions { get; init; } = [HorseRoute.None, HorseRoute.None, HorseRoute.None];
    public HorseRoute[] Reincarnations { get; init; } = [HorseRoute.None, HorseRoute.None, HorseRoute.None];

    /// <summary>The ranks under which the collection book lists the card.</summary>
    public HorseRank[] CollectionRanks { get; init; } = [];

    /// <summary>Horse points paid when the horse is sold.</summary>
    public int HorsePoint { get; init; }

    /// <summary>Who counts as the same horse. Only the server knows; players learn it with each horse they own.</summary>
    public HorseGroups Groups { get; set; }

    /// <summary>A campaign that makes the horse stronger just now.</summary>
    public NwDataCampaignHorse? Campaign { get; set; }

    public bool IsEnhanceHorse => MainType is HorseType.Enhance or HorseType.Plus;
    public bool IsSkillUpHorse => MainType == HorseType.SkillUp;

    /// <summary>The horse is there to be fed to others and never races.</summary>
    public bool IsTeacher => IsEnhanceHorse || IsSkillUpHorse;

    public bool IsPowerupHorse => PowerupHorseCardIds.Contains(HorseCardId);

    /// <summary>Whether the horse may stand in a team. The others are only material.</summary>
    public bool CanRace => !IsTeacher && !IsPowerupHorse;

    public bool HasSecondElement => !IsTeacher && SubElement != HorseElement.None && SubElement != Element;

    /// <summary>1 to 25 for each pair of main and sub element.</summary>
    public int ElementBlockIndex =>
        (int)Element * 5 + (int)(SubElement == HorseElement.None ? Element : SubElement) - 5;

    // The hash that a record generates over its hundred values is slow.
    public override int GetHashCode() => HorseCardId;
}
