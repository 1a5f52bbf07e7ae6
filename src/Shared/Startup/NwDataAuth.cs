using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A login: the token for all other commands, and what the day brings.</summary>
public sealed record NwDataAuth
{
    public string AccessToken { get; init; } = "";

    /// <summary>The player's public code, which the server may have replaced.</summary>
    public string AliasCd { get; init; } = "";

    /// <summary>Days in a row.</summary>
    public int LoginNum { get; init; }

    /// <summary>Days in all; 0 when today has already been greeted.</summary>
    public int TotalLoginNum { get; init; }

    /// <summary>The number of days that brings the next big present, or has just brought it.</summary>
    public int NextLoginNum { get; init; }
    public int GetGoldHorseShoe { get; init; }
    public int GetLoginFriendPoint { get; init; }
    public int GetMoney { get; init; }

    /// <summary>How often the player's leader has helped friends and others since the last login, and what that gave.</summary>
    public int FriendHelpNum { get; init; }
    public int OtherHelpNum { get; init; }
    public int GetFriendPoint { get; init; }

    public Stamprally? StampRally { get; init; }

    /// <summary>Whether there is anything to tell the player.</summary>
    [JsonIgnore]
    public bool HasNews => TotalLoginNum > 0 || StampRally != null || GetFriendPoint > 0;

    /// <summary>Both greetings in one, of which the player hears now. An earlier day's bonus gives way to a later one's.</summary>
    public NwDataAuth After(NwDataAuth untold) => (TotalLoginNum > 0 ? this : untold) with
    {
        FriendHelpNum = FriendHelpNum + untold.FriendHelpNum,
        OtherHelpNum = OtherHelpNum + untold.OtherHelpNum,
        GetFriendPoint = GetFriendPoint + untold.GetFriendPoint,
        StampRally = StampRally ?? untold.StampRally,
    };
}

/// <summary>A card of stamps: a present for each day.</summary>
public sealed record Stamprally(int GetDayNo, StamprallyInfo[] ItemInfo);

public sealed record StamprallyInfo(PresentItemType ItemTypeId, int ItemId, int ItemCount, int ImageId);
