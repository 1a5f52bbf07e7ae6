using System.Text.Json.Serialization;

namespace Rosette.Shared;

public enum MissionStatus { InProgress, Achieved, Received }

/// <summary>All missions of a player.</summary>
public sealed record NwDataMissionList(NwDataMissionListType ReceivedMissionList, NwDataMissionListType UnreceivedMissionList);

public sealed record NwDataMissionListType
{
    public NwDataMissionListItem[] NormalMissionList { get; init; } = [];
    public NwDataMissionListItem[] DailyMissionList { get; init; } = [];

    public NwDataMissionListItem[] Of(bool daily) => daily ? DailyMissionList : NormalMissionList;

    /// <summary>How many rewards are due.</summary>
    public int CountAchieved(bool daily) => Of(daily).Count(static mission => mission.Status == MissionStatus.Achieved);
}

/// <summary>One mission, and how far the player is with it. A date that doesn't apply is empty.</summary>
public sealed record NwDataMissionListItem
{
    public string MissionId { get; init; } = "";
    public string Title { get; init; } = "";

    /// <summary>What there is to do, in words.</summary>
    public string Goal { get; init; } = "";

    /// <summary>The reward in words.</summary>
    public string Prize { get; init; } = "";

    public string MissionExpiredDatetime { get; init; } = "";
    public string ReceiveExpiredDatetime { get; init; } = "";
    public string AchievedDatetime { get; init; } = "";
    public MissionStatus Status { get; init; }

    /// <summary>Seconds until a daily mission ends.</summary>
    public int TimeLeft { get; init; }

    public bool Achieved { get; init; }
    public int ItemValue { get; init; }
    public PresentItemType ItemTypeId { get; init; }
    public int ItemId { get; init; }
    public int AchievedNum { get; init; }
    public int NeedNum { get; init; }

    [JsonIgnore]
    public Reward Reward => new(ItemTypeId, ItemId, ItemValue);
}

/// <summary>The balances after a mission has paid, and the things that it has brought.</summary>
/// <param name="AddPresentBox">The reward, or a part of it, has gone to the present box.</param>
public sealed record NwDataMissionRewardReceive(
    bool AddPresentBox, int GoldHorseShoe, int SilverHorseShoe, long Money, int PlatinumHorseShoe)
{
    public NwDataUserHorse[] Horses { get; init; } = [];
    public NwDataUserLei[] Leis { get; init; } = [];
    public GachaTicket[] GachaTickets { get; init; } = [];
}
