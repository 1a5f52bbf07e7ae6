using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>Draws so many things.</summary>
/// <param name="Type">The id of the draw.</param>
/// <param name="GachaTicketId">The ticket to pay with, in place of the draw's currency.</param>
public sealed record GachaRequest(
    int Type,
    int Num,
    int? StepId = null,
    int? GachaTicketId = null,
    int? HorseMasterVersion = null,
    [property: JsonPropertyName("lei_master_versioni")] int? LeiMasterVersion = null,
    int? LskillMasterVersion = null,
    int? SkillMasterVersion = null) : ITableVersions;

public sealed record BoxGachaResetRequest(int BoxGachaId);

/// <summary>What a draw has brought, and the balances after it. "All" lists everything; the others what has found room.</summary>
public sealed record NwDataGachaAction
{
    public int FriendPoint { get; init; }
    public int GoldHorseShoe { get; init; }
    public int PlatinumHorseShoe { get; init; }

    /// <summary>How many of the draw's tickets are left.</summary>
    public int GachaTicket { get; init; }

    public NwDataUserHorse[] Horses { get; init; } = [];
    public NwDataUserHorse[] AllHorses { get; init; } = [];
    public NwDataUserHorse[] BonusHorses { get; init; } = [];
    public NwDataUserHorse[] AllBonusHorses { get; init; } = [];
    public NwDataUserLei[] Leis { get; init; } = [];
    public NwDataUserLei[] AllLeis { get; init; } = [];
    public NwDataUserLei[] BonusLeis { get; init; } = [];
    public NwDataUserLei[] AllBonusLeis { get; init; } = [];

    public NwDataBoxGacha? BoxGacha { get; init; }

    /// <summary>How many things have found no room and have gone to the present box.</summary>
    public int CountOver() => CountStableOver() + AllLeis.Length + AllBonusLeis.Length - Leis.Length - BonusLeis.Length;

    public bool IsOver() => CountOver() > 0;

    public bool IsStableOver() => CountStableOver() > 0;

    private int CountStableOver() => AllHorses.Concat(AllBonusHorses).Count(static horse => horse.HorseId < 0);
}
