using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A place in the great race of the season, worn beside the name.</summary>
public enum GrandPrixStatus
{
    None,
    TotalNumber1,
    CategoryNumber1,
}

/// <summary>A player's whole account as the client sees it.</summary>
public sealed class NwDataMyData
{
    public string Nickname { get; set; } = "";
    public int Rank { get; set; }

    /// <summary>What starting a race costs. May exceed the maximum.</summary>
    public int EntryPoint { get; set; }
    public string RecoveryDate { get; set; } = "";

    /// <summary>Seconds until the entry points are full again.</summary>
    public int RecoveryTime { get; set; }
    public int MaxEntryPoint { get; set; }

    public int GoldHorseShoe { get; set; }
    public int PlatinumHorseShoe { get; set; }

    /// <summary>Experience gathered within the rank.</summary>
    public int Exp { get; set; }

    /// <summary>Experience that is missing to the next rank.</summary>
    public int NextExp { get; set; }
    public long Money { get; set; }
    public int FriendPoint { get; set; }

    public int MaxHorseNum { get; set; }
    public int MaxFriendNum { get; set; }
    public int MaxLeiNum { get; set; }
    public int UseTeamId { get; set; }
    public int MaxCost { get; set; }
    public int PresentNum { get; set; }
    public int FriendRequestNum { get; set; }
    public bool IsPush { get; set; }
    public bool ReviewIncentivePopup { get; set; }

    public bool TutorialEndFlg { get; set; }
    [JsonPropertyName("tutorial_end_flg_2")] public bool TutorialEndFlg2 { get; set; }
    [JsonPropertyName("tutorial_end_flg_3")] public bool TutorialEndFlg3 { get; set; }
    [JsonPropertyName("tutorial_end_flg_4")] public bool TutorialEndFlg4 { get; set; }
    public GrandPrixStatus GrandPrixStatus { get; set; }

    public List<NwDataUserHorse> HorseList { get; set; } = [];
    public List<NwDataTeamDetail> TeamList { get; set; } = [];
    public List<NwDataUserLei> LeiList { get; set; } = [];
    public List<NwDataUserHarness> HarnessList { get; set; } = [];

    public int HorsePoint { get; set; }
    public int BreakthroughPoint { get; set; }
    public double GrowRate { get; set; } = PlayerRank.GrowRate;
    public int MaxExp { get; set; } = PlayerRank.MaxExp;
}
