namespace Rosette.Shared;

/// <summary>A player's record. A figure that the server keeps to itself is <see cref="NotGiven"/>.</summary>
public sealed record NwDataUserRank
{
    public const int NotGiven = -1;

    public int Rank { get; init; }
    public int TotalLoginNum { get; init; } = NotGiven;
    public int TotalGoldHorseShoe { get; init; } = NotGiven;
    public long TotalSilverHorseShoe { get; init; } = NotGiven;
    public long TotalGold { get; init; } = NotGiven;
    public long TotalExp { get; init; } = NotGiven;

    public int TotalRunCount { get; init; } = NotGiven;
    public int TotalUltraRunCount { get; init; } = NotGiven;
    public int TotalClearCount { get; init; } = NotGiven;
    public int TotalUltraClearCount { get; init; } = NotGiven;
    public int TotalNoContCount { get; init; } = NotGiven;
    public int TotalUltraNoContCount { get; init; } = NotGiven;
    public int MaxCombo { get; init; } = NotGiven;
    public int HelpCount { get; init; } = NotGiven;

    public int MultiPlayCount { get; init; } = NotGiven;
    public int HostPlayCount { get; init; } = NotGiven;
    public int GuestPlayCount { get; init; } = NotGiven;

    public string OwnHorseTypes { get; init; } = $"{NotGiven}";
    public string OwnHorseNum { get; init; } = $"{NotGiven}";
    public int EvoCount { get; init; } = NotGiven;
    public int UltimateEvoCount { get; init; } = NotGiven;
    public int ReincEvoCount { get; init; } = NotGiven;
    public int MaxSkillHorseCount { get; init; } = NotGiven;
    public Top10UseHorses[] Top10UseHorses { get; init; } = [];

    public string PresentTitle { get; init; } = "";

    /// <summary>"@" breaks the line. Empty for the highest title.</summary>
    public string NextTitleCondition { get; init; } = "";
    public int PlateNo { get; init; }

    /// <summary>The player is among so many percent of the best.</summary>
    public float DistributionPercentage { get; init; }

    /// <summary>The player's place among all.</summary>
    public int DistributionRank { get; init; }
}

/// <summary>One of the cards that a player has run most. Card 0 is an empty place.</summary>
public sealed record Top10UseHorses(int HorseCardId, int UseCount)
{
    public const int Most = 10;
}
