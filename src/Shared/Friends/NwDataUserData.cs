using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>Another player: somebody who may help in a race, a friend, or one who was searched for.</summary>
public class NwDataUserData
{
    public int Id { get; set; }
    public int UserId { get; set; }
    public string AliasCd { get; set; } = "";
    public string Nickname { get; set; } = "";
    public int Rank { get; set; }
    public int PlateNo { get; set; }
    public GrandPrixStatus GrandPrixStatus { get; set; }

    /// <summary>The team whose leader is lent to others.</summary>
    public int TeamId { get; set; }
    public NwDataUserHorse LeaderHorse { get; set; } = new();

    /// <summary>Friend points that choosing this helper brings.</summary>
    public int GetFriendPoint { get; set; }
    public string NextUseDate { get; set; } = "";
    public int NextUseTime { get; set; }

    public bool IsFriend { get; set; }
    public bool IsFavorite { get; set; }
    public bool IsEventUser { get; set; }
    public bool IsFirstTimeEventUser { get; set; }

    public string LastPlayDate { get; set; } = "";
    public int LastPlayTime { get; set; }
    public int ElapsedTime { get; set; }

    public bool PlayDataPermit { get; set; } = true;
    public int OpenPlayDataFlg { get; set; }

    /// <summary>Whether the player lets others see their record.</summary>
    [JsonIgnore]
    public bool IsPlayDataPublic => OpenPlayDataFlg == 1;
}
