using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <param name="UserId">An account of which the client doesn't know in which database it lives.</param>
public sealed record ServerInfoRequest(int? UserId = null);

/// <param name="DatabaseId">The same for all servers of one database, under whatever address.</param>
public sealed record NwDataServerInfo(string DatabaseId, bool HasUser);

public sealed record BasicInfoRequest(string Platform, string Version, int? UserId = null);

/// <param name="HostKey">Proves that the player's own game runs the server.</param>
public sealed record LoginRequest(
    string Platform,
    int UserId,
    string Version,
    string SerialNumber,
    string DeviceData,
    string StartDatetime,
    string FacebookId,
    string FacebookFriendList,
    bool? IsStart = null,
    string? SecureCode = null,
    string? HostKey = null);

public sealed record RegistUserRequest(string Version, string Platform, string Name, int[] HorseCardIds);

public sealed record NwDataRegistUser(int UserId, string AliasCd, string SecureCode);

/// <param name="SerialNumber">The id of the player's settings.</param>
/// <param name="HostKey">Proves that the player's own game runs the server.</param>
public sealed record SecureCodeRequest(
    int UserId, string Version, string Platform, string? Retry = null, string? SerialNumber = null, string? HostKey = null);

public sealed record NwDataGetSecure(string SecureCode);

/// <summary>The master tables that the client has loaded.</summary>
public sealed record VersionRequest(int HorseMasterVersion, int LeiMasterVersion, int SkillMasterVersion, int LskillMasterVersion);

public sealed record NwDataVersion(string Status);

/// <summary>Without a type it is the tutorial races that have ended.</summary>
/// <param name="ComboNum">The combos of the best drag in those races.</param>
/// <param name="ActiveSkillCount">The skills that were used in them.</param>
/// <param name="SumCombo">All combos that were made in them.</param>
public sealed record TutorialEndRequest(
    TutorialEndType? Type = null, int? ComboNum = null, int? ActiveSkillCount = null, int? SumCombo = null);

public enum TutorialEndType
{
    Enhance = 2,
    Evolution,
    Reincarnation,
}

public sealed record NwDataDateTime(string Datetime);

public sealed record OpenPlayDataRequest(int OpenFlg);

public sealed record NwDataOpenPlayData(int OpenPlayDataFlg);

public sealed record PushInfoRequest(int SendFlg);

public sealed record RewardTrackingRequest(
    int Platform,
    string SerialNumber,
    string SponsorMediaCd,
    string PublishMediaCd,
    string PublishUid);

public sealed record NwDataRewardTracking(string Stat, string NextUrl)
{
    [JsonIgnore]
    public bool IsSuccess => Stat == "ok";
}

public sealed record RewardPointBackRequest(int Platform, string SerialNumber, string SponsorMediaCd, int ActionPid);

public sealed record NwDataRewardPointBack(string Stat)
{
    [JsonIgnore]
    public bool IsSuccess => Stat == "ok";
}

public sealed record LocationRequest(string Page);

public sealed record NwDataLocationApi(string LocationUrl);

public sealed record ErrorReportRequest(int LobbyId, string Players, string DeviceInfo, string ErrorInfo, string ErrorDatetime);

/// <summary>The parameters of <c>user_data</c>.</summary>
/// <param name="GivenUp">
/// Calls whose answer the player has stopped waiting for, each as its command, a slash and its request id. Older games don't name them.
/// </param>
public sealed record UserDataRequest(string[]? GivenUp = null);
