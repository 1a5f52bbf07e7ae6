namespace Rosette.Shared;

/// <summary>What a race has brought, and what the player has now.</summary>
public sealed class NwDataRaceResult
{
    public int Rank { get; set; }
    public int Exp { get; set; }
    public int NextExp { get; set; }
    public long Money { get; set; }
    public int GoldHorseShoe { get; set; }
    public int FriendPoint { get; set; }
    public int EntryPoint { get; set; }
    public int MaxEntryPoint { get; set; }
    public string RecoveryDate { get; set; } = "";
    public int RecoveryTime { get; set; }
    public int MaxCost { get; set; }
    public int MaxFriendNum { get; set; }

    public int GetExp { get; set; }
    public int GetMoney { get; set; }
    public int GetGoldHorseShoe { get; set; }

    /// <summary>How the limits grew with each rank that was gained.</summary>
    public NwDataLevelUpParam[] LevelUpParams { get; set; } = [];

    // "All" is everything that was won, "get" is what found room. The rest waits among the presents.
    public NwDataUserHorse[] AllHorses { get; set; } = [];
    public NwDataUserHorse[] GetHorses { get; set; } = [];
    public NwDataUserLei[] AllLeis { get; set; } = [];
    public NwDataUserLei[] GetLeis { get; set; } = [];
    public NwDataGetGachaTicket[] GetGachaTickets { get; set; } = [];
    public NwDataGetRaceTicket[] GetRaceTickets { get; set; } = [];
    public NwDataCarrotInCapsule[] GetRecoveryItems { get; set; } = [];
    public NwDataHarnessInCapsule[] GetHarnesses { get; set; } = [];
    public NwDataSentPresent[] SentPresents { get; set; } = [];

    public string GetTitle { get; set; } = "";
    public int PlateNo { get; set; }
    public string MultiplayBonusMessage { get; set; } = "";
    public int[] BecomeFriends { get; set; } = [];
    public NwDataIntroduceHorse? IntroduceHorse { get; set; }
    public NwDataRankingResult? RankingResult { get; set; }

    /// <summary>The race of the season whose last stage this was; null after any other.</summary>
    [Since(7)]
    public NwDataWonRace? WonRace { get; set; }
}

/// <param name="Opened">The next race of the season, which is now open; empty after the last one.</param>
public sealed record NwDataWonRace(string Name, string Opened);

/// <summary>How much more a new rank allows.</summary>
public sealed record NwDataLevelUpParam(int Cost, int EntryPoint, int FriendNum);

public sealed record NwDataGetGachaTicket(int TicketId, int CapsuleColorId, int ImageId);

public sealed record NwDataGetRaceTicket(int TicketId, int CapsuleColorId);

public sealed record NwDataCarrotInCapsule(int ItemId, int CapsuleColorId);

public sealed record NwDataHarnessInCapsule(int HarnessId, int CapsuleColorId);

/// <summary>A reward that went to the presents.</summary>
public sealed record NwDataSentPresent(string Title, PresentItemType ItemTypeId, int ItemId, string ItemName, int ItemValue);

/// <summary>The story of a horse that the player has met for the first time.</summary>
public sealed record NwDataIntroduceHorse(
    int LegendHorseId, string Catchcopy, string LegendHorseName, string Birthday, string Record, string Description, string Url);
